/*
 * Builds the table of named requests from which the random test draws, each an action that calls
 * the rules with arguments taken from m_Luck. The arguments are worked out only when an action
 * runs, so they see the m_Turn, m_Place and Player of that step. Ids come from what the player,
 * the lots or the tables hold, while counts and options may ask for too much. Where there is
 * nothing to choose from, Any and FightId throw the same Refusal as the rules, which the loop
 * takes as an ordinary outcome. The helpers under the table draw the parts that several requests
 * share.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Server.Players;
using Server.Rules;
using Wire = App.Network.Entity;

namespace Tests.Servers;

// What the game can ask for, with numbers that may be right.
public sealed partial class RandomRulesTests
{
    /// <summary>
    /// Like the other properties here, this draws anew at each read, so two reads in one request
    /// may differ.
    /// </summary>
    private Wire.BlockState.ConsumptionType Currency => Coin ? Wire.BlockState.ConsumptionType.vmp : Wire.BlockState.ConsumptionType.walk_stone;

    private bool Coin => m_Luck.Next(2) == 0;

    /// <summary>
    /// Refuses when the player has no items. "sell" reads it twice, so the same id can stand twice
    /// in one sale.
    /// </summary>
    private int Owned => Any([.. Player.Items.Keys]);

    /// <summary>
    /// Slots without a chest give a null id, which OfType drops; if none is left, Any refuses.
    /// </summary>
    private string Chest => Any([.. Player.Chests.Select(slot => slot.Chest?.Id).OfType<string>()]);

    /// <summary>
    /// The upper bound of Next is left out, so this is 1 to 11.
    /// </summary>
    private int Most => m_Luck.Next(1, 12);

    /// <summary>
    /// Called once, before the loop. The actions hold on to the test object and not to a turn, so
    /// they keep working when each step puts a new one into m_Turn. The keys name the request in
    /// failure messages.
    /// </summary>
    private Dictionary<string, Action> Requests() => new()
    {
        ["gift"] = Enrich,
        ["tap"] = () => Openings.Tap(m_Turn, Some(m_Lots.Where(lot => lot.DistanceTo(m_Place) < 150), 8).Select(lot => lot.Id)),
        ["tap all"] = () => Openings.Tap(m_Turn, m_Lots.Where(lot => lot.DistanceTo(m_Place) < 100).Select(lot => lot.Id)),
        ["visit"] = () => Blocks.Visit(m_Turn, Any([.. m_Lots.Where(lot => lot.DistanceTo(m_Place) < 150)]).Id),
        ["open from afar"] = () => Openings.FromAfar(m_Turn, Any(m_Lots).Id, Currency),
        ["make fresh"] = () => Openings.Close(m_Turn, Any(m_Lots).Id, Currency),
        ["states"] = () => Blocks.List(m_Turn, m_Lots.Select(lot => lot.Id)),
        ["encounters"] = () => Encounters.List(m_Turn, m_Lots.Select(lot => lot.Id)),
        ["bosses"] = () => Encounters.Bosses(m_Turn),
        ["fight"] = () =>
        {
            (string block, Meeting meeting) = Any([.. Player.Meetings]);
            // Block and ticket come from the same entry of Meetings, so they belong together.
            // Without a meeting, Any has refused before this.
            Fights.Start(m_Turn, new Wire.Battle.Starting { blockId = block, ticket = meeting.Ticket });
        },
        ["fight a boss"] = () => Fights.Start(m_Turn, new Wire.RankBossBattle.Starting { playerRankBossMonsterId = Any(Player.Bosses).Id }),
        ["win"] = () => Fights.Win(m_Turn, FightId, End(new Wire.Battle.Winning())),
        ["win against a boss"] = () => Fights.WinBoss(m_Turn, FightId, End(new Wire.Battle.Winning())),
        ["lose"] = () => Fights.Lose(m_Turn, FightId, End(new Wire.Battle.Losing())),
        ["run away"] = () => Fights.Escape(m_Turn, FightId, End(new Wire.Battle.Escaping { hp = m_Luck.Next(-5, 500) })),
        ["monster runs away"] = () => Fights.EscapeMonster(m_Turn, FightId, End(new Wire.Battle.Escaping { hp = m_Luck.Next(500) })),
        ["lose against a boss"] = () => Fights.LoseBoss(m_Turn, FightId, End(new Wire.Battle.Losing())),
        ["continue"] = () => FightAnswers.Continue(m_Turn, FightId, new Wire.Battle.Continuing { usedPocketItems = Used(), isAlternate = Coin }),
        ["resume"] = () => (FightAnswers.Resume(m_Turn), FightAnswers.ResumeBoss(m_Turn)).ToString(),
        ["use an item"] = () => ItemUse.Use(m_Turn, Owned),
        ["use a pocket"] = () => ItemUse.UsePocket(m_Turn, m_Luck.Next(7)),
        ["pockets"] = () => Pockets.Change(m_Turn, [.. Some(Player.Items.Keys.Where(item => m_Turn.Tables.Items[item].BattleEnable), 3)
            .Select((item, i) => new Wire.Player.PlayerPocketUpdating { slot = (sbyte)(i + 1), id = item, count = m_Luck.Next(6) })]),
        ["weapon"] = () => Outfits.Change(m_Turn, new Wire.Player.PlayerWeaponAndOrbsUpdating { weapon = OfKind(30), orbs = [.. Orbs().Select(orb => new Wire.Player.WeaponOrb { slot = orb.Slot, id = orb.Item })] }),
        ["shield"] = () => Outfits.Change(m_Turn, new Wire.Player.PlayerShieldAndOrbsUpdating { shield = OfKind(40), orbs = [.. Orbs().Select(orb => new Wire.Player.ShieldOrb { slot = orb.Slot, id = orb.Item })] }),
        ["armor"] = () => Outfits.Change(m_Turn, new Wire.Player.PlayerProtectorAndAccessoriesUpdating { protector = OfKind(50), accessories = [new Wire.Player.Accessory { slot = 2, id = OfKind(60) ?? 0 }] }),
        ["sell"] = () => TownShops.Sell(m_Turn, [new Wire.Item.ItemSelling { id = Owned, count = Most }, new Wire.Item.ItemSelling { id = Owned, count = Most }]),
        ["buy"] = () => TownShops.Buy(m_Turn, [.. Some(m_Turn.Tables.ShopGoods, 3).Select(good => new Wire.PlaceShop.PurchaseProduct { id = good.Id, count = Most })]),
        ["buy a set"] = () => ItemSets.Buy(m_Turn, Any(m_Turn.Tables.ItemSets).Id),
        ["buy stones"] = () => StoneStore.Buy(m_Turn, new Wire.WalkStoneShop.PurchaseProduct { id = Any(m_Turn.Tables.StonePacks).Id, age = m_Luck.Next(10, 40) }),
        ["buy slots"] = () => ChestSlots.Buy(m_Turn, new Wire.TreasureSlotShop.Product { id = Any(m_Turn.Tables.ChestSlots).Id, isAlternate = Coin }),
        ["larger bag"] = () => BagSizes.Buy(m_Turn),
        ["item drip"] = () => Drips.DripItem(m_Turn, Any(m_Turn.Tables.ItemDrips).Id),
        ["monster drip"] = () => Drips.DripMonster(m_Turn, Any(m_Turn.Tables.MonsterDrips).Id),
        ["open a chest"] = () => Chests.Open(m_Turn, Chest, new Wire.TreasureBox.TreasureBoxOpening { useKey = Coin, useWalkStone = m_Luck.Next(200) }),
        ["thaw a chest"] = () => Chests.Thaw(m_Turn, Chest, 9),
        ["move a chest"] = () => Chests.Move(m_Turn, Chest),
        ["claim today's"] = () => Claim(daily: true),
        ["claim challenges"] = () => Claim(daily: false),
        ["presents"] = () => PresentBox.Receive(m_Turn, [.. Some(Player.Presents, 20).Select(present => present.Id)]),
        ["whole lands"] = () => BlockBonuses.Receive(m_Turn, new Wire.BlockBonus.Receiving { blockId = Any(Player.WholeLands), bonusType = Any(["vmp", "gold", "lv_exp"]) }),
        ["thanks"] = () => TownThanks.Receive(m_Turn),
        ["walk"] = () => Walks.Report(m_Turn),
        ["lists"] = List,
    };

    /// <summary>
    /// Ending a fight that was never begun has to be a Refusal: the loop catches nothing else, and
    /// a null reference would fail the whole test.
    /// </summary>
    private string FightId => Player.Fight?.Id ?? throw new Refusal(Code.NotFound);

    /// <summary>
    /// The ids are those Quests.Open lists in this same turn. With none open, the claim is still
    /// made, with an empty array.
    /// </summary>
    private void Claim(bool daily) => Quests.Claim(m_Turn, daily, [.. Quests.Open(m_Turn, daily).Select(quest => quest.Id)]);

    /// <summary>What months would bring.</summary>
    private void Enrich()
    {
        // Fills what other requests spend: items, gold, points, stones, drops and chests. A
        // refusal in one of these calls skips the ones after it.
        Bag.Add(m_Turn, Any([.. m_Turn.Tables.Items.Keys]), Most);
        // Next starts at zero, so a gift of nothing is tried here too.
        Wallet.AddGold(m_Turn, m_Luck.Next(3_000));
        Wallet.AddPoints(m_Turn, m_Luck.Next(300));
        Wallet.AddStones(m_Turn, m_Luck.Next(20));
        Strength.AddExperience(m_Turn, m_Luck.Next(2_000));
        // The last argument is an answer for the call to work with; nothing here reads it
        // afterwards.
        Ranks.Add(m_Turn, m_Luck.Next(300), new Wire.PlayerRankUpable.PlayerRankUpable());
        Drips.AddDrops(m_Turn, Any([.. m_Turn.Tables.Monsters.Keys]), Most);
        for (int i = 0; i < 3; i++)
        {
            // Draw runs before Any picks the lot, and both may take from the same m_Luck, so
            // swapping them would change what a seed plays.
            Chests.Find(m_Turn, Chests.Draw(m_Turn), 0, Any(m_Lots).Id);
        }
    }

    /// <summary>
    /// The answers are thrown away. What counts is that no call fails with anything but a Refusal,
    /// and that Check still holds afterwards.
    /// </summary>
    private void List()
    {
        Profile.Tell(m_Turn);
        Badges.Count(m_Turn);
        BagList.Tell(m_Turn, Any(["all", "tool", "sellable", "battle_enable"]));
        Drips.ListItems(m_Turn, "new");
        Drips.ListMonsters(m_Turn, "enabled");
        PresentBox.List(m_Turn, "item");
        ChestSlots.List(m_Turn, Coin, "remain_asc");
        ItemSets.List(m_Turn);
        StoneStore.List(m_Turn, 30);
        MonsterBook.List(m_Turn);
        Quests.ListDaily(m_Turn);
        Quests.ListChallenges(m_Turn);
        TownShops.List(m_Turn, Any([.. m_Turn.Tables.Shops.Keys]), descending: false);
    }

    /// <summary>
    /// The constraint lets one method fill the fields that all endings share, and returning T keeps
    /// the exact type for the call around it. MP runs from -5 to 299, so values below zero are sent
    /// as well.
    /// </summary>
    private T End<T>(T end)
        where T : Wire.Battle.Ending
    {
        (end.mp, end.usedPocketItems) = (m_Luck.Next(-5, 300), Used());
        return end;
    }

    /// <summary>
    /// The slot is numbered before empty pockets are dropped, so it stays the pocket's own place:
    /// with only the second pocket filled, the one entry has slot 2. The count, 0 to 3, does not
    /// look at what the pocket holds and may be more.
    /// </summary>
    private Wire.Battle.UsedPocketItem[] Used() => [.. Player.Pockets.Select((pocket, i) => pocket is null ? null
        : new Wire.Battle.UsedPocketItem { id = pocket.Item, slot = (sbyte)(i + 1), count = m_Luck.Next(4) }).OfType<Wire.Battle.UsedPocketItem>()];

    /// <summary>
    /// Unlike Owned, this gives null when nothing of the kind is in the bag, so a change of outfit
    /// still reaches Outfits.Change with an empty place.
    /// </summary>
    private int? OfKind(int kind) => Player.Items.Keys.Where(item => m_Turn.Tables.ItemTypes[m_Turn.Tables.Items[item].Type].Kind2 == kind).Cast<int?>().ToArray()
        is { Length: > 0 } items ? Any(items) : null;

    /// <summary>
    /// Draws 0 to 3 slots, counted from 1: a draw of 2 gives slots 1 and 2. OfKind is asked twice
    /// for each slot, and the second answer cannot be null because the bag does not change in
    /// between. One orb may be named for several slots even if the player has a single piece.
    /// </summary>
    private IEnumerable<(sbyte Slot, int Item)> Orbs() => Enumerable.Range(1, m_Luck.Next(4)).Where(_ => OfKind(80) is not null).Select(slot => ((sbyte)slot, OfKind(80)!.Value));
}
