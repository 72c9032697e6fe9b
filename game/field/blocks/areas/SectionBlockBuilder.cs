/*
 * Builds a section's piece with simple edges and keeps a copy of its planned shape, so that it can
 * tell whether a point lies on it. OnPlanned stores the vertices, triangles and bounds; IsInArea
 * reads them until DestroyEdges empties the arrays. The edge renderers live in a list shared by
 * building, updating, hiding and destroying.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Fwk.Math;

namespace App.Field.Maps;

/// <summary>The piece of a section that lies in one tile. It knows its shape, to tell who stands on it.</summary>
public sealed class SectionBlockBuilder : AreaBlockBuilder
{
    private const float LineShift = 0;
    private const float LineWidth = 5;

    private readonly List<CommonBlockSimpleEdgeRenderer> m_BlockEdgeRendererList = [];
    private Vector3[] m_MeshVertices = [];
    private int[] m_MeshIndices = [];
    private Rect m_Aabb;

    protected override bool omitSmallPolygons => false;

    /// <param name="player">Where somebody stands, on the map as it is drawn now.</param>
    /// <param name="radius">Pieces farther off aren't looked at closely.</param>
    public bool IsInArea(Vector3 player, float radius)
    {
        // Without a planned shape, or a parent tile to measure from, nobody can stand here.
        if (m_MeshVertices.Length == 0 || Transform.Parent is not { } tile)
        {
            return false;
        }

        // The shape is in tile units: at scale 2, a player 30 from the tile is at 15, and a radius
        // of 10 reaches 5.
        float scale = tile.LocalScale.X;
        Vector3 local = (player - tile.Position) / scale;
        float reach = radius / scale;
        // The bounds only spare far pieces the triangle test; the point itself must still lie
        // inside, so a larger radius doesn't widen the section.
        return new Rect(local.X - reach, local.Z - reach, 2 * reach, 2 * reach).Overlaps(m_Aabb)
            && CollisionUtilities.IsInAreaXZ(local, m_MeshVertices, m_MeshIndices);
    }

    protected override void OnPlanned(MeshBuilder.Plan plan)
    {
        m_MeshVertices = [.. plan.vertices];
        m_MeshIndices = [.. plan.triangles];
        m_Aabb = new Rect(plan.minVertex, plan.maxVertex - plan.minVertex);
    }

    protected override void BuildEdges(MeshBuilder meshBuilder, MeshBuilder.Plan plan, Rect tileRect) =>
        meshBuilder.CreateMeshOfSimpleEdges(m_BlockEdgeRendererList, plan, Transform, tileRect, LineShift, LineWidth);

    protected override void UpdateEdges(AreaBlockUpdateParameters parameters)
    {
        foreach (CommonBlockSimpleEdgeRenderer edge in m_BlockEdgeRendererList)
        {
            // The cast needs the parameters that SectionBlockManager creates; others would throw.
            edge.UpdateRenderer((SectionBlockUpdateParameters)parameters);
        }
    }

    protected override void SetVisibleOfEdge(bool visible, bool withGround)
    {
        foreach (CommonBlockSimpleEdgeRenderer edge in m_BlockEdgeRendererList)
        {
            edge.SetVisible(visible, withGround);
        }
    }

    protected override void DestroyEdges(MeshBuilder meshBuilder)
    {
        // Empty vertices make IsInArea answer false before it reads the old bounds.
        m_MeshVertices = [];
        m_MeshIndices = [];
        meshBuilder.DestroyMesh(m_BlockEdgeRendererList);
    }
}
