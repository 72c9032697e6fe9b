using System.Numerics;
using App.General;
using Engine;

namespace App.Field.Maps;

/// <summary>The side of a city block, which is as thick as card, and the rim around its top.</summary>
public sealed class CityBlockOutlineRenderer : Component
{
    /// <summary>How far the street lies below the top of a block.</summary>
    private const float Thickness = 1.3f;

    /// <summary>By how much a side stands out below: the street image has a light edge around each block.</summary>
    private const float Foot = 0.6f;

    /// <summary>The rim of a block that can be opened; others show a third of it.</summary>
    private const float RimWidth = 1.6f;

    /// <summary>The deep tones of the grounds, from kind 1 on: leaf, sun, coral, sky, plum, leaf, sky, coral, and the first four again.</summary>
    private static readonly Color[] KindToColor =
    [
        FromBytes(0x35, 0x91, 0x6B), FromBytes(0xCF, 0x91, 0x22), FromBytes(0xC4, 0x4A, 0x39), FromBytes(0x3A, 0x8C, 0xBB),
        FromBytes(0x5B, 0x41, 0x85), FromBytes(0x35, 0x91, 0x6B), FromBytes(0x3A, 0x8C, 0xBB), FromBytes(0xC4, 0x4A, 0x39),
        FromBytes(0x35, 0x91, 0x6B), FromBytes(0xCF, 0x91, 0x22), FromBytes(0xC4, 0x4A, 0x39), FromBytes(0x3A, 0x8C, 0xBB),
    ];

    [Authored] private MeshRenderer m_MeshRenderer = null!;

    private readonly Mesh m_Mesh = new();

    /// <summary>A camera has drawn it in the last frame.</summary>
    public bool isVisible => m_MeshRenderer.IsVisible;

    public static Color GetOutLineColor(int kind) => kind >= 1 && kind <= KindToColor.Length ? KindToColor[kind - 1] : new Color(1, 0, 0);

    /// <param name="vertices">Pairs: a corner of the block, and where the band around it ends.</param>
    /// <param name="triangles">Of the band.</param>
    public void Initialize(Vector3[] vertices, int[] triangles)
    {
        // The side stands below the band's inner corners, and the rim lies on the other side of them.
        int count = vertices.Length;
        Vector3[] corners = new Vector3[count * 2];
        Vector2[] places = new Vector2[count * 2];
        int[] faces = new int[triangles.Length * 2];
        for (int i = 0; i + 1 < count; i += 2)
        {
            Vector3 corner = vertices[i] with { Y = 0 };
            Vector3 outwards = (vertices[i + 1] with { Y = 0 }) - corner;
            (corners[i], corners[i + 1]) = (corner, corner + (outwards * (Foot / CityBlockBuilder.OutlineWidth)) - (Vector3.UnitY * Thickness));
            (corners[count + i], corners[count + i + 1]) = (corner - (outwards * (RimWidth / CityBlockBuilder.OutlineWidth)), corner);
            (places[count + i], places[count + i + 1]) = (Vector2.One, new Vector2(0, 1));
        }

        for (int i = 0; i < triangles.Length; i++)
        {
            faces[i] = triangles[i];
            faces[triangles.Length + i] = triangles[i] + count;
        }

        m_Mesh.SetVertices(corners);
        m_Mesh.SetUvs(places);
        m_Mesh.SetTriangles(faces);
        m_MeshRenderer.Mesh = m_Mesh;
        m_MeshRenderer.Enabled = false;
    }

    /// <param name="color">The side's, or for a block that can be opened, the rim's.</param>
    /// <param name="canOpen">It can be opened now.</param>
    public void UpdateRenderer(Color color, bool canOpen)
    {
        m_MeshRenderer.SetColor(ShaderPropertyId.colorId, color);
        m_MeshRenderer.SetFloat("_CanOpen", canOpen ? 1 : 0);
        m_MeshRenderer.Enabled = true;
    }

    public void SetRendererDisabled() => m_MeshRenderer.Enabled = false;

    protected override void OnCreate() => m_MeshRenderer.Enabled = false;

    protected override void OnDestroy() => m_Mesh.Destroy();

    private static Color FromBytes(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);
}
