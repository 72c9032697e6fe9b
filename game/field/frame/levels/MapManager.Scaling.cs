using System;
using App.General;

namespace App.Field;

/// <content>How large tiles, labels and icons are drawn at a level.</content>
public sealed partial class MapManager
{
    /// <summary>The zoom whose tiles are 500 units wide.</summary>
    private const int BasisZoomLevel = 16;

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
}
