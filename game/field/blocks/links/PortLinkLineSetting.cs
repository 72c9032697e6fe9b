using Engine;

namespace App.Field.Maps;

/// <summary>How lights run between linked blocks.</summary>
public sealed class PortLinkLineSetting : DataAsset
{
    /// <summary>At most so long after the tap that opens a block its first light sets out.</summary>
    [Authored] private float m_TappedInitialSecond = 1;

    /// <summary>From one light to the next.</summary>
    [Authored] private float m_IntervalSecond = 4;

    /// <summary>A light's length, in parts of its way.</summary>
    [Authored] private float m_LengthRatio = 0.3f;

    /// <summary>At 1 a light is on its way for four seconds.</summary>
    [Authored] private float m_Speed = 1;
    [Authored] private Color m_Color = Color.White;

    public float tappedInitialSecond => m_TappedInitialSecond;

    public float intervalSecond => m_IntervalSecond;

    public float lengthRatio => m_LengthRatio;

    public float speed => m_Speed;

    public Color color => m_Color;
}
