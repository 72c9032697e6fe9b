using System.Collections.Generic;
using Engine;
using Fwk.Core;
using Fwk.Math;
using Fwk.Network;

namespace Tests;

/// <summary>Base of tests that find the player, and hear what the location service tells.</summary>
public abstract class LocationTest : EngineTest
{
    /// <summary>The accepted fixes, with the seconds since the one before.</summary>
    protected List<(Vector2d Place, int Seconds)> Fixes { get; } = [];

    /// <summary>How each start ended.</summary>
    protected List<bool> Starts { get; } = [];

    protected GPSManager Manager { get; private set; } = null!;

    /// <summary>Brings the service to life with the permission to find the player.</summary>
    protected void StartService()
    {
        GameObject managers = new("Managers");
        managers.AddComponent<ConnectionManager>().active = true;
        Manager = managers.AddComponent<GPSManager>();
        Manager.gpsUpdateEnable = true;
        Manager.SetPermission(true);
        GPSManager.AddListenerOfInitialized((_, success) => Starts.Add(success));
        GPSManager.AddListenerOfUpdateLocationInformation((_, place, seconds) => Fixes.Add((place, seconds)));
    }
}
