using System;
using System.Numerics;
using Engine;

namespace App.Field.Maps;

/// <summary>One image of the ground: a square of four by four cells, any of which can be left out.</summary>
public sealed class TileBlockRenderer : Component, IBlock
{
    /// <summary>Cells a side.</summary>
    internal const int kiDivMesh = 4;

    private const int CornersOfCell = 6;

    [Authored] private MeshRenderer m_MeshRenderer = null!;

    private readonly Mesh m_Mesh = new();
    private int m_Bit;

    public Texture? texture { get; private set; }

    public TileCoord tileCoordAndZoomLevel { get; private set; }

    public void Activate() => GameObject.SetActive(true);

    public void Deactivate() => GameObject.SetActive(false);

    /// <param name="vertices">The corners of all cells, row by row from the south-west.</param>
    public void InitializeOne(Vector3[] vertices)
    {
        m_Mesh.SetVertices(vertices);
        m_MeshRenderer.Mesh = m_Mesh;
        UpdateMeshIfChanged(0xFFFF);
    }

    public void InitializeBlock(Texture image, TileCoord tile)
    {
        texture = image;
        tileCoordAndZoomLevel = tile;
        m_MeshRenderer.SetTexture("_MainTex", image);
        UpdateMeshIfChanged(0xFFFF);
    }

    /// <summary>Finer images lie a little above coarser ones.</summary>
    public void SetPositionAndScale(Vector3 position, Vector3 scale)
    {
        Transform.LocalPosition = position with { Y = Math.Max(17 - tileCoordAndZoomLevel.z, 0) * -0.1f };
        Transform.LocalScale = scale;
    }

    public void UpdateRenderer(Color environmentColor) => m_MeshRenderer.SetColor("_Color", environmentColor);

    /// <param name="bit">One bit for each cell that shows, row by row from the south-west.</param>
    public void UpdateMeshIfChanged(int bit)
    {
        if (m_Bit != bit)
        {
            m_Bit = bit;
            SetIndices(bit);
        }
    }

    protected override void OnDestroy() => m_Mesh.Destroy();

    private void SetIndices(int bit)
    {
        Span<int> indices = stackalloc int[BitOperations.PopCount((uint)bit) * CornersOfCell];
        Span<int> free = indices;
        for (int cell = 0; cell < kiDivMesh * kiDivMesh; cell++)
        {
            if ((bit & (1 << cell)) != 0)
            {
                int southWest = (cell / kiDivMesh * (kiDivMesh + 1)) + (cell % kiDivMesh);
                int northWest = southWest + kiDivMesh + 1;
                ReadOnlySpan<int> corners = [southWest, northWest, southWest + 1, southWest + 1, northWest, northWest + 1];
                corners.CopyTo(free);
                free = free[CornersOfCell..];
            }
        }

        m_Mesh.SetTriangles(indices);
    }
}
