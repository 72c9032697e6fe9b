/*
 * Holds the touch block, the consent panel and the start panel, which the view drives through
 * their Initialize, Open and Close. The two panels build on PanelSetting and show their main
 * button only from OnOpened until OnClose. The block stands apart: it remembers how it was opened,
 * because that decides how it has to close.
 */
using App.Info;
using App.UI;
using Engine;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.Title;

/// <content>The three parts that come and go.</content>
public sealed partial class View
{
    /// <summary>Takes all touches; behind a dialog of its own colour it shows itself, too.</summary>
    private sealed class BlockSetting
    {
        [Authored] private GameObject m_Root = null!;
        [Authored] private TweenAnimation m_Tweener = null!;
        private bool m_Background;

        public void Initialize()
        {
            m_Tweener.isReflectValueWithStart = false;
            m_Tweener.ReflectStart();
            m_Root.SetActive(false);
        }

        /// <summary>
        /// The flag is kept for Close, which must know whether there is an animation to play back.
        /// </summary>
        public void Open(bool background)
        {
            m_Background = background;
            // An earlier Close may have left its listener here. Open(true), Close, Open(true)
            // would otherwise hide the block again as soon as the second opening animation
            // finished.
            m_Tweener.onFinish.RemoveAllListeners();
            m_Root.SetActive(true);
            if (background)
            {
                m_Tweener.Begin(false);
            }
        }

        public void Close()
        {
            // Without a background nothing was animated, so the root can go at once.
            if (!m_Background)
            {
                m_Root.SetActive(false);
                return;
            }

            // The root stays active until the animation ends, and so keeps blocking touches
            // meanwhile.
            m_Tweener.onFinish.AddListener(() => m_Root.SetActive(false));
            m_Tweener.Begin(true);
        }
    }

    /// <summary>The two texts to which a new player agrees.</summary>
    private sealed class ConsentSetting : PanelSetting
    {
        [Authored] private Button m_ButtonConfirmation = null!;
        [Authored] private Toggle m_TogglePrivacyPolicy = null!;
        [Authored] private Toggle m_ToggleTermsOfService = null!;

        public override void Initialize(Component view)
        {
            base.Initialize(view);
            m_TogglePrivacyPolicy.IsOn = false;
            m_ToggleTermsOfService.IsOn = false;
            m_ButtonConfirmation.GameObject.SetActive(false);
            // Called directly, so that the button's state doesn't depend on the toggles reporting
            // a change.
            UpdateButton();
        }

        /// <summary>
        /// Reads both toggles afresh: one on and one off gives false, and taking back either
        /// consent locks the button again.
        /// </summary>
        public void UpdateButton() => m_ButtonConfirmation.Interactable = m_TogglePrivacyPolicy.IsOn && m_ToggleTermsOfService.IsOn;

        protected override void OnOpened() => m_ButtonConfirmation.GameObject.SetActive(true);

        protected override void OnClose() => m_ButtonConfirmation.GameObject.SetActive(false);
    }

    /// <summary>The game's name, the way in, and all else that can be done from here.</summary>
    private sealed class StartSetting : PanelSetting
    {
        [Authored] private Button m_ButtonStart = null!;
        [Authored] private Text m_TextVersion = null!;

        public override void Initialize(Component view)
        {
            base.Initialize(view);
            m_TextVersion.Content = Texts.Get("SYSTEM_TITLE_VERSION") + AppInfo.version;
            m_ButtonStart.GameObject.SetActive(false);
            // Visible and usable are separate: OnOpened shows the button, but it takes no press
            // until ActivateStartButton, whichever comes first.
            m_ButtonStart.Interactable = false;
        }

        public void ActivateStartButton() => m_ButtonStart.Interactable = true;

        protected override void OnOpened() => m_ButtonStart.GameObject.SetActive(true);

        protected override void OnClose() => m_ButtonStart.GameObject.SetActive(false);
    }
}
