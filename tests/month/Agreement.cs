/*
 * Compares what the game holds in memory with what the server's rules make of the player's file. A
 * difference doesn't throw: it goes through Compare into one shared list, and the public methods
 * return this, so that calls can be chained and Differences read at the end. The game's side is
 * passed first, the server's second. GameWork must exist and hold a player, and CompareScreen
 * looks at whichever screen is open. CompareRecords ends with CompareLands, so the two needn't
 * both be called.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using App.Field.Maps;
using App.Sequence.Drips;
using App.Work;
using Fwk.Scene;
using Server.Players;
using Server.Rules;
using Bag = App.Sequence.ItemBox.Model;
using Book = App.Sequence.MonsterDictionary.Model;
using Chests = App.Sequence.TreasureBox.Model;
using Presents = App.Sequence.PresentBox.Model;
using QuestList = App.Sequence.Quest.Model;

namespace Tests;

/// <summary>Sets what the game knows and shows beside what the servers' file has.</summary>
/// <param name="turn">The player of the file.</param>
internal sealed class Agreement(Turn turn)
{
    private readonly List<string> m_Differences = [];

    /// <summary>Each with both sides.</summary>
    public IReadOnlyList<string> Differences => m_Differences;

    private static GameWork Work => GameWork.instance!;

    /// <summary>What the player is and has.</summary>
    public Agreement ComparePlayer()
    {
        Player kept = turn.Player;
        PlayerWork player = Work.playerWork!;
        Compare("name", player.name, kept.Name);
        Compare("look", player.skinWork!.skinId, kept.Look);
        Compare("level", player.lv, Strength.Level(turn).Lv);
        Compare("experience", player.lvExp, kept.Experience);
        Compare("rank", player.rank, Ranks.Of(turn).Rank);
        Compare("rank points", player.rankExp, kept.RankPoints);
        Compare("pending rank points", player.pendingRankExp, kept.PendingRankPoints);
        Compare("HP", (player.currentHp, player.maxHp), (kept.Hp, Strength.MaxHp(turn)));
        Compare("MP", (player.currentMp, player.maxMp), (kept.Mp, Strength.MaxMp(turn)));
        Compare("gold", Work.gold, kept.Gold);
        Compare("points", Work.vmp, kept.Points);
        Compare("walk stones", (Work.freeWalkStone, Work.paidWalkStone), (kept.FreeStones, kept.PaidStones));
        Compare("keys", Work.treasureBoxKey, kept.Keys);
        Compare("bag", Work.maxInventoryCount, kept.BagSize);
        Compare("badges", (Work.badgePresentBoxCount, Work.badgeQuestCount, Work.badgeTreasureBoxCount), ReadBadges());
        CompareWorn("weapon", [player.weaponWork, .. player.weaponOrbWorkArray], [kept.Outfit.Weapon, .. kept.Outfit.WeaponOrbs]);
        CompareWorn("shield", [player.shieldWork, .. player.shieldOrbWorkArray], [kept.Outfit.Shield, .. kept.Outfit.ShieldOrbs]);
        CompareWorn("armor", [player.protectorWork, .. player.accessoryWorkArray], [kept.Outfit.Armor, .. kept.Outfit.Charms]);
        CompareList("pockets", player.pocketWorkArray.Select(static item => (item?.itemId ?? 0, item?.pocketCount ?? 0)), kept.Pockets.Select(static pocket => (pocket?.Item ?? 0, pocket?.Count ?? 0)));
        CompareList("magic", Work.magicWorkDictionary.Select(static magic => (magic.Key, magic.Value.magicExp, magic.Value.isNew)), kept.Magic.Select(static magic => (magic.Key, magic.Value.Experience, magic.Value.IsNew)));
        // The server's table gives the kinds for both sides; a shop without a record counts as 0
        // experience on either, so it makes no difference.
        CompareList("shops", turn.Tables.Shops.Keys.Select(kind => (kind, Work.GetPlaceFunctionWork(kind)?.exp ?? 0)), turn.Tables.Shops.Keys.Select(kind => (kind, kept.Shops.GetValueOrDefault(kind))));
        return this;
    }

    /// <summary>What the game is told now and then, such as with the player's own screen; and the map.</summary>
    public Agreement CompareRecords()
    {
        Compare("areas", (Work.maxBlockArea, Work.totalBlockArea), (turn.Player.LargestArea, turn.Player.OpenedArea));
        // The file's metres are cut to whole ones, so 1234.9 there agrees with 1234 in the game.
        Compare("metres", Work.totalMoveDistance, (long)turn.Player.Walk.Metres);
        List<string> blocks = [];
        // Only blocks the game has loaded can be compared; the same ids are asked of both sides,
        // and those open are kept.
        CityBlockManager.instance!.GetLoadedBlockIds(blocks);
        CompareList("open blocks", blocks.Where(CityBlockManager.instance.IsFantasized), blocks.Where(block => Blocks.IsOpen(turn, block)));
        return CompareLands();
    }

    /// <summary>How much is open of the lands that the player has seen.</summary>
    public Agreement CompareLands()
    {
        (string Land, int Percent)[] lands = [.. ReadPercents()];
        // The lands come from the game, so the count agrees by itself; only the percent that the
        // server works out can differ. A land that the game doesn't know is not reported.
        CompareList("percent", lands, lands.Select(land => (land.Land, Lands.Percent(turn, land.Land))));
        return this;
    }

    /// <summary>What the open screen lists.</summary>
    public Agreement CompareScreen()
    {
        Player kept = turn.Player;
        switch (SequenceManager.instance!.sequenceName)
        {
            case "ItemBox":
                Bag bag = Find<Bag>();
                CompareList(
                    "things",
                    Enumerable.Range(0, bag.currentInventoryCount).Select(i => bag.GetItemIconContent(i).itemWork!).Where(static item => item.count > 0).Select(static item => (item.itemId, item.bagCount, item.equipmentCount, item.pocketCount)),
                    BagList.Tell(turn, "").Select(static item => (item.id, item.bagCount, item.equipmentCount, item.pocketCount)));
                break;
            case "TreasureBox":
                Chests chests = Find<Chests>();
                // The screen's filter decides which of the server's two lists is asked for. An
                // empty slot gives null for its chest on both sides, so it agrees with an empty
                // one.
                bool isOnIce = chests.filter == App.Sequence.TreasureBox.SortFilter.Filter.Locked;
                CompareList(
                    isOnIce ? "chests on ice" : "chests in hand",
                    Enumerable.Range(0, chests.currentSlotCount).Select(i => chests.GetTreasureBoxIconContent(i).treasureBoxSlotWork!).Select(static slot => (slot.uniqId, slot.boxWork?.uniqId, slot.boxWork?.timeStarted)),
                    ChestSlots.List(turn, isOnIce, "").Select(static slot => (slot.id, slot.treasureBox?.id, slot.treasureBox?.timerStarted)));
                break;
            case "PresentBox":
                Presents presents = Find<Presents>();
                // The screen may still hold presents already received, while the server lists
                // those waiting, so the received are dropped first.
                CompareList("presents", Enumerable.Range(0, presents.maxPresentBoxCount).Select(presents.GetPresentWork).Where(static present => !present.isReceived).Select(static present => present.id), PresentBox.Waiting(turn).Select(static present => present.Id));
                break;
            case "Quest":
                QuestList quests = Find<QuestList>();
                bool isDaily = quests.currentQuestType == App.Sequence.Quest.QuestType.Daily;
                // The server's progress is capped at the goal before comparing: 14 deeds for a
                // quest that asks 10 count as 10. A quest without a record is neither achieved nor
                // claimed. Daily quests count today's deeds, challenges all there ever were.
                CompareList(
                    isDaily ? "quests of the day" : "challenges",
                    Enumerable.Range(0, quests.GetQuestCount()).Select(quests.GetIconContent).Select(static quest => (quest.questId, quest.isAchieved, quest.isReceived, quest.currentConditionValue)),
                    Quests.Open(turn, isDaily).Select(quest => (quest.Id, kept.Quests.GetValueOrDefault(quest.Id) is { Achieved: > 0 }, kept.Quests.GetValueOrDefault(quest.Id) is { Claimed: > 0 },
                        Math.Min(quest.Value, isDaily ? Deeds.Today(turn, quest.Deed, quest.Target) : Deeds.Ever(turn, quest.Deed, quest.Target)))));
                break;
            case "ItemDrip" or "MonsterDrip":
                // Both drip screens have the same model; the name of the screen chooses the
                // server's list. The monsters' energy is cast to int to match the game's count.
                DripModel drips = Find<DripModel>();
                CompareList(
                    "drips",
                    Enumerable.Range(0, drips.currentDripItemCount).Select(i => drips.GetDripWork(i).work!).Select(static drip => (drip.dripId, drip.count)),
                    SequenceManager.instance.sequenceName == "ItemDrip" ? Drips.ListItems(turn, "").Select(static drip => (drip.id, drip.count)) : Drips.ListMonsters(turn, "").Select(static drip => (drip.id, (int)drip.energy)));
                break;
            case "SkinSelection":
                // Several looks can share a colour group, and only the groups are compared, so
                // both sides are made distinct first.
                CompareList("looks", Work.skinWorkDictionary.Values.Select(static look => look.colorGroupId).Distinct(), turn.Tables.Looks.Where(look => Looks.Has(turn.Tables, kept.Looks, look.Id)).Select(static look => look.ColorGroupId).Distinct());
                break;
            case "MonsterDictionary":
                Book book = Find<Book>();
                CompareList(
                    "monsters",
                    Enumerable.Range(0, book.totalCount).Select(i => book.GetContent(i)!).Select(static monster => (monster.id, monster.defeatedCount, monster.friendCount)),
                    kept.Monsters.Where(static monster => monster.Value.Wins + monster.Value.Friends > 0).Select(static monster => (monster.Key, monster.Value.Wins, monster.Value.Friends)));
                break;
        }

        return this;
    }

    private static T Find<T>()
        where T : Engine.Component => SequenceManager.instance!.GameObject.GetComponentInChildren<T>()!;

    /// <summary>
    /// The dictionary is private to GameWork, so it is read by its name: a rename or another type
    /// of the field still compiles here but fails when run. The outer key is dropped, and the lands
    /// of all levels come in one row.
    /// </summary>
    private static IEnumerable<(string Land, int Percent)> ReadPercents() =>
        ((Dictionary<int, Dictionary<string, BlockPaintWork>>)typeof(GameWork).GetField("m_BlockPaintWorkDictionary", BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(Work)!)
        .Values.SelectMany(static level => level.Select(static land => (land.Key, land.Value.percent)));

    /// <summary>
    /// The game has one number for quests, so the server's two are added: 2 challenges and 3 of the
    /// day make 5.
    /// </summary>
    private (int Presents, int Quests, int Chests) ReadBadges()
    {
        App.Network.Entity.Badge.BadgeCountResult badges = Badges.Count(turn);
        return (badges.presentBox, badges.challengeQuest + badges.dailyQuest, badges.treasureBox);
    }

    /// <summary>
    /// Joined to one text so that places count: "12 0 5" differs from "12 5 0". An empty place in
    /// the game is 0.
    /// </summary>
    private void CompareWorn(string what, IEnumerable<ItemWork?> game, IEnumerable<int> servers) =>
        Compare(what, string.Join(' ', game.Select(static item => item?.itemId ?? 0)), string.Join(' ', servers));

    /// <summary>
    /// Reports only what one side has and the other lacks, regardless of order. Except also drops
    /// repeats, so the lengths are compared apart: [5, 5] against [5] shows nothing missing, but 2
    /// against 1. Both sides are read into arrays first, as they are gone through more than once.
    /// </summary>
    private void CompareList<T>(string what, IEnumerable<T> game, IEnumerable<T> servers)
    {
        T[] known = [.. game], kept = [.. servers];
        Compare(what, string.Join(", ", known.Except(kept)), string.Join(", ", kept.Except(known)));
        Compare($"count of {what}", known.Length, kept.Length);
    }

    /// <summary>
    /// Tuples are equal when all their parts are, so a pair such as HP and its limit makes one line
    /// that shows both.
    /// </summary>
    private void Compare<T>(string what, T game, T servers)
        where T : notnull
    {
        if (!game.Equals(servers))
        {
            m_Differences.Add($"{what}: {game} in the game, {servers} in the file");
        }
    }
}
