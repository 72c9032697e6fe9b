/*
 * Plays the animation that presents a newly unlocked button. ShowGameFunctionOpen looks up the
 * settings for the function, lets FunctionOpen dress its two images from them and start the
 * animator, keeps the caller's callback and closes the main menu. OnFinishFunctionOpen has to be
 * called when the animation ends: it hides the animator's object and only then runs the callback.
 */
using System;
using System.Numerics;
using App.Sound;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.Home;

public sealed partial class View
{
    private Action? m_OnFinishFunctionOpen;

    /// <summary>Presents a button that the player has unlocked.</summary>
    /// <returns>Whether that function has a button of its own.</returns>
    public bool ShowGameFunctionOpen(GameFunction.Type type, Action? onFinish)
    {
        // Without settings nothing is shown or closed, and onFinish is neither kept nor run, so on
        // false the caller has to go on by itself.
        if (m_FunctionOpen.GetSettings(type) is not { } settings)
        {
            return false;
        }

        m_FunctionOpen.Set(settings);
        m_OnFinishFunctionOpen = onFinish;
        CloseMainMenu();
        return true;
    }

    /// <summary>The animation has ended.</summary>
    public void OnFinishFunctionOpen()
    {
        // The field is emptied and the animation hidden before the callback runs, so that the
        // callback may call ShowGameFunctionOpen again. In another order its new callback or its
        // new picture would be wiped out here.
        Action? onFinish = m_OnFinishFunctionOpen;
        m_OnFinishFunctionOpen = null;
        m_FunctionOpen.Finish();
        onFinish.Call();
    }

    /// <summary>The animation in which a new button flies to its place.</summary>
    public sealed class FunctionOpen
    {
        [Authored] private Animator m_Animator = null!;
        [Authored] private Image m_ImageParent = null!;
        [Authored] private Image m_ImageChild = null!;
        [Authored] private Settings m_AugmentedRealityModeSettings = null!;
        [Authored] private Settings m_ItemDripSettings = null!;
        [Authored] private Settings m_MainMenuSettings = null!;
        [Authored] private Settings m_MonsterDripSettings = null!;
        [Authored] private Settings m_RemoteModeSettings = null!;

        internal void Initialize() => m_Animator.GameObject.SetActive(false);

        internal Settings? GetSettings(GameFunction.Type type) => type switch
        {
            GameFunction.Type.AugmentedRealityMode => m_AugmentedRealityModeSettings,
            GameFunction.Type.ItemDrip => m_ItemDripSettings,
            GameFunction.Type.MainMenu => m_MainMenuSettings,
            GameFunction.Type.MonsterDrip => m_MonsterDripSettings,
            GameFunction.Type.RemoteMode => m_RemoteModeSettings,
            _ => null,
        };

        internal void Set(Settings settings)
        {
            Copy(settings.parent, m_ImageParent);
            Copy(settings.child, m_ImageChild);
            m_Animator.GameObject.SetActive(true);
            m_Animator.SetNumber("Index", settings.index);
            SoundManager.instance?.Play("SE_SYSTEM_RELEASE");
        }

        internal void Finish() => m_Animator.GameObject.SetActive(false);

        private static void Copy(Image from, Image to)
        {
            (to.Sprite, to.Kind, to.Color) = (from.Sprite, from.Kind, from.Color);
            // With both anchors at the parent's centre, SizeDelta is the size itself. The laid-out
            // size of the source therefore fits whatever its own anchors are: one stretched to 200
            // by 80 with a SizeDelta of 0 still gives 200 by 80.
            to.RectTransform.AnchorMin = to.RectTransform.AnchorMax = new Vector2(0.5f);
            to.RectTransform.SizeDelta = from.RectTransform.Rect.Size;
        }

        /// <summary>The button that the animation shows, and how it moves.</summary>
        public sealed class Settings
        {
            [Authored] public Image parent = null!;
            [Authored] public Image child = null!;
            [Authored] public int index;
        }
    }
}
