using System;
using System.Numerics;
using Fwk.Math;

namespace App.Field;

/// <content>Which blocks and places are there: of each level the four tiles around the camera, while the level shows.</content>
public sealed partial class MapManager
{
    /// <summary>Seen from farther than that, the tiles are those of another place.</summary>
    private const float kJumpDistance = 100;

    private readonly TileCoordAndInfoNarrow[] m_BlockTileCoordAndInfos =
    [
        new(15, 16, 22, (loader, isDomestic, tile) => loader.SetupCityBlock(isDomestic, tile), (loader, tile) => loader.TeardownCityBlock(tile)),
        new(13, 14, 22, (loader, isDomestic, tile) => loader.SetupSectionBlock(isDomestic, tile), (loader, tile) => loader.TeardownSectionBlock(tile)),
        new(10, 10, 14, (loader, isDomestic, tile) => loader.SetupMunicipalityBlock(isDomestic, tile), (loader, tile) => loader.TeardownMunicipalityBlock(tile)),
        new(8, 8, 10, (loader, isDomestic, tile) => loader.SetupPrefectureBlock(isDomestic, tile), (loader, tile) => loader.TeardownPrefectureBlock(tile)),
        new(6, 3, 8, (loader, isDomestic, tile) => loader.SetupCountryBlock(isDomestic, tile), (loader, tile) => loader.TeardownCountryBlock(tile)),
        new(15, 16, 22, (loader, isDomestic, tile) => loader.SetupPlace(isDomestic, tile), (loader, _) => loader.TeardownPlace()),
    ];

    private Vector3 m_LoadBasePositionPre;
    private Vector3 m_LoadBasePositionNow;

    /// <summary>Brings the tiles that are needed now, and takes the others away.</summary>
    /// <param name="camera">What looks at the map.</param>
    /// <param name="bResetFlag">All images of the ground are to come anew.</param>
    private void CheckMapQuadsInRange(CameraController camera, bool bResetFlag)
    {
        FollowCamera(camera);
        Vector2d location = GameSpace2Location(m_LoadBasePositionNow);
        foreach (TileCoordAndInfoNarrow window in m_BlockTileCoordAndInfos)
        {
            SetupIfMapInRange(window, location);
        }

        SetupRasterTiles(location, bResetFlag);
    }

    /// <summary>After a jump the tiles stay for a frame, then close in.</summary>
    private void FollowCamera(CameraController camera)
    {
        Vector3 target = (camera.root.Position + camera.rootRelativePosition) with { Y = 0 };
        Vector3 delta = m_LoadBasePositionPre - target;
        if (delta.Length() > kJumpDistance)
        {
            m_LoadBasePositionPre = target + (Vector3.Normalize(delta) * kJumpDistance * 0.9f);
        }
        else
        {
            m_LoadBasePositionPre = Vector3.Lerp(m_LoadBasePositionPre, target, 0.2f);
            m_LoadBasePositionNow = m_LoadBasePositionPre;
        }
    }

    private void SetupIfMapInRange(TileCoordAndInfoNarrow window, Vector2d location)
    {
        bool isInRange = m_CurrentDisplayMapLevel >= window.min && m_CurrentDisplayMapLevel <= window.max;
        CoordInfo center = CoordInfo.Of(location, window.zoom);
        Point first = center.GetFirstOfNearest();
        for (int i = 0; i < kNTileSideNarrow * kNTileSideNarrow; i++)
        {
            TileCoord tile = center.GetNeighbour(first.x + (i % kNTileSideNarrow), first.y + (i / kNTileSideNarrow));
            MapLoader loader = GetSlot(m_MapQuadArray3Narrow, tile).loader;
            ref TileCoord shown = ref window.tileCoordArray[tile.x % kNTileSideNarrow, tile.y % kNTileSideNarrow];
            bool isNew = shown != tile;
            if (isNew || (window.display && !isInRange))
            {
                window.teardown(loader, shown);
            }

            if (isInRange && (isNew || !window.display))
            {
                window.setup(loader, m_IsInDomesticArea, tile);
            }

            shown = tile;
        }

        window.display = isInRange;
    }

    /// <summary>The four tiles of one level of blocks.</summary>
    private sealed class TileCoordAndInfoNarrow(int zoom, int min, int max, Action<MapLoader, bool, TileCoord> setup, Action<MapLoader, TileCoord> teardown)
    {
        public int zoom { get; } = zoom;

        /// <summary>The first level of the map at which it shows.</summary>
        public int min { get; } = min;

        /// <summary>The last one.</summary>
        public int max { get; } = max;

        public Action<MapLoader, bool, TileCoord> setup { get; } = setup;

        public Action<MapLoader, TileCoord> teardown { get; } = teardown;

        /// <summary>It showed in the last frame.</summary>
        public bool display { get; set; }

        public TileCoord[,] tileCoordArray { get; } = new TileCoord[kNTileSideNarrow, kNTileSideNarrow];
    }
}
