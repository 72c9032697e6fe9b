using System;
using System.Numerics;
using Engine;
using Fwk.Graphics.UI;
using Fwk.Math;

namespace App.Field.Maps;

/// <summary>The name of a place, upright below it. It is about as large on the screen from near by and from above.</summary>
public sealed class PoiNameRenderer : Component, IBlock, IPoiRenderer
{
    /// <summary>From so far off a name has its own size.</summary>
    private const float kDistance = 140;
    private const float kScaleMin = 0.6f;

    [Authored] private Text m_Text = null!;
    [Authored] private TextLetterSpacing m_TextLetterSpacing = null!;
    [Authored] private TextRim m_TextRim = null!;

    /// <summary>By night letters are light and their edges dark.</summary>
    [Authored] private Color m_NightColor = Color.White;
    [Authored] private Color m_NightRimColor;
    [Authored] private Color m_RimColor = Color.White;

    private Color m_Color;

    public Vector2d location { get; private set; }

    public void Activate() => GameObject.SetActive(true);

    public void Deactivate() => GameObject.SetActive(false);

    /// <inheritdoc cref="PoiNameManager.Create"/>
    public void Initialize(string name, int fontSize, float textSpacing, string textColor, Vector2d location)
    {
        this.location = location;
        m_Color = Color.TryParse(textColor, out Color color) ? color : Color.Clear;
        m_Text.Content = name;
        m_Text.Size = fontSize;
        m_TextLetterSpacing.spacing = textSpacing;
    }

    /// <param name="alpha">How much of it shows.</param>
    /// <param name="viewpoint">The camera.</param>
    /// <param name="isNight">Whether it is dark.</param>
    public void UpdateRenderer(float alpha, Transform viewpoint, bool isNight)
    {
        m_Text.Enabled = alpha > 0;
        if (alpha > 0)
        {
            m_Text.Color = isNight ? m_NightColor : m_Color;
            m_TextRim.color = isNight ? m_NightRimColor : m_RimColor;
            m_Text.RendererColor = Color.White.WithAlpha(alpha);
            float distance = Vector3.Dot(Transform.Position - viewpoint.Position, viewpoint.Forward);
            Transform.LocalScale = new Vector3(MathF.Max(distance / kDistance, kScaleMin));
            Transform.Rotation = viewpoint.Rotation;
        }
    }
}
