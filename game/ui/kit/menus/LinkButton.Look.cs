/*
 * Works out one selection state from the flags that presses, selection and opening leave behind,
 * and shows it on the target graphics. Code that changes a flag calls Refresh afterwards; a
 * changed state is stored, told to the listeners and then drawn by pairing each graphic with its
 * settings.
 */
using Engine;

namespace App.UI;

/// <content>How the button shows its state.</content>
public sealed partial class LinkButton
{
    private void Refresh()
    {
        if (IsRunning)
        {
            UpdateSelectionState(false);
        }
    }

    private void UpdateSelectionState(bool instant)
    {
        SelectionState state = GetSelectionState();
        // An unchanged state is not drawn again, so a colour newly put into the settings waits for
        // the next change of state.
        if (state != currentSelectionState)
        {
            currentSelectionState = state;
            m_OnSelectionStateChanged.Invoke(this, state);
            DoStateTransition(state, instant);
        }
    }

    private SelectionState GetSelectionState()
    {
        // The order decides: a closed button that is switched off counts as Disabled, not
        // Invisible.
        if (!IsInteractable())
        {
            return SelectionState.Disabled;
        }

        if (!m_IsOpened)
        {
            return SelectionState.Invisible;
        }

        // With children, only their being open counts; finger and selection are ignored.
        if (isRoot)
        {
            return isAnyOpened ? SelectionState.Pressed : SelectionState.Normal;
        }

        if (m_IsPointerInside)
        {
            // The down flag stays with the button where the press began, so one that the finger
            // merely slides onto is Highlighted.
            return m_IsPointerDown ? SelectionState.Pressed : SelectionState.Highlighted;
        }

        return m_HasSelection ? SelectionState.Highlighted : SelectionState.Normal;
    }

    private void DoStateTransition(SelectionState state, bool instant)
    {
        if (!GameObject.IsActive)
        {
            return;
        }

        StateSettings[] settings = state switch
        {
            SelectionState.Invisible => m_InvisibleSettings,
            SelectionState.Highlighted => m_HighlightedSettings,
            SelectionState.Pressed => m_PressedSettings,
            SelectionState.Disabled => m_DisabledSettings,
            _ => m_NormalSettings,
        };

        // With three graphics and one entry, the second and third get None: white, without a
        // sprite of their own.
        for (int i = 0; i < m_TargetGraphics.Length; i++)
        {
            (i < settings.Length ? settings[i] : StateSettings.None).Show(m_TargetGraphics[i], instant ? 0 : FadeTime);
        }
    }

    /// <summary>How one graphic shows one state.</summary>
    public sealed class StateSettings
    {
        internal static readonly StateSettings None = new();

        [Authored] private Color m_Color = Color.White;
        [Authored] private bool m_IsNativeSize;
        [Authored] private Sprite? m_Sprite;

        public Color Color { get => m_Color; set => m_Color = value; }

        public bool IsNativeSize { get => m_IsNativeSize; set => m_IsNativeSize = value; }

        public Sprite? Sprite { get => m_Sprite; set => m_Sprite = value; }

        internal void Show(Graphic graphic, float fadeTime)
        {
            if (graphic is Image image)
            {
                // Null is assigned too, or the previous state's sprite would stay.
                image.OverrideSprite = m_Sprite;
            }

            if (m_IsNativeSize)
            {
                graphic.SetNativeSize();
            }

            graphic.CrossFadeColor(m_Color, fadeTime);
        }
    }
}
