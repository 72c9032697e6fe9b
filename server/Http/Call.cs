using System.Globalization;
using App.Network.Entity.Common;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Rules;

namespace Server.Http;

/// <summary>One request of the game while it is answered.</summary>
internal sealed class Call(Services services, HttpContext http)
{
    private Turn? m_Turn;

    public Services Services { get; } = services;

    public int Now { get; } = (int)services.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Whose session it is.</summary>
    public int Account { get; } = services.Accounts.BySession(http.Request.Headers["X-USER-SESSION"].ToString()) ?? throw new Refusal(Code.SessionInvalid);

    public bool IsJapanese { get; } = http.IsJapanese();

    public bool HasPlayer => Services.Players.Of(Account) is not null;

    /// <summary>The account's player at this moment.</summary>
    public Turn Turn => m_Turn ??= Begin();

    /// <summary>A word of the query; empty when it isn't there.</summary>
    public string Asked(string name) => http.Request.Query[name].ToString();

    public string[] AllAsked(string name) => [.. http.Request.Query[name]!];

    /// <summary>A part of the path.</summary>
    public string Named(string name) => (string)http.GetRouteValue(name)!;

    public int NumberNamed(string name) => int.TryParse(Named(name), CultureInfo.InvariantCulture, out int number) ? number : throw new Refusal(Code.NotFound);

    private Turn Begin()
    {
        // A game that goes by other tables would show other prices than it pays.
        Meta versions = Services.Downloads.Meta;
        CheckVersion("X-MASTER-DATA-VERSION", versions.masterDataVersion, Code.OldMasterData);
        CheckVersion("X-ASSET-BUNDLE-VERSION", versions.assetBundleVersion, Code.OldBundles);
        CheckVersion("X-SOUND-VERSION", versions.soundVersion, Code.OldSounds);
        return new Turn(Services.Rules, Services.Players.Of(Account) ?? throw new Refusal(Code.NotFound), Now, Services.Luck);
    }

    /// <summary>A game that doesn't know its version yet sends none, or 0.</summary>
    private void CheckVersion(string header, string version, Code code)
    {
        if (http.Request.Headers[header].ToString() is { Length: > 0 } told && told != "0" && told != version)
        {
            throw new Refusal(code);
        }
    }
}
