/*
 * Holds plain data without logic: two classes pair a player with an amount to grant, the third
 * carries resource versions and the maintenance state.
 */
namespace App.Network.Entity.Debug;

/// <summary>Gives a player walk stones.</summary>
public class FreeWalkStone
{
    public string playerId = string.Empty;
    public int freeWalkStoneCount;
}

/// <summary>Gives a player items.</summary>
public class ItemAdding
{
    public string playerId = string.Empty;
    public int id;
    public int count;
}

/// <summary>What the servers hand out at present.</summary>
public class AppResource
{
    /// <summary>
    /// One number for both platforms, unlike the texts below, which are split by platform.
    /// </summary>
    public int masterDataVersion;
    public string androidVersion = string.Empty;
    public string iOSVersion = string.Empty;
    public string androidAssetBundleVersion = string.Empty;
    public string iOSAssetBundleVersion = string.Empty;
    public string androidSoundVersion = string.Empty;
    public string iOSSoundVersion = string.Empty;
    /// <summary>
    /// An int, so conditions must compare it explicitly; 0 until filled.
    /// </summary>
    public int isMaintenance;
    public int isMaintenanceAllowIp;
    public string maintenanceMessage = string.Empty;
}
