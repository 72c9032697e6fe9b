using System;
using System.Numerics;
using App.Field.Cache;
using App.Field.Maps;
using Engine;
using Fwk.Math;

namespace App.Field;

/// <summary>Knows how the map lies under the camera: its level, its scale, where each tile stands, and which tiles are needed.</summary>
public sealed partial class MapManager : BlockManager<MapManager, MapLoader>
{
    private const int kZoomLevelMax = 17;

    private readonly Event<float> m_OnMapLevelChanged = new();
    private bool m_IsGpsEnabled;
    private float m_DisplayMapLevel;
    private float? m_DisplayMapLevelTemporary;
    private int m_CurrentDisplayMapLevel = kZoomLevelMax;

    /// <summary>The listener gets the level whenever it changes.</summary>
    public static void AddListenerOfMapLevelChanged(Action<float> listener) => instance?.m_OnMapLevelChanged.AddListener(listener);

    public static void RemoveListenerOfMapLevelChanged(Action<float> listener) => instance?.m_OnMapLevelChanged.RemoveListener(listener);

    /// <summary>How far off the camera is for a level; the finest levels begin a little sooner than that.</summary>
    public static float Distance_ReverseCalculateMapLevel(float level) => -150 * MathF.Pow(2, 18 - level);

    /// <summary>Keeps the map at street level, wherever the camera goes.</summary>
    public void DetailMap_ForceSet() => m_DisplayMapLevelTemporary = kZoomLevelMax;

    public void DetailMap_UnSet() => m_DisplayMapLevelTemporary = null;

    /// <summary>The origin is known: from now on there is a map.</summary>
    public void OnInitializeMapLocationObserver(MapLocationObserver observer)
    {
        m_CurrentTileType = GetMapType(observer.centerLocation);
        SetOrigin(observer.centerLocation);
        InitializeMapQuads();
        m_IsGpsEnabled = true;
    }

    /// <summary>The origin moves: tiles are reckoned from the new one before anyone asks for them.</summary>
    public void PreviousResetPosition(Vector3 worldShift, Vector2d location)
    {
        SetOrigin(location);
        CityBlockManager.instance?.RecalculateLatticeRect();
    }

    /// <summary>The tiles stay chosen around the same ground.</summary>
    public void OnResetPosition(Vector3 worldShift)
    {
        m_LoadBasePositionPre += worldShift;
        m_LoadBasePositionNow += worldShift;
    }

    public override int GetDeactiveBlockCapacity() => 0;

    public override string GetName() => "Map";

    protected override void OnCreateSingleton() => TileTypeCheck.InitBoundary();

    protected override void OnStart()
    {
        MapLocationObserver.AddListenerOfReset(OnResetPosition);
        TileTypeCheck.SetJapanBoundaryTo_GPSManager();
    }

    protected override void OnUpdate()
    {
        if (!m_IsGpsEnabled || BlockResourceManager.instance?.ready != true || CameraController.instance is not { } camera)
        {
            return;
        }

        float previous = m_DisplayMapLevel;
        m_DisplayMapLevel = m_DisplayMapLevelTemporary ?? CalculateMapLevel(camera);
        m_CurrentDisplayMapLevel = (int)MathF.Floor(m_DisplayMapLevel);
        if (m_DisplayMapLevel != previous)
        {
            m_OnMapLevelChanged.Invoke(m_DisplayMapLevel);
            CalcTileScaling(m_DisplayMapLevel);
        }

        CheckMapQuadsInRange(camera, ChangeTileType(camera));
    }

    protected override void OnDestroySingleton()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        base.OnDestroySingleton();
    }

    /// <summary>18 where the camera is 200 away, and one less with each doubling.</summary>
    private static float CalculateMapLevel(CameraController camera) => 18 - MathF.Log2(MathF.Abs(camera.viewPointParam_AmountZ) / 200);

    /// <summary>True when the map under the camera comes from another source than before.</summary>
    private bool ChangeTileType(CameraController camera)
    {
        TileTypeCheck.TileSource type = GetMapType(Convert.WorldPositionToLocation(MapLocationObserver.instance!.centerLocation, camera.root.Position));
        if (type == m_CurrentTileType)
        {
            return false;
        }

        m_CurrentTileType = type;
        TileTextureCacheManager.instance?.ReleaseAll();
        return true;
    }
}
