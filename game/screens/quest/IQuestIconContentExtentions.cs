/*
 * Reduces a quest's rewards to the single one its row shows. GetQuestIconKind chooses it, and the
 * count and name are both derived from that choice, so the three agree.
 */
using App.UI;

namespace App.Sequence.Quest;

/// <summary>The one reward of a quest that its row shows.</summary>
public static class IQuestIconContentExtentions
{
    /// <summary>
    /// The first match wins, so the order is a ranking: 100 gold and 50 exp give Gold. Null content
    /// and a quest without rewards both give None.
    /// </summary>
    public static QuestIconKind GetQuestIconKind(this IQuestIconContent? content) => content switch
    {
        null => QuestIconKind.None,
        { rewardVmp: > 0 } => QuestIconKind.Vmp,
        { rewardGold: > 0 } => QuestIconKind.Gold,
        { rewardExp: > 0 } => QuestIconKind.Exp,
        { rewardWalkStone: > 0 } => QuestIconKind.WalkStone,
        { rewardTreasureBoxKey: > 0 } => QuestIconKind.TreasureBoxKey,
        { rewardItem: not null } => QuestIconKind.Item,
        _ => QuestIconKind.None,
    };

    /// <summary>
    /// Content cannot be null in any arm but the last, since null gives None and so a count of 0.
    /// </summary>
    public static int RewardCount(this IQuestIconContent? content) => content.GetQuestIconKind() switch
    {
        QuestIconKind.Vmp => content!.rewardVmp,
        QuestIconKind.Gold => content!.rewardGold,
        QuestIconKind.Exp => content!.rewardExp,
        QuestIconKind.WalkStone => content!.rewardWalkStone,
        QuestIconKind.TreasureBoxKey => content!.rewardTreasureBoxKey,
        QuestIconKind.Item => content!.rewardItem!.count,
        _ => 0,
    };

    public static string RewardName(this IQuestIconContent? content)
    {
        QuestIconKind kind = content.GetQuestIconKind();
        if (kind == QuestIconKind.Item)
        {
            return content!.rewardItem!.name;
        }

        QuestUtilities.TryGetName(kind, out string name);
        return name;
    }
}
