using System;
using System.Collections.Generic;
using Engine;

namespace App.UI;

/// <summary>A button of a tree that opens like a menu: a press shows its children, and a finger that stays down slides from one to the next.</summary>
public sealed partial class LinkButton : Component, IPointerDownHandler, IPointerUpHandler, IPointerEnterHandler, IPointerExitHandler,
    IPointerClickHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, ISelectHandler, IDeselectHandler
{
    private const float FadeTime = 0.1f;

    [Authored] private LinkButton[] m_Children = [];
    [Authored] private Graphic[] m_TargetGraphics = [];
    [Authored] private StateSettings[] m_NormalSettings = [];
    [Authored] private StateSettings[] m_InvisibleSettings = [];
    [Authored] private StateSettings[] m_HighlightedSettings = [];
    [Authored] private StateSettings[] m_PressedSettings = [];
    [Authored] private StateSettings[] m_DisabledSettings = [];
    [Authored] private bool m_Interactable = true;
    [Authored] private Event<LinkButton, PointerEventData> m_OnBeginDrag = new();
    [Authored] private Event<LinkButton, PointerEventData> m_OnDrag = new();
    [Authored] private Event<LinkButton, PointerEventData> m_OnEndDrag = new();
    [Authored] private Event<LinkButton, PointerEventData> m_OnPointerClick = new();
    [Authored] private Event<LinkButton, EventData> m_OnSelect = new();
    [Authored] private Event<LinkButton, SelectionState> m_OnSelectionStateChanged = new();
    [Authored] private Event<LinkButton, bool, Action> m_OnOpenCloseChanged = new();
    [Authored] private Event<LinkButton> m_OnClosedAllEvent = new();

    private bool m_IsOpened;
    private bool m_HasSelection;
    private bool m_IsPointerDown;
    private bool m_IsPointerInside;
    private bool m_HasClicked;
    private bool m_InteractableLink = true;
    private LinkButton? m_Parent;
    private LinkButton[] m_Family = [];

    public enum SelectionState
    {
        Normal = 0,
        Invisible = 1,
        Highlighted = 2,
        Pressed = 3,
        Disabled = 4,
    }

    public SelectionState currentSelectionState { get; private set; }

    /// <summary>Whether it has children to show.</summary>
    public bool isRoot => m_Children.Length > 0;

    /// <summary>Set from outside while a finger must not slide onto it.</summary>
    public bool isEnterGuard { get; set; }

    /// <summary>Set from outside while its transition plays.</summary>
    public bool isPointerGuard { get; set; }

    /// <summary>The owner's switch.</summary>
    public bool interactable { get => m_Interactable; set => SetSwitch(ref m_Interactable, value); }

    /// <summary>The family's switch: off on the others while a finger slides about in one branch.</summary>
    public bool interactableLink { get => m_InteractableLink; set => SetSwitch(ref m_InteractableLink, value); }

    public LinkButton[] children
    {
        get => m_Children;
        set
        {
            m_Children = value;
            Adopt();
        }
    }

    /// <summary>How each target graphic shows a state; here and below.</summary>
    public StateSettings[] normalSettings => m_NormalSettings;

    public StateSettings[] invisibleSettings => m_InvisibleSettings;

    public StateSettings[] highlightedSettings => m_HighlightedSettings;

    public StateSettings[] pressedSettings => m_PressedSettings;

    public StateSettings[] disabledSettings => m_DisabledSettings;

    public Event<LinkButton, PointerEventData> onBeginDrag => m_OnBeginDrag;

    public Event<LinkButton, PointerEventData> onDrag => m_OnDrag;

    public Event<LinkButton, PointerEventData> onEndDrag => m_OnEndDrag;

    public Event<LinkButton, PointerEventData> onPointerClick => m_OnPointerClick;

    public Event<LinkButton, EventData> onSelect => m_OnSelect;

    public Event<LinkButton, SelectionState> onSelectionStateChanged => m_OnSelectionStateChanged;

    /// <summary>Asks to show or hide a button; the listener calls the action when its transition has ended.</summary>
    public Event<LinkButton, bool, Action> onOpenCloseChanged => m_OnOpenCloseChanged;

    public Event<LinkButton> onClosedAllEvent => m_OnClosedAllEvent;

    private bool isReady => IsInteractable() && !isPointerGuard && currentSelectionState != SelectionState.Invisible;

    private bool isAnyOpened => Array.Exists(m_Children, static child => child.m_IsOpened);

    private LinkButton root => m_Parent is null ? this : m_Parent.root;

    public bool IsInteractable() => m_Interactable && m_InteractableLink;

    /// <summary>All that is drawn on and below it shows its state from now on.</summary>
    public void SetTargetGraphics() => m_TargetGraphics = [.. GameObject.GetComponentsInChildren<Graphic>(includeInactive: true)];

    public void OnPointerDown(PointerEventData data)
    {
        if (data.Button != PointerButton.Left || !isReady)
        {
            return;
        }

        Select(data);
        Toggle();
        m_IsPointerDown = true;
        Refresh();
    }

    public void OnPointerEnter(PointerEventData data)
    {
        if (data.Button != PointerButton.Left || !isReady || isEnterGuard
            || !Array.Exists(root.m_Family, static member => member.m_IsPointerDown) || !Select(data))
        {
            return;
        }

        if (isRoot)
        {
            // While this one opens, the finger leaves its open neighbours alone.
            bool isClosing = isAnyOpened;
            foreach (LinkButton sibling in m_Parent?.m_Children ?? [])
            {
                if (sibling != this && sibling.m_IsOpened)
                {
                    sibling.interactableLink = isClosing;
                }
            }

            Toggle();
        }

        m_IsPointerInside = true;
        Refresh();
    }

    public void OnPointerExit(PointerEventData data)
    {
        if (m_IsPointerInside && !isPointerGuard)
        {
            m_IsPointerInside = false;
            Refresh();
        }
    }

    /// <summary>Lifted after sliding, the finger clicks what it is over now.</summary>
    public void OnPointerUp(PointerEventData data)
    {
        if (data.Button != PointerButton.Left)
        {
            return;
        }

        m_HasClicked = false;
        foreach (LinkButton member in root.m_Family)
        {
            member.interactableLink = true;
            if (member.m_IsPointerInside && data.MayClick)
            {
                m_HasClicked = true;
                member.m_OnPointerClick.Invoke(member, data);
            }
        }

        m_IsPointerDown = false;
        Refresh();
        if (!data.MayClick && !data.IsDragging)
        {
            // Taken away before it has moved, the finger lets go of what it has picked up as a drag would.
            Raise(m_OnEndDrag, data);
        }
    }

    public void OnPointerClick(PointerEventData data)
    {
        // Back where it went down after sliding about, the finger has clicked already.
        if (!m_HasClicked)
        {
            Raise(m_OnPointerClick, data);
        }
    }

    public void OnBeginDrag(PointerEventData data) => Raise(m_OnBeginDrag, data);

    public void OnDrag(PointerEventData data) => Raise(m_OnDrag, data);

    public void OnEndDrag(PointerEventData data) => Raise(m_OnEndDrag, data);

    public void OnSelect(EventData data)
    {
        m_HasSelection = true;
        Refresh();
        m_OnSelect.Invoke(this, data);
    }

    public void OnDeselect(EventData data)
    {
        m_HasSelection = false;
        Refresh();
    }

    protected override void OnCreate() => Adopt();

    protected override void OnEnable()
    {
        currentSelectionState = SelectionState.Normal;
        UpdateSelectionState(true);
    }

    protected override void OnStart()
    {
        if (m_Parent is null)
        {
            m_IsOpened = true;
            List<LinkButton> family = [];
            CollectFamily(family);
            m_Family = [.. family];
        }

        UpdateSelectionState(true);
    }

    protected override void OnDisable() => m_HasSelection = m_IsPointerDown = m_IsPointerInside = false;

    private void Raise(Event<LinkButton, PointerEventData> handlers, PointerEventData data)
    {
        if (data.Button == PointerButton.Left && isReady)
        {
            handlers.Invoke(this, data);
        }
    }

    private void SetSwitch(ref bool field, bool value)
    {
        if (field != value)
        {
            field = value;
            Refresh();
        }
    }

    private void Adopt()
    {
        foreach (LinkButton child in m_Children)
        {
            child.m_Parent = this;
        }
    }

    private void CollectFamily(List<LinkButton> into)
    {
        into.Add(this);
        foreach (LinkButton child in m_Children)
        {
            child.CollectFamily(into);
        }
    }

    /// <summary>Makes it the selected object; false when it was already or can't be.</summary>
    private bool Select(EventData? data)
    {
        InputSystem input = EngineHost.Current.Input;
        if (!IsInteractable() || input.Selected == GameObject)
        {
            return false;
        }

        input.Select(GameObject, data);
        return true;
    }
}
