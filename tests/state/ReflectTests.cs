/*
 * Feeds server answers into the game state and checks what the player and the State object make of
 * them. Reflect parses a JSON answer and passes its parts to State in the order player, field
 * effects, place functions and block bonus; tests then read the results or send further answers on
 * top. Expected numbers depend on the small tables of the test base, in which id 404 is unknown.
 * Answers may be partial, so several tests check which values a missing or unreadable field leaves
 * alone and which it clears.
 */
using System.Globalization;
using System.Linq;
using System.Text.RegularExpressions;
using App.Network.Entity.Player;
using App.Network.Entity.Responses;
using App.Network.Entity.TreasureBoxSlot;
using App.Work;
using Fwk.Serialization;
using Xunit;
using Abnormal = App.Network.Entity.Abnormal.Abnormal;
using FieldEfficacy = App.Network.Entity.FieldEfficacy.FieldEfficacy;
using Item = App.Network.Entity.Item.Item;
using Magic = App.Network.Entity.Magic.Magic;
using TreasureBox = App.Network.Entity.TreasureBox.TreasureBox;
using WalkStone = App.Network.Entity.WalkStone.WalkStone;

namespace Tests;

public sealed class ReflectTests : GameStateTest
{
    /// <summary>
    /// Holds edge cases on purpose: numbers in strings beyond the int range, an empty
    /// pendingRankExp, a null shieldOrbs, and the unknown id 404 among pockets and effects.
    /// NumbersOfAnySizeNeverStopTheGame rewrites this text by pattern, so key names and the single
    /// space after each colon matter.
    /// </summary>
    private const string Answer = """
        {
          "meta": { "status": 200, "appVersion": "1.0.0", "masterDataVersion": "3", "soundVersion": "1", "assetBundleVersion": "1" },
          "data": {
            "player": {
              "id": "player-1", "name": "ひかり", "rankExp": "5000000001", "pendingRankExp": "", "gold": 1200, "vmp": 34,
              "lvExp": 150, "hp": 90, "mp": 10, "maxInventoryCount": 80, "skinId": 2, "treasureBoxKeyCount": 3,
              "extraHp": 10, "extraMp": 0, "extraAttack": 5, "extraDefence": 1,
              "weapon": { "id": 7, "inventoryCount": 0 },
              "weaponOrbs": [ { "slot": 1, "id": 12, "inventoryCount": 3 }, { "slot": 2, "id": 15, "inventoryCount": 0 } ],
              "shield": { "id": 20, "inventoryCount": 0 },
              "shieldOrbs": null,
              "protector": { "id": 21, "inventoryCount": 1 },
              "accessories": [ { "slot": 2, "id": 22, "inventoryCount": 0 } ],
              "magics": [],
              "pockets": [ { "slot": 1, "id": 30, "count": 5, "inventoryCount": 2 }, { "slot": 2, "id": 404, "count": 1, "inventoryCount": 1 } ],
              "maxBlockArea": "6000000000", "totalBlockArea": "7000000000", "totalMoveDistance": "8000000000"
            },
            "fieldEfficacies": [
              { "fieldEfficacyDataId": 1, "applied": 900, "expire": 3600 },
              { "fieldEfficacyDataId": 2, "applied": 900, "expire": 3600 },
              { "fieldEfficacyDataId": 3, "applied": 900, "expire": 3600 },
              { "fieldEfficacyDataId": 4, "applied": 900, "expire": 3600 },
              { "fieldEfficacyDataId": 6, "applied": 900, "expire": 3600 },
              { "fieldEfficacyDataId": 404, "applied": 900, "expire": 3600 }
            ],
            "placeFunctions": [ { "id": 300100101, "exp": 40 } ],
            "nextRegularBlockBonus": { "vmp": 1, "gold": 2, "lvExp": 3 }
          },
          "ev": []
        }
        """;

    [Fact]
    public void ThePlayersAnswerFillsTheState()
    {
        PlayerWork player = Reflect();

        Assert.Equal(("player-1", "ひかり", 2, 2), (player.uniqId, player.name, player.lv, player.rank));
        Assert.Equal((1200, 34, 3, 80), (State.gold, State.vmp, State.treasureBoxKey, State.maxInventoryCount));
        Assert.Equal((6_000_000_000, 7_000_000_000, 8_000_000_000), (State.maxBlockArea, State.totalBlockArea, State.totalMoveDistance));
        // Reflect ends with a null bonus, so these values also show that null leaves the last
        // bonus in place.
        Assert.Equal((2, 1, 3), (State.nextRegularBlockBonusGold, State.nextRegularBlockBonusVmp, State.nextRegularBlockBonusLvExp));
        Assert.Equal(40, State.GetPlaceFunctionWork(300100101)!.exp);
        Assert.Equal(2, player.skinWork!.skinId);
        Assert.Equal((5, 2), (player.pocketWorkArray[0]!.pocketCount, player.pocketWorkArray[0]!.bagCount));
        // Slot 2 names the unknown item 404, which leaves the pocket empty and logs no error.
        Assert.Null(player.pocketWorkArray[1]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ThePlayersNumbersFollowFromLevelEquipmentAndBuffs()
    {
        PlayerWork player = Reflect();

        // Level 2 and extras: 60 attack, 34 defence, 130 hit points. The orb in the sword's only slot: 10 and a tenth more attack.
        Assert.Equal((77, 110, 120), (player.attackNoEquipment, player.attack, player.attackUI));
        Assert.Equal((34, 47), (player.defenceNoEquipment, player.defence));

        // The ring adds a fifth, the buff on the map a half.
        Assert.Equal((221, 156), (player.maxHp, player.maxHpWithoutOverride));
        Assert.Equal(1.5f, player.GetParameterOverrideCoefficient(ParameterFlag.MaxHp));

        // Rank 2 gives 55.5; the two buffs 15 more, and three tenths of it all.
        Assert.Equal(91.65f, State.playerCircleRadius, 3);
        Assert.Equal([209, 209], State.efficacyIconWorkList.Select(icon => icon.iconType));
        // Effects 6 and 404 were in the answer too, but are not taken into the set.
        Assert.Equal([1, 2, 3, 4], State.efficacyIdHashSet.Order());
        Assert.True(State.ContainsEfficacyKind(EfficacyKind.CircleRangeUp));
        Assert.False(State.ContainsEfficacyKind(EfficacyKind.ExpUp));
    }

    [Fact]
    public void ABuffWithoutGainShowsAsAWeakness()
    {
        PlayerWork player = Reflect();

        // Names, texts and icons are looked up per parameter, so two parameters changed by the
        // same answer can show different icons.
        Assert.Equal((204, "体力アップ", "体力がふえる"), Shown(ParameterFlag.MaxHp));
        Assert.Equal(301, Shown(ParameterFlag.Attack).Icon);

        (int Icon, string Name, string Description) Shown(ParameterFlag flag) =>
            (player.parameterOverride.GetIconId(flag), player.parameterOverride.GetName(flag), player.parameterOverride.GetDescription(flag));
    }

    [Fact]
    public void TheEmptyListEndsAllBuffs()
    {
        PlayerWork player = Reflect();
        // Cleared by hand so that the checks below see only what the next two calls do to the
        // mark. The empty list takes the buffs away without raising it; a new effect raises it.
        State.GetUpdateRequest().player = false;
        State.ReflectFieldEfficacies([]);

        // Both values fall back to those without buffs: 130 * 1.2 = 156 from the ring alone, and
        // 55.5 from rank 2.
        Assert.Equal((156, 55.5f), (player.maxHp, State.playerCircleRadius));
        Assert.Empty(State.efficacyIconWorkList);
        Assert.False(State.GetUpdateRequest().player);

        State.ReflectFieldEfficacies([new FieldEfficacy { fieldEfficacyDataId = 5 }]);
        Assert.True(State.GetUpdateRequest().player);
    }

    [Fact]
    public void TheFirstAnswerIsTheRankFromWhichTheNextIsTold()
    {
        PlayerWork player = Reflect();
        GameWork.RankupInformation rankup = State.GetRankupInformation();
        // The first answer sets old and new rank alike, so entering the game does not count as a
        // rank-up. The long value keeps 5,000,000,001, which an int could not hold.
        Assert.Equal((2, 2, 5_000_000_001, 0, false), (rankup.oldRank, rankup.newRank, rankup.oldRankExp, rankup.pendingRankExp, rankup.isRankup));

        // The old rank stays at 2 while the player falls to rank 1, because only the first answer
        // sets it. The unreadable "x" leaves the earlier maxBlockArea in place.
        State.ReflectPlayer(new Player { rankExp = "0", pendingRankExp = "12", maxBlockArea = "x" });
        Assert.Equal((1, 12, 2), (player.rank, player.pendingRankExp, rankup.oldRank));
        Assert.Equal(6_000_000_000, State.maxBlockArea);

        // After clearing, the next answer becomes the starting point again. Its 20 digits exceed a
        // long, and the result is experience 0 and rank 1.
        State.ClearRankupInformation();
        State.ReflectPlayer(new Player { rankExp = "99999999999999999999" });
        Assert.Equal((1, 0), (rankup.oldRank, rankup.oldRankExp));
    }

    [Fact]
    public void OneColourOfASkinBringsAll()
    {
        Assert.Equal([1, 2, 3], State.skinWorkDictionary.Keys);
        Assert.Equal((string.Empty, string.Empty), (State.skinWorkDictionary[2].fieldBgmId, State.skinWorkDictionary[2].characterDesignerName));

        // The list replaces the owned skins: 2 goes, the unknown 404 is left out, and the keys
        // come in ascending order although 3 was sent before 1.
        State.ReflectSkins([404, 3, 1]);
        Assert.Equal([1, 3], State.skinWorkDictionary.Keys);
        // The worn skin does not depend on the owned ones: 2 is no longer in the dictionary but is
        // still found. An unknown id gives null instead of keeping the previous skin.
        Assert.Equal(2, Reflect().skinWork!.skinId);
        State.ReflectPlayer(new Player { skinId = 404 });
        Assert.Null(State.playerWork!.skinWork);

        State.ReflectSkins(null);
        Assert.Empty(State.skinWorkDictionary);
    }

    [Fact]
    public void ItemsMagicStonesAndBadgesAreTakenOver()
    {
        // The first entry of the list is used, and its count is bag plus pocket: 2 + 3 = 5.
        State.ReflectRevivalItem([new Item { id = PlayerTables.Potion, bagCount = 2, pocketCount = 3 }, new Item { id = PlayerTables.Bomb }]);
        State.ReflectExpansionItemBoxItem([new Item { id = 404 }]);
        // Two entries of one type must not collide; the later one wins.
        State.ReflectMagics([new Magic { type = 10000501, exp = 5 }, new Magic { type = 10000501, exp = 6, isNew = true }]);
        State.ReflectWalkStone(new WalkStone { freeWalkStone = "5000000000", paidWalkStone = "7" });
        // The empty free amount keeps the earlier 5,000,000,000 while the paid one changes to 8,
        // so the total becomes 5,000,000,008.
        State.ReflectWalkStone(new WalkStone { freeWalkStone = "", paidWalkStone = "8" });
        State.ReflectBadgeCount(1, 2, 3);

        Assert.Equal((PlayerTables.Potion, 5), (State.revivalItemWork!.itemId, State.revivalItemWork.count));
        Assert.Null(State.expansionItemBoxItemWork);
        Assert.Equal((6, true), (State.magicWorkDictionary[10000501].magicExp, State.magicWorkDictionary[10000501].isNew));
        Assert.Equal((5_000_000_008, 8), (State.walkStone, State.paidWalkStone));
        Assert.Equal((1, 2, 3), (State.badgePresentBoxCount, State.badgeQuestCount, State.badgeTreasureBoxCount));

        // An empty list clears the item, unlike the empty string above, which keeps the old
        // amount.
        State.ReflectRevivalItem([]);
        Assert.Null(State.revivalItemWork);
    }

    [Fact]
    public void AnAbnormalStateHoldsUntilTheServerKnowsOfNone()
    {
        PlayerWork player = Reflect();
        State.ReflectAbnormal(new Abnormal { id = 404, applied = 1, expire = 1 });
        Assert.Equal(AbnormalFlag.None, player.abnormalWork.flag);

        // Start plus duration exceeds an int here, and the state must still count as running.
        State.ReflectAbnormal(new Abnormal { id = 7, applied = 900, expire = int.MaxValue });
        Assert.Equal((AbnormalFlag.Dot, 30, "毒", 900), (player.abnormalWork.flag, player.abnormalWork.value, player.abnormalWork.name, player.abnormalWork.appliedTime));

        State.ReflectAbnormal(null);
        Assert.False(player.ContainsAbnormal(AbnormalFlag.All));
    }

    /// <summary>
    /// Sends extreme values through the whole path. Only an absence of logged errors and sensible
    /// limits are expected, not meaningful game numbers.
    /// </summary>
    [Theory]
    [InlineData(int.MinValue)]
    [InlineData(-1)]
    [InlineData(int.MaxValue)]
    public void NumbersOfAnySizeNeverStopTheGame(int number)
    {
        string digits = number < 0 ? long.MinValue.ToString(CultureInfo.InvariantCulture) : long.MaxValue.ToString(CultureInfo.InvariantCulture);
        // Replaces the bare numbers in the answer. Keys beginning with slot, fieldEff, id, skinId
        // or status are spared, because the entries would otherwise no longer match the test
        // tables and the calculations would be skipped.
        string answer = Regex.Replace(Answer, "(?<=\"(?!slot|fieldEff|id|skinId|status)[a-zA-Z]+\": )\\d+", number.ToString(CultureInfo.InvariantCulture));
        // Covers the numbers sent as strings. The star also matches the empty pendingRankExp, so
        // that it gets digits too.
        answer = Regex.Replace(answer, "(?<=(Exp|Area|Distance)\": \")\\d*", digits);
        PlayerWork player = Reflect(answer);
        TreasureBox box = new() { treasureBoxId = 1, timerStarted = number, intervalTime = number };
        State.ReflectAbnormal(new Abnormal { id = 7, applied = number, expire = number });
        State.ReflectTreasureBox(box);
        State.ReflectTreasureBoxSlot(new TreasureBoxSlot { created = number });
        State.ReflectTreasureBoxSlot(new TreasureBoxSlot { created = number, treasureBox = box });
        State.ReflectMagics([new Magic { type = number, exp = number }]);
        State.ReflectWalkStone(new WalkStone { freeWalkStone = digits, paidWalkStone = digits });
        // Runs after everything has been reflected, so that updates meet the extreme times as
        // well.
        Step(20);

        Assert.Equal((number, number), (State.gold, player.lvExp));
        // Negative experience ends at level 1 and rank 1, while the largest values stop at level 3
        // and rank 2. Gold and level experience themselves are kept as sent.
        Assert.Equal(number < 0 ? (1, 1) : (3, 2), (player.lv, player.rank));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Parses the answer and applies it as one response. Later calls in a test build on this state,
    /// and the returned PlayerWork is the one State holds.
    /// </summary>
    private PlayerWork Reflect(string answer = Answer)
    {
        PlayerWithOtherParams data = new Json<Resource<PlayerWithOtherParams>>().Deserialize(answer)!.data!;
        State.ReflectPlayer(data.player!);
        State.ReflectFieldEfficacies(data.fieldEfficacies);
        State.ReflectPlaceFunctions(data.placeFunctions);
        State.ReflectNextRegularBlockBonus(data.nextRegularBlockBonus);
        State.ReflectNextRegularBlockBonus(null);
        return State.playerWork!;
    }
}
