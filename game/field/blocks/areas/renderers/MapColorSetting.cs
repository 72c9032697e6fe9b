using Engine;

namespace App.Field.Maps;

/// <summary>The colours of the lands of one kind.</summary>
public class MapColorSetting : DataAsset
{
    /// <summary>By how much of a land is open, the least first; in between they mix.</summary>
    [Authored] private PercentArea[] m_PercentAreas = [];
    [Authored] private Color m_EdgeColor = Color.White;

    public PercentArea[] percentAreas => m_PercentAreas;

    public Color edgeColor => m_EdgeColor;

    public sealed class PercentArea
    {
        /// <summary>From 0 to 1.</summary>
        [Authored] private float m_Limit;
        [Authored] private Color m_GroundColor = Color.White;

        public float limit => m_Limit;

        public Color groundColor => m_GroundColor;
    }
}
