using System;
using System.Numerics;
using Engine;
using Fwk.Graphics.UI;
using Fwk.Math;

namespace App.Field.Maps;

/// <summary>The name of a place, upright below it or printed on the ground. It is about as large on the screen from near by and from above.</summary>
public sealed class PoiNameRenderer : Component, IBlock, IPoiRenderer
{
    /// <summary>From so far off a name has its own size.</summary>
    private const float Distance = 140;
    private const float ScaleMin = 0.6f;

    /// <summary>Seconds in which it makes room for another, or comes back.</summary>
    private const float FadeTime = 0.2f;

    /// <summary>Flat on the ground, north up.</summary>
    private static readonly Quaternion DefaultRotation = Engine.Rotations.Euler(90, 0, 0);

    [Authored] private Text m_Text = null!;
    [Authored] private TextLetterSpacing m_TextLetterSpacing = null!;
    [Authored] private TextRim m_TextRim = null!;

    /// <summary>By night letters are light and their edges dark.</summary>
    [Authored] private Color m_NightColor = Color.White;
    [Authored] private Color m_NightRimColor;
    [Authored] private Color m_RimColor = Color.White;

    private Color m_Color;
    private bool m_IsFix;
    private Vector2 m_Size;
    private float m_Alpha;
    private float m_Presence = 1;

    public Vector2d location { get; private set; }

    /// <summary>How far it lies before the camera; 0 while it can't be seen.</summary>
    public float distance { get; private set; }

    /// <summary>The room that it takes in the picture, as seen from a distance of 1.</summary>
    public Rect room { get; private set; }

    public void Activate() => GameObject.SetActive(true);

    public void Deactivate() => GameObject.SetActive(false);

    /// <inheritdoc cref="PoiNameManager.Create"/>
    public void Initialize(string name, int fontSize, float textSpacing, string textColor, bool isFix, Vector2d location)
    {
        this.location = location;
        m_IsFix = isFix;
        m_Color = Color.TryParse(textColor, out Color color) ? color : Color.Clear;
        m_Text.Content = name;
        m_Text.Size = fontSize;
        m_TextLetterSpacing.spacing = textSpacing;
        m_Size = m_Text.PreferredSize * m_Text.Transform.LocalScale.X;
        m_Presence = 1;
    }

    /// <param name="alpha">How much of it shows.</param>
    /// <param name="viewpoint">The camera.</param>
    /// <param name="isNight">Whether it is dark.</param>
    public void UpdateRenderer(float alpha, Transform viewpoint, bool isNight)
    {
        m_Alpha = alpha;
        m_Text.Enabled = alpha > 0;
        distance = 0;
        if (alpha > 0)
        {
            m_Text.Color = isNight ? m_NightColor : m_Color;
            m_TextRim.color = isNight ? m_NightRimColor : m_RimColor;
            Vector3 way = Transform.Position - viewpoint.Position;
            float depth = Vector3.Dot(way, viewpoint.Forward);
            float scale = MathF.Max(depth / Distance, ScaleMin);
            Transform.LocalScale = new Vector3(scale);
            Transform.Rotation = m_IsFix ? DefaultRotation : viewpoint.Rotation;
            if (depth > 1)
            {
                distance = depth;
                Vector2 middle = InPicture(m_Text.Transform.Position - viewpoint.Position);
                Vector2 size = Vector2.Abs(InPicture(Transform.Right * m_Size.X)) + Vector2.Abs(InPicture(Transform.Up * m_Size.Y));
                room = new Rect((middle - (size * scale / 2)) / depth, size * scale / depth);
            }

            MakeRoom(true, 0);
        }

        Vector2 InPicture(Vector3 way) => new(Vector3.Dot(way, viewpoint.Right), Vector3.Dot(way, viewpoint.Up));
    }

    /// <summary>Lets it fade while another name is in its way.</summary>
    public void MakeRoom(bool hasRoom, float deltaTime)
    {
        m_Presence = Math.Clamp(m_Presence + ((hasRoom ? deltaTime : -deltaTime) / FadeTime), 0, 1);
        m_Text.RendererColor = Color.White.WithAlpha(m_Alpha * m_Presence);
    }
}
