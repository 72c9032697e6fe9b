using System;

namespace App.Network;

/// <summary>The addresses of the game's servers and web pages. All follow from <see cref="Server"/>.</summary>
public static class NetworkConfig
{
    public const string ENVIRONMENT_PRODUCTION = "production";
    public const string ENVIRONMENT_STAGING = "staging";
    public const string ENVIRONMENT_NIGHTLY = "nightly";
    public const string ENVIRONMENT_DEVELOPMENT = "development";

    private static string s_Server = "";

    /// <summary>The help pages, with their numbers.</summary>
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

    /// <summary>Where the game's servers are, such as http://127.0.0.1:5000. Without it every request fails like one without a network.</summary>
    public static string Server
    {
        get => s_Server;
        set => s_Server = value.TrimEnd('/');
    }

    /// <summary>The game's own servers are; their address changes with every start.</summary>
    public static bool IsServerOnThisMachine => !Uri.TryCreate(Server, UriKind.Absolute, out Uri? address) || address.IsLoopback;

    /// <summary>Which of the maker's servers have answered: those for players, or those on which the next ones are tried out. None before the first answer.</summary>
    public static string? environment { get; private set; }

    public static string GetEapiEndpoint() => Server + "/eapi";

    public static string GetManageEndpoint() => Server + "/manage";

    public static string GetMasterPbfEndpoint() => Server + "/master";

    public static string GetAssetBundleEndpoint() => Server + "/assets";

    public static string GetSoundDataEndpoint() => Server + "/sounds";

    public static string GetBlocksEndpoint() => Server + "/blocks";

    public static string GetEncountsEndpoint() => Server + "/encounts";

    public static string GetGeoBlocksJpEndpoint() => Server + "/geo/blocks";

    public static string GetGeoBlocksWorldEndpoint() => Server + "/geo/blocks";

    public static string GetGeoPlacesJpEndpoint() => Server + "/geo/places";

    public static string GetGeoPlacesWorldEndpoint() => Server + "/geo/places";

    public static string GetMapsJpEndpoint() => Server + "/maps";

    public static string GetOsmMapnikEndpoint() => Server + "/maps";

    public static string GetDepthEndpoint() => Server + "/depth";

    public static string GetZanuAccountEndpoint() => Server + "/account";

    public static string GetZanuBusEndpoint() => Server + "/bus";

    /// <summary>The game's name at the account service.</summary>
    public static string GetZanuAccountSiteId() => "kx";

    public static string GetPaintWebEndpoint() => GetWebPage("/?enable_geolocation=1");

    public static string GetContactEndpoint() => GetWebPage("/contact/static/");

    public static string GetNewsEndpoint() => GetWebPage("/static/news/android/");

    public static string GetHelpEndpoint() => GetWebPage("/static/");

    public static string GetTermEndpoint() => GetWebPage("/static/term/");

    public static string GetPrivacyPolicyEndpoint() => GetWebPage("/managerial/personal.html");

    public static string GetLawEndpoint() => GetWebPage("/static/law/");

    public static string GetSettlementEndpoint() => GetWebPage("/static/settlement/");

    /// <summary>Where a newer game is to be had.</summary>
    public static string GetStoreEndpoint() => GetWebPage("/store/");

    public static string GetHelpEndpoint(HelpType helpType) => GetHelpNumber(helpType) is { } number ? GetWebPage($"/help/{number}/") : GetHelpEndpoint();

    /// <summary>Only the game's own servers may know who the player is.</summary>
    public static bool IsOwnServer(string url) => Server.Length > 0 && url.StartsWith(Server + "/", StringComparison.Ordinal);

    /// <param name="url">Where an answer came from.</param>
    public static void SetEnvironemnt(string url)
    {
        environment = IsFrom("/eapi") ? ENVIRONMENT_PRODUCTION
            : IsFrom("/staging/eapi") ? ENVIRONMENT_STAGING
            : IsFrom("/nightly/eapi") ? ENVIRONMENT_NIGHTLY
            : ENVIRONMENT_DEVELOPMENT;

        bool IsFrom(string endpoint) => url.StartsWith(Server + endpoint, StringComparison.Ordinal);
    }

    private static string GetWebPage(string path) => Server + "/web" + path;

    private static int? GetHelpNumber(HelpType helpType) => helpType switch
    {
        HelpType.Battle => 283,
        HelpType.BGMSelection => 160,
        HelpType.BlockBonus => 208,
        HelpType.EquipmentCustomization => 212,
        HelpType.ItemDrip => 221,
        HelpType.PlaceShop => 296,
        HelpType.MagicCustomization => 281,
        HelpType.MainMenu => 210,
        HelpType.MenuShop => 287,
        HelpType.MonsterDictionary => 216,
        HelpType.MonsterDrip => 220,
        HelpType.OptionSetting => 284,
        HelpType.PlayerStatus => 211,
        HelpType.PocketRegistration => 455,
        HelpType.PresentBox => 285,
        HelpType.PurchaseShop => 232,
        HelpType.Quest => 286,
        HelpType.TreasureBox => 289,
        _ => null,
    };
}
