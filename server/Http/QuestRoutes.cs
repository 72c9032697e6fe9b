/*
 * Registers the quest addresses; settling, listing, claiming and marking as seen are all done by
 * Quests, told by a flag whether daily quests or challenges are meant.
 */
using Server.Rules;
using Wire = App.Network.Entity;

namespace Server.Http;

/// <summary>Quests of the day and challenges.</summary>
internal static class QuestRoutes
{
    public static void Add(GameApi api)
    {
        api.Post("/my/achievedQuests", call => new Wire.AchievedQuest.AchievedQuestResult
        {
            challengeQuestIds = Quests.Settle(call.Turn, daily: false),
            dairyQuestIds = Quests.Settle(call.Turn, daily: true),
        });
        api.Get("/my/dailyQuests", call => Call.List(Quests.ListDaily(call.Turn)));
        api.Get("/my/challengeQuests", call => call.Page(Quests.ListChallenges(call.Turn)));
        // Both kinds share their last two routes: the pair with true gives
        // "/my/dailyQuests/receiveRewards" and "/my/dailyQuests/dropNew".
        foreach ((string path, bool daily) in new[] { ("/my/dailyQuests", true), ("/my/challengeQuests", false) })
        {
            api.Post<int[]>(path + "/receiveRewards", (call, ids) => Quests.Claim(call.Turn, daily, ids));
            api.Post(path + "/dropNew", call => Quests.Seen(call.Turn, daily));
        }
    }
}
