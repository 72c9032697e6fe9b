using System;
using System.Numerics;
using Engine;
using Fwk.Graphics.UI;
using Fwk.Math;

namespace App.Field.Maps;

/// <summary>The name of a place, flat on the ground.</summary>
public sealed class PoiNameRenderer : Component, IBlock, IPoiRenderer
{
    private static readonly Quaternion DefaultRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2);

    [Authored] private Text m_Text = null!;
    [Authored] private TextLetterSpacing m_TextLetterSpacing = null!;

    private bool m_IsFix;

    public Vector2d location { get; private set; }

    public void Activate() => GameObject.SetActive(true);

    public void Deactivate() => GameObject.SetActive(false);

    /// <inheritdoc cref="PoiNameManager.Create"/>
    public void Initialize(string name, int fontSize, float textSpacing, string textColor, bool isFix, Vector2d location)
    {
        this.location = location;
        m_IsFix = isFix;
        m_Text.Content = name;
        m_Text.Size = fontSize;
        m_Text.Color = Color.TryParse(textColor, out Color color) ? color : Color.Clear;
        m_TextLetterSpacing.spacing = textSpacing;
        Transform.LocalRotation = DefaultRotation;
    }

    /// <param name="alpha">How much of it shows.</param>
    /// <param name="heading">The way that the camera looks, on the ground.</param>
    public void UpdateRenderer(float alpha, Quaternion heading)
    {
        m_Text.Enabled = alpha > 0;
        if (alpha > 0)
        {
            m_Text.RendererColor = Color.White.WithAlpha(alpha);
            if (!m_IsFix)
            {
                Transform.LocalRotation = heading * DefaultRotation;
            }
        }
    }
}
