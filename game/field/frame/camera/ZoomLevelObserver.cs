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

    private VisualLevel m_VisualLevel;

    public enum VisualLevel
    {
        None,
        BlocksObject3d,
        BlocksObject2d,
        Sections,
        Municipalities,
        Prefectures,
        Countries,
    }

    public VisualLevel visualLevel => m_VisualLevel;

    public bool countryEdgeVisible
    {
        set
        {
            Maps.MunicipalityBlockManager.instance?.SetCountryEdgeVisible(value);
            Maps.PrefectureBlockManager.instance?.SetCountryEdgeVisible(value);
            Maps.CountryBlockManager.instance?.SetCountryEdgeVisible(value);
        }
    }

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
    public void SetVisualLevel(VisualLevel visualLevel, bool force = false) => m_VisualLevel = visualLevel;
}
