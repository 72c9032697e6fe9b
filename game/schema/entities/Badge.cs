namespace App.Network.Entity.Badge;

/// <summary>The counts on the badges of the menu.</summary>
public class BadgeCountResult
{
    public int challengeQuest;
    public int eventQuest;
    public int dailyQuest;
    public int treasureBox;
    public int presentBox;
}
