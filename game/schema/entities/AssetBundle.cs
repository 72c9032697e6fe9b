namespace App.Network.Entity.AssetBundle;

/// <summary>All bundles of one version, as the file <see cref="FileName"/> in the manifest bundle lists them.</summary>
public class Manifest
{
    public const string FileName = "AssetBundleManifest.json";

    public Bundle[] bundles = [];
}

/// <summary>A zip of content files under their paths below the content folder.</summary>
public class Bundle
{
    /// <summary>A path in small letters, by which the game asks for it.</summary>
    public string name = string.Empty;

    /// <summary>The first half of the zip's SHA-256, as 32 hex digits.</summary>
    public string hash = string.Empty;

    /// <summary>The zip's length in bytes.</summary>
    public long size;

    /// <summary>The names of the bundles that it can't be used without.</summary>
    public string[] dependencies = [];
}
