using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace App.Field.Maps;

/// <content>The bands along the edges of blocks. Where a tile ends, a block has none.</content>
public sealed partial class MeshBuilder
{
    /// <summary>By how much a round corner turns from one point to the next.</summary>
    private const float Step = MathF.PI / 6;

    private readonly List<Edge> m_Edges = new(512);
    private readonly List<Vector3> m_Vertices = new(512);
    private readonly List<Vector2> m_UV = new(512);
    private readonly List<int> m_Triangles = new(512);

    /// <summary>
    /// The edge of a city block: a band around it whose corners come in pairs, the block's own at a height of 1, then the outer one at 0.
    /// </summary>
    public void CreateMeshOfOutlines(
        List<MeshData> meshDataList, List<CityBlockOutlineRenderer> rendererList, Plan plan, Transform parent, Rect rect, float lineWidth)
    {
        if (plan.vertices.Count < 3)
        {
            return;
        }

        FindEdges(plan, rect);
        foreach (ref readonly Edge edge in AsSpan(m_Edges))
        {
            (Vector3 atFrom, Vector3 atTo) = JointsOf(edge);
            if (!edge.isJoined)
            {
                AddPair(edge.from, atFrom * lineWidth);
            }

            AddPair(edge.to, atTo * lineWidth);
            AddQuad(m_Vertices.Count - 4);
        }

        MeshData data = new([.. m_Vertices], [.. m_Triangles]);
        meshDataList.Add(data);
        Take(rendererList, parent).Initialize(data.vertices, data.triangles);
        Clear();

        void AddPair(Vector3 corner, Vector3 width)
        {
            m_Vertices.Add(corner with { Y = 1 });
            m_Vertices.Add(corner + width);
        }
    }

    /// <summary>The edge of a section: a band for each side, up to the next one's, with places in a texture that run across it and along the whole edge.</summary>
    public void CreateMeshOfSimpleEdges(
        List<CommonBlockSimpleEdgeRenderer> rendererList, Plan plan, Transform parent, Rect rect, float lineShift, float lineWidth)
    {
        FindEdges(plan, rect);
        float along = 0;
        foreach (Edge edge in m_Edges)
        {
            (Vector3 atFrom, Vector3 atTo) = JointsOf(edge);
            float end = along + Vector3.Distance(edge.from, edge.to);
            ReadOnlySpan<(Vector3, Vector3, float)> ends = [(edge.from, atFrom, along), (edge.to, atTo, end)];
            foreach ((Vector3 corner, Vector3 joint, float place) in ends)
            {
                m_Vertices.Add(corner + (joint * lineShift));
                m_Vertices.Add(corner + (joint * (lineShift + lineWidth)));
                m_UV.Add(new Vector2(0, place));
                m_UV.Add(new Vector2(1, place));
            }

            AddQuad(m_Vertices.Count - 4);
            along = end;
        }

        Take(rendererList, parent).Initialize(AsSpan(m_Vertices), AsSpan(m_UV), AsSpan(m_Triangles));
        Clear();
    }

    /// <summary>The edge of a large land: a broad band on either side of it, with round corners.</summary>
    public void CreateMeshOfRoundEdges(List<CommonBlockRoundEdgeRenderer> rendererList, Plan plan, Transform parent, Rect rect, float lineWidth)
    {
        FindEdges(plan, rect);
        foreach (Edge edge in m_Edges)
        {
            Vector3 width = Across(edge.from, edge.to) * lineWidth;
            m_Vertices.Add(edge.from - width);
            m_Vertices.Add(edge.from + width);
            m_Vertices.Add(edge.to - width);
            m_Vertices.Add(edge.to + width);
            AddQuad(m_Vertices.Count - 4);
            if (!edge.isFromOnBorder)
            {
                AddFan(edge.from, width, Across(edge.previous, edge.from) * lineWidth, Vector3.Dot(edge.from - edge.previous, width) > 0);
            }
        }

        Take(rendererList, parent).Initialize(AsSpan(m_Vertices), AsSpan(m_Triangles));
        Clear();
    }

    /// <summary>The way out of a block that runs clockwise, of length 1.</summary>
    private static Vector3 Across(Vector3 from, Vector3 to)
    {
        Vector3 way = new(from.Z - to.Z, 0, to.X - from.X);
        return way == Vector3.Zero ? way : Vector3.Normalize(way);
    }

    /// <summary>From both ends of an edge to those of a band beside it that is 1 wide. Where the tile ends they are square, elsewhere they meet the next band's.</summary>
    private static (Vector3 From, Vector3 To) JointsOf(in Edge edge)
    {
        Vector3 across = Across(edge.from, edge.to);
        return (edge.isFromOnBorder ? across : MapUtilities.ClacJointWidth(Across(edge.previous, edge.from), across, 1),
            edge.isToOnBorder ? across : MapUtilities.ClacJointWidth(across, Across(edge.to, edge.next), 1));
    }

    private static Span<T> AsSpan<T>(List<T> list) => CollectionsMarshal.AsSpan(list);

    /// <summary>Fills the gap between the bands of two edges.</summary>
    /// <param name="corner">Where they meet.</param>
    /// <param name="width">Across the second, as far as its band goes.</param>
    /// <param name="previous">Across the first.</param>
    /// <param name="isRight">The gap is on the outer side of the block.</param>
    private void AddFan(Vector3 corner, Vector3 width, Vector3 previous, bool isRight)
    {
        float side = isRight ? 1 : -1;
        float length = width.Length();
        float angle = MathF.Atan2(side * width.Z, side * width.X);
        float target = MathF.Atan2(side * previous.Z, side * previous.X);
        int middle = m_Vertices.Count;
        m_Vertices.Add(corner with { Y = 1 });
        m_Vertices.Add((corner + (side * width)) with { Y = 1 });
        for (int i = 0; i < 5; i++)
        {
            angle += side * Step;
            if (side * MapUtilities.DeltaAngleRad(angle, target) < 0)
            {
                break;
            }

            AddPoint(new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * length);
        }

        AddPoint(side * previous);

        void AddPoint(Vector3 way)
        {
            int added = m_Vertices.Count;
            m_Vertices.Add((corner + way) with { Y = 1 });
            m_Triangles.Add(middle);
            m_Triangles.Add(isRight ? added : added - 1);
            m_Triangles.Add(isRight ? added - 1 : added);
        }
    }

    /// <summary>Between two pairs of corners.</summary>
    private void AddQuad(int first)
    {
        ReadOnlySpan<int> corners = [first, first + 1, first + 2, first + 2, first + 1, first + 3];
        m_Triangles.AddRange(corners);
    }

    /// <summary>Lists the edges that are the block's own, ring by ring.</summary>
    private void FindEdges(Plan plan, Rect rect)
    {
        (List<Vector3> vertices, List<int> flags) = (plan.vertices, plan.flags);
        int start = 0;
        foreach (int end in plan.segments)
        {
            bool isJoined = false;
            for (int i = start; i < end - 1; i++)
            {
                (int cx, int cy, int nx, int ny) = (flags[2 * i], flags[(2 * i) + 1], flags[(2 * i) + 2], flags[(2 * i) + 3]);
                if (!MapUtilities.IsLine(cx, cy, nx, ny, vertices[i], vertices[i + 1], rect))
                {
                    isJoined = false;
                    continue;
                }

                Vector3 previous = vertices[i == start ? end - 2 : i - 1];
                Vector3 next = vertices[i == end - 2 ? start + 1 : i + 2];
                m_Edges.Add(new Edge(previous, vertices[i], vertices[i + 1], next, (cx | cy) != 0, (nx | ny) != 0, isJoined));
                isJoined = true;
            }

            start = end;
        }
    }

    private void Clear()
    {
        m_Edges.Clear();
        m_Vertices.Clear();
        m_UV.Clear();
        m_Triangles.Clear();
    }

    /// <param name="previous">The corner before it.</param>
    /// <param name="from">Its first corner.</param>
    /// <param name="to">Its second.</param>
    /// <param name="next">The corner after it.</param>
    /// <param name="isFromOnBorder">The tile ends at its first corner.</param>
    /// <param name="isToOnBorder">It ends at the second.</param>
    /// <param name="isJoined">The edge before it in the list ends where this one begins.</param>
    private readonly record struct Edge(Vector3 previous, Vector3 from, Vector3 to, Vector3 next, bool isFromOnBorder, bool isToOnBorder, bool isJoined);
}
