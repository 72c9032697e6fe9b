using App.Data;
using App.Work;
using Engine;

namespace App.Sequence.MenuShop;

/// <summary>What the player may enter.</summary>
public sealed class Model : Component
{
    [Authored] private PlaceShopOpenSetting m_PlaceShopOpenSetting = null!;

    /// <summary>A shop that the player has never found begins without experience; nothing for what is no place.</summary>
    public PlaceFunctionWork? GetPlaceFunctionWork(int placeFunctionId)
    {
        GameWork? work = GameWork.instance;
        return work?.GetPlaceFunctionWork(placeFunctionId)
            ?? (Database.instance?.GetBlockPlaceData(placeFunctionId) is null ? null : work?.AddPlaceFunctionWork(placeFunctionId, 0));
    }

    public bool isOpenable(int placeShopID) =>
        GameWork.instance?.playerWork is { } player && m_PlaceShopOpenSetting.isOpenable(player.lv, player.rank, (PlaceShopID)placeShopID);
}
