/*
 * Drives the button that opens and closes the main menu, the two rows inside that menu and the
 * foldable row at its top. Each of the three classes keeps its own small state and turns it into
 * tweens, sprites or animator triggers. View calls them as the menu opens and closes, and SubMenu
 * and TopMenu remember their state in between, so the menu comes back as it was left. Their
 * callbacks report a new state to whoever has to keep it.
 */
using System;
using System.Numerics;
using App.Field;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.Home;

public sealed partial class View
{
    /// <summary>The way into the main menu, and out of it.</summary>
    public sealed class MainMenu
    {
        [Authored] private GameObject m_MenuClosed = null!;
        [Authored] private GameObject m_MenuOpened = null!;
        [Authored] private RectTransform m_RectTransformTarget = null!;
        [Authored] private TweenAnimation m_TweenAnimation = null!;
        [Authored] private TweenAnimation m_TweenScale = null!;

        private Camera? m_CanvasCamera;
        /// <summary>
        /// Whether the unlocked button has been dealt with already. Initialize sets it for a
        /// function that is active from the start, so ShowIfActive acts only once, on the change
        /// from locked to unlocked.
        /// </summary>
        private bool m_IsActive;

        /// <summary>
        /// Without a GameFunction instance the comparison is null == true, which is false, so the
        /// menu counts as locked.
        /// </summary>
        public bool isActive => GameFunction.instance?.IsActive(GameFunction.Type.MainMenu) == true;

        public bool isPlay => m_TweenAnimation.isPlay;

        /// <summary>It comes with its game function.</summary>
        public void ShowIfActive()
        {
            if (!m_IsActive && isActive)
            {
                m_IsActive = true;
                ShowClosedButton();
                Show(true, false);
            }
        }

        /// <summary>Something has arrived at it.</summary>
        public void PlayAnimation()
        {
            // A running tween is left to end, so several arrivals in quick succession don't
            // restart it each time.
            if (!m_TweenScale.isPlay)
            {
                m_TweenScale.Begin(false);
            }
        }

        /// <summary>The point of the ground that it covers.</summary>
        public Vector3 GetWorldPosition() => WorldGround.GetWorldPosition(CanvasPlane.WorldToScreen(m_RectTransformTarget.Position, m_CanvasCamera));

        internal void Initialize()
        {
            // Stays null when there is no canvas above the target or the canvas has no camera;
            // GetWorldPosition passes it on as it is.
            m_CanvasCamera = m_RectTransformTarget.GameObject.GetComponentInParent<Canvas>(true)?.Camera;
            m_IsActive = isActive;
            m_TweenAnimation.ReflectStart();
            ShowClosedButton();
        }

        internal void Deactivate() => m_TweenAnimation.GameObject.SetActive(false);

        internal void Show(bool show, bool force)
        {
            // While the menu is locked this does nothing, so View can ask for the button without
            // checking the game function first.
            if (isActive)
            {
                m_TweenAnimation.Play(show, force);
            }
        }

        internal void ShowClosedButton() => ShowButton(isOpened: false);

        internal void ShowOpenedButton() => ShowButton(isOpened: true);

        private void ShowButton(bool isOpened)
        {
            // Unlocked, exactly one of the two objects is active; locked, neither is.
            m_MenuClosed.SetActive(!isOpened && isActive);
            m_MenuOpened.SetActive(isOpened && isActive);
        }
    }

    /// <summary>The two rows that open inside the main menu, one at a time.</summary>
    public sealed class SubMenu
    {
        [Authored] private TweenAnimation m_TweenAnimationDrip = null!;
        [Authored] private TweenAnimation m_TweenAnimationPlayer = null!;
        [Authored] private Image m_ImageMenuDrip = null!;
        [Authored] private Image m_ImageMenuPlayer = null!;

        /// <summary>Of the buttons: closed, open.</summary>
        [Authored] private Sprite[] m_Sprites = [];

        /// <summary>
        /// The row that is open, or was when the main menu closed. Open and Close play its tween
        /// without changing it, which is how the same row returns with the menu.
        /// </summary>
        private Mode m_Mode;

        public enum Mode
        {
            None = 0,
            Drip = 1,
            Player = 2,
        }

        public Action<int>? onSubMenuChanged { private get; set; }

        public bool isPlay => m_TweenAnimationDrip.isPlay || m_TweenAnimationPlayer.isPlay;

        /// <summary>
        /// Restores a saved mode without calling onSubMenuChanged. A number other than 1 or 2
        /// matches neither row, so both are closed.
        /// </summary>
        public void SetSubMenu(int mode)
        {
            m_Mode = (Mode)mode;
            SetDrip(m_Mode == Mode.Drip, false);
            SetPlayer(m_Mode == Mode.Player, false);
        }

        internal void Initialize()
        {
            m_TweenAnimationDrip.ReflectStart();
            m_TweenAnimationPlayer.ReflectStart();
        }

        internal void Deactivate()
        {
            m_TweenAnimationDrip.GameObject.SetActive(false);
            m_TweenAnimationPlayer.GameObject.SetActive(false);
        }

        /// <summary>With the main menu.</summary>
        internal void Open() => Set(m_Mode, true);

        /// <inheritdoc cref="Open"/>
        internal void Close() => Set(m_Mode, false);

        internal void OnValueSwitched(Mode mode)
        {
            // Only one row may be open, so another one is closed first. With Drip open, a press on
            // Player closes Drip, opens Player and reports 2; a second press on Player skips this
            // step, sets the mode to None, closes Player and reports 0.
            if (m_Mode != mode)
            {
                Set(m_Mode, false);
            }

            m_Mode = m_Mode == mode ? Mode.None : mode;
            Set(mode, m_Mode == mode);
            onSubMenuChanged?.Invoke((int)m_Mode);
        }

        private void Set(Mode mode, bool show)
        {
            // None matches neither branch, so opening or closing the main menu without a chosen
            // row plays nothing.
            if (mode == Mode.Drip)
            {
                SetDrip(show, true);
            }
            else if (mode == Mode.Player)
            {
                SetPlayer(show, true);
            }
        }

        private void SetDrip(bool show, bool force)
        {
            m_ImageMenuDrip.Sprite = m_Sprites[show ? 1 : 0];
            m_TweenAnimationDrip.Play(show, force);
        }

        private void SetPlayer(bool show, bool force)
        {
            m_ImageMenuPlayer.Sprite = m_Sprites[show ? 1 : 0];
            m_TweenAnimationPlayer.Play(show, force);
        }
    }

    /// <summary>The row at the top of the main menu, which can be folded.</summary>
    public sealed class TopMenu
    {
        [Authored] private Animator m_Animator = null!;
        private bool m_Opened;

        public Action<bool>? onTopMenuChanged { private get; set; }

        /// <summary>As it was left.</summary>
        public void SetTopMenu(bool opened)
        {
            m_Opened = opened;
            Set();
            onTopMenuChanged?.Invoke(opened);
        }

        /// <summary>
        /// Fires the triggers for a resting state, unlike Switch, whose triggers are "Open" and
        /// "Close". View repeats this on each opening of the main menu to bring the animator in
        /// line with m_Opened.
        /// </summary>
        internal void Set() => m_Animator.SetTrigger(m_Opened ? "Opened" : "Closed");

        internal void Switch()
        {
            // Trigger and sounds depend on the state before the press, so m_Opened is flipped only
            // after them. An open row fires "Close", plays Cancel and SubMenuClose, and then
            // reports false.
            m_Animator.SetTrigger(m_Opened ? "Close" : "Open");
            SoundSetting.PlaySound(m_Opened ? SoundSetting.Type.Cancel : SoundSetting.Type.Decide);
            SoundSetting.PlaySound(m_Opened ? SoundSetting.Type.SubMenuClose : SoundSetting.Type.SubMenuOpen);
            m_Opened = !m_Opened;
            onTopMenuChanged?.Invoke(m_Opened);
        }
    }
}
