using System;
using Engine;

namespace App.Sequence.MenuShop;

/// <summary>When the shops of the menu open, as the server has it. One that was found in town is open anyway.</summary>
public sealed class PlaceShopOpenSetting : DataAsset
{
    [Authored] private PlaceShopOpenWork[] m_PlaceShopOpenWorks = [];

    public bool isOpenable(int level, int rank, PlaceShopID placeShopID) =>
        Array.Find(m_PlaceShopOpenWorks, work => work.placeShopID == placeShopID) is { } border && (level >= border.borderLevel || rank >= border.borderRank);
}
