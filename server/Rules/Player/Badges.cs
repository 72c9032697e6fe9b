/*
 * Counts what is waiting afresh at each call by asking the quests, the chest slots and the present
 * box, and stores nothing itself.
 */
using System.Linq;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>What waits for the player in each menu.</summary>
public static class Badges
{
    public static Wire.Badge.BadgeCountResult Count(Turn turn) => new()
    {
        challengeQuest = Quests.CountWaiting(turn, daily: false),
        dailyQuest = Quests.CountWaiting(turn, daily: true),
        treasureBox = ChestSlots.CountOpenable(turn),
        presentBox = PresentBox.Waiting(turn).Count(),
    };
}
