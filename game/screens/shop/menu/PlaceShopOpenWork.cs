using Engine;

namespace App.Sequence.MenuShop;

/// <summary>What opens a shop of the menu: a level of the player, or a rank.</summary>
public sealed class PlaceShopOpenWork
{
    [Authored] private PlaceShopID m_PlaceShopID;
    [Authored] private int m_BorderLevel;
    [Authored] private int m_BorderRank;

    public PlaceShopID placeShopID => m_PlaceShopID;

    public int borderLevel => m_BorderLevel;

    public int borderRank => m_BorderRank;
}
