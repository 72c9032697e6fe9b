using System;
using System.Collections.Generic;
using Engine;
using Fwk.Core;

namespace App.UI;

/// <summary>Base of the menus of a fight: a button opens a panel of icons, and the player drags one of them out onto the object "Drop Area".</summary>
public abstract class LinkMenu : Component, DragAndDropView.IDroppedObject
{
    private const string DropArea = "Drop Area";

    /// <summary>Keeps touches from the menu.</summary>
    [Authored] private GameObject m_Block = null!;
    [Authored] private TweenWindow m_Information = null!;

    /// <summary>Its children are the icons.</summary>
    [Authored] private LinkButton m_LinkButtonFloor0 = null!;

    private DragAndDropView m_DragAndDropView = null!;
    private GraphicColors m_ButtonColors = null!;
    private bool m_Dragging;
    private bool m_IsPanelWanted;
    private bool m_IsPanelOpen;
    private bool m_ClosingReserved;
    private bool m_ClosingDelay;

    private bool m_Open;

    public Action<bool>? onSelectionStateChanged { get; set; }

    public Event<LinkButton> onClosedAllEvent => m_LinkButtonFloor0.onClosedAllEvent;

    public bool block { set => m_Block.SetActive(value); }

    public bool interactable
    {
        set
        {
            m_LinkButtonFloor0.interactable = value;
            if (!value)
            {
                LetGo();
            }
        }
    }

    protected bool dragging => m_DragAndDropView.dragging;

    protected Transform? proxy => m_DragAndDropView.draggableObject;

    public void Open() => m_LinkButtonFloor0.Open();

    /// <summary>Closes the open menu. One that still opens does so when it is open, or with false doesn't after all.</summary>
    public void Close(bool reserve)
    {
        if (m_IsPanelOpen)
        {
            Close();
        }
        else
        {
            m_ClosingReserved = reserve && m_IsPanelWanted;
        }
    }

    /// <summary>Drags begin by choosing an icon.</summary>
    public bool BeginDragging(out int index, GameObject go, PointerEventData eventData)
    {
        index = 0;
        return false;
    }

    public virtual void Dragging(GameObject go, PointerEventData eventData)
    {
    }

    public abstract DragAndDropView.DroppedResult EndDragging(GameObject dragging, GameObject go, PointerEventData eventData);

    protected static bool IsOverDropArea(PointerEventData eventData) => eventData.PointerEnter is { Name: DropArea };

    /// <summary>An icon was chosen; false when it can't be dragged.</summary>
    protected abstract bool Select(GameObject icon);

    protected virtual void CancelDrag() => m_DragAndDropView.Cancel();

    protected void SetSealed(bool isSealed) => m_ButtonColors.SetBrightness(isSealed ? 0.5f : 1);

    protected override void OnCreate()
    {
        m_DragAndDropView = GameObject.GetComponent<DragAndDropView>()!;
        m_ButtonColors = new GraphicColors([.. m_LinkButtonFloor0.GameObject.GetComponentsInChildren<Graphic>(true)]);
        m_Block.SetActive(false);
        m_LinkButtonFloor0.onSelectionStateChanged.AddListener(OnSelectionStateChangedRoot);

        // A finger that slid onto an icon from the menu's button still tells the button.
        foreach (LinkButton button in (IEnumerable<LinkButton>)[m_LinkButtonFloor0, .. m_LinkButtonFloor0.children])
        {
            button.onDrag.AddListener((sender, eventData) => m_DragAndDropView.OnDragIcon(sender.GameObject, eventData));
            button.onEndDrag.AddListener((sender, eventData) => m_DragAndDropView.OnEndDragIcon(sender.GameObject, eventData));
        }

        foreach (LinkButton icon in m_LinkButtonFloor0.children)
        {
            icon.onOpenCloseChanged.AddListener(static (_, _, onFinish) => onFinish());
            icon.onPointerClick.AddListener((_, _) => CancelDrag());
            icon.onSelect.AddListener((sender, _) => OnSelect(sender.GameObject));
        }
    }

    /// <summary>The icons are made with the panel, so it hides only now.</summary>
    protected override void OnStart() => m_Information.GameObject.SetActive(false);

    protected override void OnUpdate()
    {
        if (m_ClosingDelay)
        {
            m_ClosingDelay = false;
            Close();
        }

        if (m_Dragging != dragging)
        {
            m_Dragging = dragging;
            m_LinkButtonFloor0.isEnterGuard = m_Dragging;
            Array.ForEach(m_LinkButtonFloor0.children, icon => icon.isEnterGuard = m_Dragging);
        }
    }

    protected override void OnDisable()
    {
        if (dragging)
        {
            CancelDrag();
        }
    }

    /// <summary>Ends a drag whose finger the buttons don't hear any more. What is dropped still shows what came of it.</summary>
    private void LetGo()
    {
        if (m_DragAndDropView.isUnderWay)
        {
            CancelDrag();
        }
    }

    private void OnSelect(GameObject icon)
    {
        if (!dragging && Select(icon))
        {
            m_DragAndDropView.CreateDragIcon(icon, 0);
        }
    }

    private void OnSelectionStateChangedRoot(LinkButton button, LinkButton.SelectionState state)
    {
        // Before it begins, and while it is switched off, the button doesn't tell.
        bool isOpen = state is LinkButton.SelectionState.Highlighted or LinkButton.SelectionState.Pressed;
        if (isOpen == m_Open || state is LinkButton.SelectionState.Invisible or LinkButton.SelectionState.Disabled)
        {
            return;
        }

        m_Open = isOpen;
        SoundSetting.PlaySound(isOpen ? SoundSetting.Type.PocketOpen : SoundSetting.Type.PocketClose);
        ShowPanel(isOpen);
        onSelectionStateChanged.Call(isOpen);
    }

    private void Close()
    {
        ShowPanel(false);
        m_LinkButtonFloor0.Close();
    }

    private void ShowPanel(bool isOpen)
    {
        if (m_IsPanelWanted == isOpen)
        {
            return;
        }

        m_IsPanelWanted = isOpen;
        m_IsPanelOpen = false;
        m_Information.GameObject.SetActive(true);
        if (isOpen)
        {
            m_Information.Open(OnPanelMoved);
        }
        else
        {
            m_Information.Close(OnPanelMoved);
        }
    }

    /// <summary>The panel has arrived. Each movement tells, also one that another has cut short: then several do, one right after the other.</summary>
    private void OnPanelMoved()
    {
        m_IsPanelOpen = m_IsPanelWanted;
        m_Information.GameObject.SetActive(m_IsPanelOpen);
        if (!m_IsPanelOpen)
        {
            LetGo();
        }

        m_ClosingDelay |= m_ClosingReserved;
        m_ClosingReserved = false;
    }
}
