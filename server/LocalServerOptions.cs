using System;
using System.IO;

namespace Server;

/// <summary>What a local server is started with.</summary>
public sealed class LocalServerOptions
{
    /// <summary>Where the players' file is; without a folder they live in memory and are gone with the server.</summary>
    public string? DataFolder { get; set; }

    /// <summary>The content that bundles and sound archives are packed from.</summary>
    public string ContentFolder { get; set; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>The master tables as the game downloads them.</summary>
    public string TablesFolder { get; set; } = Path.Combine(AppContext.BaseDirectory, "tables");

    /// <summary>0 takes a free one.</summary>
    public int Port { get; set; }

    /// <summary>What time it is for the players.</summary>
    public TimeProvider Clock { get; set; } = TimeProvider.System;

    /// <summary>Decides all luck; the same number and the same requests give the same answers.</summary>
    public int? Seed { get; set; }

    /// <summary>Players may give themselves things.</summary>
    public bool IsForDevelopers { get; set; }

    /// <summary>Rows like those of Server.csv, such as "open a block,,guardian,,,0", which stand in for them.</summary>
    public string OwnNumbers { get; set; } = "";

    /// <summary>Tiles of the map that are kept of each kind, for whoever comes back to them; about 20 MB of pictures.</summary>
    public int KeptTiles { get; set; } = 128;

    /// <summary>Called with the address of the page with the letters whenever the account service has sent one.</summary>
    public Action<string>? LetterSent { get; set; }
}
