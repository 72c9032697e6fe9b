using App.UI;
using App.Work;

namespace App.Sequence.Quest;

/// <summary>What one receipt has brought, of all its quests together.</summary>
/// <param name="itemWorks">Received, each item once.</param>
/// <param name="rejectItemWorks">Not received.</param>
/// <param name="failures">Why something was not received.</param>
public sealed record QuestReward(
    int exp,
    int gold,
    int vmp,
    int treasureBoxKey,
    int walkStone,
    ItemWork[] itemWorks,
    ItemWork[] rejectItemWorks,
    QuestReward.FailureReason[] failures)
{
    public enum FailureReason
    {
        Other = 0,
        Expire = 1,
        SpaceNone = 2,
        ItemOverMax = 3,
        KeyOverMax = 4,
        FreeWalkStoneFailure = 5,
    }

    /// <summary>A larger one would help.</summary>
    public bool isBagFull => failures is [FailureReason.SpaceNone, ..];

    public bool IsReceivedSomething() => exp > 0 || gold > 0 || vmp > 0 || treasureBoxKey > 0 || walkStone > 0 || itemWorks.Length > 0;

    /// <summary>The one that a window shows.</summary>
    public QuestIconKind GetQuestIconKind() => this switch
    {
        { exp: > 0 } => QuestIconKind.Exp,
        { gold: > 0 } => QuestIconKind.Gold,
        { vmp: > 0 } => QuestIconKind.Vmp,
        { treasureBoxKey: > 0 } => QuestIconKind.TreasureBoxKey,
        { walkStone: > 0 } => QuestIconKind.WalkStone,
        { itemWorks.Length: > 0 } or { rejectItemWorks.Length: > 0 } => QuestIconKind.Item,
        _ => QuestIconKind.None,
    };
}
