/*
 * Turns a help topic into the address of its page and shows that page in a window loaded from its
 * own prefab. Loading and setup go through the WebWindow base, which also gets the two callbacks.
 */
using System;
using App.Network;

namespace App.UI;

/// <summary>Shows the help page of a screen.</summary>
public sealed class HelpWindow : WebWindow<HelpWindow>
{
    /// <summary>The pages by the screen that asks; numbered as their addresses are.</summary>
    public enum HelpType
    {
        /// <summary>
        /// Each member takes its value from NetworkConfig.HelpType, which is what makes the cast in
        /// Show valid. A new topic has to take its value from there too.
        /// </summary>
        Battle = NetworkConfig.HelpType.Battle,
        BGMSelection = NetworkConfig.HelpType.BGMSelection,
        BlockBonus = NetworkConfig.HelpType.BlockBonus,
        EquipmentCustomization = NetworkConfig.HelpType.EquipmentCustomization,
        ItemDrip = NetworkConfig.HelpType.ItemDrip,
        /// <summary>
        /// The one member whose name differs from its source, PlaceShop.
        /// </summary>
        ItemShop = NetworkConfig.HelpType.PlaceShop,
        MagicCustomization = NetworkConfig.HelpType.MagicCustomization,
        MainMenu = NetworkConfig.HelpType.MainMenu,
        MenuShop = NetworkConfig.HelpType.MenuShop,
        MonsterDictionary = NetworkConfig.HelpType.MonsterDictionary,
        MonsterDrip = NetworkConfig.HelpType.MonsterDrip,
        OptionSetting = NetworkConfig.HelpType.OptionSetting,
        PlayerStatus = NetworkConfig.HelpType.PlayerStatus,
        PocketRegistration = NetworkConfig.HelpType.PocketRegistration,
        PresentBox = NetworkConfig.HelpType.PresentBox,
        PurchaseShop = NetworkConfig.HelpType.PurchaseShop,
        Quest = NetworkConfig.HelpType.Quest,
        TreasureBox = NetworkConfig.HelpType.TreasureBox,
    }

    public static void Show(HelpType helpType, Action? onClickClose, Action? onClosed) =>
        Load("Prefabs/UI/HelpWindow", window => window.Setup(NetworkConfig.GetHelpEndpoint((NetworkConfig.HelpType)helpType), onClickClose, onClosed));
}
