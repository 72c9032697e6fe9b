using System;
using System.Collections.Generic;
using System.Numerics;
using App.Data;
using Engine;
using Fwk.Math;

namespace App.Field.Maps;

/// <content>What stands on city blocks, and the lamps along them. A block looks the same whenever it is built.</content>
public sealed partial class MeshBuilder
{
    /// <summary>Cells of the grid are gone through in squares of so many a side.</summary>
    private const int Cells = 8;

    /// <summary>How far from a shop nothing else stands.</summary>
    private const float ShopRadius = 16;

    /// <summary>How far props stand from each other.</summary>
    private const float PropGap = 14.5f;

    /// <summary>On large blocks props stand farther apart, or building one would hold a frame up.</summary>
    private const float MostCells = 64;

    /// <summary>How far from the edge of a block.</summary>
    private const float PropMargin = 6;

    /// <summary>From one lamp to the next. A tile is a whole number of them wide: the row goes on in the next one.</summary>
    private const float LampStep = 50;

    /// <summary>Two around a corner stand no nearer to each other.</summary>
    private const float LampGap = 24;

    /// <summary>From the edge of the block to the lamp on the street.</summary>
    private const float LampWay = 2;

    private readonly List<Matrix4x4> m_LayoutList = new(128);

    /// <param name="rendererList">Gets what draws them.</param>
    /// <param name="places">Gets where they stand, from the tile's middle.</param>
    /// <param name="prefabId">Which props.</param>
    /// <param name="shop">Where the block's shop stands, from the tile's middle, if it has one.</param>
    /// <param name="blockId">The block.</param>
    /// <param name="vertices">Its ground.</param>
    /// <param name="indices">The same.</param>
    /// <param name="aabb">The same.</param>
    /// <param name="remoteViewType">How it looks.</param>
    /// <param name="parent">What the props hang on.</param>
    public void CreateMeshOfProps(
        List<CityBlockPropRenderer> rendererList,
        List<Vector3> places,
        int prefabId,
        Vector3? shop,
        string blockId,
        Vector3[] vertices,
        int[] indices,
        Rect aabb,
        RemoteViewType remoteViewType,
        Transform parent)
    {
        // A block has one of the looks of what stands on it, so that it differs from its neighbours.
        int seed = GetSeed(blockId);
        if (indices.Length == 0
            || Database.instance?.GetBlockProps(prefabId) is not { } props
            || BlockResourceManager.instance?.GetPropMesh(prefabId, (uint)seed >> 8) is not { } prop)
        {
            return;
        }

        MakeLayoutList(props, shop, new RandomSource(seed), vertices, indices, aabb);
        foreach (Matrix4x4 layout in m_LayoutList)
        {
            places.Add(layout.Translation);
        }

        if (m_LayoutList.Count > 0)
        {
            Take(rendererList, parent).Initialize(prop, AsSpan(m_LayoutList), remoteViewType);
        }

        m_LayoutList.Clear();
    }

    /// <summary>Lamps stand where the edge crosses lines that are the same for all blocks; on the two sides of a street they take turns.</summary>
    public void CreateMeshOfLamps(List<CityBlockLampRenderer> rendererList, Plan plan, Transform parent, Rect rect)
    {
        FindEdges(plan, rect);
        foreach (ref readonly Edge edge in AsSpan(m_Edges))
        {
            Vector3 across = Across(edge.from, edge.to);
            bool isAlongX = MathF.Abs(across.Z) > MathF.Abs(across.X);
            float shift = LampStep * ((isAlongX ? across.Z : across.X) > 0 ? 0.25f : 0.75f);
            (float from, float to) = isAlongX ? (edge.from.X, edge.to.X) : (edge.from.Z, edge.to.Z);
            float end = MathF.Max(from, to);
            for (float line = (MathF.Ceiling((MathF.Min(from, to) - shift) / LampStep) * LampStep) + shift; line < end; line += LampStep)
            {
                AddLamp(Vector3.Lerp(edge.from, edge.to, (line - from) / (to - from)) + (across * LampWay));
            }
        }

        if (m_LayoutList.Count > 0)
        {
            Take(rendererList, parent).Initialize(AsSpan(m_LayoutList));
        }

        m_LayoutList.Clear();
        Clear();
    }

    private static int GetSeed(string blockId)
    {
        // FNV-1a: the same on every machine and in every run.
        uint hash = 2166136261;
        foreach (char letter in blockId)
        {
            hash = (hash ^ letter) * 16777619;
        }

        return (int)hash;
    }

    /// <summary>The middle of the largest of the first triangles.</summary>
    private static Vector3 GetInnerPositionFromMesh(Vector3[] vertices, int[] indices)
    {
        float largest = -1;
        Vector3 inner = default;
        for (int i = 0; i + 2 < Math.Min(24, indices.Length); i += 3)
        {
            (Vector3 a, Vector3 b, Vector3 c) = (vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]]);
            float size = MathF.Abs(((b.X - a.X) * (c.Z - a.Z)) - ((b.Z - a.Z) * (c.X - a.X)));
            if (size > largest)
            {
                (largest, inner) = (size, (a + b + c) / 3);
            }
        }

        return inner;
    }

    private static bool HasRoom(Vector3[] vertices, int[] indices, Vector3 position) =>
        CollisionUtilities.IsInMeshXZ(vertices, indices, position)
        && CollisionUtilities.IsInMeshXZ(vertices, indices, position + new Vector3(PropMargin, 0, 0))
        && CollisionUtilities.IsInMeshXZ(vertices, indices, position - new Vector3(PropMargin, 0, 0))
        && CollisionUtilities.IsInMeshXZ(vertices, indices, position + new Vector3(0, 0, PropMargin))
        && CollisionUtilities.IsInMeshXZ(vertices, indices, position - new Vector3(0, 0, PropMargin));

    private void MakeLayoutList(BlockProps props, Vector3? shop, RandomSource random, Vector3[] vertices, int[] indices, Rect aabb)
    {
        float step = MathF.Max(MathF.Max(20 / props.amountRate, 8), MathF.Sqrt(aabb.Width * aabb.Height / MostCells));
        (int x0, int x1) = ((int)MathF.Floor(aabb.X / step) + 1, (int)MathF.Floor(aabb.XMax / step));
        (int z0, int z1) = ((int)MathF.Floor(aabb.Y / step) + 1, (int)MathF.Floor(aabb.YMax / step));
        bool isEmpty = true;
        for (int row = z0; row <= z1 + Cells - 1; row += Cells)
        {
            for (int column = x0; column <= x1 + Cells - 1; column += Cells)
            {
                for (int cell = 0; cell < Cells * Cells; cell++)
                {
                    float x = (step * (column + (cell % Cells))) + random.Range(-step / 2, step / 2);
                    float z = (step * (row + (cell / Cells))) + random.Range(-step / 2, step / 2);
                    if (aabb.Contains(new Vector2(x, z)) && HasRoom(vertices, indices, new Vector3(x, 0, z)))
                    {
                        isEmpty = false;
                        AddLayout(props, shop, random, new Vector3(x, 0, z));
                    }
                }
            }
        }

        if (isEmpty)
        {
            AddLayout(props, shop, random, GetInnerPositionFromMesh(vertices, indices));
        }
    }

    private void AddLayout(BlockProps props, Vector3? shop, RandomSource random, Vector3 position)
    {
        float width = random.Range(props.scaleWidthMin, props.scaleWidthMax);
        float height = random.Range(props.scaleHeightMin, props.scaleHeightMax);
        float angle = random.Range(-MathF.PI, MathF.PI);
        if ((shop is { } room && Vector3.DistanceSquared(room, position) < ShopRadius * ShopRadius)
            || m_LayoutList.Exists(other => Vector3.DistanceSquared(other.Translation, position) < PropGap * PropGap))
        {
            return;
        }

        Matrix4x4 place = Matrix4x4.CreateScale(width, props.widthHeightRatioEqual ? width : height, width) * Matrix4x4.CreateRotationY(angle);
        place.Translation = position;
        m_LayoutList.Add(place);
    }

    private void AddLamp(Vector3 position)
    {
        if (!m_LayoutList.Exists(other => Vector3.DistanceSquared(other.Translation, position) < LampGap * LampGap))
        {
            m_LayoutList.Add(Matrix4x4.CreateTranslation(position));
        }
    }
}
