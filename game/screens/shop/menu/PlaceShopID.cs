namespace App.Sequence.MenuShop;

/// <summary>The shops in town, by the numbers of their kinds of places.</summary>
public enum PlaceShopID
{
    ToolShop = 300100101,
    WeaponShop = 300100201,
    ShieldShop = 300100301,
    ArmorShop = 300100401,
    AccessoriesShop = 300100501,
    OrbShop = 300100601,
    VMPShop = 300100701,
}
