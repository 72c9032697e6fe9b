/*
 * Checks the rules of the equipment model without drawing its screen. The constructor reflects a
 * player who wears a wand with two orbs and a ring, and then sets up the model, which works on
 * that player. Tests change or try something and compare Worn, a text of all that is worn, before
 * and after. Counts matter as much as slots, since a piece taken off has to reappear in the bag.
 */
using System.Linq;
using App.Network.Entity.Player;
using App.Sequence.EquipmentCustomization;
using App.Work;
using Engine;
using Xunit;
using Model = App.Sequence.EquipmentCustomization.Model;
using Slot = App.Sequence.EquipmentCustomization.Slot;

namespace Tests;

/// <summary>What may be worn where, and what becomes of the rest.</summary>
public sealed class EquipmentRuleTests : EngineTest
{
    private const int Pole = 330000002;
    private const int Sword = 330000009;
    private const int Wand = 330000010;
    private const int Ring = 354000001;
    private const int Boots = 354000002;
    private const int Collar = 355000001;
    private const int ColdOrb = 380000001;
    private const int FireOrb = 380000002;

    /// <summary>
    /// The slot of the weapon itself; GetOther gives the places that belong to a group, counted
    /// from 0.
    /// </summary>
    private static readonly Slot s_Weapon = Slot.GetMain(EquipmentGroup.Weapon);

    private readonly Model m_Model;

    public EquipmentRuleTests()
    {
        MasterTables.Load(Host);
        GameWork work = new GameObject("State").AddComponent<GameWork>();
        work.InitializeWork();
        // The server counts slots from 1, so slot 3 here is index 2 for GetOther. The cold orb has
        // no spare in the bag, while the fire orb and the ring have one each; the cases below rest
        // on that.
        work.ReflectPlayer(new Player
        {
            id = "1",
            name = "はる",
            skinId = 109010101,
            rankExp = "0",
            pendingRankExp = "0",
            weapon = new() { id = Wand },
            weaponOrbs = [new() { slot = 1, id = ColdOrb, inventoryCount = 0 }, new() { slot = 3, id = FireOrb, inventoryCount = 1 }],
            accessories = [new() { slot = 2, id = Ring, inventoryCount = 1 }],
        });
        m_Model = new GameObject("Screen").AddComponent<Model>();
        m_Model.Setup();
    }

    /// <summary>
    /// Reads as id:worn+bag in the order of Slot.All, with empty slots left out. The ring at the
    /// start is 354000001:1+1.
    /// </summary>
    private string Worn => string.Join(' ', Slot.All.Select(slot => m_Model.Get(slot)).OfType<ItemWork>().Select(static item => $"{item.itemId}:{item.equipmentCount}+{item.bagCount}"));

    [Fact]
    public void OrbsWithoutAHoleGoBackToTheBag()
    {
        // Fetched beforehand, because the orb can no longer be found through its slot once the
        // sword is in place.
        ItemWork fire = m_Model.Get(Slot.GetOther(EquipmentGroup.Weapon, 2))!;
        Assert.True(m_Model.Change(s_Weapon, Make(Sword)));
        Assert.Equal($"{Sword}:1+0 {ColdOrb}:1+0 {Ring}:1+1", Worn);
        // The orb had one worn and one in the bag; losing its hole makes that none and two. The
        // cold orb fits the sword and stays until the weapon itself is taken off.
        Assert.Equal((0, 2), (fire.equipmentCount, fire.bagCount));
        Assert.True(m_Model.Change(s_Weapon, null));
        Assert.Equal($"{Ring}:1+1", Worn);
    }

    [Fact]
    public void WhatIsOnlyTriedLeavesNothingBehind()
    {
        string before = Worn;
        PlayerWork player = m_Model.playerWork;
        // Brings the attack up to date first, so that the later comparison is with a value that
        // counts what is worn now.
        player.CalculateEfficacyAndParameter();
        int attack = player.attackUI;
        int tried = 0;
        // The callback runs while the pole is on, so only there does the attack differ; afterwards
        // both equipment and attack must be as before.
        Assert.True(m_Model.Try(s_Weapon, Make(Pole), () => tried = player.attackUI));
        Assert.NotEqual(attack, tried);
        Assert.Equal((before, attack), (Worn, player.attackUI));
    }

    /// <summary>An orb is needed for each hole, a charm for each place; the collar bears no other beside it.</summary>
    [Theory]
    [InlineData(EquipmentGroup.Weapon, 1, ColdOrb, false)]
    [InlineData(EquipmentGroup.Weapon, 0, ColdOrb, true)]
    [InlineData(EquipmentGroup.Weapon, 1, FireOrb, true)]
    [InlineData(EquipmentGroup.Shield, 0, FireOrb, false)]
    [InlineData(EquipmentGroup.Weapon, 1, Ring, false)]
    [InlineData(EquipmentGroup.Protector, 0, Boots, true)]
    [InlineData(EquipmentGroup.Protector, 0, Collar, false)]
    [InlineData(EquipmentGroup.Protector, 1, Collar, true)]
    public void OnlyWhatFitsIsPutOn(EquipmentGroup group, int index, int item, bool isPutOn)
    {
        string before = Worn;
        // A worn piece is used with its real counts. That is why the only cold orb cannot fill a
        // second hole, while the fire orb with its spare can. The collar fails at index 0, where
        // the ring would stay beside it, and passes at index 1, where it takes the ring's place.
        ItemWork work = Slot.All.Select(slot => m_Model.Get(slot)).FirstOrDefault(worn => worn?.itemId == item) ?? Make(item);
        Assert.Equal(isPutOn, m_Model.Change(Slot.GetOther(group, index), work));
        // What was accepted must be in the slot as the very same object; for a refusal this line
        // holds by itself, and the next one does the checking.
        Assert.Equal(isPutOn && m_Model.Get(Slot.GetOther(group, index)) == work, isPutOn);
        Assert.True(isPutOn || before == Worn);
    }

    /// <summary>
    /// One single piece, none of it in the bag once worn: the sword reads 1+0 after the change.
    /// </summary>
    private static ItemWork Make(int item) => ItemFactory.CreateItemWork(item, 1, false)!;
}
