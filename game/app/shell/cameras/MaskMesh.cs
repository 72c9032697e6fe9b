using System;
using System.Numerics;
using App.Field;
using Engine;
using Fwk.Core;

namespace App.General;

/// <summary>The shape around the player in which nothing hides him: an ellipse that faces the camera, made anew in each frame that has his place.</summary>
[ExecutionOrder(kExecutionOrder)]
public sealed class MaskMesh : SingletonBehaviour<MaskMesh>
{
    /// <summary>Once the camera has its place.</summary>
    public const int kExecutionOrder = MainCamera.kExecutionOrder + 1;

    private const int Division = 32;

    [Authored] private MeshRenderer m_MeshRenderer = null!;

    private readonly Vector3[] m_Vertices = new Vector3[(Division + 1) * 3];
    private Mesh m_Mesh = null!;
    private Camera? m_Camera;
    private Vector3? m_PlayerPosition;

    /// <summary>Where it lies in the camera's picture, from (0, 0) to (1, 1); empty without a mask.</summary>
    public Rect area { get; private set; }

    /// <summary>For this frame; without it there is no mask.</summary>
    public static void SetPlayerPosition(Vector3 position)
    {
        if (instance is { } mask)
        {
            mask.m_PlayerPosition = position;
        }
    }

    /// <param name="camera">Sees the player; none hides the mask.</param>
    public static void SetCamera(Camera? camera)
    {
        if (instance is { } mask)
        {
            mask.m_Camera = camera;
        }
    }

    /// <summary>Lays the ellipse around a player who stands so far in front of a camera.</summary>
    public void UpdateMesh(float d, Vector3 cameraPosition, Vector3 cameraRight, Vector3 cameraUp, Vector3 playerPosition)
    {
        // From near by it is that of a camera farther off, only narrower.
        float scale = d < 40 ? MathF.Max(0.4f, d / 40) : 1;
        float tallness = Math.Clamp((300 - d) / 100, 0, 1);
        d = MathF.Max(d, 40);

        Vector3 way = playerPosition - cameraPosition;
        way.Y += (5 * scale) + 5;
        Vector3 above = cameraPosition + (way.Length() > 1e-5f ? Vector3.Normalize(way) * d : Vector3.Zero);
        Vector3 center = (above + playerPosition) * 0.5f;
        float half = scale * ((150 / d) + 7);
        float extra = tallness * Vector3.Distance(above, playerPosition) * 0.5f;
        float size = ((Math.Clamp((d - 50) / 50, 0, 1) * 0.6f) + 1.4f) * 1.2f;
        Vector3 horizontal = cameraRight * (-half * size);
        Vector3 vertical = cameraUp * (MathF.Sqrt((half * half) + (extra * extra)) * size);
        for (int i = 0; i <= Division; i++)
        {
            (float sin, float cos) = MathF.SinCos(i % Division * (MathF.Tau / Division));
            Vector3 rim = (horizontal * sin) + (vertical * cos);
            m_Vertices[i * 3] = center + rim;
            m_Vertices[(i * 3) + 1] = center + (rim * 0.5f);
            m_Vertices[(i * 3) + 2] = center;
        }

        m_Mesh.SetVertices(m_Vertices);
    }

    protected override void OnCreateSingleton()
    {
        m_Mesh = MakeMesh();
        m_MeshRenderer.Mesh = m_Mesh;
        m_MeshRenderer.Enabled = false;
    }

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnLateUpdate()
    {
        float d = 0;
        area = default;
        if (m_PlayerPosition is { } player && !m_Camera.IsNull())
        {
            Transform view = m_Camera.Transform;
            d = Vector3.Dot(player - view.Position, view.Forward);
            if (d >= 1)
            {
                UpdateMesh(d, view.Position, view.Right, view.Up, player);
                area = GetArea(m_Camera);
            }
        }

        m_MeshRenderer.Enabled = d >= 1;
        m_PlayerPosition = null;
    }

    protected override void OnDestroySingleton()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        m_Mesh.Destroy();
    }

    private void OnResetPosition(Vector3 worldShift) => m_PlayerPosition += worldShift;

    private Rect GetArea(Camera camera)
    {
        float top = Rim(0).Y;
        float left = Rim(1).X;
        float bottom = Rim(2).Y;
        float right = Rim(3).X;
        return new Rect(left, bottom, right - left, top - bottom);

        // The rim begins above the centre and goes round by the left.
        Vector2 Rim(int quarter)
        {
            Vector3 point = camera.WorldToScreen(m_Vertices[quarter * Division / 4 * 3]);
            return new Vector2(point.X, point.Y) / camera.PixelSize;
        }
    }

    /// <summary>A band from the rim half-way to the centre, and a disc inside it, which is whole.</summary>
    private Mesh MakeMesh()
    {
        Vector2[] uvs = new Vector2[m_Vertices.Length];
        int[] triangles = new int[Division * 12];
        for (int i = 0; i <= Division; i++)
        {
            uvs[(i * 3) + 1] = uvs[(i * 3) + 2] = Vector2.One;
        }

        for (int i = 0; i < Division; i++)
        {
            int a = i * 3;
            ((ReadOnlySpan<int>)[a, a + 1, a + 3, a + 3, a + 1, a + 4, a + 1, a + 2, a + 4, a + 4, a + 2, a + 5]).CopyTo(triangles.AsSpan(i * 12));
        }

        Mesh mesh = new() { IsDynamic = true };
        mesh.SetVertices(m_Vertices);
        mesh.SetUvs(uvs);
        mesh.SetTriangles(triangles);
        return mesh;
    }
}
