using System;
using System.Numerics;

namespace App.UI;

/// <summary>The bow on which ranks and the player stand: highest in the middle of the view.</summary>
/// <param name="viewWidth">Of the strip's view.</param>
/// <param name="ownWidth">Of what stands on the bow.</param>
/// <param name="radius2">The bow's radius, squared.</param>
/// <param name="height">The height of the bow's centre.</param>
internal readonly struct RankArc(float viewWidth, float ownWidth, float radius2, float height)
{
    private readonly float m_Center = (viewWidth - ownWidth) / 2;
    private readonly float m_Radius2 = radius2;
    private readonly float m_Height = height;

    /// <summary>How far right of the middle something is, by its left edge in the view.</summary>
    public float GetDistance(float x) => x - m_Center;

    /// <summary>The way from the bow's centre to it, one long.</summary>
    public Vector2 GetOutward(float distance) => Vector2.Normalize(new Vector2(distance, GetHeight(distance) - m_Height));

    public float GetHeight(float distance) => MathF.Sqrt(MathF.Abs(m_Radius2 - (distance * distance))) + m_Height;
}
