using System.Collections;
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.Home;

// What runs out is told beforehand.
public sealed partial class Controller
{
    private const float kClockDifference = 2;

    private void OnEfficacyTimer(string name, int icon, int seconds)
    {
        ExpiryLines.AddEfficacy((EfficacyIconType)icon, name, seconds);
        if (seconds <= 0)
        {
            GameWorkUpdater.PutPlayer(
                () => Reflect(() =>
                {
                    SetPlayerCircle();
                    SetPlayerStatus();
                }),
                null);
        }
    }

    private void OnAbnormalTimer(string name, int seconds)
    {
        if (seconds <= 0)
        {
            GameWorkUpdater.GetAbnormal(() => Reflect(SetPlayerStatus));
        }
    }

    private void OnTreasureBoxTimer(string eventName, int type, int seconds)
    {
        ExpiryLines.AddTreasureBox(eventName, type, seconds, GoToTreasureBox);
        if (seconds <= 0)
        {
            StartRoutine(FollowNextTreasureBox());
        }
    }

    /// <summary>Only one of several boxes is watched, and the menu counts those that can be opened. The server's clock may be a little behind.</summary>
    private static IEnumerator FollowNextTreasureBox()
    {
        yield return Wait.Seconds(kClockDifference);
        GameWorkUpdater.GetTreasureBoxSlot();
        GameWorkUpdater.GetBadgeCount();
    }

    /// <summary>The line about a box that can be opened leads to it.</summary>
    private void GoToTreasureBox()
    {
        if (!this.IsNull() && !m_Processing && !m_View.isInputLocked)
        {
            SoundSetting.PlaySound(SoundSetting.Type.Decide);
            onSequenceChange.Call("TreasureBox", new() { ["Filter"] = TreasureBox.SortFilter.Filter.Unlocked, ["UnLockedScrollPosition"] = 0f }, true, true);
        }
    }

    private void SetPlayerStatus()
    {
        m_View.SetPlayerStatus();
        m_View.SetPlayerEfficacyIcon();
    }
}
