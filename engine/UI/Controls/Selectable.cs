using System;
using System.Collections;
using System.Numerics;

namespace Engine;

/// <summary>Base of what can be pressed: knows its state and shows it by colour, sprite and a face that sinks.</summary>
public class Selectable : Component, IPointerDownHandler, IPointerUpHandler, IPointerEnterHandler, IPointerExitHandler
{
    [Authored] private bool m_Interactable = true;
    [Authored] private Graphic? m_Target;
    [Authored] private Color m_NormalColor = Color.White;
    [Authored] private Color? m_HighlightedColor;
    [Authored] private Color? m_PressedColor;
    [Authored] private Color? m_DisabledColor;
    [Authored] private float m_FadeTime = 0.1f;
    [Authored] private Sprite? m_HighlightedSprite;
    [Authored] private Sprite? m_PressedSprite;
    [Authored] private Sprite? m_DisabledSprite;
    [Authored] private RectTransform? m_Face;
    [Authored] private float m_Sink;
    [Authored] private float m_SinkTime = 0.15f;
    [Authored] private GameObject[] m_Raised = [];
    [Authored] private Graphic[] m_Labels = [];
    [Authored] private Color? m_DisabledLabelColor;

    private bool m_IsDown;
    private bool m_IsInside;
    private float m_Depth;
    private Vector2 m_Rest;
    private Routine? m_Sinking;
    private Color[]? m_LabelColors;

    /// <summary>Its own switch; a canvas group above can forbid it too: see <see cref="IsInteractable"/>.</summary>
    public bool Interactable
    {
        get => m_Interactable;
        set
        {
            if (m_Interactable != value)
            {
                m_Interactable = value;
                Refresh();
            }
        }
    }

    /// <summary>Can be used now.</summary>
    public bool IsInteractable => m_Interactable && CanvasGroup.AllowsInteraction(Transform);

    public SelectionState State { get; private set; }

    /// <summary>What changes its colour and sprite; the graphic on the same object unless another is named.</summary>
    public Graphic? Target { get => m_Target; set => SetLook(ref m_Target, value); }

    /// <summary>Tints the target, as the colours of the other states do; what those leave out is as here.</summary>
    public Color NormalColor { get => m_NormalColor; set => SetLook(ref m_NormalColor, value); }

    public Color? HighlightedColor { get => m_HighlightedColor; set => SetLook(ref m_HighlightedColor, value); }

    public Color? PressedColor { get => m_PressedColor; set => SetLook(ref m_PressedColor, value); }

    public Color? DisabledColor { get => m_DisabledColor; set => SetLook(ref m_DisabledColor, value); }

    /// <summary>Shown in place of the target's own sprite; the same holds for the other states.</summary>
    public Sprite? HighlightedSprite { get => m_HighlightedSprite; set => SetLook(ref m_HighlightedSprite, value); }

    public Sprite? PressedSprite { get => m_PressedSprite; set => SetLook(ref m_PressedSprite, value); }

    public Sprite? DisabledSprite { get => m_DisabledSprite; set => SetLook(ref m_DisabledSprite, value); }

    public virtual void OnPointerDown(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            m_IsDown = true;
            Refresh();
        }
    }

    public virtual void OnPointerUp(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            m_IsDown = false;
            Refresh();
        }
    }

    public virtual void OnPointerEnter(PointerEventData data)
    {
        m_IsInside = true;
        Refresh();
    }

    public virtual void OnPointerExit(PointerEventData data)
    {
        m_IsInside = false;
        Refresh();
    }

    /// <summary>Brings all below an object up to date after a canvas group has changed.</summary>
    internal static void RefreshBelow(GameObject target)
    {
        foreach (Selectable selectable in target.GetComponentsInChildren<Selectable>())
        {
            selectable.Refresh();
        }
    }

    protected override void OnCreate() => m_Target ??= FindTarget();

    protected override void OnEnable() => Show(true);

    protected override void OnDisable()
    {
        m_IsDown = false;
        m_IsInside = false;
        if (State is SelectionState.Pressed or SelectionState.Highlighted)
        {
            Show(true);
        }
    }

    /// <summary>What changes its look when no target was named.</summary>
    protected virtual Graphic? FindTarget() => GetComponent<Graphic>();

    /// <summary>The state that it should show now.</summary>
    protected virtual SelectionState FindState() =>
        !IsInteractable ? SelectionState.Disabled
        : m_IsDown && m_IsInside ? SelectionState.Pressed
        : m_IsInside ? SelectionState.Highlighted
        : SelectionState.Normal;

    /// <summary>Shows the state that it should, when that has changed or at once.</summary>
    protected void Show(bool isInstant)
    {
        SelectionState state = FindState();
        if (state != State || isInstant)
        {
            State = state;
            OnTransition(state, isInstant);
        }
    }

    /// <summary>Shows a state; a type that shows more calls the base first.</summary>
    protected virtual void OnTransition(SelectionState state, bool isInstant)
    {
        (Color? color, Sprite? sprite) = state switch
        {
            SelectionState.Highlighted => (m_HighlightedColor, m_HighlightedSprite),
            SelectionState.Pressed => (m_PressedColor, m_PressedSprite),
            SelectionState.Disabled => (m_DisabledColor, m_DisabledSprite),
            _ => (m_NormalColor, null),
        };

        if (!m_Target.IsNull())
        {
            m_Target.CrossFadeColor(color ?? m_NormalColor, isInstant ? 0 : m_FadeTime);
            if (m_Target is Image image)
            {
                image.OverrideSprite = sprite;
            }
        }

        foreach (GameObject part in m_Raised)
        {
            part.SetActive(state != SelectionState.Disabled);
        }

        ShowLabels(state == SelectionState.Disabled);
        SinkTo(state == SelectionState.Pressed ? m_Sink : 0, isInstant);
    }

    private protected void SetLook<T>(ref T field, T value)
    {
        field = value;
        if (IsRunning)
        {
            OnTransition(State, true);
        }
    }

    private void Refresh()
    {
        if (IsRunning)
        {
            Show(false);
        }
    }

    /// <summary>A tint can't make dark letters lighter, so they change their own colour.</summary>
    private void ShowLabels(bool isDisabled)
    {
        if (m_DisabledLabelColor is not { } color || isDisabled == m_LabelColors is not null)
        {
            return;
        }

        Color[]? before = m_LabelColors;
        m_LabelColors = isDisabled ? Array.ConvertAll(m_Labels, static label => label.Color) : null;
        for (int i = 0; i < m_Labels.Length; i++)
        {
            m_Labels[i].Color = before?[i] ?? color;
        }
    }

    private void SinkTo(float depth, bool isInstant)
    {
        if (m_Face.IsNull())
        {
            return;
        }

        m_Sinking?.Stop();
        m_Sinking = null;
        if (isInstant)
        {
            SetDepth(depth);
        }
        else if (depth != m_Depth)
        {
            m_Sinking = StartRoutine(Sink(depth));
        }
    }

    private IEnumerator Sink(float depth)
    {
        float start = m_Depth;
        for (float time = Time.UnscaledDelta; time < m_SinkTime; time += Time.UnscaledDelta)
        {
            float left = 1 - (time / m_SinkTime);
            SetDepth(depth + ((start - depth) * left * left));
            yield return null;
        }

        SetDepth(depth);
    }

    private void SetDepth(float depth)
    {
        if (m_Depth == 0)
        {
            m_Rest = m_Face!.AnchoredPosition;
        }

        m_Depth = depth;
        m_Face!.AnchoredPosition = m_Rest - new Vector2(0, depth);
    }
}
