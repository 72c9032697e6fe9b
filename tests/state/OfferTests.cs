/*
 * Checks the work objects behind drips, quests, skins, collections and credits, chiefly how they
 * join several master data tables. The constructor loads one small set of linked records, some
 * pointing on purpose to ids that do not exist, and adds the clock and the text manager that
 * deadlines and names rely on. Each test creates works by id or from a record and compares the
 * joined values. A missing main record gives null from the Create methods, while a missing side
 * record leaves a null or an empty string in its place.
 */
using System;
using System.Linq;
using App.General;
using App.UI;
using App.Work;
using Engine;
using MasterData;
using Xunit;

namespace Tests;

/// <summary>What screens offer the player: drips, quests, the collections.</summary>
public sealed class OfferTests : EngineTest
{
    /// <summary>
    /// Id 404 is used throughout for a record that is not there. The NameTextId of a monster drip
    /// holds a monster id: 20 finds the monster, while 4 is a valid text id but no monster.
    /// </summary>
    public OfferTests()
    {
        HandMadeTables.Load(
            Host,
            new ItemType { ItemTypeRecord = { new itemTypeRecord { Id = 1, Kind1 = 13, Kind2 = 10, KindTextId1 = 3 } } },
            new ItemData { ItemDataRecord = { new itemDataRecord { Id = 10, Type = 1, NameTextId = 1, DescriptionTextId = 2 }, new itemDataRecord { Id = 11, Type = 404 } } },
            new MonsterData { MonsterDataRecord = { new monsterDataRecord { Id = 20, NameTextId = 4, DescriptionTextId = 2, PrefabId = 7, AttrBeat = 5, AttrWind = -3 } } },
            new ItemDrip
            {
                ItemDripRecord =
                {
                    new itemDripRecord { Id = 1, NameId = 10, RequiredEnergy1 = 5, UseGold = 100, ItemId1 = 10, Weight1 = 3, ItemId2 = 404, ItemId3 = 11, ItemValue3 = 2, ItemId5 = 10, DisplayCondition5 = true },
                    new itemDripRecord { Id = 2, NameId = 404 },
                },
            },
            new MonsterDrip { MonsterDripRecord = { new monsterDripRecord { Id = 1, NameTextId = 20, SpriteIndex = 8, FriendMonsterRate = 0.5f }, new monsterDripRecord { Id = 2, NameTextId = 4 } } },
            new DailyQuestData { DailyQuestDataRecord = { new dailyQuestDataRecord { Id = 1, Title = 1, CompleteConditionValue = 10, RewardItemId = 10, RewardItemCount = 3, RewardBattleExp = 4 } } },
            new ChallengeQuestData { ChallengeQuestDataRecord = { new challengeQuestDataRecord { Id = 1, CompleteConditionValue = 5_000_000_000, RewardItemId = 404 } } },
            new EventQuestData { EventQuestDataRecord = { new eventQuestDataRecord { Id = 1 } } },
            new SoundBgmSwitch
            {
                SoundBgmSwitchRecord =
                {
                    new soundBgmSwitchRecord { Id = 1, SoundId = "BGM_A", BgmFlag = 1, CreatorId = 3 }, new soundBgmSwitchRecord { Id = 2, SoundId = "BGM_B", BgmFlag = 7, CreatorId = 404 },
                },
            },
            new CreatorData { CreatorDataRecord = { new creatorDataRecord { Id = 3, CreatorTextId = 5, CreatorKanaTextId = 6, IntroductionUrl = "https://example.com" } } },
            new Skin { SkinRecord = { new skinRecord { Id = 1, BgmFieldId = 1, BgmBattleld = 2, IconFaceColorId = 7, IconFaceId = 7 } } },
            new ShopPlace { ShopPlaceRecord = { new shopPlaceRecord { Id = 5, PlaceFunction = 9 }, new shopPlaceRecord { Id = 6, PlaceFunction = 8 } } },
            new DenormalizedText
            {
                DenormalizedTextRecord = { Text(1, "しずく"), Text(2, "[VALUE:0]"), Text(3, "素材"), Text(4, "たぬき"), Text(5, "作曲家"), Text(6, "さっきょくか") },
            });
        new GameObject("Clock").AddComponent<TimeManager>();
        new GameObject("Texts").AddComponent<LocalizeManager>();
    }

    [Fact]
    public void ADripShowsItsCostAndProducts()
    {
        ItemDripWork drip = ItemDripWork.Create(1, 4, isNew: true)!;
        // Replaces the 4 given at creation; it does not add to it.
        drip.SetCount(6);

        Assert.Equal((10, "しずく", "10", "素材", 5, 100, 6), (drip.itemId, drip.name, drip.description, drip.typeText, drip.requiredEnergy1, drip.useGold, drip.count));
        // Neither the item nor the drip sets a SpriteIndex, so the icon number is 0, padded to
        // nine digits.
        Assert.Equal("ItemIcon_000000000", drip.textureName);
        // The list keeps the five slots in place, with null for the unknown 404 and for the unset
        // fourth slot. Item 11 stays although its type is unknown.
        Assert.Equal([10, null, 11, null, 10], drip.availableItem.Select(item => item?.itemId));
        Assert.Equal((3, 2, true), (drip.availableItem[0]!.weight, drip.availableItem[2]!.itemValue, drip.availableItem[4]!.displayCondition));
        // Drip 2 exists, but its NameId leads to no item, and this is treated like a missing drip.
        Assert.Null(ItemDripWork.Create(2, 0, false));
        Assert.Null(ItemDripWork.Create(404, 0, false));
    }

    [Fact]
    public void AMonsterDripIsNamedAfterItsMonster()
    {
        MonsterDripWork drip = MonsterDripWork.Create(1, 4, isNew: true)!;

        // The name comes from the monster but the icon from the drip: SpriteIndex 8, not PrefabId
        // 7. The placeholder in the description is left as it stands, unlike in an item drip.
        Assert.Equal(("たぬき", "[VALUE:0]", "MonIcon_000000008", 0.5f), (drip.name, drip.description, drip.textureName, drip.friendRate));
        Assert.All(drip.availableItem, Assert.Null);
        Assert.Null(MonsterDripWork.Create(2, 0, false));

        // An unknown item leaves itemWork null without hindering the monster, which is looked up
        // by its own id.
        DripResultWork result = new(404, 1, 2, true, true, 20, true);
        Assert.Equal((null, 20, 2), (result.itemWork, result.monsterData!.id, result.destroyedCount));
        Assert.Null(new DripResultWork(10, 1, 0, false, false).monsterData);
    }

    [Fact]
    public void AQuestNeverShowsMoreThanItAsksFor()
    {
        // Progress 25 is cut to the 10 the quest asks for. Being achieved does not follow from
        // progress: it stays false here with the gauge full.
        DailyQuestWork daily = DailyQuestWork.Create(1, true, 0, 1, 25)!;
        Assert.Equal(("しずく", string.Empty, 10, 4), (daily.title, daily.description, daily.currentConditionValue, daily.rewardExp));
        Assert.Equal((10, 3), (daily.rewardItem!.itemId, daily.rewardItem.bagCount));
        Assert.Equal((false, true), (daily.isAchieved, daily.isReceived));
        daily.currentConditionValue = 7;
        Assert.Equal(7, daily.currentConditionValue);
        // The setter applies the same limit as Create, so 7 is kept and 12 becomes 10.
        daily.currentConditionValue = 12;
        Assert.Equal(10, daily.currentConditionValue);

        // The target is larger than an int can hold, so this quest must carry its progress as long
        // all the way through.
        ChallengeQuestWork challenge = ChallengeQuestWork.Create(1, true, 1, 0, long.MaxValue)!;
        Assert.Equal((5_000_000_000, true), (challenge.currentConditionValue, challenge.isAchieved));
        Assert.Null(challenge.rewardItem);
        Assert.Null(ChallengeQuestWork.Create(2, true, 0, 0, 0));
    }

    [Fact]
    public void ADeadlineIsWrittenInThePlayersTime()
    {
        DateTime limit = new(2024, 3, 4, 5, 6, 7, DateTimeKind.Local);
        string pattern = LocalizeManager.instance!.GetClientText("QUEST_LIST_DELIVERY_PERIOD");
        // Makes sure the client text was really found and has a minute placeholder; otherwise the
        // comparison below could pass with a pattern that shows no time.
        Assert.Contains("[VALUE:4]", pattern, StringComparison.Ordinal);
        string expected = pattern.Replace("[VALUE:0]", "2024").Replace("[VALUE:1]", "03").Replace("[VALUE:2]", "04").Replace("[VALUE:3]", "05").Replace("[VALUE:4]", "06").Replace("[VALUE:5]", "07");

        // The local time goes to Unix seconds and must come back as the same local time, with
        // month, day, hour, minute and second padded to two digits.
        Assert.Equal(expected, EventQuestWork.Create(1, false, (int)TimeManager.instance!.DateToUnixTime(limit), 0, 0, 0)!.limitTimeText);
        // Zero and negative limits mean no deadline text.
        Assert.Equal((string.Empty, string.Empty), (WorkUtilities.ToQuestLimitTimeText(0), WorkUtilities.ToQuestLimitTimeText(int.MinValue)));
    }

    [Fact]
    public void ASkinBringsItsMusicAndMakers()
    {
        SkinWork skin = new(App.Data.Database.instance!.GetSkin(1)!, isNew: true);

        // The musician is found by way of the field music: skin to BGM_A, then creator 3, then
        // texts 5 and 6. The skin names no character designer and no boss music, which gives empty
        // strings.
        Assert.Equal((string.Empty, "作曲家", "さっきょくか"), (skin.characterDesignerName, skin.musicDesignerName, skin.musicDesignerKana));
        Assert.Equal(("BGM_A", "BGM_B", string.Empty), (skin.fieldBgmId, skin.battleBgmId, skin.bossBattleBgmId));
        // Both ids are 7, but the colour name pads to two digits and the face name to nine.
        Assert.Equal(("ColorIcon_07", "FaceIcon_000000007"), (skin.faceColorTextureName, skin.faceTextureName));
    }

    [Fact]
    public void CollectionsTellWhatThePlayerHas()
    {
        MonsterDexWork monster = MonsterDexWork.Create(20, 1, 2, 0)!;
        Assert.Equal((true, false, "MonCollectionIcon_000000007"), (monster.isDefeated, monster.isFriend, monster.textureName));
        // Positions follow the attribute order, so Beat lands at index 1 and Wind at index 11;
        // attributes without a value stay 0.
        Assert.Equal([0, 5, 0, 0, 0, 0, 0, 0, 0, 0, 0, -3], monster.attributeDefenceArray);
        Assert.Null(MonsterDexWork.Create(404, 1, 0, 0));

        BGMWork[] music = [.. App.Data.Database.instance!.soundBgmSwitchDictionary!.Values.Select(sound => new BGMWork(sound))];
        Assert.Equal([("作曲家", true), (string.Empty, true)], music.Select(work => (work.creatorName, work.isCollaboration)));
        // Asks for two types at once. The flag value 1 has a single bit set and fails, while 7 has
        // the three lowest bits set and passes.
        Assert.Equal([false, true], music.Select(work => work.IsType(BGMWork.BGMType.Field | BGMWork.BGMType.Battle)));

        // Places are picked by their PlaceFunction but keyed by their own id, so function 9 yields
        // key 5. Without a match the dictionary is empty, not null.
        Assert.Equal([5], new PlaceFunctionWork(9, 0).shopPlaceDictionary.Keys);
        Assert.Empty(new PlaceFunctionWork(404, 0).shopPlaceDictionary);
    }

    /// <summary>
    /// The first filled column supplies the text and its position the size, so a line with both
    /// first and second column shows the first at 26. A line without text has size 0.
    /// </summary>
    [Theory]
    [InlineData("a", "b", "", "a", 26)]
    [InlineData("", "b", "c", "b", 22)]
    [InlineData("", "", "c", "c", 16)]
    [InlineData("", "", "", "", 0)]
    public void ALineOfTheCreditsIsAsLargeAsItsColumnSays(string first, string second, string fifth, string text, int size)
    {
        CreditWork line = new(new App.Data.CreditDataJp { text1 = first, text2 = second, text3 = "", text4 = "", text5 = fifth, text6 = "", text7 = "", text8 = "" });

        Assert.Equal((text, size), (line.text, line.fontSize));
    }

    private static denormalizedTextRecord Text(int id, string text) => new() { Id = id, TextJa = text };
}
