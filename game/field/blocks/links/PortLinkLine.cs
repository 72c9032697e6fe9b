using System;
using System.Numerics;
using App.Field.Maps;
using App.General;
using Engine;
using Fwk.Math;

namespace App.Field.Effects;

/// <summary>
/// The arcs from one block to those it is linked to, as one mesh. The object stands on the block and its corners are measured from there, so that they
/// stay right wherever the map's origin goes.
/// </summary>
public sealed class PortLinkLine : Component
{
    /// <summary>Points along an arc.</summary>
    private const int kiNodeInLine = 32;

    /// <summary>What an arc has: four corners for the light's head and for each of its points, and two ribbons from point to point.</summary>
    private const int kiVerticesInLine = 4 + (4 * kiNodeInLine);

    /// <summary>More have no room in a mesh of 16-bit corners, with all three corners of each triangle.</summary>
    private const int kiLineMax = 242;
    private const float kfRootSize = 12;
    private const float kfWidth = 5;

    /// <summary>How long a light is on its way at speed 1.</summary>
    private const float kfTimerAnimate = 4;

    /// <summary>How high an arc is, in parts of its length.</summary>
    private const float kfHeight = 0.1f;

    [Authored] private MeshRenderer m_MeshRenderer = null!;

    private readonly Mesh m_Mesh = new() { IsDynamic = true };
    private Destination[] m_Destinations = [];
    private Vector3[] m_Vertices = [];
    private bool m_fantasized;

    private enum PHASE
    {
        /// <summary>Until the next light nothing shows.</summary>
        OFF_INTERVAL,
        ON_ANIMATE,
    }

    public string idRoot { get; private set; } = "";

    /// <inheritdoc cref="PortLinkLineManager.StoreLinkage"/>
    public void Init(string idRoot, Vector2d locationRoot, Vector2d[] locationDestArray)
    {
        this.idRoot = idRoot;
        Transform.LocalPosition = Convert.CalculateWorldPosition(MapLocationObserver.instance?.centerLocation ?? default, locationRoot);
        m_Destinations = new Destination[Math.Min(kiLineMax, locationDestArray.Length)];
        m_Vertices = new Vector3[m_Destinations.Length * kiVerticesInLine];
        for (int i = 0; i < m_Destinations.Length; i++)
        {
            m_Destinations[i].way = Convert.CalculateWorldPosition(locationRoot, locationDestArray[i]);
        }

        MakeMesh();
        m_MeshRenderer.Mesh = m_Mesh;
        m_MeshRenderer.SetColor(ShaderPropertyId.colorId, Setting.color);
        m_MeshRenderer.Enabled = false;
    }

    protected override void OnUpdate()
    {
        bool isFantasized = IsFantasized();
        if (m_fantasized && isFantasized)
        {
            m_MeshRenderer.Enabled = true;
            ReCalcMesh(Time.Delta);
        }
        else if (isFantasized)
        {
            float longest = CityBlockManager.instance!.IsTapped(idRoot) ? Setting.tappedInitialSecond : 2 * Setting.intervalSecond;
            foreach (ref Destination destination in m_Destinations.AsSpan())
            {
                destination.phase = PHASE.OFF_INTERVAL;
                destination.timer = EngineHost.Current.Random.Range(0, longest);
            }
        }
        else
        {
            m_MeshRenderer.Enabled = false;
        }

        m_fantasized = isFantasized;
    }

    protected override void OnDestroy() => m_Mesh.Destroy();

    private static PortLinkLineSetting Setting => PortLinkLineManager.instance!.setting;

    private bool IsFantasized() => CityBlockManager.instance?.IsFantasized(idRoot) ?? false;

    private void ReCalcMesh(float deltaTime)
    {
        bool isChanged = false;
        for (int i = 0; i < m_Destinations.Length; i++)
        {
            isChanged |= Advance(i, ref m_Destinations[i], deltaTime);
        }

        if (isChanged)
        {
            m_Mesh.SetVertices(m_Vertices);
        }
    }

    /// <summary>True when the arc looks different now.</summary>
    private bool Advance(int index, ref Destination destination, float deltaTime)
    {
        bool isRunning = destination.phase == PHASE.ON_ANIMATE;
        destination.timer -= isRunning ? deltaTime * Setting.speed : deltaTime;
        if (destination.timer < 0)
        {
            destination.phase = isRunning ? PHASE.OFF_INTERVAL : PHASE.ON_ANIMATE;
            destination.timer = isRunning
                ? (0.1f * Setting.intervalSecond) + EngineHost.Current.Random.Range(0, Setting.intervalSecond)
                : kfTimerAnimate;
            isRunning = false;
        }

        if (!isRunning)
        {
            return Hide(index);
        }

        float length = Setting.lengthRatio;
        float end = (length + 1) * (1 - (destination.timer / kfTimerAnimate));
        SetArc(index, float.Clamp(end - length, 0, 1), float.Clamp(end, 0, 1));
        return true;
    }

    private bool Hide(int index)
    {
        Span<Vector3> arc = m_Vertices.AsSpan(index * kiVerticesInLine, kiVerticesInLine);
        bool isShown = arc.ContainsAnyExcept(Vector3.Zero);
        arc.Clear();
        return isShown;
    }

    /// <summary>Lets a part of an arc show, with a head at its end, to which it grows wider.</summary>
    /// <param name="index">Which arc.</param>
    /// <param name="start">Where on its way the part begins that shows, from 0 to 1.</param>
    /// <param name="end">Where it ends.</param>
    private void SetArc(int index, float start, float end)
    {
        Vector3 way = m_Destinations[index].way;
        Vector3 side = way == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(new Vector3(way.Z, 0, -way.X)) * kfWidth;
        Vector3 up = Vector3.UnitY * kfWidth;
        Span<Vector3> arc = m_Vertices.AsSpan(index * kiVerticesInLine, kiVerticesInLine);
        if (MainCamera.instance is { } camera)
        {
            Vector3 head = CalcNode(way, end);
            Vector3 right = camera.cacheTransform.Right * kfRootSize;
            Vector3 above = camera.cacheTransform.Up * kfRootSize;
            (arc[0], arc[1], arc[2], arc[3]) = (head + right, head + above, head - above, head - right);
        }

        for (int i = 0; i < kiNodeInLine; i++)
        {
            float share = i / (kiNodeInLine - 1f);
            Vector3 node = CalcNode(way, float.Lerp(start, end, share));
            Span<Vector3> corners = arc[(4 + (4 * i))..];
            (corners[0], corners[1], corners[2], corners[3]) = (node + (up * share), node - (up * share), node + (side * share), node - (side * share));
        }
    }

    private static Vector3 CalcNode(Vector3 way, float share)
    {
        float fromMiddle = (2 * share) - 1;
        return (way * share) with { Y = (1 - (fromMiddle * fromMiddle)) * kfHeight * way.Length() };
    }

    private void MakeMesh()
    {
        Vector2[] uvs = new Vector2[m_Vertices.Length];
        int[] triangles = new int[m_Destinations.Length * ((2 * 3) + ((kiNodeInLine - 1) * 4 * 3))];
        Span<int> free = triangles;
        for (int first = 0; first < uvs.Length; first += kiVerticesInLine)
        {
            (uvs[first + 1], uvs[first + 2], uvs[first + 3]) = (Vector2.UnitY, Vector2.UnitX, Vector2.One);
            AddQuad(ref free, first, first + 2);
            for (int i = 0; i < kiNodeInLine; i++)
            {
                int node = first + 4 + (4 * i);
                uvs[node + 1] = uvs[node + 3] = Vector2.One;
                if (i < kiNodeInLine - 1)
                {
                    AddQuad(ref free, node, node + 4);
                    AddQuad(ref free, node + 2, node + 6);
                }
            }
        }

        m_Mesh.SetVertices(m_Vertices);
        m_Mesh.SetUvs(uvs);
        m_Mesh.SetTriangles(triangles);
    }

    /// <summary>Between two pairs of corners.</summary>
    private static void AddQuad(ref Span<int> free, int pair, int next)
    {
        ReadOnlySpan<int> corners = [pair, pair + 1, next, next, pair + 1, next + 1];
        corners.CopyTo(free);
        free = free[corners.Length..];
    }

    private struct Destination
    {
        /// <summary>From the block to the one at the other end.</summary>
        public Vector3 way;
        public PHASE phase;
        public float timer;
    }
}
