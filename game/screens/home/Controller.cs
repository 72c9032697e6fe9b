using System;
using System.Numerics;
using App.Field;
using App.Field.Objects;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Math;
using Convert = App.Field.Convert;

namespace App.Sequence.Home;

/// <summary>Moves the player with his position, and turns the camera with his phone.</summary>
public sealed partial class Controller : Component
{
    /// <summary>The share of the way to a new reading of the phone that a frame closes.</summary>
    private const float kSmooth = 0.1f;

    /// <summary>Whom one sees while nobody is logged in.</summary>
    private const int kFirstBody = 109010101;

    private CharacterObjectController m_Character = null!;
    private Vector3? m_GpsPosition;
    private Quaternion m_CompassCurrentRotation = Quaternion.Identity;
    private Quaternion m_CompassTargetRotation = Quaternion.Identity;
    private Quaternion m_GyroCurrentRotation = Quaternion.Identity;
    private Quaternion m_GyroTargetRotation = Quaternion.Identity;

    public void Setup()
    {
        ActivatePlayer();

        // The scene is new, whatever was seen before.
        ZoomLevelObserver.instance.SetVisualLevel(ZoomLevelObserver.instance.visualLevel, force: true);
        MapManager.AddListenerOfMapLevelChanged(ZoomLevelObserver.instance.OnMapLevelChanged);
        GPSManager.AddListenerOfInitialized(OnInitializeGPSManager);
        GPSManager.AddListenerOfUpdateLocationInformation(OnUpdateLocationInformation);
        GPSManager.AddListenerOfUpdateCompassInformation(OnUpdateCompassInformation);
        GPSManager.AddListenerOfUpdateGyroInformation(OnUpdateGyroInformation);
        AddBlockListeners();
        MonsterEncounter.instance?.SetEnabled(true);
        GPSManager.instance?.SetPermission(true);
        SpeedChecker.instance?.SetEnabled(true);
        CameraController.instance?.SetNearViewLock(false, false);
        Enabled = true;
    }

    public void Teardown()
    {
        Enabled = false;
        CameraController.instance?.LookAt();
        MapManager.RemoveListenerOfMapLevelChanged(ZoomLevelObserver.instance.OnMapLevelChanged);
        RemoveBlockListeners();
        m_Character.headLookMode = false;
        m_Character.SetPlayerCircleVisible(false);
        GPSManager.RemoveListenerOfInitialized(OnInitializeGPSManager);
        GPSManager.RemoveListenerOfUpdateLocationInformation(OnUpdateLocationInformation);
        GPSManager.RemoveListenerOfUpdateCompassInformation(OnUpdateCompassInformation);
        GPSManager.RemoveListenerOfUpdateGyroInformation(OnUpdateGyroInformation);
    }

    protected override void OnCreate() => Enabled = false;

    protected override void OnUpdate()
    {
        if (GameWork.instance?.playerWork is { } player && CharacterObjectManager.instance?.Get(player.uniqId) is null)
        {
            ActivatePlayer();
        }

        CheckInArea();
        if (CameraController.instance is not { } camera)
        {
            return;
        }

        m_CompassCurrentRotation = Quaternion.Slerp(m_CompassCurrentRotation, m_CompassTargetRotation, kSmooth);
        Vector3 heading = Vector3.Transform(Vector3.UnitZ, m_CompassCurrentRotation);
        camera.SetViewRotation(Rotations.Euler(0, -MathF.Atan2(heading.X, heading.Z) * 180 / MathF.PI, 0));

        m_GyroCurrentRotation = Quaternion.Slerp(m_GyroCurrentRotation, m_GyroTargetRotation, kSmooth);
        if (camera.compassAndGyroMode)
        {
            float pitch = Rotations.ToEuler(m_GyroCurrentRotation).X;
            camera.SetPivotAngle(new Vector2(pitch > 180 ? pitch - 360 : pitch, camera.GetPivotAngle().Y));
        }
    }

    /// <summary>Brings the player's character onto the map, and once more when it is known who he is.</summary>
    private void ActivatePlayer()
    {
        PlayerWork? player = GameWork.instance?.playerWork;
        string uniqId = player?.uniqId ?? "";
        CharacterObjectManager characters = CharacterObjectManager.instance!;
        if (characters.Get(uniqId) is null)
        {
            Vector3 position = GPSManager.instance is { isInitialized: true } positions ? GetPosition(positions.location) : Vector3.Zero;
            characters.Release("");
            characters.Activate(uniqId, player?.name ?? "", player?.skinWork?.prefabId ?? kFirstBody, position);
        }

        m_Character = characters.Get(uniqId)!;
        m_Character.headLookMode = true;
        m_Character.SetPlayerCircleRadius(GameWork.instance?.playerCircleRadius ?? 0);
        m_Character.SetPlayerCircleVisible(player is not null);
        CameraController.instance?.LookAt(m_Character.Transform, m_Character.Transform, m_Character.Transform, true);
    }

    private static Vector3 GetPosition(Vector2d location) => Convert.CalculateWorldPosition(MapLocationObserver.instance!.centerLocation, location);

    /// <summary>The player stands where he is at once, however far off the map has begun.</summary>
    private void OnInitializeGPSManager(GPSManager manager, bool success)
    {
        if (success)
        {
            Vector3 position = GetPosition(manager.location);
            m_Character.Move(position, 0);
            MapLocationObserver.instance!.ResetGameCenter(new Vector2(position.X, position.Z));
        }
    }

    private void OnUpdateLocationInformation(GPSManager manager, Vector2d location, int deltaSecond)
    {
        Vector3 position = GetPosition(location);
        if (position != m_GpsPosition)
        {
            m_GpsPosition = position;
            m_Character.Move(position, deltaSecond);
        }
    }

    private void OnUpdateCompassInformation(GPSManager manager, Quaternion rotation) => m_CompassTargetRotation = rotation;

    private void OnUpdateGyroInformation(GPSManager manager, Quaternion rotation) => m_GyroTargetRotation = rotation;
}
