/*
 * Chooses, plays, stops and steps the motions of the models on the stage. The current motion is an
 * index into one of two lists, for normal and battle mode; whatever changes it calls PlayMotion,
 * which sends it to each animator that is ready and writes its name. TakeKeys is called from
 * OnUpdate and leads to the same methods as the buttons. Speed zero is what marks an animator as
 * standing still.
 */
using System;
using System.Linq;
using Engine;

namespace App.Sequence.Viewer.MonsterViewer;

// What the monsters do, and the keys for it.
public sealed partial class View
{
    private const float FrameStep = 0.01f;

    private static readonly string[] s_NormalMotions = ["Idle", "Appeal", "Walk"];
    /// <summary>
    /// The order matters: the digit keys and the motion buttons go by the index.
    /// </summary>
    private static readonly string[] s_BattleMotions =
        ["BattleIdle_1", "BattleIdle_2", "Attack", "Death", "BadCondition", "Skill_1", "Skill_2", "Skill_3", "Skill_4"];

    private bool m_BattleMode;
    /// <summary>
    /// Set while motions are stopped: ChangePlaySpeed then leaves the animators alone, so moving
    /// the slider doesn't start them.
    /// </summary>
    private bool m_StopFlag;
    private string[] m_MotionStateNameList = s_NormalMotions;
    private int m_MotionIndex;

    private string motion => m_MotionStateNameList[m_MotionIndex];

    /// <summary>From one list of motions to the other.</summary>
    public void ModeChange()
    {
        m_BattleMode = !m_BattleMode;
        // Comes before playing: the index must return to 0, as one from the battle list may lie
        // beyond the three normal motions.
        MotionStateSetUp();
        PlayMotion();
    }

    public void PlayMotion()
    {
        m_StopFlag = false;
        ForEachAnimator(PlayMotion);
        ShowMotionName();
    }

    public void StopMotion()
    {
        m_StopFlag = true;
        ForEachAnimator(static animator => animator.Speed = 0);
    }

    /// <summary>Stops what moves; what stands still goes on by a hundredth of its length.</summary>
    public void FrameMotion()
    {
        bool isPlaying = false;
        // One moving animator is enough to make this press a stop for them all.
        ForEachAnimator(animator => isPlaying |= animator.Speed != 0);
        if (isPlaying)
        {
            StopMotion();
        }
        else
        {
            // The remainder drops finished rounds: a progress of 2.5 goes on at 0.51. The speed
            // stays zero, so the model holds the new pose.
            ForEachAnimator(static animator => animator.Play(animator.StateName, (animator.StateProgress % 1) + FrameStep));
        }
    }

    private void MotionStateSetUp()
    {
        m_MotionStateNameList = m_BattleMode ? s_BattleMotions : s_NormalMotions;
        m_MotionIndex = 0;
        m_ModeText.Content = m_BattleMode ? "BATTLE" : "NORMAL";
    }

    private void ShowMotionName() => m_Selecter.TextMotionName = $"motion:{motion}";

    private void TurnMotion(int step)
    {
        // Wraps at both ends: in the battle list, one back from 0 gives (0 - 1 + 9) % 9 = 8,
        // Skill_4.
        m_MotionIndex = (m_MotionIndex + step + m_MotionStateNameList.Length) % m_MotionStateNameList.Length;
        PlayMotion();
    }

    private void PlayMotion(Animator animator)
    {
        // Only what stands still takes the slider's speed; a moving animator has it already.
        if (animator.Speed == 0)
        {
            animator.Speed = m_PlaySpeedSlider.Value;
        }

        animator.SetNumber("Speed", motion == "Walk" ? 1 : 0);
        animator.SetFlag("BadCondition", motion == "BadCondition");
        // Idle and Walk share the state "Move" and differ only in the "Speed" number set above;
        // the others have a state of their own name.
        animator.Play(motion is "Idle" or "Walk" ? "Move" : motion);
    }

    private void ForEachAnimator(Action<Animator> action)
    {
        foreach (StageModel model in m_ShowModels)
        {
            // Skips models without an instance or a ready animator, so this may be called while
            // they are still loading.
            if (model.instance?.GetComponent<Animator>() is { IsReady: true } animator)
            {
                action(animator);
            }
        }
    }

    private void TakeKeys()
    {
        InputSystem input = EngineHost.Current.Input;
        if (input.WasPressed(Key.P))
        {
            OnClickResetCamera();
        }

        // Held and not pressed: the models turn by one degree at each call. Left wins when both
        // are down.
        if (input.IsHeld(Key.Left) || input.IsHeld(Key.Right))
        {
            TurnModels(input.IsHeld(Key.Left) ? 1 : -1);
        }

        if (input.WasPressed(Key.Home))
        {
            TurnModels(null);
            PlayMotion();
        }

        if (input.WasPressed(Key.PageDown))
        {
            PlayMotion();
        }

        if (input.WasPressed(Key.End))
        {
            StopMotion();
        }

        if (input.WasPressed(Key.PageUp))
        {
            FrameMotion();
        }

        if (input.WasPressed(Key.O))
        {
            stage.cameraController.isOrthographic = !stage.cameraController.isOrthographic;
        }

        if (input.WasPressed(Key.Space))
        {
            ModeChange();
        }

        TakeMotionKeys(input);
    }

    /// <summary>The last key of those that were pressed together counts. The chosen motion doesn't begin anew.</summary>
    private void TakeMotionKeys(InputSystem input)
    {
        int chosen = m_MotionIndex;
        for (Key key = Key.Digit0; key <= Key.Digit9; key++)
        {
            int digit = key - Key.Digit0;
            // Normal mode takes 0 and 1 only. In battle mode 0 is the first motion, 1 does
            // nothing, and 2 to 9 choose the indices 1 to 8.
            if (input.WasPressed(key) && (digit == 0 || (m_BattleMode ? digit > 1 : digit == 1)))
            {
                chosen = m_BattleMode && digit > 0 ? digit - 1 : digit;
            }
        }

        if (!m_BattleMode && input.WasPressed(Key.Slash))
        {
            // The way to Walk, which has no digit: from Idle to the last motion, from any other
            // back to Idle.
            chosen = m_MotionIndex == 0 ? s_NormalMotions.Length - 1 : 0;
        }

        if (chosen != m_MotionIndex)
        {
            m_MotionIndex = chosen;
            PlayMotion();
        }
    }

    /// <param name="degrees">None turns them back to where they looked at first.</param>
    private void TurnModels(float? degrees)
    {
        foreach (Transform model in m_ShowModels.Select(static model => model.instance?.Transform).OfType<Transform>())
        {
            model.LocalRotation = degrees is { } turn ? model.LocalRotation * Rotations.Euler(0, turn, 0) : System.Numerics.Quaternion.Identity;
        }
    }
}
