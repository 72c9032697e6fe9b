using System;
using System.Numerics;
using Engine;
using Fwk.Math;

namespace Fwk.Core;

/// <content>Who listens.</content>
public sealed partial class GPSManager
{
    private readonly Event<GPSManager, bool> m_OnInitialized = new();
    private readonly Event<GPSManager, Quaternion> m_OnUpdateCompassInformation = new();
    private readonly Event<GPSManager, Quaternion> m_OnUpdateGyroInformation = new();
    private readonly Event<GPSManager, Vector2d, int> m_OnUpdateLocationInformation = new();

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

    /// <summary>The listener gets a turn against the phone's own about the vertical.</summary>
    public static void AddListenerOfUpdateCompassInformation(Action<GPSManager, Quaternion> call) =>
        instance?.m_OnUpdateCompassInformation.AddListener(call);

    public static void RemoveListenerOfUpdateCompassInformation(Action<GPSManager, Quaternion> call) =>
        instance?.m_OnUpdateCompassInformation.RemoveListener(call);

    /// <summary>The listener gets how the phone is held, such that a camera turned so sees what lies behind the phone.</summary>
    public static void AddListenerOfUpdateGyroInformation(Action<GPSManager, Quaternion> call) =>
        instance?.m_OnUpdateGyroInformation.AddListener(call);

    public static void RemoveListenerOfUpdateGyroInformation(Action<GPSManager, Quaternion> call) =>
        instance?.m_OnUpdateGyroInformation.RemoveListener(call);

    /// <summary>The listener gets the place, latitude first, and the whole seconds since the last one; 0 after a jump.</summary>
    public static void AddListenerOfUpdateLocationInformation(Action<GPSManager, Vector2d, int> call) =>
        instance?.m_OnUpdateLocationInformation.AddListener(call);

    public static void RemoveListenerOfUpdateLocationInformation(Action<GPSManager, Vector2d, int> call) =>
        instance?.m_OnUpdateLocationInformation.RemoveListener(call);
}
