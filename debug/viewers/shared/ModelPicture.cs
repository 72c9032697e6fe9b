using System;
using System.Numerics;
using Engine;
using Fwk.Resource;

namespace App.Sequence.Viewer;

/// <summary>Shows a model as a picture that a camera of its own draws, so that lists cut it off and windows cover it.</summary>
public sealed class ModelPicture : Component
{
    private const int Pixels = 256;
    private const float ViewAngle = 30;

    /// <summary>So many models have room beside each other, each so far from the next that no camera sees two.</summary>
    private const int Places = 64;
    private const float Distance = 500;

    private static readonly Vector3 s_FirstPlace = new(0, -5000, 0);
    private static int s_Count;

    [Authored] private RawImage m_Picture = null!;

    private readonly Latest m_Latest = new();
    private GameObject m_Studio = null!;
    private MeshRenderer m_Model = null!;
    private Camera m_Camera = null!;
    private RenderTexture m_Texture = null!;
    private RenderTexture m_Depth = null!;
    private float m_Speed;

    /// <param name="path">The model's template; without one nothing shows.</param>
    /// <param name="speed">Degrees a second by which it turns.</param>
    public void Show(string path, float speed)
    {
        m_Speed = speed;
        SetMesh(null);
        Resource.Load(path, true, m_Latest.Take<GameObject?>(template => SetMesh(template is null ? null : Mesh.Bake(template))));
    }

    protected override void OnCreate()
    {
        int layer = Layers.Find("UI3D");
        m_Studio = new GameObject("Studio");
        m_Studio.Transform.Position = s_FirstPlace + (Vector3.UnitX * (s_Count++ % Places * Distance));
        m_Model = new GameObject("Model", m_Studio.Transform) { Layer = layer }.AddComponent<MeshRenderer>();
        m_Model.Material = new Material(Shader.Solid);
        m_Texture = new RenderTexture(Pixels, Pixels);
        m_Depth = new RenderTexture(Pixels, Pixels, TextureFormat.Depth);
        m_Camera = new GameObject("Camera", m_Studio.Transform).AddComponent<Camera>();
        m_Camera.Order = -50;
        m_Camera.Layers = 1 << layer;
        m_Camera.FieldOfView = ViewAngle;
        m_Camera.SetTarget(m_Texture, m_Depth);
        m_Picture.Texture = m_Texture;
        SetMesh(null);
    }

    protected override void OnEnable() => m_Studio.SetActive(true);

    protected override void OnUpdate()
    {
        if (m_Speed != 0)
        {
            m_Model.Transform.LocalRotation *= Rotations.Euler(0, m_Speed * Time.UnscaledDelta, 0);
        }
    }

    protected override void OnDisable()
    {
        if (!m_Studio.IsNull())
        {
            m_Studio.SetActive(false);
        }
    }

    protected override void OnDestroy()
    {
        m_Latest.Cancel();
        m_Model.Mesh?.Destroy();
        m_Studio.Destroy();
        m_Texture.Destroy();
        m_Depth.Destroy();
    }

    /// <summary>However large it is, it fills the picture.</summary>
    private void SetMesh(Mesh? mesh)
    {
        m_Model.Mesh?.Destroy();
        m_Model.Mesh = mesh;
        m_Picture.Enabled = mesh is not null;
        if (mesh is not null)
        {
            float distance = mesh.Bounds.Radius / MathF.Sin(ViewAngle / 2 * (MathF.PI / 180));
            m_Camera.Far = distance * 2;
            m_Camera.Transform.LocalRotation = Rotations.Euler(15, 200, 0);
            m_Camera.Transform.LocalPosition = mesh.Bounds.Center - (Vector3.Transform(Vector3.UnitZ, m_Camera.Transform.LocalRotation) * distance);
        }
    }
}
