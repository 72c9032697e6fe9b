using System.Numerics;
using App.General;
using Engine;

namespace App.Field.Maps;

/// <summary>The ground of a city block. When a tap opens the block, it spreads from the finger.</summary>
public sealed class CityBlockGroundRenderer : Component
{
    /// <summary>Units a second.</summary>
    private const float Radius = 30;

    /// <summary>From here on the rest of a large block comes, too.</summary>
    private const float kfElT0 = 1.75f;

    /// <summary>It has spread.</summary>
    private const float kfElT1 = 2;
    private const float Everywhere = 1e6f;

    [Authored] private MeshRenderer m_MeshRenderer = null!;

    private readonly Mesh m_Mesh = new();

    /// <summary>Of its kind in the texture.</summary>
    private Vector2 m_UVSelect;

    /// <summary>From where it spreads: measured from its tile, as the map's origin may move meanwhile.</summary>
    private Vector3 m_Center;
    private float m_ElapsedTimer;
    private bool m_RemoteMode;
    private RemoteViewType m_RemoteViewType;

    /// <summary>A camera has drawn it in the last frame.</summary>
    public bool isVisible => m_MeshRenderer.IsVisible;

    public void Initialize(Vector3[] vertices, int[] triangles, RemoteViewType remoteViewType)
    {
        SetTexture(remoteViewType);
        m_Mesh.SetVertices(vertices);
        m_Mesh.SetTriangles(triangles);
        m_MeshRenderer.Mesh = m_Mesh;
        m_MeshRenderer.Enabled = false;
    }

    /// <param name="kind">From 1 on; 0 for none.</param>
    /// <param name="center">From where it spreads.</param>
    /// <param name="remoteViewType">How it looks while blocks are opened from afar.</param>
    /// <param name="tap">A tap has opened the block.</param>
    public void SetGround(int kind, Vector3 center, RemoteViewType remoteViewType, bool tap)
    {
        bool spreads = kind != 0 && tap && !m_MeshRenderer.Enabled;
        SetTexture(remoteViewType);
        SetTextureUV(kind);
        m_Center = center - Transform.Position;
        m_ElapsedTimer = spreads ? 0 : kfElT1;
        m_MeshRenderer.Enabled = kind != 0;
        ShowSpread();
    }

    /// <summary>The map's origin has moved: the print on the ground stays where it is.</summary>
    public void OnResetPosition()
    {
        ShowPrint();
        ShowSpread();
    }

    /// <summary>The kinds lie in a texture, four in a row from the top on.</summary>
    public void SetTextureUV(int kind)
    {
        if (kind is >= 1 and <= 16)
        {
            m_UVSelect = new Vector2(0.25f * ((kind - 1) % 4), 0.75f - (0.25f * ((kind - 1) / 4)));
            ShowPrint();
        }
    }

    public void SetTexture(RemoteViewType remoteViewType)
    {
        if (m_RemoteViewType != remoteViewType)
        {
            m_RemoteViewType = remoteViewType;
            SetTexture();
        }
    }

    public void SetRemoteMode(bool value)
    {
        m_RemoteMode = value;
        SetTexture();
    }

    /// <summary>The light of the time of day.</summary>
    public void SetEnvironment(Color color) => m_MeshRenderer.SetColor(ShaderPropertyId.colorEnvId, color);

    /// <summary>True while it spreads.</summary>
    public bool UpdateRenderer(CityBlockUpdateParameters updateParameters)
    {
        if (m_ElapsedTimer >= kfElT1 || !m_MeshRenderer.Enabled)
        {
            return false;
        }

        m_ElapsedTimer += updateParameters.deltaTime;
        ShowSpread();
        return true;
    }

    protected override void OnCreate() => m_MeshRenderer.Enabled = false;

    protected override void OnDestroy() => m_Mesh.Destroy();

    private void SetTexture()
    {
        int id = m_RemoteViewType switch { RemoteViewType.Normal => 1, RemoteViewType.Monochrome => 3, _ => 0 };
        m_MeshRenderer.SetTexture(ShaderPropertyId.mainTexId, BlockResourceManager.instance?.GetGroundTexture(id > 0 && m_RemoteMode ? id + 1 : id));
    }

    private void ShowPrint()
    {
        Vector3 tile = Transform.Position;
        m_MeshRenderer.SetVector(ShaderPropertyId.uvSelectId, new Vector4(m_UVSelect, tile.X, tile.Z));
    }

    private void ShowSpread()
    {
        Vector3 center = Transform.Position + m_Center;
        float radius = m_ElapsedTimer < kfElT1 ? m_ElapsedTimer * Radius : Everywhere;
        m_MeshRenderer.SetVector(ShaderPropertyId.worldXZRadiusIntenseId, new Vector4(center.X, center.Z, float.Max(radius - 3, 0), radius));
        m_MeshRenderer.SetFloat(ShaderPropertyId.fadeParamID, float.Max(m_ElapsedTimer - kfElT0, 0) * 0.5f);
    }
}
