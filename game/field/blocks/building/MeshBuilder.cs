using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Fwk.Core;
using Kxblock;

namespace App.Field.Maps;

/// <summary>
/// Makes the meshes of blocks out of the map's tiles: their grounds, edges, and what stands on them. Who draws a mesh is taken from a pool, which gets all back
/// with <see cref="DestroyMesh{T}"/>.
/// </summary>
public sealed partial class MeshBuilder : SingletonBehaviour<MeshBuilder>
{
    /// <summary>The game's units in one of a tile's.</summary>
    private const float TileUnit = 500;

    /// <summary>From the middle of the country's widest tile to beyond its edge, in a tile's units.</summary>
    private const float Farthest = 1000;

    /// <summary>From so many corners on, a ground is cut into several.</summary>
    private const int GroundCorners = 30_000;

    private readonly Dictionary<Type, Item> m_ItemDictionary = [];

    /// <summary>All that blocks are made of is there now.</summary>
    public void OnLoadComplete(BlockResourceManager manager)
    {
        ReadOnlySpan<Type> kinds =
        [
            typeof(CityBlockGroundRenderer), typeof(CityBlockOutlineRenderer), typeof(CityBlockPropRenderer), typeof(CityBlockSelectedRenderer),
            typeof(CityBlockLampRenderer), typeof(CommonBlockGroundRenderer), typeof(CommonBlockRoundEdgeRenderer), typeof(CommonBlockSimpleEdgeRenderer),
        ];
        foreach (Type kind in kinds)
        {
            if (manager.GetRendererPrefab(kind.Name) is { } prefab)
            {
                m_ItemDictionary[kind] = new Item(prefab, Transform);
            }
        }
    }

    /// <summary>Puts the polygons of a tile's piece of a block together. One that names corners which it hasn't, or has some out of the world, is left out.</summary>
    /// <param name="block">The piece.</param>
    /// <param name="omitSmallPolygons">Leaves out what has no area.</param>
    public Plan CreatePlan(TileBlock block, bool omitSmallPolygons)
    {
        Plan plan = new();
        foreach (TilePolygon polygon in block.Polygons)
        {
            if ((!omitSmallPolygons || polygon.Vertices.Count > 3) && IsWhole(polygon))
            {
                Add(plan, polygon);
            }
        }

        return plan;
    }

    /// <summary>The ground of a city block: what draws it, what shows that it is chosen, and what takes touches.</summary>
    public void CreateMeshOfGrounds(
        List<MeshData> meshDataList,
        List<BlockCollider> blockColliderList,
        List<CityBlockGroundRenderer> groundRendererList,
        List<CityBlockSelectedRenderer> selectedRendererList,
        Plan plan,
        RemoteViewType remoteViewType,
        Transform parent)
    {
        foreach (MeshData data in CutGround(plan))
        {
            if (data.vertices.Length < 3)
            {
                continue;
            }

            meshDataList.Add(data);
            CityBlockGroundRenderer ground = Take(groundRendererList, parent);
            AddCollider(blockColliderList, ground, data);
            ground.Initialize(data.vertices, data.triangles, remoteViewType);
            Take(selectedRendererList, parent).Initialize(data.vertices, data.triangles);
        }
    }

    /// <summary>The ground of a land.</summary>
    public void CreateMeshOfGrounds(
        List<BlockCollider> blockColliderList, List<CommonBlockGroundRenderer> groundRendererList, Plan plan, Transform parent)
    {
        foreach (MeshData data in CutGround(plan))
        {
            CommonBlockGroundRenderer ground = Take(groundRendererList, parent);
            AddCollider(blockColliderList, ground, data);
            ground.Initialize(data.vertices, data.triangles);
        }
    }

    /// <summary>Takes back what draws, and empties the list.</summary>
    public void DestroyMesh<T>(List<T> list)
        where T : Component
    {
        foreach (T renderer in list)
        {
            m_ItemDictionary[typeof(T)].Remove(renderer.GameObject);
        }

        list.Clear();
    }

    protected override void OnDestroySingleton() => m_ItemDictionary.Clear();

    private static void AddCollider(List<BlockCollider> list, Component ground, MeshData data)
    {
        BlockCollider collider = ground.GetComponent<BlockCollider>()!;
        collider.SetMeshVertices(data.vertices, data.triangles);
        list.Add(collider);
    }

    /// <summary>The ground as it is or, when a mesh could not hold it, in pieces of about equally many triangles.</summary>
    private static List<MeshData> CutGround(Plan plan)
    {
        if (plan.vertices.Count < GroundCorners)
        {
            return [new MeshData([.. plan.vertices], [.. plan.triangles])];
        }

        List<MeshData> pieces = [];
        int parts = (plan.vertices.Count / GroundCorners) + 1;
        foreach (int[] triangles in plan.triangles.Chunk((plan.triangles.Count / (3 * parts) * 3) + 3))
        {
            List<Vector3> vertices = [];
            Dictionary<int, int> places = [];
            for (int i = 0; i < triangles.Length; i++)
            {
                if (places.TryAdd(triangles[i], vertices.Count))
                {
                    vertices.Add(plan.vertices[triangles[i]]);
                }

                triangles[i] = places[triangles[i]];
            }

            pieces.Add(new MeshData([.. vertices], triangles));
        }

        return pieces;
    }

    private static bool IsWhole(TilePolygon polygon)
    {
        int count = polygon.Vertices.Count;
        long ends = 0;
        foreach (int length in polygon.Segments)
        {
            ends += length;
            if (length < 0 || ends > count)
            {
                return false;
            }
        }

        foreach (int index in polygon.Indices)
        {
            if ((uint)index >= (uint)count)
            {
                return false;
            }
        }

        foreach (PointAndFlag vertex in polygon.Vertices)
        {
            if (!IsInReach(vertex.X, vertex.Y))
            {
                return false;
            }
        }

        return ends == count && polygon.Indices.Count % 3 == 0
            && (polygon.Min is not { } min || IsInReach(min.X, min.Y)) && (polygon.Max is not { } max || IsInReach(max.X, max.Y));
    }

    /// <summary>What is no number isn't.</summary>
    private static bool IsInReach(float x, float y) => MathF.Abs(x) < Farthest && MathF.Abs(y) < Farthest;

    private static void Add(Plan plan, TilePolygon polygon)
    {
        int first = plan.vertices.Count;
        foreach (PointAndFlag vertex in polygon.Vertices)
        {
            plan.vertices.Add(new Vector3(vertex.X * TileUnit, 0, vertex.Y * TileUnit));
            plan.flags.Add(vertex.FlagX);
            plan.flags.Add(vertex.FlagY);
        }

        foreach (int index in polygon.Indices)
        {
            plan.triangles.Add(first + index);
        }

        int end = first;
        foreach (int length in polygon.Segments)
        {
            plan.segments.Add(end += length);
        }

        if (polygon is { Min: { } min, Max: { } max })
        {
            plan.Include(new Vector2(min.X, min.Y) * TileUnit);
            plan.Include(new Vector2(max.X, max.Y) * TileUnit);
            return;
        }

        for (int i = first; i < plan.vertices.Count; i++)
        {
            plan.Include(new Vector2(plan.vertices[i].X, plan.vertices[i].Z));
        }
    }

    /// <summary>One more to draw with, below the parent.</summary>
    private T Take<T>(List<T> list, Transform parent)
        where T : Component
    {
        T renderer = m_ItemDictionary[typeof(T)].Get(parent).GetComponent<T>()!;
        list.Add(renderer);
        return renderer;
    }

    /// <summary>The polygons of a block in a tile as one.</summary>
    public sealed class Plan
    {
        /// <summary>In the game's units, from the tile's middle; each ring ends where it begins.</summary>
        public List<Vector3> vertices { get; } = [];

        public List<int> triangles { get; } = [];

        /// <summary>Two for each corner: which borders of the tile it lies on, west and east, south and north.</summary>
        public List<int> flags { get; } = [];

        /// <summary>Where each ring ends among the corners.</summary>
        public List<int> segments { get; } = [];

        public Vector2 minVertex { get; private set; } = new(float.MaxValue);

        public Vector2 maxVertex { get; private set; } = new(float.MinValue);

        /// <summary>Widens its bounds.</summary>
        public void Include(Vector2 point) => (minVertex, maxVertex) = (Vector2.Min(minVertex, point), Vector2.Max(maxVertex, point));
    }

    /// <summary>What a mesh was made of, for those who need its shape later.</summary>
    public sealed class MeshData(Vector3[] vertices, int[] triangles)
    {
        public Vector3[] vertices { get; } = vertices;

        public int[] triangles { get; } = triangles;
    }

    /// <summary>Those that draw in one way, while nobody needs them.</summary>
    private sealed class Item
    {
        private readonly GameObject m_Prefab;
        private readonly Transform m_Transform;
        private readonly Stack<GameObject> m_Free = [];

        public Item(GameObject prefab, Transform parent)
        {
            m_Prefab = prefab;
            m_Transform = new GameObject(prefab.Name, parent).Transform;
            m_Transform.GameObject.SetActive(false);
        }

        public GameObject Get(Transform parent)
        {
            while (m_Free.TryPop(out GameObject? free))
            {
                if (!free.IsDestroyed)
                {
                    free.Transform.SetParent(parent, false);
                    return free;
                }
            }

            return GameObject.Instantiate(m_Prefab, parent);
        }

        /// <summary>What goes with its block anyway stays there.</summary>
        public void Remove(GameObject used)
        {
            if (!used.IsDestroyed)
            {
                used.Transform.SetParent(m_Transform, false);
                m_Free.Push(used);
            }
        }
    }
}
