using System;
using System.Globalization;
using System.Numerics;
using App.Field.Cache;
using App.Field.Maps;
using Engine;
using Fwk.Math;

namespace App.Field;

/// <summary>Knows how the map lies under the camera: its level, its scale, where each tile stands, and which tiles are needed.</summary>
public sealed partial class MapManager : BlockManager<MapManager, MapLoader>
{
    private const int ZoomLevelMax = 17;

    /// <summary>How far from the last foreign place the country's map begins again, in metres.</summary>
    private const double TileSourceMeterMargin = 1000;

    /// <summary>Units of the game across a tile of <see cref="BasisZoomLevel"/>.</summary>
    private const float TileSize = 500;

    private const int PixelsOfTile = 256;

    private readonly Event<float> m_OnMapLevelChanged = new();
    private bool m_IsGpsEnabled;
    private float m_DisplayMapLevel;
    private float? m_DisplayMapLevelTemporary;
    private Transform? m_DetailMiddle;
    private int m_CurrentDisplayMapLevel = ZoomLevelMax;

    private TileTypeCheck.TileSource m_TileTypeVertical;
    private TileTypeCheck.TileSource m_CurrentTileType = TileTypeCheck.TileSource.OTHER;
    private Vector2d m_HorizontalLocationBefore;
    private bool m_IsInDomesticArea;

    /// <summary>The origin at each zoom.</summary>
    private readonly CoordInfo[] m_CoordInfoBaseArray = new CoordInfo[ZoomLevelMax + 1];

    /// <summary>The listener gets the level whenever it changes.</summary>
    public static void AddListenerOfMapLevelChanged(Action<float> listener) => instance?.m_OnMapLevelChanged.AddListener(listener);

    public static void RemoveListenerOfMapLevelChanged(Action<float> listener) => instance?.m_OnMapLevelChanged.RemoveListener(listener);

    /// <summary>How far off the camera is for a level; the finest levels begin a little sooner than that.</summary>
    public static float Distance_ReverseCalculateMapLevel(float level) => -150 * MathF.Pow(2, 18 - level);

    /// <summary>Names a tile among all.</summary>
    public static string CalcTileID(int x, int y, int z) => string.Create(CultureInfo.InvariantCulture, $"{z}-{x}-{y}");

    public static string CalcTileID(TileCoord tileCoord) => CalcTileID(tileCoord.x, tileCoord.y, tileCoord.z);

    /// <summary>Keeps the map at street level, wherever the camera goes.</summary>
    public void DetailMap_ForceSet() => m_DisplayMapLevelTemporary = ZoomLevelMax;

    /// <summary>Brings the town around somebody, wherever the field's camera is. Seen from as near already, the map stays as it is.</summary>
    public void DetailMap_ForceSet(Transform middle)
    {
        m_DetailMiddle = middle;
        m_DisplayMapLevelTemporary = m_CurrentDisplayMapLevel < kiNarrowWideBoundary ? ZoomLevelMax : null;
    }

    public void DetailMap_UnSet() => (m_DisplayMapLevelTemporary, m_DetailMiddle) = (null, null);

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

    /// <summary>The tile's rectangle on the ground, x east and y north; empty at zooms that no tile has.</summary>
    public Rect CalculateTileRectAtGameSpace(TileCoord tileCoord) => CalculateTileRectAtGameSpace(tileCoord, BasisZoomLevel, 1);

    /// <summary>While the map is drawn scaled down.</summary>
    public Rect CalculateTileRectAtGameSpace_BoundaryScaling(TileCoord tileCoord, float zoomBaseScale) =>
        CalculateTileRectAtGameSpace(tileCoord, BasisZoomLevel, zoomBaseScale);

    /// <summary>As the ground's images are drawn at the present level.</summary>
    public Rect CalculateTileRectAtGameSpace_TileScaling(TileCoord tileCoord) =>
        CalculateTileRectAtGameSpace(tileCoord, Math.Min(m_ZoomBaseLevel, BasisZoomLevel), m_ZoomBaseScale_TileStep);

    /// <param name="tileCoord">The tile.</param>
    /// <param name="zoomBaseLevel">The zoom whose tiles are 500 wide.</param>
    /// <param name="zoomBaseScale">Makes all of them larger.</param>
    public Rect CalculateTileRectAtGameSpace(TileCoord tileCoord, int zoomBaseLevel, float zoomBaseScale)
    {
        if (tileCoord.z is < 0 or > ZoomLevelMax)
        {
            return default;
        }

        CoordInfo origin = m_CoordInfoBaseArray[tileCoord.z];
        float size = MathF.ScaleB(TileSize, zoomBaseLevel - tileCoord.z) * zoomBaseScale;
        Vector2 inner = origin.tileInnerCoord * (size / PixelsOfTile);
        int east = WrapColumns(tileCoord.x - origin.tileCoord.x, tileCoord.z);
        int south = tileCoord.y - origin.tileCoord.y;
        return new Rect((east * size) - inner.X, inner.Y - ((south + 1) * size), size, size);
    }

    /// <summary>The latitude and longitude of a point of the game.</summary>
    public Vector2d GameSpace2Location(Vector3 position)
    {
        const double PixelsOfUnit = PixelsOfTile / (double)TileSize;
        Vector2d pixel = m_CoordInfoBaseArray[BasisZoomLevel].pixelCoord + (new Vector2d(position.X, -position.Z) * PixelsOfUnit);
        return Convert.PixelCoord2Location(pixel, BasisZoomLevel);
    }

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
        m_PlayerGround.ReleaseAll();
        base.OnDestroySingleton();
    }

    /// <summary>18 where the camera is 200 away, and one less with each doubling.</summary>
    private static float CalculateMapLevel(CameraController camera) => 18 - MathF.Log2(MathF.Abs(camera.viewPointParam_AmountZ) / 200);

    /// <summary>The shorter way round the globe, in tiles.</summary>
    private static int WrapColumns(int columns, int zoom)
    {
        int half = 1 << zoom >> 1;
        return ((columns + half) & ((1 << zoom) - 1)) - half;
    }

    /// <summary>True when the map under the camera comes from another source than before.</summary>
    private bool ChangeTileType(CameraController camera)
    {
        TileTypeCheck.TileSource type = GetMapType(Convert.WorldPositionToLocation(MapLocationObserver.instance!.centerLocation, camera.root.Position));
        if (type == m_CurrentTileType)
        {
            return false;
        }

        m_CurrentTileType = type;
        m_PlayerGround.ReleaseAll();
        TileTextureCacheManager.instance?.ReleaseAll();
        return true;
    }

    /// <summary>Seen from afar, and abroad, it is the world's. Either changes back only after some way, so that nobody stands between two maps.</summary>
    private TileTypeCheck.TileSource GetMapType(Vector2d location)
    {
        m_IsInDomesticArea = !DebugSettings.useWorldMap || (IsDomesticLevel() & IsDomesticPlace(location));
        return m_IsInDomesticArea ? TileTypeCheck.TileSource.Domestic : TileTypeCheck.TileSource.World;
    }

    private bool IsDomesticLevel()
    {
        if (m_CurrentDisplayMapLevel is <= 7 or >= 10)
        {
            m_TileTypeVertical = m_CurrentDisplayMapLevel <= 7 ? TileTypeCheck.TileSource.World : TileTypeCheck.TileSource.Domestic;
        }

        return m_TileTypeVertical == TileTypeCheck.TileSource.Domestic;
    }

    private bool IsDomesticPlace(Vector2d location)
    {
        if (TileTypeCheck.GetTileSourceType(location) == TileTypeCheck.TileSource.World)
        {
            m_HorizontalLocationBefore = location;
            return false;
        }

        return MapMath.CalculateDistanceHubeny(m_HorizontalLocationBefore, location) > TileSourceMeterMargin;
    }

    /// <summary>Reckons the origin at every zoom.</summary>
    private void SetOrigin(Vector2d location)
    {
        for (int zoom = 0; zoom <= ZoomLevelMax; zoom++)
        {
            m_CoordInfoBaseArray[zoom] = CoordInfo.Of(location, zoom);
        }
    }

    /// <summary>What developers may set.</summary>
    public static class DebugSettings
    {
        /// <summary>Shows the world's map where the country has none.</summary>
        public static bool useWorldMap { get; set; }
    }
}
