using System.Numerics;

namespace Engine;

/// <summary>Draws what its layers hold, as seen from its object.</summary>
public sealed class Camera : Component
{
    [Authored] private float m_FieldOfView = 60;
    [Authored] private bool m_Orthographic;
    [Authored] private float m_OrthographicSize = 5;
    [Authored] private float m_Near = 0.3f;
    [Authored] private float m_Far = 1000;
    [Authored] private float m_Order;
    [Authored] private int m_Layers = -1;

    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float FieldOfView { get => m_FieldOfView; set => m_FieldOfView = value; }

    public bool Orthographic { get => m_Orthographic; set => m_Orthographic = value; }

    /// <summary>Half the height that an orthographic camera sees.</summary>
    public float OrthographicSize { get => m_OrthographicSize; set => m_OrthographicSize = value; }

    public float Near { get => m_Near; set => m_Near = value; }

    public float Far { get => m_Far; set => m_Far = value; }

    /// <summary>Cameras draw from low to high.</summary>
    public float Order { get => m_Order; set => m_Order = value; }

    /// <summary>One bit a layer.</summary>
    public int Layers { get => m_Layers; set => m_Layers = value; }

    /// <summary>From the world to a point in pixels of the screen, with the distance in front of the camera as z.</summary>
    public Vector3 WorldToScreen(Vector3 world) => throw new System.NotImplementedException();

    /// <summary>The point that is seen at a place of the screen, as far in front of the camera as z says.</summary>
    public Vector3 ScreenToWorld(Vector3 screen) => throw new System.NotImplementedException();

    /// <summary>Where the look through a place of the screen starts, and its direction.</summary>
    public (Vector3 Origin, Vector3 Direction) ScreenToRay(Vector2 screen) => throw new System.NotImplementedException();
}
