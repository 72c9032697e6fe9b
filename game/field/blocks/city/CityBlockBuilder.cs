using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Field.Effects;
using Engine;
using Fwk.Math;
using Kxblock;

namespace App.Field.Maps;

/// <summary>The piece of a city block that lies in one tile. It is built when its turn comes, and draws what its block tells it.</summary>
public sealed partial class CityBlockBuilder : Component, IBlock, IBuilder
{
    /// <summary>Of the band around a block.</summary>
    internal const float OutlineWidth = 2;

    private readonly List<BlockCollider> m_BlockColliderList = [];
    private readonly List<CityBlockGroundRenderer> m_BlockGroundRendererList = [];
    private readonly List<CityBlockOutlineRenderer> m_BlockOutlineRendererList = [];
    private readonly List<CityBlockSelectedRenderer> m_BlockSelectedRendererList = [];
    private readonly List<CityBlockLampRenderer> m_LampRendererList = [];
    private readonly List<MeshBuilder.MeshData> m_GroundMeshDataList = [];
    private readonly List<MeshBuilder.MeshData> m_OutlineMeshDataList = [];
    private readonly CityBlockPropBuilder m_PropBuilder;
    private TileBlock? m_Block;
    private Action<CityBlockBuilder>? m_OnBuilded;
    private Action? m_DelayPropBuild;

    /// <summary>Two for each corner: which borders of the tile it lies on.</summary>
    private int[] m_Flags = [];

    /// <summary>Where each ring of its ground ends: no edge leads from there to the next corner.</summary>
    private HashSet<int> m_RingEnds = [];
    private Rect m_Rect;

    public CityBlockBuilder() => m_PropBuilder = new CityBlockPropBuilder(this);

    string IBuilder.name => Name;

    /// <summary>It was built since it was last set up.</summary>
    public bool ready => m_Block is null;

    /// <summary>Around its ground, from the tile's middle.</summary>
    public Rect aabb { get; private set; }

    public TileCoord tileCoordAndZoom { get; set; }

    /// <summary>The corners of its ground, from the tile's middle; none before it is built.</summary>
    public Vector3[]? meshVertices { get; private set; }

    public int[]? meshIndices { get; private set; }

    /// <summary>Where things grow on it, from the tile's middle.</summary>
    public IReadOnlyList<Vector3> propPlaces => m_PropBuilder.places;

    public List<BlockCollider> blockColliderList => m_BlockColliderList;

    public void Activate() => GameObject.SetActive(true);

    public void Deactivate()
    {
        MeshBuilderDirector.RemoveIfExist(this);
        m_PropBuilder.RemoveBuild();
        GameObject.SetActive(false);
    }

    /// <param name="block">What to build, as soon as it is its turn.</param>
    /// <param name="tileRect">Where the tile lies in the game.</param>
    /// <param name="tileCoordAndZoomLevel">The tile.</param>
    /// <param name="onBuilded">Called once, then.</param>
    public void Initialize(TileBlock block, Rect tileRect, TileCoord tileCoordAndZoomLevel, Action<CityBlockBuilder>? onBuilded)
    {
        DestroyMeshes();
        m_Block = block;
        m_Rect = tileRect;
        m_OnBuilded = onBuilded;
        tileCoordAndZoom = tileCoordAndZoomLevel;
        MeshBuilderDirector.AddIfExist(this, MeshBuilderDirector.Priority.High);
    }

    public void Build()
    {
        if (m_Block is null || MeshBuilder.instance is not { } meshBuilder)
        {
            return;
        }

        MeshBuilder.Plan plan = meshBuilder.CreatePlan(m_Block, false);
        m_Block = null;
        meshVertices = [.. plan.vertices];
        meshIndices = [.. plan.triangles];
        m_Flags = [.. plan.flags];
        m_RingEnds = [.. plan.segments.Select(static end => end - 1)];
        aabb = new Rect(plan.minVertex.X, plan.minVertex.Y, plan.maxVertex.X - plan.minVertex.X, plan.maxVertex.Y - plan.minVertex.Y);
        meshBuilder.CreateMeshOfGrounds(
            m_GroundMeshDataList, m_BlockColliderList, m_BlockGroundRendererList, m_BlockSelectedRendererList, plan, m_RemoteViewType, Transform);
        meshBuilder.CreateMeshOfOutlines(m_OutlineMeshDataList, m_BlockOutlineRendererList, plan, Transform, m_Rect, OutlineWidth);
        meshBuilder.CreateMeshOfLamps(m_LampRendererList, plan, Transform, m_Rect);
        ShowLamps();
        OnLookChanged();

        (Action? buildProps, m_DelayPropBuild) = (m_DelayPropBuild, null);
        (Action<CityBlockBuilder>? onBuilded, m_OnBuilded) = (m_OnBuilded, null);
        buildProps?.Invoke();
        onBuilded?.Invoke(this);
    }

    /// <summary>Sends balls of energy up from its ground.</summary>
    public void PutEnergyBall(EnergyBallManager.Kind kind)
    {
        foreach (MeshBuilder.MeshData data in m_GroundMeshDataList)
        {
            EnergyBallManager.instance?.Put(data.vertices, data.triangles, aabb, Transform.Position, kind);
        }
    }

    /// <summary>Lets a fringe spring up around it.</summary>
    public void PutAurora()
    {
        foreach (MeshBuilder.MeshData data in m_OutlineMeshDataList)
        {
            AuroraManager.instance?.Put(data.vertices, data.triangles, Transform.Position);
        }
    }

    /// <summary>How far a point is from the block's edge, as far as that lies in this tile; none when it has no edge here.</summary>
    /// <param name="position">From the tile's middle.</param>
    public float? GetMinSqrDistanceWithFlag(Vector3 position)
    {
        float? nearest = null;
        for (int i = 0; i + 1 < meshVertices?.Length; i++)
        {
            if (IsEdge(i))
            {
                nearest = float.Min(nearest ?? float.MaxValue, CollisionUtilities.SqrDistancePointSegmentXZ(position, meshVertices[i], meshVertices[i + 1]));
            }
        }

        return nearest;
    }

    /// <summary>Adds the block's own edges in this tile, as they lie in the game.</summary>
    public void AddEdges(List<(Vector3 From, Vector3 To)> edges)
    {
        Vector3 shift = Transform.Position;
        for (int i = 0; i + 1 < meshVertices?.Length; i++)
        {
            if (IsEdge(i))
            {
                edges.Add((meshVertices[i] + shift, meshVertices[i + 1] + shift));
            }
        }
    }

    /// <summary>Whether the tile ends between two corners, and not the block.</summary>
    public bool IsCuttingEdge(int iNumC, int iNumN) =>
        (m_Flags[2 * iNumC] & m_Flags[2 * iNumN]) != 0 || (m_Flags[(2 * iNumC) + 1] & m_Flags[(2 * iNumN) + 1]) != 0;

    protected override void OnDestroy() => DestroyMeshes();

    /// <summary>Whether the block ends between a corner and the next one.</summary>
    private bool IsEdge(int corner) => !m_RingEnds.Contains(corner) && !IsCuttingEdge(corner, corner + 1);

    private void DestroyMeshes()
    {
        (meshVertices, meshIndices, m_Flags) = (null, null, []);
        (m_DelayPropBuild, m_OnBuilded) = (null, null);
        m_EdgeMode = false;
        m_OutlineColor = m_EnvironmentColor = Color.White;
        m_RemoteViewType = RemoteViewType.Normal;
        OnLookChanged();
        foreach (BlockCollider collider in m_BlockColliderList)
        {
            collider.RemoveEventListeners();
        }

        m_BlockColliderList.Clear();
        m_GroundMeshDataList.Clear();
        m_OutlineMeshDataList.Clear();
        m_PropBuilder.Remove();
        if (MeshBuilder.instance is { } meshBuilder)
        {
            meshBuilder.DestroyMesh(m_BlockGroundRendererList);
            meshBuilder.DestroyMesh(m_BlockOutlineRendererList);
            meshBuilder.DestroyMesh(m_BlockSelectedRendererList);
            meshBuilder.DestroyMesh(m_LampRendererList);
        }
    }
}
