/*
 * Ties the shop on screen to its own entry in UserData and reads or writes the tab index there.
 * The controller reads it once in its Setup to choose the first content, and saves it at each
 * switch. Both switches have to name the same places, or a shop would read an entry that it
 * doesn't write.
 */
using App.Sequence.MenuShop;
using App.Work;

namespace App.Sequence.ItemShop;

// Each shop remembers whether it shows a list or a grid.
public sealed partial class Model
{
    public int GetCurrentShopTabMode()
    {
        UserData settings = UserData.instance;
        return placeFunctionId switch
        {
            Constants.SELL_SHOP_PLACE_FUNCTION_ID => settings.sellShopTabMode,
            (int)PlaceShopID.ToolShop => settings.toolShopTabMode,
            (int)PlaceShopID.WeaponShop => settings.weaponShopTabMode,
            (int)PlaceShopID.ShieldShop => settings.shieldShopTabMode,
            (int)PlaceShopID.ArmorShop => settings.bodyShopTabMode,
            (int)PlaceShopID.AccessoriesShop => settings.accessoriesShopTabMode,
            (int)PlaceShopID.OrbShop => settings.orbShopTabMode,
            (int)PlaceShopID.VMPShop => settings.vmpShopTabMode,
            _ => 0,
        };
    }

    public void SaveCurrentShopTabMode(int index)
    {
        // Choosing the tab that is already stored causes no save.
        if (index == GetCurrentShopTabMode())
        {
            return;
        }

        UserData settings = UserData.instance;
        // The arms matter only for their assignments, so the result is dropped. The last arm
        // stores nothing: a place without an entry starts at 0 each time.
        _ = placeFunctionId switch
        {
            Constants.SELL_SHOP_PLACE_FUNCTION_ID => settings.sellShopTabMode = index,
            (int)PlaceShopID.ToolShop => settings.toolShopTabMode = index,
            (int)PlaceShopID.WeaponShop => settings.weaponShopTabMode = index,
            (int)PlaceShopID.ShieldShop => settings.shieldShopTabMode = index,
            (int)PlaceShopID.ArmorShop => settings.bodyShopTabMode = index,
            (int)PlaceShopID.AccessoriesShop => settings.accessoriesShopTabMode = index,
            (int)PlaceShopID.OrbShop => settings.orbShopTabMode = index,
            (int)PlaceShopID.VMPShop => settings.vmpShopTabMode = index,
            _ => index,
        };
        settings.Save();
    }
}
