using System.Collections.Generic;
using App.Work;

namespace App.UI;

/// <summary>Shows on a panel what has hold of a fighter.</summary>
public static class PlayerStatusUtil
{
    public static void SetPlayerEfficacyIcon(IPlayerStatus playerStatus, ActorWork? actorWork, IReadOnlyList<EfficacyIconWork>? efficacyIconWorkList, bool displayTime = true) =>
        SetPlayerEfficacyIcon(playerStatus, actorWork, efficacyIconWorkList, displayTime, 0);

    /// <param name="playerStatus">What holds the icons.</param>
    /// <param name="actorWork">Whose abnormal state and overrides come first; without one nothing changes.</param>
    /// <param name="efficacyIconWorkList">What else there is.</param>
    /// <param name="displayTime">Shows how much of each one's time has passed.</param>
    /// <param name="offset">How many other things stand before the icons.</param>
    public static void SetPlayerEfficacyIcon(IPlayerStatus playerStatus, ActorWork? actorWork, IReadOnlyList<EfficacyIconWork>? efficacyIconWorkList, bool displayTime, int offset)
    {
        if (actorWork is null)
        {
            return;
        }

        int count = 0;
        AbnormalWork abnormal = actorWork.abnormalWork;
        if (abnormal.iconType >= 1)
        {
            Add(abnormal.name, abnormal.description, abnormal.iconType, abnormal.appliedTime, abnormal.expireTime);
        }

        ParameterOverride parameters = actorWork.parameterOverride;
        for (int i = 0; i < Constants.ParameterTypeLength; i++)
        {
            ParameterFlag flag = (ParameterFlag)(1 << i);
            if (parameters.GetIconId(flag) > 0)
            {
                Add(parameters.GetName(flag), parameters.GetDescription(flag), parameters.GetIconId(flag), parameters.GetAppliedTime(flag), parameters.GetExpireTime(flag));
            }
        }

        for (int i = 0; i < efficacyIconWorkList?.Count; i++)
        {
            EfficacyIconWork work = efficacyIconWorkList[i];
            Add(work.name, work.description, work.iconType, work.appliedTime, work.expireTime);
        }

        playerStatus.SetEfficacyIconCount(count);

        void Add(string name, string description, int iconType, int appliedTime, int expireTime)
        {
            (int applied, int expire) = displayTime ? (appliedTime, expireTime) : (0, 0);
            playerStatus.SetEfficacyIcon(
                count++, offset, iconType, applied, expire, tapped => ShowEfficacyDetail(playerStatus, tapped, name, description, iconType, applied, expire));
        }
    }

    /// <summary>What a tap on an icon does: the chosen one's detail closes, another one's opens.</summary>
    public static void ShowEfficacyDetail(IPlayerStatus playerStatus, int index, string name, string description, int iconType, int appliedTime, int expireTime)
    {
        if (playerStatus.GetEfficacyIconIndex() == index)
        {
            EfficacyDetail.Hide();
            playerStatus.HideEfficacyIcon();
            return;
        }

        playerStatus.ShowEfficacyIcon(index);
        EfficacyDetail.Show(name, description, iconType, appliedTime, expireTime, () =>
        {
            // Another one may have been chosen while it closed.
            if (playerStatus.GetEfficacyIconIndex() == index)
            {
                playerStatus.HideEfficacyIcon();
            }
        });
    }
}
