using System;
using System.Linq;
using System.Numerics;
using App.Field;
using App.Field.Objects;
using App.General;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.AugmentedRealityMode;

/// <summary>Lets the player look at his character through the phone: it stands in the camera's picture, wherever he turns.</summary>
public sealed partial class Controller : Component
{
    /// <summary>Whom one sees while nobody is logged in.</summary>
    private const int FirstBody = 109010101;

    /// <summary>How far the character stands before the camera.</summary>
    private const float Distance = 32;

    /// <summary>The share of the way to a new reading of the phone that a frame closes.</summary>
    private const float Smooth = 0.1f;

    [Authored] private float m_FieldOfViewMin = 30;
    [Authored] private float m_FieldOfViewMax = 90;

    /// <summary>Lies behind all that the game draws.</summary>
    [Authored] private RawImage m_Feed = null!;

    /// <summary>The map's names and signs, which have no place in a photo.</summary>
    private Canvas[] m_HiddenCanvases = [];
    private View m_View = null!;
    private DeviceCameraObject m_DeviceCameraObject = null!;
    private Action<MainCamera>? m_PreviousListener;
    private ZoomLevelObserver.VisualLevel m_VisualLevel;
    private DeviceOrientation m_DeviceOrientation;
    private Vector3 m_CameraPosition;
    private Quaternion m_CameraRotation = Quaternion.Identity;
    private Quaternion m_FigureRotation = Quaternion.Identity;
    private Quaternion m_GyroRotation = Quaternion.Identity;
    private bool m_IsSetUp;

    public Action? onBack { get; set; }

    private static PlayerWork? player => GameWork.instance?.playerWork;

    private static CharacterObjectController? character => CharacterObjectManager.instance?.Get(player?.uniqId ?? "");

    public void Setup(View view)
    {
        m_View = view;
        view.onClickBack = () => CallUnlessShooting(onBack);
        view.onClickCameraPosition = () => CallUnlessShooting(ChangeCameraPosition);
        view.onValueChangedDeviceCameraZoomRatio = SetDeviceCameraZoom;
        SetupPhotos();
        GPSManager.AddListenerOfUpdateGyroInformation(OnUpdateGyroInformation);
        m_PreviousListener = MainCamera.GetListenerOfLateUpdate();
        MainCamera.SetListenerOfLateUpdate(OnLateUpdate);
        MainCamera.instance?.SetMode(MainCamera.Mode.AugmentedReality, true);
        m_HiddenCanvases = [.. EngineHost.Current.Scenes.Active.Roots
            .SelectMany(static root => root.GetComponentsInChildren<Canvas>())
            .Where(static canvas => canvas.Enabled)];
        Array.ForEach(m_HiddenCanvases, static canvas => canvas.Enabled = false);
        ShowCharacter();
        Enabled = m_IsSetUp = true;

        // This frame is drawn, too.
        ShowLive();
    }

    protected override void OnCreate()
    {
        Enabled = false;
        Config.rigidbodyControllerMoveEnabled = false;
        m_DeviceCameraObject = AddDevice<DeviceCameraObject>();
        CreatePhotoDevices();
        TurnFeed();
        MapManager.instance?.DetailMap_ForceSet();
        m_VisualLevel = ZoomLevelObserver.instance.visualLevel;
        ZoomLevelObserver.instance.SetVisualLevel(ZoomLevelObserver.VisualLevel.BlocksObject3d);
    }

    protected override void OnUpdate()
    {
        bool isLive = !m_IsShooting && !m_View.isPhotoOpen;
        m_DeviceCameraObject.SetEnabled(isLive);
        if (isLive)
        {
            ShowLive();
        }
    }

    protected override void OnDestroy()
    {
        if (m_IsSetUp)
        {
            MainCamera.instance?.SetMode(MainCamera.Mode.AugmentedReality, false);
            MainCamera.SetListenerOfLateUpdate(m_PreviousListener);
            GPSManager.RemoveListenerOfUpdateGyroInformation(OnUpdateGyroInformation);
        }

        foreach (Canvas canvas in m_HiddenCanvases)
        {
            if (!canvas.IsDestroyed)
            {
                canvas.Enabled = true;
            }
        }

        DestroyPhotos();
        ZoomLevelObserver.instance.SetVisualLevel(m_VisualLevel);
        MapManager.instance?.DetailMap_UnSet();
        Config.rigidbodyControllerMoveEnabled = true;
    }

    /// <summary>The one on the map, made anew: from high above it was only an icon.</summary>
    private static void ShowCharacter() => CharacterObjectManager.instance?.Activate(
        player?.uniqId ?? "", player?.name ?? "", player?.skinWork?.prefabId ?? FirstBody, character?.Transform.Position ?? CameraController.instance?.root.Position ?? default);

    private void ShowLive()
    {
        if (m_DeviceOrientation != m_DeviceCameraObject.captureDeviceOrientation)
        {
            m_DeviceOrientation = m_DeviceCameraObject.captureDeviceOrientation;
            m_View.SetOrientation(m_DeviceOrientation);
        }

        ShowFeed(m_DeviceCameraObject.captureTexture);
        m_CameraRotation = Quaternion.Slerp(m_CameraRotation, m_GyroRotation, Smooth);
        Place();
    }

    private T AddDevice<T>()
        where T : Component, new() => new GameObject(typeof(T).Name, Transform).AddComponent<T>();

    private void CallUnlessShooting(Action? action)
    {
        if (!m_IsShooting)
        {
            action.Call();
        }
    }

    private void ChangeCameraPosition()
    {
        m_DeviceCameraObject.ChangeCameraPosition(!m_DeviceCameraObject.isFrontCamera);
        SetDeviceCameraZoom(m_View.deviceCameraZoomRatio);
        TurnFeed();
    }

    private void SetDeviceCameraZoom(float ratio) => CallUnlessShooting(() =>
        m_DeviceCameraObject.SetZoomFactor(float.Lerp(m_DeviceCameraObject.GetMinZoomFactor(), m_DeviceCameraObject.GetMaxZoomFactor(), ratio)));

    /// <summary>The picture comes as the sensor lies; the one that looks at the player shows him as a mirror does.</summary>
    private void TurnFeed()
    {
        m_Feed.Transform.LocalRotation = Rotations.Euler(0, 0, -m_DeviceCameraObject.GetRotation());
        m_Feed.Transform.LocalScale = new Vector3(1, m_DeviceCameraObject.isFrontCamera ? -1 : 1, 1);
    }

    private void ShowFeed(Texture? texture)
    {
        m_Feed.Enabled = texture is not null;
        if (texture is not null)
        {
            m_Feed.Texture = texture;
            Vector2 room = Canvas.ReferenceSize;
            float scale = MathF.Max(room.X / texture.Height, room.Y / texture.Width);
            m_Feed.RectTransform.SizeDelta = new Vector2(texture.Width, texture.Height) * scale;
        }
    }

    /// <summary>Behind the character as one looks, so that it is in the picture; it looks back.</summary>
    private void Place()
    {
        if (character is not { } figure)
        {
            return;
        }

        Vector3 ahead = Vector3.Transform(Vector3.UnitZ, m_CameraRotation);
        if (new Vector2(ahead.X, ahead.Z).LengthSquared() < 0.01f)
        {
            // Straight up or down: what is above on the screen lies ahead.
            ahead = Vector3.Transform(Vector3.UnitY, m_CameraRotation) * -MathF.Sign(ahead.Y);
        }

        ahead = Vector3.Normalize(ahead with { Y = 0 });
        Vector3 overhead = figure.overhead.Position;
        float height = overhead.Y * (1 - m_View.gameCameraHeightRatio) * 4;
        m_CameraPosition = new Vector3(overhead.X, height, overhead.Z) - (ahead * Distance);
        m_FigureRotation = Rotations.Euler(0, (MathF.Atan2(ahead.X, ahead.Z) * 180 / MathF.PI) + 180, 0);
    }

    private void OnUpdateGyroInformation(GPSManager manager, Quaternion rotation) => m_GyroRotation = rotation;

    private void OnLateUpdate(MainCamera mainCamera)
    {
        // After the map has turned it the way that it walks.
        character?.GetViewTransform()?.Rotation = m_FigureRotation;
        mainCamera.cacheTransform.Position = m_CameraPosition;
        mainCamera.cacheTransform.Rotation = m_CameraRotation;
        if (!m_IsShooting)
        {
            mainCamera.cacheCamera.FieldOfView = float.Lerp(m_FieldOfViewMin, m_FieldOfViewMax, 1 - m_View.gameCameraZoomRatio);
        }
    }
}
