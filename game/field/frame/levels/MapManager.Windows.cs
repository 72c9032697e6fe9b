using System;
using System.Numerics;
using App.General;
using Engine;
using Fwk.Math;

namespace App.Field;

/// <content>Which blocks and places are there: of each level the tiles around the camera, while the level shows. And how large all of it is drawn.</content>
public sealed partial class MapManager
{
    /// <summary>What moves farther in a frame has jumped to another place. Where the map is drawn smaller it goes by what is seen of the way.</summary>
    private const float JumpDistance = 100;

    /// <summary>How many tiles off the camera one still counts: these are the four that are nearest.</summary>
    private const float NearReach = 0.5f;

    /// <summary>So far does the screen reach where a level shows until its tiles are smaller than the view.</summary>
    private const float FarReach = 0.75f;

    /// <summary>All that have a slot: the country is to be seen whole.</summary>
    private const float WholeReach = 1.5f;

    /// <summary>The zoom whose tiles are 500 units wide.</summary>
    private const int BasisZoomLevel = 16;

    private const int CityBlockZoom = 15;

    private readonly TileCoordAndInfo[] m_BlockTileCoordAndInfos =
    [
        new(CityBlockZoom, 16, 22, NearReach, (loader, isDomestic, tile) => loader.SetupCityBlock(isDomestic, tile), (loader, tile) => loader.TeardownCityBlock(tile)),
        new(13, 14, 22, NearReach, (loader, isDomestic, tile) => loader.SetupSectionBlock(isDomestic, tile), (loader, tile) => loader.TeardownSectionBlock(tile)),
        new(10, 10, 14, FarReach, (loader, isDomestic, tile) => loader.SetupMunicipalityBlock(isDomestic, tile), (loader, tile) => loader.TeardownMunicipalityBlock(tile)),
        new(8, 8, 10, FarReach, (loader, isDomestic, tile) => loader.SetupPrefectureBlock(isDomestic, tile), (loader, tile) => loader.TeardownPrefectureBlock(tile)),
        new(6, 3, 8, WholeReach, (loader, isDomestic, tile) => loader.SetupCountryBlock(isDomestic, tile), (loader, tile) => loader.TeardownCountryBlock(tile)),
        new(15, 16, 22, NearReach, (loader, isDomestic, tile) => loader.SetupPlace(isDomestic, tile), (loader, _) => loader.TeardownPlace()),
    ];

    private Vector3 m_LoadBasePositionPre;
    private Vector3 m_LoadBasePositionNow;

    private float m_ZoomLevel;
    private int m_ZoomBaseLevel;
    private float m_ZoomBaseScale_ForUI = 1;
    private float m_ZoomBaseScale_TileStep = 1;
    private float m_ZoomBaseScale_Total = 1;

    public float zoomLevel => m_ZoomLevel;

    /// <summary>Of labels and icons: it grows with the level and starts again with each kind of block.</summary>
    public float zoomBaseScale_ForUI => m_ZoomBaseScale_ForUI;

    /// <summary>Of the tiles, against those of their zoom.</summary>
    public float zoomBaseScale_TileStep => m_ZoomBaseScale_TileStep;

    /// <summary>Of all that lies on the map.</summary>
    public float zoomBaseScale_Total => m_ZoomBaseScale_Total;

    private static float CalcScaleForUI(float level) => level switch
    {
        > 16 => 1,
        > 14 => MathF.Pow(2, level - 15),
        > 10 => MathF.Pow(2, level - 11) * 0.5f,
        > 8 => MathF.Pow(2, level - 9),
        _ => MathF.Pow(2, level - 4) * 0.25f,
    };

    /// <summary>Brings the tiles that are needed now, and takes the others away.</summary>
    /// <param name="camera">What looks at the map.</param>
    /// <param name="bResetFlag">All images of the ground are to come anew.</param>
    private void CheckMapQuadsInRange(CameraController camera, bool bResetFlag)
    {
        FollowCamera(camera);
        Vector2d location = GameSpace2Location(m_LoadBasePositionNow);
        foreach (TileCoordAndInfo window in m_BlockTileCoordAndInfos)
        {
            SetupIfMapInRange(window, location);
        }

        SetupRasterTiles(location, bResetFlag);
    }

    /// <summary>After a jump the tiles stay for a frame, then close in.</summary>
    private void FollowCamera(CameraController camera)
    {
        Vector3 target = (m_DetailMiddle.IsNull() ? camera.root.Position + camera.rootRelativePosition : m_DetailMiddle.Position) with { Y = 0 };
        Vector3 delta = m_LoadBasePositionPre - target;
        float jumpDistance = JumpDistance / m_ZoomBaseScale_Total;
        if (delta.Length() > jumpDistance)
        {
            m_LoadBasePositionPre = target + (Vector3.Normalize(delta) * jumpDistance * 0.9f);
        }
        else
        {
            m_LoadBasePositionPre = Vector3.Lerp(m_LoadBasePositionPre, target, 0.2f);
            m_LoadBasePositionNow = m_LoadBasePositionPre;
        }
    }

    private void SetupIfMapInRange(TileCoordAndInfo window, Vector2d location)
    {
        bool isInRange = m_CurrentDisplayMapLevel >= window.min && m_CurrentDisplayMapLevel <= window.max;
        bool isNear = window.reach == NearReach;
        MapQuad[,,] slots = isNear ? m_MapQuadArray3Narrow : m_MapQuadArray3Wide;
        int side = slots.GetLength(0);
        CoordInfo center = CoordInfo.Of(location, window.zoom);
        Vector2 place = center.tileInnerCoord / PixelsOfTile;
        Point first = center.GetFirstOfNearest() - (isNear ? Point.Zero : new Point(1, 1));
        for (int i = 0; i < side * side; i++)
        {
            Point way = first + new Point(i % side, i / side);
            TileCoord tile = center.GetNeighbour(way.x, way.y);
            TileCoord needed = isInRange && Touches(way.x, place.X, window.reach) && Touches(way.y, place.Y, window.reach) ? tile : TileCoord.None;
            ref TileCoord shown = ref window.tileCoordArray[tile.x % side, tile.y % side];
            if (shown == needed)
            {
                continue;
            }

            MapLoader loader = GetSlot(slots, tile).loader;
            if (shown != TileCoord.None)
            {
                window.teardown(loader, shown);
            }

            shown = needed;
            if (needed != TileCoord.None)
            {
                window.setup(loader, m_IsInDomesticArea, needed);
            }
        }

        // Whether a column or row of tiles lies within reach of a place, which itself lies in number 0.
        static bool Touches(int number, float place, float reach) => number < place + reach && number + 1 > place - reach;
    }

    private void CalcTileScaling(float level)
    {
        m_ZoomLevel = level;
        m_ZoomBaseScale_ForUI = CalcScaleForUI(level);
        if (MainCamera.instance is { } camera && camera.IsMode(MainCamera.Mode.Percent))
        {
            float step = MathF.Floor(level / 2);
            m_ZoomBaseScale_TileStep = 0.5f * MathF.Pow(4, Math.Clamp((level / 2) - step, 0, 1));
            m_ZoomBaseLevel = (2 * (int)step) + 1;
            m_ZoomBaseScale_Total = MathF.Min(1, MathF.Pow(2, level - BasisZoomLevel));
        }
        else
        {
            m_ZoomBaseScale_TileStep = 1;
            m_ZoomBaseLevel = (int)MathF.Floor(level + 1);
            m_ZoomBaseScale_Total = 1;
        }
    }

    /// <summary>The tiles of one level of blocks.</summary>
    private sealed class TileCoordAndInfo(
        int zoom, int min, int max, float reach, Action<MapLoader, bool, TileCoord> setup, Action<MapLoader, TileCoord> teardown)
    {
        public int zoom { get; } = zoom;

        /// <summary>The first level of the map at which it shows.</summary>
        public int min { get; } = min;

        /// <summary>The last one.</summary>
        public int max { get; } = max;

        public float reach { get; } = reach;

        public Action<MapLoader, bool, TileCoord> setup { get; } = setup;

        public Action<MapLoader, TileCoord> teardown { get; } = teardown;

        /// <summary>Which tiles are there, each in the slot whose loader holds it.</summary>
        public TileCoord[,] tileCoordArray { get; } = CreateTiles(reach == NearReach ? kNTileSideNarrow : kNTileSideWide);

        private static TileCoord[,] CreateTiles(int side)
        {
            TileCoord[,] tiles = new TileCoord[side, side];
            for (int i = 0; i < tiles.Length; i++)
            {
                tiles[i % side, i / side] = TileCoord.None;
            }

            return tiles;
        }
    }
}
