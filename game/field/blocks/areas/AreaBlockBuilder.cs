using System;
using System.Collections.Generic;
using Engine;
using Kxblock;

namespace App.Field.Maps;

/// <summary>The piece of a land that lies in one tile.</summary>
public abstract class AreaBlockBuilder : Component, IBlock, IBuilder
{
    private readonly List<BlockCollider> m_BlockColliderList = [];
    private readonly List<CommonBlockGroundRenderer> m_BlockGroundRendererList = [];
    private TileBlock? m_Block;
    private Action<AreaBlockBuilder>? m_OnBuilded;
    private Rect m_Rect;

    /// <summary>What the renderers show. White is what they begin with.</summary>
    private Color m_GroundColor;
    private Color m_EdgeColor;

    string IBuilder.name => Name;

    /// <summary>It was built since it was last set up.</summary>
    public bool ready => m_Block is null;

    public List<BlockCollider> blockColliderList => m_BlockColliderList;

    /// <summary>A camera has drawn it in the last frame.</summary>
    public bool isVisible => m_BlockGroundRendererList.Count > 0 && m_BlockGroundRendererList[0].isVisible;

    /// <summary>Splinters of islands aren't worth their corners.</summary>
    protected abstract bool omitSmallPolygons { get; }

    public void Activate() => GameObject.SetActive(true);

    public void Deactivate()
    {
        MeshBuilderDirector.RemoveIfExist(this);
        GameObject.SetActive(false);
    }

    /// <param name="block">What to build, as soon as it is its turn.</param>
    /// <param name="tileRect">Where the tile lies in the game.</param>
    /// <param name="onBuilded">Called once, then.</param>
    public void Initialize(TileBlock block, Rect tileRect, Action<AreaBlockBuilder> onBuilded)
    {
        DestroyMeshes();
        m_Block = block;
        m_Rect = tileRect;
        m_OnBuilded = onBuilded;
        MeshBuilderDirector.AddIfExist(this, MeshBuilderDirector.Priority.Low);
    }

    public void Build()
    {
        if (m_Block is null || MeshBuilder.instance is not { } meshBuilder)
        {
            return;
        }

        MeshBuilder.Plan plan = meshBuilder.CreatePlan(m_Block, omitSmallPolygons);
        m_Block = null;
        OnPlanned(plan);
        meshBuilder.CreateMeshOfGrounds(m_BlockColliderList, m_BlockGroundRendererList, plan, Transform);
        BuildEdges(meshBuilder, plan, m_Rect);
        m_GroundColor = m_EdgeColor = Color.White;

        Action<AreaBlockBuilder>? onBuilded = m_OnBuilded;
        m_OnBuilded = null;
        onBuilded?.Invoke(this);
    }

    public void UpdateRenderer(AreaBlockUpdateParameters parameters)
    {
        if (m_GroundColor == parameters.groundColor && m_EdgeColor == parameters.edgeColor)
        {
            return;
        }

        m_GroundColor = parameters.groundColor;
        m_EdgeColor = parameters.edgeColor;
        foreach (CommonBlockGroundRenderer ground in m_BlockGroundRendererList)
        {
            ground.UpdateRenderer(parameters);
        }

        UpdateEdges(parameters);
    }

    /// <summary>Only a ground that shows can be touched.</summary>
    public void SetVisibleOfGroundAndEdge(bool groundVisible, bool edgeVisible)
    {
        foreach (BlockCollider collider in m_BlockColliderList)
        {
            collider.Enabled = groundVisible;
        }

        foreach (CommonBlockGroundRenderer ground in m_BlockGroundRendererList)
        {
            ground.SetVisible(groundVisible);
        }

        SetVisibleOfEdge(edgeVisible, groundVisible);
    }

    protected abstract void BuildEdges(MeshBuilder meshBuilder, MeshBuilder.Plan plan, Rect tileRect);

    protected abstract void UpdateEdges(AreaBlockUpdateParameters parameters);

    /// <param name="visible">Whether the edge shows.</param>
    /// <param name="withGround">It belongs to a ground that shows, and not to the blocks under it.</param>
    protected abstract void SetVisibleOfEdge(bool visible, bool withGround);

    protected abstract void DestroyEdges(MeshBuilder meshBuilder);

    /// <summary>For those who keep something of the shape.</summary>
    protected virtual void OnPlanned(MeshBuilder.Plan plan)
    {
    }

    protected override void OnDestroy() => DestroyMeshes();

    private void DestroyMeshes()
    {
        m_OnBuilded = null;
        foreach (BlockCollider collider in m_BlockColliderList)
        {
            collider.RemoveEventListeners();
        }

        m_BlockColliderList.Clear();
        if (MeshBuilder.instance is { } meshBuilder)
        {
            meshBuilder.DestroyMesh(m_BlockGroundRendererList);
            DestroyEdges(meshBuilder);
        }
    }
}
