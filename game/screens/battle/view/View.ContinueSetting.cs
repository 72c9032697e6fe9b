/*
 * Runs the window that asks a beaten player whether to go on, at the price of an item or of gems.
 * Initialize comes first, then the Fill that suits the price, then Open; Close plays the same
 * tweens backwards. Both movements go through Play, which takes the buttons away, starts the
 * tweens and leaves the last step, showing the buttons or hiding the window, to the end of the
 * newest run.
 */
using System;
using System.Globalization;
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.Battle;

public sealed partial class View
{
    /// <summary>The question to a player who is down. Its buttons come when it has opened.</summary>
    public sealed class ContinueSetting
    {
        private const float DelayOfSound = 0.3f;

        [Authored] private GameObject m_Root = null!;
        [Authored] private GameObject m_YesButton = null!;
        [Authored] private GameObject m_NoButton = null!;
        [Authored] private GameObject m_WalkStone = null!;
        [Authored] private Text m_TextName = null!;
        [Authored] private Text m_TextDescription = null!;
        [Authored] private Text m_TextValue = null!;
        [Authored] private RawImage m_RawImageIcon = null!;
        [Authored] private Image m_ImageBackground = null!;
        [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;
        [Authored] private TweenAnimation m_Tweener = null!;
        [Authored] private TweenAnimation[] m_TweenerArray = [];

        private Component m_Owner = null!;
        private WindowTweens m_Tweens = null!;
        private LoadedPicture m_Icon = null!;
        /// <summary>
        /// Set from Open until the next Close; while it is null, Close does nothing.
        /// </summary>
        private Action? m_OnClose;

        /// <summary>Counts openings and closings: the end of an earlier one has nothing more to say.</summary>
        private int m_RunCount;

        internal void Initialize(Component owner)
        {
            m_Owner = owner;
            m_Tweens = new WindowTweens(owner, m_Tweener, m_TweenerArray);
            m_Icon = owner.Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems));
            // Comes last, since it needs the tweens made above.
            Hide();
        }

        internal void Fill(ItemWork item)
        {
            Fill(item.name, Texts.Get("BATTLE_LOSE_CONTINUE_ITEM"), item.bagCount);
            m_ImageBackground.GameObject.SetActive(true);
            m_ItemIconSpriteSettingBackground.SetSprite(m_ImageBackground, item.iconType);
            m_WalkStone.SetActive(false);
            m_Icon.Show(item.textureName);
        }

        internal void Fill(long count, long cost)
        {
            Fill(Texts.Get("SYSTEM_GEM"), Texts.Get("BATTLE_LOSE_CONTINUE_GEM", cost), count);
            m_ImageBackground.GameObject.SetActive(false);
            m_WalkStone.SetActive(true);
        }

        /// <param name="onClose">Runs when it begins to close.</param>
        internal void Open(Action onClose)
        {
            m_OnClose = onClose;
            m_Root.SetActive(true);
            SoundSetting.PlaySound(SoundSetting.Type.Popup);
            // This class is no component, so the owner has to run the routine that plays the
            // second sound 0.3 seconds after the first.
            m_Owner.StartRoutine(m_Owner.CallAfterWaitForSeconds(DelayOfSound, SoundSetting.PlaySound, SoundSetting.Type.Info));
            Play(false, () => SetButtonsActive(true));
        }

        internal void Close()
        {
            if (m_OnClose is { } onClose)
            {
                // Cleared before the callback runs, so that a second Close, even one from inside
                // the callback, neither plays the tweens nor calls back again.
                m_OnClose = null;
                Play(true, Hide);
                onClose();
            }
        }

        private void Fill(string name, string description, long value)
        {
            m_TextName.Content = TextTag.Replace(m_TextName, name);
            m_TextDescription.Content = TextTag.Replace(m_TextDescription, description);
            m_TextValue.Content = value.ToString(CultureInfo.InvariantCulture);
        }

        private void Play(bool isReverse, Action onEnd)
        {
            // The buttons stay away during both movements, so that no answer can be clicked while
            // the window opens or closes.
            SetButtonsActive(false);
            m_Tweens.Begin(isReverse);
            // Each run remembers its own number. If Open makes it 1 and Close makes it 2 before
            // the opening has ended, the end of run 1 finds 2 and does nothing; otherwise it would
            // bring the buttons back on a closing window.
            int runCount = ++m_RunCount;
            m_Tweens.CallAtEnd(() =>
            {
                if (runCount == m_RunCount)
                {
                    onEnd();
                }
            });
        }

        private void SetButtonsActive(bool value)
        {
            m_YesButton.SetActive(value);
            m_NoButton.SetActive(value);
        }

        private void Hide()
        {
            m_Root.SetActive(false);
            m_Tweens.ReflectStart();
        }
    }
}
