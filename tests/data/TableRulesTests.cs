/*
 * Checks rules that tie rows and tables together, beyond what a single field can show: ladders
 * without gaps, behaviour that comes to an end, shops whose goods have an effect, a boundary that
 * doesn't cross itself. The constructor loads the store through MasterTables, once per test
 * because xUnit makes a new instance for each. Most lookups go through the store's own getters and
 * dictionaries, as a screen's would; the private Load reads a table straight from its file into a
 * separate dictionary. Several checks rely on rows coming out in the order in which they were
 * loaded.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.RegularExpressions;
using App.Data;
using App.UI;
using Server.World;
using Xunit;
using GameFunction = App.Work.GameFunction;
using GameFunctionConditionSetting = App.Work.GameFunctionConditionSetting;

namespace Tests;

/// <summary>What the rows of the demo's tables have to be together, so that no screen meets a hole.</summary>
public sealed class TableRulesTests : EngineTest
{
    private readonly Database m_Store;

    public TableRulesTests()
    {
        // Returns only when the store reports itself ready, so the tests can use its dictionaries
        // at once. The switch for local data is static, and Load sets it back to false.
        m_Store = MasterTables.Load(Host);
    }

    [Fact]
    public void EveryKeyIsUniqueAndEveryTableIsThere() => Assert.Empty(Errors);

    [Fact]
    public void TextsStandInBothLanguagesWithTheSamePlaceholders()
    {
        Dictionary<int, Message> server = Load<int, Message>();
        Dictionary<string, MessageLocal> client = Load<string, MessageLocal>();
        // The server's numeric ids become text so that both sources fit into one sequence, and a
        // fault names its row in either.
        var texts = server.Select(text => (Id: $"{text.Key}", text.Value.textJa, text.Value.textEn))
            .Concat(client.Select(text => (Id: text.Key, text.Value.textJa, text.Value.textEn)));
        Dictionary<string, TextColorDefine> colors = m_Store.textColorDefineDictionary!;

        // The hour of a sale's end needs no word of its own.
        Assert.Equal(["GEM_SHOP_SALES_PERIOD_UNIT_HOUR"], texts.Where(text => text.textJa.Length == 0 || text.textEn.Length == 0).Select(text => text.Id));
        Assert.Empty(texts.Where(text => !Placeholders(text.textJa).SetEquals(Placeholders(text.textEn))).Select(text => text.Id));
        Assert.All(texts.SelectMany(text => Regex.Matches(text.textJa + text.textEn, @"\[COLOR:(\w+)\]")), tag => Assert.Contains(tag.Groups[1].Value, colors.Keys));
        Assert.All(colors.Values, color => Assert.Matches("^[0-9A-Fa-f]{6}$", color.color16));

        // The game names these itself: the tanuki's leaf coin, the photo's message, the kinds of magic.
        Assert.All([505800110, 505800115, 9100000, .. Enumerable.Range(10000501, 8)], id => Assert.NotNull(m_Store.GetMessage(id)));

        // Developers read off a block what it is used for.
        Assert.All(Enum.GetValues<Use>(), use => Assert.Contains(m_Store.GetDebugBlockAttributeName((int)use)!, client.Keys));

        // Compares sets, so the order and the number of repeats may differ between the languages.
        // The match stops before the closing bracket and takes only a numeric argument: "[NAME:1]"
        // gives "[NAME:1", but "[COLOR:RED]" gives just "[COLOR". Colour names are therefore not
        // compared here but looked up separately.
        static HashSet<string> Placeholders(string text) => [.. Regex.Matches(text, @"\[[A-Z_]+(:\d+)?").Select(match => match.Value)];
    }

    [Fact]
    public void LaddersRiseFromZeroWithoutGaps()
    {
        // Compared as a sequence, so the rows have to stand in rising order as well as be
        // complete: 1, 2, 3 passes, 1, 3, 2 doesn't.
        PlayerLevel[] levels = [.. Load<int, PlayerLevel>().Values];
        Assert.Equal(Enumerable.Range(1, levels.Length), levels.Select(level => level.lv));
        AssertRising(levels.Select(level => (long)level.lvExp));

        PlayerRank[] ranks = [.. m_Store.playerRankDictionary!.Values];
        Assert.Equal(Enumerable.Range(0, ranks.Length), ranks.Select(rank => rank.rank));
        AssertRising(ranks.Select(rank => rank.rankExp));

        // Remote mode is announced with the rank that grants it.
        GameFunctionConditionSetting functions = Host.Content.Load<GameFunctionConditionSetting>("Data/GameFunctionCondition")!;
        Assert.Equal(ranks.First(rank => rank.remote).rank, functions.items.Single(item => item.type == GameFunction.Type.RemoteMode).value);

        // A rank that opens a shop sends the player to the menu: it has to be there by then.
        int shopRank = ranks.First(rank => (RankQuestIconKind)rank.iconPrefabId is RankQuestIconKind.AccessoryShop).rank;
        Assert.Contains(functions.items, item => item.type == GameFunction.Type.MainMenu && item.condition == GameFunction.Condition.PlayerRank && item.value <= shopRank);

        Assert.Equal(8, m_Store.playerMagicTypeDictionary!.Count);
        foreach (Dictionary<int, PlayerMagic> magic in m_Store.playerMagicTypeDictionary.Values)
        {
            PlayerMagic[] steps = [.. magic.Values];
            Assert.Equal((1, 1), (steps[0].rank, steps[0].lv));
            // OrderBy and ThenBy sort stably, so this holds only if the steps already run by rank
            // and, within a rank, by level. The experience has to climb across that whole run, not
            // start again at each rank.
            Assert.Equal(steps, steps.OrderBy(step => step.rank).ThenBy(step => step.lv));
            AssertRising(steps.Select(step => (long)step.exp));
        }

        // The first value must be 0 and each later one strictly greater than the one before.
        // Zipping the list with itself shifted by one gives the neighbours: 0, 10, 30 becomes (0,
        // 10) and (10, 30). An empty list fails by exception at all[0].
        static void AssertRising(IEnumerable<long> values)
        {
            long[] all = [.. values];
            Assert.Equal(0, all[0]);
            Assert.All(all.Zip(all.Skip(1)), pair => Assert.True(pair.First < pair.Second));
        }
    }

    [Fact]
    public void EveryMonsterFindsACommandFromWhereverItsBehaviourStands()
    {
        Assert.All(m_Store.monsterDataDictionary!.Values, monster =>
        {
            Dictionary<int, MonsterBattleAi> rows = m_Store.GetMonsterBattleAiCategoryDictionary(monster.aiId)!;
            MonsterBattleAi[] order = [.. rows.Values];
            // The product is zero as soon as either factor is, so one assertion asks for both the
            // attack and its action.
            Assert.NotEqual(0, monster.normalAtkId * monster.normalAtkActId);
            // Has to come before the walk below, which indexes the rows by jump and would throw on
            // a missing one.
            Assert.All(order, row => Assert.True(Chooses(row) || rows.ContainsKey(row.jump)));
            // A choosing row needs at least some weight to draw from. Any other row must reach a
            // choosing one by its jump and, unless condition1 is 1, also by the row after it. Each
            // branch gets its own copy of the rows passed, so the two may share rows; only coming
            // back to a row on the same path fails. If A jumps to B and B back to A, the second
            // visit to A can't be added and the walk is rejected.
            Assert.All(order, row => Assert.True(Chooses(row) ? Weights(row) > 0 : Reaches(row, [])));

            // Whether a condition holds or not, the walk has to end.
            bool Reaches(MonsterBattleAi row, HashSet<MonsterBattleAi> passed) =>
                Chooses(row) || (passed.Add(row) && Reaches(rows[row.jump], [.. passed]) && (row.condition1 == 1 || Reaches(Next(row), [.. passed])));

            // The row after the last is the first, so falling through at the end of the table
            // starts over.
            MonsterBattleAi Next(MonsterBattleAi row) => order[(Array.IndexOf(order, row) + 1) % order.Length];
        });

        static bool Chooses(MonsterBattleAi row) => row.condition1 == 0;

        static int Weights(MonsterBattleAi row) => row.commandRate0 + row.commandRate1 + row.commandRate2 + row.commandRate3 + row.commandRate4;
    }

    [Fact]
    public void EveryEffectOfAGroupStandsInTheTableOfItsClass()
    {
        foreach (EfficacyGroup group in Load<int, EfficacyGroup>().Values)
        {
            // An id of 0 is an empty place and passes whatever its class says. Otherwise the class
            // picks the table, and a class that Effect doesn't know gives null and fails.
            Assert.All([(group.efficacyDataId1, group.efficacyClass1), (group.efficacyDataId2, group.efficacyClass2), (group.efficacyDataId3, group.efficacyClass3)], place =>
                Assert.True(place.Item1 == 0 || Effect(place.Item1, place.Item2) is not null, $"{group}"));
        }

        object? Effect(int id, int kind) => kind switch
        {
            100 => m_Store.GetItemEfficacyData(id),
            110 => m_Store.GetPermanentEfficacyData(id),
            120 => m_Store.GetFieldEfficacyData(id),
            130 => m_Store.GetEquipEfficacyData(id),
            140 => m_Store.GetMagicbookEfficacyData(id),
            200 => m_Store.GetBattleEfficacyData(id),
            _ => null,
        };
    }

    [Fact]
    public void ProductsGiveWhatTheirShopsShow()
    {
        OpInventoryExpansionProduct bag = m_Store.GetProductItemBoxExpansion()!;
        Assert.True(m_Store.GetPermanentEfficacyData(FirstEffect(bag.itemId))!.efficacyValue > 0 && bag.itemNum > 0);
        Assert.All(m_Store.opTreasureSlotShopListDictionary!.Values, slot => Assert.True(m_Store.GetItemEfficacyData(FirstEffect(slot.itemId))!.efficacyValue > 0));
        Assert.True(m_Store.GetWalkStoneCountForContinue() > 0);
        Assert.Contains(m_Store.opTreasureStartedProductDictionary!.Values, price => price.startupNum == 0);
        // The comparison binds tighter than the equality: timeSale must be true exactly when
        // saleEnd is above zero.
        Assert.All(Load<int, OpItemShopList>().Values, set => Assert.True(set.itemId1 > 0 && set.itemNum1 > 0 && set.timeSale == set.saleEnd > 0));

        // A place's shop sells from its first level on.
        Assert.All(m_Store.shopPlaceDictionary!.Values.GroupBy(row => row.placeFunction), shop => Assert.Contains(shop, row => row.placeExp == 0));

        // Follows item, efficacy group, first effect. A missing link throws instead of failing an
        // assertion.
        int FirstEffect(int item) => m_Store.GetEfficacyGroup(m_Store.GetItemData(item)!.efficacyGroupId)!.efficacyDataId1;
    }

    [Fact]
    public void QuestsNameWhatTheyAskFor()
    {
        var quests = m_Store.dailyQuestDataDictionary!.Values.Select(quest => (quest.completeConditionType, quest.completeConditionTarget))
            .Concat(m_Store.challengeQuestData!.Values.Select(quest => (quest.completeConditionType, quest.completeConditionTarget)));

        Assert.All(quests, quest =>
        {
            // Parsed for every quest, so even a type whose target isn't looked up below has to
            // hold a whole number here.
            int target = int.Parse(quest.completeConditionTarget, CultureInfo.InvariantCulture);
            Assert.True(quest.completeConditionType switch
            {
                12 => m_Store.GetMonsterData(target) is not null,
                16 => m_Store.GetBlockPlaceData(target) is not null,
                _ => true,
            });
        });
    }

    [Fact]
    public void SkinsCanBeChosenAndRecoloured()
    {
        Skin[] first = [.. m_Store.skinDictionary!.Values.Where(skin => skin.initialSkin)];

        Assert.True(first.Length >= 2);
        // The count includes the skin itself, so two means at least one other colour to change to.
        Assert.All(first, skin => Assert.True(skin.bodyGroupId != 0 && m_Store.skinDictionary.Values.Count(other => other.colorGroupId == skin.colorGroupId) >= 2));
        Assert.Contains(m_Store.skinDictionary.Values, skin => skin.iconSkinId == 111010101);
    }

    [Fact]
    public void TheBoundaryIsOneSimplePolygonAroundTheBosses()
    {
        BlockJapanBoundary[] corners = [.. m_Store.blockJapanBoundaryDictionary!.Values];

        for (int i = 0; i < corners.Length; i++)
        {
            // Starting at i + 2 skips the neighbour that shares a corner with edge i. Edge 0 also
            // touches the last edge, which is why its run ends one earlier. With four corners that
            // leaves the pairs (0, 2) and (1, 3).
            for (int j = i + 2; j < corners.Length - (i == 0 ? 1 : 0); j++)
            {
                Assert.False(Cross(corners[i], corners[i + 1], corners[j], corners[(j + 1) % corners.Length]), $"edges {i} and {j} cross");
            }
        }

        Assert.All(m_Store.playerRankDictionary!.Values.Where(rank => rank.popBoss != 0), rank => Assert.True(IsInside(rank.latitude, rank.longitude)));

        // Two edges cross when the ends of each lie on different sides of the line through the
        // other.
        static bool Cross(BlockJapanBoundary a, BlockJapanBoundary b, BlockJapanBoundary c, BlockJapanBoundary d) =>
            Side(a, b, c) != Side(a, b, d) && Side(c, d, a) != Side(c, d, b);

        // The sign of the cross product; a point exactly on the line counts as not being on the
        // true side.
        static bool Side(BlockJapanBoundary a, BlockJapanBoundary b, BlockJapanBoundary point) =>
            (b.lat - a.lat) * (point.lng - a.lng) > (b.lng - a.lng) * (point.lat - a.lat);

        // Counts the edges that lie above the point in latitude at its longitude; an odd count
        // means inside. For a square from (0, 0) to (2, 2) and the point (1, 1), two edges span
        // longitude 1, at latitudes 0 and 2, and only the second lies above: one, so inside. The
        // test for spanning comes first and keeps the division from meeting two equal longitudes.
        bool IsInside(double lat, double lng) => corners.Zip([.. corners.Skip(1), corners[0]]).Count(edge =>
            edge.First.lng > lng != edge.Second.lng > lng
            && lat < edge.First.lat + ((edge.Second.lat - edge.First.lat) * (lng - edge.First.lng) / (edge.Second.lng - edge.First.lng))) % 2 == 1;
    }

    [Fact]
    public void CreditsRunThroughToTheirLastLine()
    {
        int lines = m_Store.creditDataJpDictionary!.Count;
        // The ids have to run on from the first without a gap: three rows must be 660000001 to
        // 660000003.
        Assert.All(Enumerable.Range(660000001, lines), id => Assert.NotNull(m_Store.GetCreditDataJp(id)));
    }

    private static Dictionary<TKey, TValue> Load<TKey, TValue>()
        where TKey : notnull
        where TValue : class, IRecord<TKey>, new()
    {
        Dictionary<TKey, TValue> table = [];
        Assert.True(Loader.LoadFile(table));
        return table;
    }
}
