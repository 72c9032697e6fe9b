using System;
using System.Numerics;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field;

/// <summary>
/// Keeps the place that stands at zero in the game. Positions are exact only near it, so it follows when the camera has come to rest far off,
/// and everyone who holds positions moves them by the same way: nothing is seen of it.
/// </summary>
public sealed class MapLocationObserver : SingletonBehaviour<MapLocationObserver>
{
    /// <summary>The origin while nobody plays yet: the middle of the country.</summary>
    private static readonly Vector2d m_InitialLocation = new(36.26, 139.22);

    [Authored] private float m_CheckDistance = 500;
    [Authored] private float m_RestartTime = 1;
    [Authored] private Event<MapLocationObserver> m_OnInitialized = new();

    private readonly Event<Vector3> m_OnReset = new();
    private Vector2d m_GameCenterLocation;
    private bool m_IsInitialized;
    private bool m_CheckPosition;
    private float m_ElapsedTime;

    /// <summary>The latitude and longitude of the game's zero.</summary>
    public Vector2d centerLocation => m_GameCenterLocation;

    /// <summary>The listener gets what to add to every position that it holds.</summary>
    public static void AddListenerOfReset(Action<Vector3> listener) => instance?.m_OnReset.AddListener(listener);

    public static void RemoveListenerOfReset(Action<Vector3> listener) => instance?.m_OnReset.RemoveListener(listener);

    /// <summary>The first answer of the location service, whatever it is, sets the origin. After later ones it follows the camera, as always.</summary>
    public void OnInitializeGPSManager(GPSManager manager, bool success)
    {
        if (m_IsInitialized)
        {
            return;
        }

        bool isPlaceKnown = UserData.instance.playerId.Length > 0 && manager.location != Vector2d.zero;
        m_GameCenterLocation = isPlaceKnown ? manager.location : m_InitialLocation;
        m_IsInitialized = true;
        m_OnInitialized.Invoke(this);
    }

    /// <summary>Makes a point of the game its zero.</summary>
    /// <param name="currentCameraPosition">The point's x and z.</param>
    public void ResetGameCenter(Vector2 currentCameraPosition)
    {
        if (CameraController.instance is { relativeMode: true })
        {
            return;
        }

        m_ElapsedTime = 0;
        m_CheckPosition = false;
        m_GameCenterLocation = Convert.WorldPositionToLocation(m_GameCenterLocation, currentCameraPosition);
        Vector3 shift = new(-currentCameraPosition.X, 0, -currentCameraPosition.Y);
        MapManager.instance?.PreviousResetPosition(shift, m_GameCenterLocation);
        m_OnReset.Invoke(shift);
    }

    protected override void OnEnable() => m_CheckPosition = true;

    protected override void OnStart() => GPSManager.AddListenerOfInitialized(OnInitializeGPSManager);

    protected override void OnLateUpdate() => UpdateTime(Time.Delta);

    protected override void OnDestroySingleton() => GPSManager.RemoveListenerOfInitialized(OnInitializeGPSManager);

    private void UpdateTime(float deltaTime)
    {
        if (!m_CheckPosition)
        {
            m_ElapsedTime += deltaTime;
            m_CheckPosition = m_ElapsedTime >= m_RestartTime;
        }
        else if (CameraController.instance is { isRootStopped: true } camera)
        {
            Vector3 position = camera.root.Position;
            if (MathF.Max(MathF.Abs(position.X), MathF.Abs(position.Z)) >= m_CheckDistance)
            {
                ResetGameCenter(new Vector2(position.X, position.Z));
            }
        }
    }
}
