namespace App.Network.Entity.Meta;

/// <summary>The versions of the data that the game loads at its start.</summary>
public class Versions
{
    public int masterDataVersion;
    public string assetBundleVersion = string.Empty;
    public string soundVersion = string.Empty;
}
