namespace App.Network;

/// <summary>The addresses of the game's servers and web pages. There are none yet.</summary>
public static class NetworkConfig
{
    /// <summary>The help pages.</summary>
    public enum HelpType
    {
        Battle = 0,
        BGMSelection = 1,
        BlockBonus = 2,
        EquipmentCustomization = 3,
        ItemDrip = 4,
        PlaceShop = 5,
        MagicCustomization = 6,
        MainMenu = 7,
        MenuShop = 8,
        MonsterDictionary = 9,
        MonsterDrip = 10,
        OptionSetting = 11,
        PlayerStatus = 12,
        PocketRegistration = 13,
        PresentBox = 14,
        PurchaseShop = 15,
        Quest = 16,
        TreasureBox = 17,
    }

    public static string GetContactEndpoint() => "";

    public static string GetHelpEndpoint(HelpType helpType) => "";
}
