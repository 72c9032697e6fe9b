namespace App.Network.Entity.ChallengeQuest;

/// <summary>How far the player is with a challenge quest.</summary>
public class PlayerChallengeQuest
{
    public string playerId = string.Empty;
    public int challengeQuestId;
    public int title;
    public bool isNew;
    public int accepted;
    public int achieved;
    public int rewardReceived;
    public string completeCount = string.Empty;
}
