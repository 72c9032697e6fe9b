using System.Collections.Generic;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Tints several graphics at once, each on top of the colour it had at first.</summary>
public sealed class GraphicsGroup : Component
{
    private readonly Dictionary<Graphic, Color> m_GraphicDictionary = [];

    [Authored] private Color m_MultiplyColor = Color.White;
    [Authored] private Graphic[] m_Graphics = [];

    private bool m_IsInitialized;

    public Color multiplyColor
    {
        get => m_MultiplyColor;
        set
        {
            if (m_MultiplyColor != value)
            {
                m_MultiplyColor = value;

                // It runs only in frames that have something to tint.
                Enabled = true;
            }
        }
    }

    /// <summary>Counts only until <see cref="Initialize"/> has run.</summary>
    public Graphic[] graphics { get => m_Graphics; set => m_Graphics = value; }

    /// <summary>Takes the present colours as those to tint; once.</summary>
    public void Initialize()
    {
        if (m_IsInitialized)
        {
            return;
        }

        m_IsInitialized = true;
        foreach (Graphic graphic in m_Graphics)
        {
            if (!graphic.IsNull())
            {
                m_GraphicDictionary.TryAdd(graphic, graphic.Color);
            }
        }

        Evaluate();
    }

    protected override void OnCreate() => Initialize();

    protected override void OnLateUpdate() => Evaluate();

    private void Evaluate()
    {
        Enabled = false;
        foreach ((Graphic graphic, Color color) in m_GraphicDictionary)
        {
            graphic.Color = new Color(
                color.R * m_MultiplyColor.R, color.G * m_MultiplyColor.G, color.B * m_MultiplyColor.B, color.A * m_MultiplyColor.A);
        }
    }
}
