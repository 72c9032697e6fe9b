using App.Work;

namespace App.Sequence.Quest;

/// <summary>What a row of the list shows. All but <see cref="isValid"/> is there only when that holds.</summary>
public interface IQuestIconContent
{
    /// <summary>The quest has been loaded.</summary>
    bool isValid { get; }

    bool isNew { get; }

    bool isAchieved { get; }

    bool isReceived { get; }

    int questId { get; }

    int completeConditionType { get; }

    int rewardVmp { get; }

    int rewardGold { get; }

    int rewardExp { get; }

    int rewardWalkStone { get; }

    int rewardTreasureBoxKey { get; }

    long currentConditionValue { get; }

    long completeConditionValue { get; }

    string title { get; }

    string description { get; }

    /// <summary>Empty for a quest without a deadline.</summary>
    string limitTimeText { get; }

    ItemWork? rewardItem { get; }
}
