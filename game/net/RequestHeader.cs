using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Runtime.InteropServices;
using App.Field;
using App.Field.Objects;
using App.General;
using App.Info;
using App.UI;
using App.Work;
using App.ZanuAccount;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Network;

/// <summary>The headers of each kind of request. Each call makes a new set.</summary>
public static class RequestHeader
{
    private const string Session = "X-USER-SESSION";
    private const string Uuid = "X-UUID";
    private const string Cookie = "Cookie";

    /// <summary>The one in which the game is played.</summary>
    public static string language => LocalizeManager.instance?.language == "Japanese" ? "ja" : "en";

    /// <summary>What every request tells: the language, the game and the versions of its data.</summary>
    public static Dictionary<string, string> CreateCommonHeader(string? cookie)
    {
        Dictionary<string, string> headers = new()
        {
            ["Accept-Language"] = language,
            ["User-Agent"] = $"kexorad-android/{AppInfo.fullVersion} ({GetDeviceModel()}; {GetOperatingSystem()})",
            ["X-MASTER-DATA-VERSION"] = UserData.instance.masterDataVersion.ToString(CultureInfo.InvariantCulture),
        };
        AddUnlessEmpty(headers, "X-ASSET-BUNDLE-VERSION", UserData.instance.assetBundleVersion);
        AddUnlessEmpty(headers, "X-SOUND-VERSION", UserData.instance.soundVersion);
        return headers;
    }

    /// <summary>For the game's own servers: also who the player is.</summary>
    public static Dictionary<string, string> CreateApiHeader(string? cookie)
    {
        Dictionary<string, string> headers = CreateCommonHeader(cookie);
        headers["Content-Type"] = "application/json";
        headers[Session] = ZanuAccountManager.GetUserSession();
        headers[Uuid] = UserData.instance.uuid;
        AddUnlessEmpty(headers, Cookie, cookie);
        return headers;
    }

    /// <summary>For the account service.</summary>
    public static Dictionary<string, string> CreateAccountHeader(string? cookie)
    {
        Dictionary<string, string> headers = CreateCommonHeader(null);
        headers["Content-Type"] = "application/json";
        headers["X-Request-With"] = "kx";
        headers["X-Frontend-Id"] = "110";
        headers["X-Frontend-Version"] = AppInfo.version;
        AddUnlessEmpty(headers, Cookie, cookie);
        return headers;
    }

    /// <summary>For the profile of the account.</summary>
    public static Dictionary<string, string> CreateBusHeader(string? cookie)
    {
        Dictionary<string, string> headers = CreateAccountHeader(null);
        headers["X-Model-Name"] = GetDeviceModel();
        headers["X-Os-Version"] = GetOperatingSystem();
        AddUnlessEmpty(headers, Cookie, cookie);
        return headers;
    }

    /// <summary>Where the player stands on the map, and since when that is known.</summary>
    public static Dictionary<string, string> CreateLocationHeader() => new()
    {
        ["x-location"] = GetLocation(),
        ["x-location-time"] = GetLocationTime().ToString(CultureInfo.InvariantCulture),
    };

    /// <summary>Takes out what says who the player is.</summary>
    internal static Dictionary<string, string> WithoutSecrets(Dictionary<string, string> headers)
    {
        headers.Remove(Session);
        headers.Remove(Uuid);
        headers.Remove(Cookie);
        return headers;
    }

    /// <summary>Where the player's character stands, which may lag behind the last fix.</summary>
    private static string GetLocation()
    {
        bool isFound = GPSManager.DebugSettings.invalid || GPSManager.instance is { isInitialized: true };
        if (!isFound || GetCharacter() is not { } character || MapLocationObserver.instance is not { } map)
        {
            return "0.0,0.0";
        }

        Vector2d place = Field.Convert.WorldPositionToLocation(map.centerLocation, character.Transform.Position);
        return string.Create(CultureInfo.InvariantCulture, $"{place.x:G15},{place.y:G15}");
    }

    /// <summary>In milliseconds since 1970; 0 while nothing is known.</summary>
    private static long GetLocationTime()
    {
        if (GPSManager.DebugSettings.invalid)
        {
            return GetCharacter() is null ? 0 : TimeManager.instance?.GetUnixTimeMillisecond() ?? 0;
        }

        return GPSManager.instance is { isInitialized: true } positions ? positions.time : 0;
    }

    private static Component? GetCharacter() =>
        GameWork.instance?.playerWork is { } player ? CharacterObjectManager.instance?.Get(player.uniqId) : null;

    private static string GetDeviceModel() => "Desktop";

    /// <summary>Only what a header can hold.</summary>
    private static string GetOperatingSystem() => string.Concat(RuntimeInformation.OSDescription.Where(letter => letter is >= ' ' and <= '~'));

    private static void AddUnlessEmpty(Dictionary<string, string> headers, string name, string? value)
    {
        if (!string.IsNullOrEmpty(value))
        {
            headers[name] = value;
        }
    }
}
