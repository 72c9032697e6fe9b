/*
 * Checks how PlayerWork turns a server answer into levels, equipment and final strength, using the
 * numbers in PlayerTables. Most tests call Build, often with the player from Equipped, and compare
 * totals that can be followed by hand. Setters for single pieces of equipment do not touch those
 * totals until CalculateEfficacyAndParameter runs. Other tests cover rank, the experience gauges
 * and which game functions are announced as new.
 */
using App.Network.Entity.Player;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

public sealed class PlayerTests : EngineTest
{
    /// <summary>
    /// Field initializers run before any constructor body, so the player is created before the
    /// tables are loaded; they are needed only from Build on.
    /// </summary>
    private readonly PlayerWork m_Player = new("id", "ひかり");

    public PlayerTests()
    {
        PlayerTables.Load(Host);
    }

    [Fact]
    public void TheServersPlayerGetsTheStrengthOfLevelAndEquipment()
    {
        m_Player.Build(Equipped());

        // Level 2 gives 55 attack, 33 defence, 120 and 25 for the gauges; the first orb 10 attack and a tenth of it, the ring a fifth of the hit points.
        Assert.Equal((2, 150), (m_Player.lv, m_Player.lvExp));
        // Without the sword: (55 + 5 extra + 10 from the orb) x 1.1 = 77. The sword's 30 goes in
        // before the factor: 100 x 1.1 = 110. The displayed value adds its 10 fire. The same orb
        // on the shield does not count a second time, as the shield has no orb slot.
        Assert.Equal((77, 110, 120), (m_Player.attackNoEquipment, m_Player.attack, m_Player.attackUI));
        // Level 33 and 1 extra make 34; shield 5, armor 6 and ring 2 bring it to 47.
        Assert.Equal((34, 47), (m_Player.defenceNoEquipment, m_Player.defence));
        // The extra 10 hit points are raised too: (120 + 10) x 1.2 = 156.
        Assert.Equal((156, 25), (m_Player.maxHp, m_Player.maxMp));

        // The sword's 10 fire, 6 more by its efficacy, and half of that.
        Assert.Equal(24, m_Player.GetAttributeAttackTotal(AttributeType.Fire));
        // Holds the efficacy's share only, without the sword's own 10, and the coefficient starts
        // from 1.
        Assert.Equal((6, 1.5f), (m_Player.equipmentParameterWorkDictionary[AttributeType.Fire].value, m_Player.equipmentParameterWorkDictionary[AttributeType.Fire].coefficient));
        Assert.Equal((0, 1f), (m_Player.equipmentParameterWorkDictionary[AttributeType.Cold].value, m_Player.equipmentParameterWorkDictionary[AttributeType.Cold].coefficient));
        Assert.Equal(8, m_Player.GetAttributeDefenceTotal(AttributeType.Fire));

        // 30 by the sword and 25 by each of two orbs.
        Assert.Equal(0.2f, m_Player.GetRateDefenceCoefficient(3), 5);
        Assert.Equal(1f, m_Player.GetRateDefenceCoefficient(4));
        Assert.Equal(1f, m_Player.GetRateDefenceCoefficient(0));
        Assert.Empty(Errors);
    }

    [Fact]
    public void SlotsThatWearTheSameItemShareItsCounts()
    {
        m_Player.Build(Equipped());

        ItemOrbWork orb = m_Player.weaponOrbWorkArray[0]!;
        // Server slots count from 1 and the arrays from 0, so shield slot 3 is index 2.
        Assert.Same(orb, m_Player.shieldOrbWorkArray[2]);
        // The two slots raise one shared equipment count to 2, while the 3 reported with each of
        // them is not added up.
        Assert.Equal((3, 2), (orb.bagCount, orb.equipmentCount));
        Assert.Equal((PlayerTables.HugeOrb, 1), (m_Player.weaponOrbWorkArray[1]!.itemId, m_Player.weaponOrbWorkArray[1]!.equipmentCount));
        Assert.Null(m_Player.accessoryWorkArray[0]);
        Assert.Equal(PlayerTables.Ring, m_Player.accessoryWorkArray[1]!.itemId);
    }

    [Fact]
    public void WhatALaterAnswerLeavesOutIsTakenOff()
    {
        m_Player.Build(Equipped());
        // An answer describes the whole player: what is absent is removed, and the totals fall
        // back to the bare values of level 1.
        m_Player.Build(new Player { lvExp = 0, pockets = [] });

        Assert.Equal((null, null, null), (m_Player.weaponWork, m_Player.shieldWork, m_Player.protectorWork));
        Assert.All(m_Player.weaponOrbWorkArray, Assert.Null);
        Assert.All(m_Player.accessoryWorkArray, Assert.Null);
        Assert.Equal((50, 30, 100), (m_Player.attack, m_Player.defence, m_Player.maxHp));
        Assert.Equal(0, m_Player.GetAttributeDefenceTotal(AttributeType.Fire));
    }

    [Fact]
    public void UnknownItemsAndSlotsAndMissingListsAreLeftOut()
    {
        // Item 999 does not exist, the sword is no shield, and slots 0 and 4 lie outside the
        // usable ones. Negative experience still gives level 1, and the lists left null are
        // accepted.
        m_Player.Build(new Player
        {
            lvExp = -5,
            weapon = new Weapon { id = 999 },
            shield = new Shield { id = PlayerTables.Sword },
            accessories = [new Accessory { slot = 0, id = PlayerTables.Ring }, new Accessory { slot = 4, id = PlayerTables.Ring }],
        });

        Assert.Equal((1, 50, 30), (m_Player.lv, m_Player.attack, m_Player.defence));
        Assert.Null(m_Player.weaponWork);
        Assert.Null(m_Player.shieldWork);
        Assert.All(m_Player.accessoryWorkArray, Assert.Null);
    }

    [Fact]
    public void ChangedEquipmentCountsOnceItIsWorkedOutAnew()
    {
        m_Player.Build(Equipped());
        m_Player.currentHp = 156;
        m_Player.SetWeapon(null);
        m_Player.SetAccessory(1, null);
        // Index 3 here and -1 below are out of range and must be ignored without an exception.
        m_Player.SetAccessory(3, null);
        m_Player.SetWeaponOrb(-1, null);
        Assert.Equal((110, 156), (m_Player.attack, m_Player.maxHp));

        m_Player.CalculateEfficacyAndParameter();
        m_Player.ClampHpMp();

        // With the sword gone its orb slot goes too, so the orb's bonus is lost and attack is 55 +
        // 5 = 60. Without the ring, hit points end at 130, and ClampHpMp pulls the current 156
        // down to that.
        Assert.Equal((60, 45, 130, 130), (m_Player.attack, m_Player.defence, m_Player.maxHp, m_Player.currentHp));
        Assert.Equal(0, m_Player.GetAttributeAttackTotal(AttributeType.Fire));
    }

    [Fact]
    public void ExperienceOfAnotherLevelIsLeftToTheServer()
    {
        m_Player.Build(new Player { lvExp = 100, pockets = [] });

        // Level 2 runs from 100 to 299. A value outside it is refused and leaves the stored
        // experience as it was.
        Assert.True(m_Player.SetLvExp(299));
        Assert.False(m_Player.SetLvExp(300));
        Assert.False(m_Player.SetLvExp(99));
        Assert.Equal(299, m_Player.lvExp);
    }

    [Fact]
    public void OnlyWhatIsGainedDuringTheGameIsAnnounced()
    {
        GameFunction functions = new GameObject("Functions").AddComponent<GameFunction>()
            .Author(("m_ConditionSetting", Host.Content.Load<GameFunctionConditionSetting>("Data/GameFunctionCondition")));
        functions.InitializeWork();

        // The starting rank and the first Build set the baseline: MainMenu is open afterwards but
        // not listed as new. Only the rise to rank 2 and level 3 below adds entries.
        m_Player.SetRankExp(0, 0, initialization: true);
        m_Player.Build(new Player { lvExp = 100 });
        Assert.True(functions.IsActive(GameFunction.Type.MainMenu));
        Assert.Empty(functions.GetAddTypeList());

        m_Player.SetRankExp(5_000_000_000, 0);
        m_Player.Build(new Player { lvExp = 300 });
        Assert.Equal([GameFunction.Type.Drip, GameFunction.Type.ItemDrip], functions.GetAddTypeList());
    }

    /// <summary>
    /// A rank is reached when its threshold is met exactly. Experience below zero or far above the
    /// last threshold is stored unchanged and gives the lowest or highest rank.
    /// </summary>
    [Theory]
    [InlineData(-1, 1, 50f, 20f, false)]
    [InlineData(4_999_999_999, 1, 50f, 20f, false)]
    [InlineData(5_000_000_000, 2, 55.5f, 150f, true)]
    [InlineData(long.MaxValue, 2, 55.5f, 150f, true)]
    public void TheRankSetsWhatThePlayerReachesOnTheMap(long exp, int rank, float circle, float tap, bool remote)
    {
        m_Player.SetRankExp(exp, 7);

        Assert.Equal((rank, exp, 7), (m_Player.rank, m_Player.rankExp, m_Player.pendingRankExp));
        Assert.Equal((circle, tap), (m_Player.playerCircleRadius, m_Player.tapCircleRadius));
        Assert.Equal((true, remote, remote), (m_Player.visitEnabled, m_Player.remoteEnabled, m_Player.resetEnabled));
    }

    /// <summary>
    /// The numerator counts from the start of the current level and the denominator is its length,
    /// 300 - 100 = 200. The last level has no next one and shows 0 of 1, which keeps the
    /// denominator from being zero.
    /// </summary>
    [Theory]
    [InlineData(100, 2, 0, 200)]
    [InlineData(299, 2, 199, 200)]
    [InlineData(300, 3, 0, 1)]
    [InlineData(int.MaxValue, 3, 0, 1)]
    public void TheGaugeShowsTheWayToTheNextLevel(int exp, int expectedLevel, int expectedNumerator, int expectedDenominator)
    {
        WorkUtilities.CalculateLv(out int lv, out int numerator, out int denominator, exp);
        Assert.Equal((expectedLevel, expectedNumerator, expectedDenominator), (lv, numerator, denominator));

        WorkUtilities.CalculateRank(out int rank, out long rankNumerator, out long rankDenominator, 4_000_000_000);
        Assert.Equal((1, 4_000_000_000, 5_000_000_000), (rank, rankNumerator, rankDenominator));
    }

    /// <summary>
    /// Wears the same orb in weapon slot 1 and shield slot 3, and a second weapon orb beyond the
    /// sword's single slot, so that sharing and slot limits both show in the results.
    /// </summary>
    private static Player Equipped() => new()
    {
        hp = 90,
        mp = 10,
        lvExp = 150,
        extraAttack = 5,
        extraDefence = 1,
        extraHp = 10,
        weapon = new Weapon { id = PlayerTables.Sword },
        weaponOrbs = [new WeaponOrb { slot = 1, id = PlayerTables.AttackOrb, inventoryCount = 3 }, new WeaponOrb { slot = 2, id = PlayerTables.HugeOrb }],
        shield = new Shield { id = PlayerTables.Shield },
        shieldOrbs = [new ShieldOrb { slot = 3, id = PlayerTables.AttackOrb, inventoryCount = 3 }],
        protector = new Protector { id = PlayerTables.Armor },
        accessories = [new Accessory { slot = 2, id = PlayerTables.Ring }],
        pockets = [],
    };
}
