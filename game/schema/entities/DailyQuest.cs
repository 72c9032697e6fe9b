namespace App.Network.Entity.DailyQuest;

/// <summary>How far the player is with a daily quest.</summary>
public class PlayerDailyQuest
{
    public string playerId = string.Empty;
    public int dailyQuestId;
    public int title;
    public bool isNew;
    public int startTime;
    public int endTime;
    public int achieved;
    public int rewardReceived;
    public string completeCount = string.Empty;
}
