/*
 * Turns a zoom level into one of a few visual levels and switches the field's managers, camera and
 * surroundings to match. A zoom level comes in through OnMapLevelChanged, is sorted by the
 * thresholds and goes on to SetVisualLevel, which remembers it and passes on a change, or a forced
 * repeat, to Show. Show sets everything anew from the level alone, so the order in which levels
 * follow each other doesn't matter. The edges of countries are switched separately.
 */
using System;
using App.Field.Icons;
using App.Field.Maps;
using App.Field.Objects;
using App.General;
using Engine;
using Fwk.Core;

namespace App.Field;

/// <summary>Makes the whole field show what belongs to the height from which it is seen.</summary>
public sealed class ZoomLevelObserver : Singleton<ZoomLevelObserver>
{
    private const float ZoomLevelThresholdBlocksObject3d = 18;
    private const float ZoomLevelThresholdBlocksObject2d = 16;
    private const float ZoomLevelThresholdSections = 14;
    private const float ZoomLevelThresholdMunicipalities = 10;
    private const float ZoomLevelThresholdPrefectures = 8;

    /// <summary>
    /// Starts as None, so the first real level always counts as a change.
    /// </summary>
    private VisualLevel m_VisualLevel;

    /// <summary>
    /// Ordered from near to far; Show calculates with the distance between values, so a new or
    /// moved one shifts the paint category.
    /// </summary>
    public enum VisualLevel
    {
        None,
        BlocksObject3d,

        /// <summary>Single blocks, from above.</summary>
        BlocksObject2d,
        Sections,
        Municipalities,
        Prefectures,
        Countries,
    }

    public VisualLevel visualLevel => m_VisualLevel;

    /// <summary>
    /// Passed straight on and not kept: a manager that doesn't exist at that moment isn't told
    /// later.
    /// </summary>
    public bool countryEdgeVisible
    {
        set
        {
            MunicipalityBlockManager.instance?.SetCountryEdgeVisible(value);
            PrefectureBlockManager.instance?.SetCountryEdgeVisible(value);
            CountryBlockManager.instance?.SetCountryEdgeVisible(value);
        }
    }

    /// <summary>
    /// The first match wins and a threshold belongs to the farther level: 18 gives BlocksObject2d,
    /// 18.1 gives BlocksObject3d, and 8 or less gives Countries. None never comes out.
    /// </summary>
    public static VisualLevel ConvertVisualLevel(float zoomLevel) => zoomLevel switch
    {
        > ZoomLevelThresholdBlocksObject3d => VisualLevel.BlocksObject3d,
        > ZoomLevelThresholdBlocksObject2d => VisualLevel.BlocksObject2d,
        > ZoomLevelThresholdSections => VisualLevel.Sections,
        > ZoomLevelThresholdMunicipalities => VisualLevel.Municipalities,
        > ZoomLevelThresholdPrefectures => VisualLevel.Prefectures,
        _ => VisualLevel.Countries,
    };

    /// <summary>Screens over the map give this to the map manager.</summary>
    public void OnMapLevelChanged(float zoomLevel) => SetVisualLevel(ConvertVisualLevel(zoomLevel));

    /// <param name="visualLevel">What to show.</param>
    /// <param name="force">Also when it is shown already.</param>
    public void SetVisualLevel(VisualLevel visualLevel, bool force = false)
    {
        if (visualLevel != m_VisualLevel || force)
        {
            m_VisualLevel = visualLevel;
            // None hides nothing: what was shown stays, but the next real level is applied even if
            // it is the same as before.
            if (visualLevel != VisualLevel.None)
            {
                Show(visualLevel);
            }
        }
    }

    private static void Show(VisualLevel level)
    {
        bool isNear = level == VisualLevel.BlocksObject3d;
        bool isAbove = level == VisualLevel.BlocksObject2d;
        MainCamera.instance?.SetMode(MainCamera.Mode.Flight, !isNear);
        // In this mode TileBlockManager shifts its tiles by the camera's place.
        MainCamera.instance?.SetMode(MainCamera.Mode.Percent, !isNear && !isAbove);
        MainCamera.instance?.SetOverSea(level is VisualLevel.Prefectures or VisualLevel.Countries);

        CityBlockManager.instance?.SetVisible(harvest: isAbove, prop: isNear);
        // The edges of sections already show around single blocks; their ground waits for
        // Sections.
        SectionBlockManager.instance?.SetVisible(groundVisible: level == VisualLevel.Sections, edgeVisible: isAbove || level == VisualLevel.Sections);
        MunicipalityBlockManager.instance?.SetVisible(level == VisualLevel.Municipalities);
        PrefectureBlockManager.instance?.SetVisible(level == VisualLevel.Prefectures);
        CountryBlockManager.instance?.SetVisible(level == VisualLevel.Countries);

        DisplayMode mode = isNear ? DisplayMode.Display3D : isAbove ? DisplayMode.Display2D : DisplayMode.Off;
        // Characters are never off: from Sections outwards they stay in 2D while monsters, places
        // and treasure boxes vanish.
        CharacterObjectManager.instance?.SetDisplayMode(isNear ? DisplayMode.Display3D : DisplayMode.Display2D);
        MonsterObjectManager.instance?.SetDisplayMode(mode);
        PlaceObjectManager.instance?.SetDisplayMode(mode);
        TreasureBoxObjectManager.instance?.SetDisplayMode(mode);
        // Counts from BlocksObject2d: Sections gives 1, Countries 4. BlocksObject3d would give -1
        // and is raised to 0.
        PaintPercentManager.instance?.SetCategory((PaintPercentManager.Category)Math.Max(level - VisualLevel.BlocksObject2d, 0));
        SetMonsterSearch(isNear || isAbove);

        if (CameraController.instance is { } camera)
        {
            camera.FollowScale();
            camera.followUpMode = isNear;
            // Chooses which swipe setting of the user applies, and keeps a drag of two fingers
            // from turning the view.
            camera.topViewMode = !isNear;
        }

        if (Environments.Environment.instance is { } environment)
        {
            environment.Enabled = isNear;
        }

        EngineHost.Current.Surroundings.HasHaze = isNear;
    }

    private static void SetMonsterSearch(bool isOn)
    {
        if (isOn)
        {
            MonsterSearch.instance?.Activate(MonsterSearch.Activation.ZoomLevel);
        }
        else
        {
            MonsterSearch.instance?.Deactivate(MonsterSearch.Activation.ZoomLevel);
        }
    }
}
