/*
 * Handles the edges of a piece through one list of renderers, which the mesh builder gets both
 * when the edges are built and when they are destroyed. In between, updates and changes of
 * visibility walk the same list. Subclasses supply the line width; the sealed overrides keep them
 * from altering the rest.
 */
using System.Collections.Generic;
using Engine;

namespace App.Field.Maps;

/// <summary>A piece with a broad edge whose corners are round, as larger lands have it.</summary>
public abstract class RoundEdgeBlockBuilder : AreaBlockBuilder
{
    private readonly List<CommonBlockRoundEdgeRenderer> m_BlockEdgeRendererList = [];

    protected sealed override bool omitSmallPolygons => true;

    /// <summary>From the middle of the edge to either side.</summary>
    protected abstract float lineWidth { get; }

    protected sealed override void BuildEdges(MeshBuilder meshBuilder, MeshBuilder.Plan plan, Rect tileRect) =>
        meshBuilder.CreateMeshOfRoundEdges(m_BlockEdgeRendererList, plan, Transform, tileRect, lineWidth);

    protected sealed override void UpdateEdges(AreaBlockUpdateParameters parameters)
    {
        // The list starts empty, so an update before BuildEdges does nothing.
        foreach (CommonBlockRoundEdgeRenderer edge in m_BlockEdgeRendererList)
        {
            edge.UpdateRenderer(parameters);
        }
    }

    protected sealed override void SetVisibleOfEdge(bool visible, bool withGround)
    {
        foreach (CommonBlockRoundEdgeRenderer edge in m_BlockEdgeRendererList)
        {
            edge.SetVisible(visible, withGround);
        }
    }

    protected sealed override void DestroyEdges(MeshBuilder meshBuilder) => meshBuilder.DestroyMesh(m_BlockEdgeRendererList);
}
