using System;
using System.Numerics;

namespace Engine;

/// <summary>Draws what its layers hold, as seen from its object, into the play area or a texture.</summary>
public sealed class Camera : Component
{
    [Authored] private float m_FieldOfView = 60;
    [Authored] private bool m_Orthographic;
    [Authored] private float m_OrthographicSize = 5;
    [Authored] private float m_Near = 0.3f;
    [Authored] private float m_Far = 1000;
    [Authored] private float m_Order;
    [Authored] private LayerMask m_Layers = -1;
    [Authored] private CameraClear m_Clear = CameraClear.Color | CameraClear.Depth;
    [Authored] private Color m_Background = Color.Clear;

    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float FieldOfView { get => m_FieldOfView; set => m_FieldOfView = value; }

    public bool Orthographic { get => m_Orthographic; set => m_Orthographic = value; }

    /// <summary>Half the height that an orthographic camera sees.</summary>
    public float OrthographicSize { get => m_OrthographicSize; set => m_OrthographicSize = value; }

    public float Near { get => m_Near; set => m_Near = value; }

    public float Far { get => m_Far; set => m_Far = value; }

    /// <summary>Cameras draw from low to high.</summary>
    public float Order
    {
        get => m_Order;
        set
        {
            if (m_Order != value)
            {
                m_Order = value;
                EngineHost.Current.Drawing.SortCameras();
            }
        }
    }

    /// <summary>One bit a layer.</summary>
    public int Layers { get => m_Layers; set => m_Layers = value; }

    /// <summary>What of its target it wipes before it draws.</summary>
    public CameraClear Clear { get => m_Clear; set => m_Clear = value; }

    public Color Background { get => m_Background; set => m_Background = value; }

    /// <summary>The texture it draws into; none for the play area.</summary>
    public RenderTexture? Target { get; private set; }

    /// <summary>The depths it tests against and writes, when it draws into a texture.</summary>
    public RenderTexture? TargetDepth { get; private set; }

    /// <summary>The part of the play area that it draws into, from (0, 0) to (1, 1); textures are always filled.</summary>
    public Rect Area { get; set; } = new(0, 0, 1, 1);

    /// <summary>The size of its picture in pixels, those of the screen where a texture stands for it.</summary>
    public Vector2 PixelSize => Target.IsNull() ? EngineHost.Current.Screen.Size * Area.Size : new Vector2(Target.Width, Target.Height) / Target.Density;

    /// <summary>Where its picture begins on what it draws into.</summary>
    private Vector2 PixelStart => Target.IsNull() ? EngineHost.Current.Screen.Size * Area.Min : Vector2.Zero;

    /// <summary>What it does to pictures when it has drawn.</summary>
    public CommandList Commands { get; } = new();

    internal DrawList List { get; } = new();

    /// <summary>From the world to this camera's space, z forward.</summary>
    public Matrix4x4 ViewMatrix
    {
        get
        {
            // Without the scales around it, so that one of zero does no harm.
            Matrix4x4 turn = Matrix4x4.Transpose(Matrix4x4.CreateFromQuaternion(Transform.Rotation));
            turn.Translation = -Vector3.TransformNormal(Transform.Position, turn);
            return turn;
        }
    }

    /// <summary>From this camera's space to the cube that is drawn: each axis from -1 to 1, near to far.</summary>
    public Matrix4x4 ProjectionMatrix
    {
        get
        {
            float aspect = PixelSize.X / PixelSize.Y;
            float depth = m_Far - m_Near;
            Matrix4x4 projection = default;
            if (m_Orthographic)
            {
                projection.M11 = 1 / (m_OrthographicSize * aspect);
                projection.M22 = 1 / m_OrthographicSize;
                projection.M33 = 2 / depth;
                projection.M43 = -(m_Far + m_Near) / depth;
                projection.M44 = 1;
            }
            else
            {
                projection.M22 = 1 / MathF.Tan(m_FieldOfView * (MathF.PI / 360));
                projection.M11 = projection.M22 / aspect;
                projection.M33 = (m_Far + m_Near) / depth;
                projection.M34 = 1;
                projection.M43 = -2 * m_Far * m_Near / depth;
            }

            return projection;
        }
    }

    /// <summary>Draws into a texture from now on, with depths of any texture of the same size; without one nothing is tested.</summary>
    public void SetTarget(RenderTexture? color, RenderTexture? depth = null)
    {
        Target = color;
        TargetDepth = depth;
    }

    /// <summary>Draws at once, also while it is disabled: a picture on demand.</summary>
    public void Render()
    {
        if (!IsDestroyed)
        {
            EngineHost.Current.Drawing.DrawNow(this);
        }
    }

    /// <summary>From the world to a point in pixels of what it draws into, with the distance in front of the camera as z.</summary>
    public Vector3 WorldToScreen(Vector3 world)
    {
        Vector3 seen = Vector3.Transform(world, ViewMatrix);
        Vector2 half = HalfExtent(seen.Z);
        return new Vector3((((new Vector2(seen.X, seen.Y) / half) + Vector2.One) / 2 * PixelSize) + PixelStart, seen.Z);
    }

    /// <summary>The point that is seen at a place of its picture, as far in front of the camera as z says.</summary>
    public Vector3 ScreenToWorld(Vector3 screen)
    {
        Vector2 place = (((new Vector2(screen.X, screen.Y) - PixelStart) / PixelSize * 2) - Vector2.One) * HalfExtent(screen.Z);
        return Transform.Position + Vector3.Transform(new Vector3(place, screen.Z), Transform.Rotation);
    }

    /// <summary>Where the look through a place of its picture starts, and its direction.</summary>
    public (Vector3 Origin, Vector3 Direction) ScreenToRay(Vector2 screen)
    {
        Vector3 origin = ScreenToWorld(new Vector3(screen, m_Near));
        return (origin, Vector3.Normalize(ScreenToWorld(new Vector3(screen, m_Near + 1)) - origin));
    }

    protected override void OnEnable() => EngineHost.Current.Drawing.Add(this);

    protected override void OnDisable() => EngineHost.Current.Drawing.Remove(this);

    protected override void OnDestroy() => List.Dispose();

    /// <summary>Half the width and height that it sees at a distance.</summary>
    private Vector2 HalfExtent(float distance)
    {
        float height = m_Orthographic ? m_OrthographicSize : distance * MathF.Tan(m_FieldOfView * (MathF.PI / 360));
        return new Vector2(height * PixelSize.X / PixelSize.Y, height);
    }
}

/// <summary>What a camera wipes before it draws.</summary>
[Flags]
public enum CameraClear
{
    Nothing = 0,
    Color = 1,
    Depth = 2,
}
