using System;
using System.Numerics;

namespace Engine;

/// <summary>A shape that the player can draw, by its name.</summary>
public sealed class PointCloudTemplate
{
    [Authored] private string m_Name = "";
    [Authored] private Vector2[] m_Points = [];
    [Authored] private float m_Reach = 0.2f;
    [Authored] private float m_LeastLength;

    private PointCloud? m_Cloud;

    public string Name => m_Name;

    /// <summary>The corners of its one stroke, about its middle and one unit long.</summary>
    public ReadOnlySpan<Vector2> Points => Cloud.Points;

    /// <summary>A stroke that differs more isn't this shape.</summary>
    public float Reach => m_Reach;

    /// <summary>A shorter stroke isn't it either; in heights of the screen.</summary>
    public float LeastLength => m_LeastLength;

    internal PointCloud Cloud => m_Cloud ??= new PointCloud(m_Points);
}
