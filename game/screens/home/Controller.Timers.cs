using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.Home;

// What runs out is told beforehand.
public sealed partial class Controller
{
    private const int Day = 86400;
    private const int Hour = 3600;
    private const int Minute = 60;

    private void OnEfficacyTimer(string name, int icon, int seconds)
    {
        EfficacyIconType type = (EfficacyIconType)icon;
        InformationLogManager? log = InformationLogManager.instance;
        switch (seconds)
        {
            case >= Day:
                log?.AddEfficacyAfterDays(type, name, seconds / Day);
                break;
            case >= Hour:
                log?.AddEfficacyAfterHours(type, name, seconds / Hour);
                break;
            case > 0:
                log?.AddEfficacyAfterMinutes(type, name, seconds / Minute);
                break;
            default:
                log?.AddEfficacyFinish(type, name);
                GameWorkUpdater.PutPlayer(
                    () => Reflect(() =>
                    {
                        SetPlayerCircle();
                        SetPlayerStatus();
                    }),
                    null);
                break;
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
        if (InformationLogManager.instance is not { } log)
        {
            return;
        }

        (int days, int hours, int minutes) = (seconds / Day, seconds / Hour, seconds / Minute);
        switch (eventName)
        {
            case "TreasureBox-Lost" when days > 0:
                log.AddTreasureBoxDisappearAfterDays(type, days);
                break;
            case "TreasureBox-Lost" when hours > 0:
                log.AddTreasureBoxDisappearAfterHours(type, hours);
                break;
            case "TreasureBox-Lost" when seconds > 0:
                log.AddTreasureBoxDisappearAfterMinutes(type, minutes);
                break;
            case "TreasureBox-Lost":
                log.AddTreasureBoxHasDisappeared(type);
                break;
            case "TreasureBox-Open" when days > 0:
                log.AddTreasureBoxCanBeOpenAfterDays(type, days);
                break;
            case "TreasureBox-Open" when hours > 0:
                log.AddTreasureBoxCanBeOpenAfterHours(type, hours);
                break;
            case "TreasureBox-Open" when seconds > 0:
                log.AddTreasureBoxCanBeOpenAfterMinutes(type, minutes);
                break;
            case "TreasureBox-Open":
                log.AddTreasureBoxCanBeOpened(type, GoToTreasureBox);
                break;
            case "TreasureBoxSlot-Lost" when days > 0:
                log.AddTreasureBoxSlotDisappearAfterDays(days);
                break;
            case "TreasureBoxSlot-Lost" when hours > 0:
                log.AddTreasureBoxSlotDisappearAfterHours(hours);
                break;
            case "TreasureBoxSlot-Lost" when seconds > 0:
                log.AddTreasureBoxSlotDisappearAfterMinutes(minutes);
                break;
            case "TreasureBoxSlot-Lost":
                log.AddTreasureBoxSlotHasDisappeared();
                break;
        }
    }

    /// <summary>The line about a box that can be opened leads to it.</summary>
    private void GoToTreasureBox()
    {
        if (!this.IsNull() && !m_Processing && !m_View.isInputLocked)
        {
            SoundSetting.PlaySound(SoundSetting.Type.Decide);

            // Filter 0 are the boxes in hand.
            onSequenceChange.Call("TreasureBox", new() { ["Filter"] = 0, ["UnLockedScrollPosition"] = 0f }, true, true);
        }
    }

    private void SetPlayerStatus()
    {
        m_View.SetPlayerStatus();
        m_View.SetPlayerEfficacyIcon();
    }
}
