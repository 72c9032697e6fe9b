namespace App.Network.Entity.AchievedQuest;

/// <summary>The quests that were achieved since the last answer.</summary>
public class AchievedQuestResult
{
    public int[] challengeQuestIds = [];
    public int[] eventQuestIds = [];

    /// <summary>The daily quests; the servers spell the key so.</summary>
    public int[] dairyQuestIds = [];
}
