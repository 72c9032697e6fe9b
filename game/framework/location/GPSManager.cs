using System;
using System.Collections;
using System.Numerics;
using Engine;
using Fwk.Math;
using Fwk.Network;

namespace Fwk.Core;

/// <summary>Finds out where the player is and which way he turns the phone, and tells all who listen.</summary>
public sealed partial class GPSManager : SingletonBehaviour<GPSManager>
{
    private const int m_MaxWaitSeconds = 20;

    /// <summary>Metres in one step beyond which nobody has walked.</summary>
    private const double Jump = 1000;

    /// <summary>Where a player is who is outside.</summary>
    private static readonly Vector2d m_FixedLocation = new(35.552172, 139.774492);

    private bool m_Initialized;
    private Routine? m_Start;
    private Permission m_Permission;
    private long m_LocationLastTimestamp;
    private Vector2d m_Location;

    private (Vector2d Min, Vector2d Max)? m_Boundary;
    private readonly Event<GPSManager, bool> m_OnInitialized = new();
    private readonly Event<GPSManager, Quaternion> m_OnUpdateCompassInformation = new();
    private readonly Event<GPSManager, Quaternion> m_OnUpdateGyroInformation = new();
    private readonly Event<GPSManager, Vector2d, int> m_OnUpdateLocationInformation = new();

    /// <summary>What the player has said to being found.</summary>
    public enum Permission
    {
        None = 0,
        Granted = 1,
        Denied = 2,
    }

    /// <summary>Lets fixes through.</summary>
    public bool gpsUpdateEnable { get; set; }

    /// <summary>The device is on, right now.</summary>
    public bool isInitialized => LocationManager.GetStatus() == LocationManager.Status.Running;

    public bool isFailed => LocationManager.GetStatus() == LocationManager.Status.Failed;

    public bool isPermissionGranted => m_Permission == Permission.Granted;

    public bool isPermissionDenied => m_Permission == Permission.Denied;

    /// <summary>The last accepted fix: latitude and longitude.</summary>
    public Vector2d location => m_Location;

    /// <summary>When the last accepted fix was taken, in milliseconds since 1970.</summary>
    public long time => m_LocationLastTimestamp;

    /// <summary>
    /// The listener hears how each attempt to find the player ends. When one has ended already it is called at once;
    /// while none has succeeded it stays for those to come.
    /// </summary>
    public static void AddListenerOfInitialized(Action<GPSManager, bool> call)
    {
        if (instance is not { } manager)
        {
            return;
        }

        bool isFound = manager.isInitialized;
        if (!manager.m_Initialized || !isFound)
        {
            manager.m_OnInitialized.AddListener(call);
        }

        if (manager.m_Initialized)
        {
            call(manager, isFound);
        }
    }

    public static void RemoveListenerOfInitialized(Action<GPSManager, bool> call) => instance?.m_OnInitialized.RemoveListener(call);

    /// <summary>The listener gets a turn against the phone's own about the vertical; the first time soon, however still the phone is held.</summary>
    public static void AddListenerOfUpdateCompassInformation(Action<GPSManager, Quaternion> call)
    {
        instance?.m_OnUpdateCompassInformation.AddListener(call);
        instance?.m_CompassRotationRaw = NoRotation;
    }

    public static void RemoveListenerOfUpdateCompassInformation(Action<GPSManager, Quaternion> call) =>
        instance?.m_OnUpdateCompassInformation.RemoveListener(call);

    /// <summary>The listener gets how the phone is held, such that a camera turned so sees what lies behind the phone; the first time as soon.</summary>
    public static void AddListenerOfUpdateGyroInformation(Action<GPSManager, Quaternion> call)
    {
        instance?.m_OnUpdateGyroInformation.AddListener(call);
        instance?.m_CompassRotationRaw = NoRotation;
    }

    public static void RemoveListenerOfUpdateGyroInformation(Action<GPSManager, Quaternion> call) =>
        instance?.m_OnUpdateGyroInformation.RemoveListener(call);

    /// <summary>The listener gets the place, latitude first, and the whole seconds since the last one; 0 after a jump.</summary>
    public static void AddListenerOfUpdateLocationInformation(Action<GPSManager, Vector2d, int> call) =>
        instance?.m_OnUpdateLocationInformation.AddListener(call);

    public static void RemoveListenerOfUpdateLocationInformation(Action<GPSManager, Vector2d, int> call) =>
        instance?.m_OnUpdateLocationInformation.RemoveListener(call);

    public void SetPermission(bool value)
    {
        Permission permission = value ? Permission.Granted : Permission.Denied;
        if (m_Permission == permission)
        {
            return;
        }

        m_Permission = permission;
        StopRoutine(m_Start);
        m_Start = null;
        if (permission == Permission.Denied)
        {
            LocationManager.Stop();
        }
    }

    /// <param name="min">The smallest latitude and longitude.</param>
    /// <param name="max">The largest.</param>
    public void SetJapanBoundary(Vector2d min, Vector2d max) => m_Boundary = (min, max);

    /// <summary>False when the place lies outside the box; it is then another, inside.</summary>
    public bool JapanBoundaryCheck(ref Vector2d location)
    {
        if (m_Boundary is not { } box
            || (location.x >= box.Min.x && location.y >= box.Min.y && location.x <= box.Max.x && location.y <= box.Max.y))
        {
            return true;
        }

        location = m_FixedLocation;
        return false;
    }

    protected override void OnCreateSingleton() => LocationManager.Create();

    protected override void OnDestroySingleton()
    {
        m_OnUpdateCompassInformation.RemoveAllListeners();
        m_OnUpdateGyroInformation.RemoveAllListeners();
        m_OnUpdateLocationInformation.RemoveAllListeners();
        LocationManager.Destroy();
    }

    protected override void OnUpdate()
    {
        if (DebugSettings.invalid)
        {
            if (!m_Initialized)
            {
                m_Location = DebugSettings.location;
                JapanBoundaryCheck(ref m_Location);
                OnInitialize(false);
            }

            return;
        }

        // A start that failed and a signal that was lost are tried again like this, too.
        if (isPermissionGranted && m_Start is not { IsDone: false })
        {
            m_Start = StartRoutine(Run());
        }

        UpdateCompassAndGyroInformation();
    }

    private IEnumerator Run()
    {
        yield return null;
        LocationManager.Start();
        int rest = m_MaxWaitSeconds;
        while (rest > 0 && LocationManager.GetStatus() is LocationManager.Status.Initializing or LocationManager.Status.Stopped)
        {
            yield return Wait.Seconds(1);
            rest--;
        }

        if (rest == 0 || !isInitialized)
        {
            OnInitialize(false);
            LocationManager.Stop();
            yield break;
        }

        yield return Wait.Until(() => LocationManager.GetLocationData().timestamp != 0);
        LocationManager.LocationData first = LocationManager.GetLocationData();
        Vector2d? lost = m_LocationLastTimestamp == 0 ? null : m_Location;
        m_LocationLastTimestamp = first.timestamp;
        m_Location = new Vector2d(first.latitude, first.longitude);
        JapanBoundaryCheck(ref m_Location);
        OnInitialize(true);
        if (lost is { } place && place != m_Location && gpsUpdateEnable)
        {
            // Who stands still where the signal is back would have no other fix.
            m_OnUpdateLocationInformation.Invoke(this, m_Location, 0);
        }

        while (isInitialized)
        {
            UpdateLocationInformation();
            yield return null;
        }

        LocationManager.Stop();
    }

    /// <summary>Hands a fix on when it is of a later second than the last one, and of another place.</summary>
    private void UpdateLocationInformation()
    {
        if (!gpsUpdateEnable || ConnectionManager.instance is not { active: true })
        {
            return;
        }

        LocationManager.LocationData fix = LocationManager.GetLocationData();
        long seconds = (fix.timestamp / 1000) - (m_LocationLastTimestamp / 1000);
        if (fix.timestamp == 0 || seconds <= 0)
        {
            return;
        }

        Vector2d found = new(fix.latitude, fix.longitude);
        JapanBoundaryCheck(ref found);
        if (found == m_Location)
        {
            return;
        }

        bool isJump = MapMath.CalculateDistanceHubeny(found, m_Location) > Jump;
        m_Location = found;
        m_LocationLastTimestamp = fix.timestamp;
        m_OnUpdateLocationInformation.Invoke(this, found, isJump ? 0 : (int)seconds);
    }

    private void OnInitialize(bool success)
    {
        m_Initialized = true;
        m_OnInitialized.Invoke(this, success);
    }

    /// <summary>Switches for development, set before the game starts.</summary>
    public static class DebugSettings
    {
        /// <summary>The player stands still at <see cref="location"/>; no device is used.</summary>
        public static bool invalid { get; set; }

        public static Vector2d location { get; set; }
    }
}
