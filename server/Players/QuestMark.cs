namespace Server.Players;

/// <summary>When a quest was achieved and claimed; 0 is not yet. Marks of daily quests go with their day.</summary>
public sealed class QuestMark
{
    public int Achieved { get; set; }

    public int Claimed { get; set; }

    public bool IsSeen { get; set; }
}
