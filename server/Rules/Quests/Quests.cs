/*
 * Decides which quests are open, marks those achieved, lists them and hands out their rewards.
 * Progress isn't stored here but read from Deeds, while a QuestMark in the player's Quests keeps
 * when a quest was achieved and claimed, with 0 for not yet. Settle turns progress into marks, so
 * listing, counting and claiming call it first. Both kinds share one dictionary keyed by id alone,
 * so an id must not occur in both tables.
 */
using System.Collections.Generic;
using System.Linq;
using Server.Players;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Quests of the day, which lapse the next morning, and challenges, which stay. Each reward is given once and whole.</summary>
public static class Quests
{
    /// <summary>
    /// A quest that follows another opens only when that one is claimed, not just achieved.
    /// </summary>
    public static Quest[] Open(Turn turn, bool daily) =>
    [
        .. (daily ? Quest.Daily(turn.Tables) : Quest.Challenges(turn.Tables))
            .Where(quest => quest.After == 0 || turn.Player.Quests.GetValueOrDefault(quest.After) is { Claimed: > 0 }),
    ];

    /// <summary>Marks those that what was done so far has achieved, and gives them.</summary>
    public static int[] Settle(Turn turn, bool daily)
    {
        List<int> achieved = [];
        foreach (Quest quest in Open(turn, daily).Where(quest => Progress(turn, quest) >= quest.Value))
        {
            QuestMark mark = Mark(turn, quest.Id);
            // Only the first time counts, so the time stays as it was and a second Settle doesn't
            // give the same quest again.
            if (mark.Achieved == 0)
            {
                mark.Achieved = turn.Now;
                achieved.Add(quest.Id);
            }
        }

        return [.. achieved];
    }

    /// <summary>How many rewards wait.</summary>
    public static int CountWaiting(Turn turn, bool daily)
    {
        Settle(turn, daily);
        return Open(turn, daily).Count(quest => turn.Player.Quests.GetValueOrDefault(quest.Id) is { Achieved: > 0, Claimed: 0 });
    }

    /// <summary>
    /// isNew holds for a quest without a mark too, until Seen sets the flag. completeCount is the
    /// bare progress and may exceed the quest's Value.
    /// </summary>
    public static Wire.DailyQuest.PlayerDailyQuest[] ListDaily(Turn turn)
    {
        Settle(turn, daily: true);
        return
        [
            .. WithMarks(turn, daily: true).Select(row => new Wire.DailyQuest.PlayerDailyQuest
            {
                playerId = turn.Player.Id.ToString(),
                dailyQuestId = row.Quest.Id,
                title = row.Quest.Title,
                isNew = row.Mark is not { IsSeen: true },
                achieved = row.Mark?.Achieved ?? 0,
                rewardReceived = row.Mark?.Claimed ?? 0,
                completeCount = Progress(turn, row.Quest).ToString(),
            }),
        ];
    }

    public static Wire.ChallengeQuest.PlayerChallengeQuest[] ListChallenges(Turn turn)
    {
        Settle(turn, daily: false);
        return
        [
            .. WithMarks(turn, daily: false).Select(row => new Wire.ChallengeQuest.PlayerChallengeQuest
            {
                playerId = turn.Player.Id.ToString(),
                challengeQuestId = row.Quest.Id,
                title = row.Quest.Title,
                isNew = row.Mark is not { IsSeen: true },
                accepted = 1,
                achieved = row.Mark?.Achieved ?? 0,
                rewardReceived = row.Mark?.Claimed ?? 0,
                completeCount = Progress(turn, row.Quest).ToString(),
            }),
        ];
    }

    public static void Seen(Turn turn, bool daily)
    {
        foreach (Quest quest in Open(turn, daily))
        {
            Mark(turn, quest.Id).IsSeen = true;
        }
    }

    /// <summary>Each by itself: a reward that finds no room waits.</summary>
    public static Wire.QuestReward.ReceiveRewardResponse Claim(Turn turn, bool daily, int[] ids)
    {
        Settle(turn, daily);
        int level = Strength.Level(turn).Lv;
        // Open is asked anew for each id, so a claim can open the next quest for a later id. That
        // one wasn't open when Settle ran, so with a fresh mark it is still refused until a later
        // call. Distinct keeps an id named twice from being answered twice.
        Wire.QuestReward.ReceiveRewardResult[] results =
            [.. ids.Distinct().Select(id => Claim(turn, Open(turn, daily).FirstOrDefault(quest => quest.Id == id), id))];
        // The results are complete by now, so the values below include the rewards just given.
        Player player = turn.Player;
        return new Wire.QuestReward.ReceiveRewardResponse
        {
            receiveResults = results,
            playerUpdates = new Wire.QuestReward.PlayerUpdates
            {
                hp = player.Hp,
                mp = player.Mp,
                lvExp = player.Experience,
                gold = player.Gold,
                vmp = player.Points,
                treasureBoxKeyCount = player.Keys,
            },
            fieldEfficacies = Boosts.Tell(turn),
            lvUp = Strength.Level(turn).Lv > level,
            walkStone = Wallet.Stones(turn),
        };
    }

    private static IEnumerable<(Quest Quest, QuestMark? Mark)> WithMarks(Turn turn, bool daily) =>
        Open(turn, daily).Select(quest => (quest, turn.Player.Quests.GetValueOrDefault(quest.Id)));

    private static Wire.QuestReward.ReceiveRewardResult Claim(Turn turn, Quest? quest, int id)
    {
        // The null test comes first so that an unknown id leaves no mark behind. Expire stands for
        // three cases: not open, not achieved, or claimed before.
        if (quest is null || Mark(turn, id) is not { Achieved: > 0, Claimed: 0 } mark)
        {
            return Refuse(id, quest, Wire.QuestReward.ReceiveRewardFailureReason.Expire);
        }

        if (quest.Item != 0 && !Bag.HasRoom(turn, quest.Item))
        {
            return Refuse(id, quest, Wire.QuestReward.ReceiveRewardFailureReason.SpaceNone);
        }

        // With a LimitCount of 99 and 95 at hand, 4 more fit and 5 are refused, since a reward
        // isn't given in part.
        if (quest.Item != 0 && Bag.Count(turn, quest.Item) + quest.ItemCount > turn.Tables.Items[quest.Item].LimitCount)
        {
            return Refuse(id, quest, Wire.QuestReward.ReceiveRewardFailureReason.ItemOverMax);
        }

        // A quest without keys passes even if the player is at the limit.
        if (quest.Keys > 0 && turn.Player.Keys + quest.Keys > turn.Numbers["limit", "chest keys"])
        {
            return Refuse(id, quest, Wire.QuestReward.ReceiveRewardFailureReason.KeyOverMax);
        }

        // The refusals lie above, so nothing is given before item and keys are known to fit. Gold
        // and points don't refuse: what goes beyond their limit is lost in Wallet.
        mark.Claimed = turn.Now;
        Strength.AddExperience(turn, quest.Experience);
        Wallet.AddGold(turn, quest.Gold);
        Wallet.AddPoints(turn, quest.Points);
        Wallet.AddStones(turn, quest.Stones);
        Bag.AddKeys(turn, quest.Keys);
        Wire.QuestReward.Reward reward = Tell(quest);
        if (reward.item is { } item)
        {
            item.isNew = Bag.Add(turn, quest.Item, quest.ItemCount).IsNew;
        }

        return new Wire.QuestReward.ReceiveRewardResult { id = id, isReceived = true, reward = reward };
    }

    /// <summary>Names what the player doesn't get, as far as there is such a quest.</summary>
    private static Wire.QuestReward.ReceiveRewardResult Refuse(int id, Quest? quest, Wire.QuestReward.ReceiveRewardFailureReason reason) =>
        new() { id = id, failureReason = reason, reward = quest is null ? new Wire.QuestReward.Reward() : Tell(quest) };

    private static Wire.QuestReward.Reward Tell(Quest quest) => new()
    {
        lvExp = quest.Experience,
        gold = quest.Gold,
        vmp = quest.Points,
        treasureBoxKeyCount = quest.Keys,
        walkStoneCount = quest.Stones,
        item = quest.Item == 0 ? null : new Wire.QuestReward.RewardItem { id = quest.Item, count = quest.ItemCount },
    };

    /// <summary>
    /// Level and ShopLevel are read from the present state, so for them a daily quest counts what
    /// was reached before today too.
    /// </summary>
    private static long Progress(Turn turn, Quest quest) =>
        quest.IsDaily ? Deeds.Today(turn, quest.Deed, quest.Target) : Deeds.Ever(turn, quest.Deed, quest.Target);

    /// <summary>
    /// Stores a new mark when there is none, so code that only reads uses GetValueOrDefault
    /// instead.
    /// </summary>
    private static QuestMark Mark(Turn turn, int id)
    {
        if (!turn.Player.Quests.TryGetValue(id, out QuestMark? mark))
        {
            turn.Player.Quests[id] = mark = new QuestMark();
        }

        return mark;
    }
}
