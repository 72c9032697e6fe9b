/*
 * Checks how ItemFactory builds item works from hand-made master data, how pieces move between
 * bag, pocket and body, and what the bare-hands weapon reports. An item's Type leads to an item
 * type record, and that record's Kind2 decides which class of work is made, if any. xUnit
 * constructs the class anew for each test, so the constructor has loaded the tables and added the
 * LocalizeManager before a test asks for an item.
 */
using App.UI;
using App.Work;
using Engine;
using MasterData;
using Xunit;

namespace Tests;

public sealed class ItemTests : EngineTest
{
    private const int Sword = 10000102;
    private const int Tool = 2;
    private const int Odd = 3;
    /// <summary>
    /// Its Type of 9 has no item type record at all, whereas Odd has one whose Kind2 of 70 yields
    /// no work.
    /// </summary>
    private const int Untyped = 4;

    public ItemTests()
    {
        HandMadeTables.Load(
            Host,
            new ItemType { ItemTypeRecord = { new itemTypeRecord { Id = 1, Kind2 = 30 }, new itemTypeRecord { Id = 2, Kind2 = 10 }, new itemTypeRecord { Id = 3, Kind2 = 70 } } },
            new ItemData
            {
                ItemDataRecord =
                {
                    new itemDataRecord
                    {
                        Id = Sword, Type = 1, NameTextId = 1, DescriptionTextId = 2, IconTextId = 3, SpriteIndex = 5, UnattrAtkValue = 10, AttributeValue1 = 5, AttributeValue3 = 3, LimitCount = 99,
                    },
                    new itemDataRecord { Id = Tool, Type = 2, IconTextId = 404, LimitCount = 99, PocketLimitCount = 10 },
                    new itemDataRecord { Id = Odd, Type = 3 },
                    new itemDataRecord { Id = Untyped, Type = 9 },
                },
            },
            new DenormalizedText
            {
                DenormalizedTextRecord =
                {
                    new denormalizedTextRecord { Id = 1, TextJa = "剣" },
                    new denormalizedTextRecord { Id = 2, TextJa = "[VALUE:0] と [VALUE:0]" },
                    new denormalizedTextRecord { Id = 3, TextJa = "<WEAPON_ATK=[VALUE:0]>" },
                },
            });
        new GameObject("Texts").AddComponent<LocalizeManager>();
    }

    [Fact]
    public void AnItemTellsWhatTheMasterDataSayOfIt()
    {
        ItemWeaponWork sword = Assert.IsType<ItemWeaponWork>(ItemFactory.CreateItemWork(Sword, 3, true));

        Assert.Equal((3, 0, 0, true), (sword.bagCount, sword.equipmentCount, sword.pocketCount, sword.isNew));
        // Both placeholders in the description, and the one in the icon text, are filled with the
        // item's own id.
        Assert.Equal(("剣", "10000102 と 10000102", "<WEAPON_ATK=10000102>"), (sword.name, sword.description, sword.parameter));
        Assert.Equal(("ItemIcon_000000005", string.Empty), (sword.textureName, sword.detailedTextureName));
        // The displayed attack adds the attribute values to the plain one: 10 + 5 + 3 = 18.
        Assert.Equal((10, 18), (sword.attackValue, sword.attackValueUI));
        // IconTextId 404 has no text record, which gives an empty string and not null.
        Assert.Equal(string.Empty, ItemFactory.CreateItemWork(Tool)!.parameter);
        Assert.Equal(sword, ItemFactory.CreateItemWork(Sword));
    }

    [Fact]
    public void ThereIsNoWorkForAnUnknownItemOrOneOfAnotherKind()
    {
        Assert.Null(ItemFactory.CreateItemWork(404));
        Assert.Null(ItemFactory.CreateItemWork(Odd));
        Assert.Null(ItemFactory.CreateItemWork(Untyped));
        Assert.Null(ItemFactory.CreateItemWeaponWork(Tool, 1, 0, false));
        Assert.Null(ItemFactory.CreateItemToolWork(Sword, 1, 0, false));
    }

    [Fact]
    public void PiecesMoveBetweenBagPocketAndBody()
    {
        // Starts with 5 in the bag and 8 in the pocket. Filling the pocket to its limit of 10
        // takes 2 from the bag, and lowering it to 2 gives 8 back.
        ItemWork item = ItemFactory.CreateItemWork(Tool, 5, 0, 8, false)!;
        item.FullPocket();
        Assert.Equal((3, 10), (item.bagCount, item.pocketCount));
        item.SetPocket(2);
        Assert.Equal((11, 2), (item.bagCount, item.pocketCount));
        // Using a piece lowers the total from 13 to 12; emptying the pocket and equipping only
        // move pieces.
        item.UseItemInPocket();
        item.EmptyPocket();
        Assert.Equal((12, 0), (item.bagCount, item.pocketCount));
        item.Equip();
        Assert.Equal((11, 1, 12), (item.bagCount, item.equipmentCount, item.count));

        // 90 + 5 + 3 = 98 is one short of the LimitCount of 99. Taking off one worn piece leaves 7
        // outside the bag, so 92 inside reach the limit.
        item.SetCount(90, 5, 3);
        Assert.False(item.isFull);
        item.RemoveEquipment();
        item.SetBag(92);
        Assert.True(item.isFull);
    }

    [Fact]
    public void BareHandsAreAWeaponWithoutAName()
    {
        ItemWeaponWork hands = ItemWeaponWork.bareHands;

        Assert.Same(hands, ItemWeaponWork.bareHands);
        // The displayed attack is 0 although the first attribute carries a value of 2.
        Assert.Equal((0, string.Empty, "ATK_BEAT", 0), (hands.itemId, hands.name, hands.actionId, hands.attackValueUI));
        Assert.Equal((10000102, 2), (hands.attributeArray[0].id, hands.attributeArray[0].value));
        Assert.Equal((10000002, 100, 2f, 50f), (hands.targetId, hands.accuracy, hands.powerRate, hands.criticalRate));
    }
}
