using System;
using System.Numerics;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field.Effects;

/// <summary>
/// Balls of energy that a block gives: they bounce on it, shoot up and fly to the player, each with a tail. All are one mesh, which is written anew in each
/// frame while any ball is on its way.
/// </summary>
public sealed class EnergyBallManager : SingletonBehaviour<EnergyBallManager>
{
    /// <summary>Points along each side of the grid from which balls begin.</summary>
    private const int SideDivision = 8;

    /// <summary>Points of a tail. The last one is the head.</summary>
    private const int TailDivison = 8;

    /// <summary>So many blocks can give at once.</summary>
    private const int Cyclic = 4;
    private const int NumberOfParticlePart = SideDivision * SideDivision;
    private const int NumberOfParticleAll = Cyclic * NumberOfParticlePart;

    /// <summary>What a ball has: a head that faces the camera, and two for each point of the tail.</summary>
    private const int CornersOfBall = 4 + (2 * TailDivison);
    private const float HeadSize = 1.5f;
    private const float TimeMoveToPlayer = 1.2f;

    /// <summary>How much of a tail is seen: many together must not hide the street.</summary>
    private const float TailAlpha = 0.3f;

    /// <summary>In parts of the head's.</summary>
    private const float TailWidth = 0.6f;

    /// <summary>How far points of a tail are apart at most, however long a frame takes.</summary>
    private const float TailGap = 3;

    [Authored] private MeshRenderer m_MeshRenderer = null!;
    [Authored] private Color m_ColorNormal = Color.White;
    [Authored] private Color m_ColorHp = Color.White;
    [Authored] private Color m_ColorMp = Color.White;

    private readonly Mesh m_Mesh = new() { IsDynamic = true };
    private readonly Vector3[] m_Vertices = new Vector3[NumberOfParticleAll * CornersOfBall];
    private readonly Color[] m_Colors = new Color[NumberOfParticleAll * CornersOfBall];
    private readonly ParticleInfo[] m_ParticleInfo = new ParticleInfo[NumberOfParticleAll];

    /// <summary>The tails of all balls, one after the other.</summary>
    private readonly Vector3[] m_Positions = new Vector3[NumberOfParticleAll * TailDivison];
    private Vector3? m_TargetPosition;
    private Func<Vector3, Kind, bool>? m_OnUpdate;
    private int m_Cyclic;

    /// <summary>What a ball gives back.</summary>
    public enum Kind
    {
        None,
        Hp,
        Mp,
    }

    private enum Phase
    {
        None,
        Free,
        Upper,
        MoveToPlayer,
        Last,
    }

    /// <summary>Where all balls fly to.</summary>
    public static void SetTargetPosition(Vector3 position) => instance?.m_TargetPosition = position;

    public static void ResetTargetPosition() => instance?.m_TargetPosition = null;

    /// <summary>The listener gets where each ball is on its way to the player, until it answers true.</summary>
    public static void AddListenerOfFinish(Func<Vector3, Kind, bool> call) => instance?.m_OnUpdate += call;

    public static void RemoveListenerOfFinish(Func<Vector3, Kind, bool> call) => instance?.m_OnUpdate -= call;

    /// <summary>Removes all balls.</summary>
    public static void Clear() => instance?.ResetVertices();

    /// <summary>Lets balls spring up all over a block.</summary>
    /// <param name="vertices">The block's ground.</param>
    /// <param name="indices">The same.</param>
    /// <param name="aabb">Around it, seen from above.</param>
    /// <param name="relativeShift">Where it lies in the game.</param>
    /// <param name="kind">What they give.</param>
    public void Put(Vector3[] vertices, int[] indices, Rect aabb, Vector3 relativeShift, Kind kind)
    {
        RandomSource random = EngineHost.Current.Random;
        m_MeshRenderer.Enabled = true;
        int first = m_Cyclic * NumberOfParticlePart;
        m_Cyclic = (m_Cyclic + Cyclic - 1) % Cyclic;
        for (int i = 0; i < NumberOfParticlePart; i++)
        {
            Vector2 share = new Vector2(i % SideDivision, i / SideDivision) / (SideDivision - 1);
            Vector2 place = aabb.Min + (aabb.Size * share);
            (float sin, float cos) = MathF.SinCos(random.Range(-MathF.PI, MathF.PI));
            Vector3 position = new Vector3(place.X, 0, place.Y) + (new Vector3(sin, 0, cos) * random.Range(0.1f, 40));
            if (CollisionUtilities.IsInMeshXZ(vertices, indices, position))
            {
                m_ParticleInfo[first + i] = new ParticleInfo
                {
                    velocity = new Vector3(0, random.Range(1f, 2), 0),
                    time = random.Range(0.5f, 1),
                    kind = kind,
                    phase = Phase.Free,
                    check = true,
                };
                GetTail(first + i).Fill(position + relativeShift);
            }
        }
    }

    protected override void OnCreateSingleton()
    {
        Vector2[] uvs = new Vector2[m_Vertices.Length];
        int[] triangles = new int[NumberOfParticleAll * (2 + (2 * (TailDivison - 1))) * 3];
        Span<int> free = triangles;
        for (int ball = 0; ball < m_Vertices.Length; ball += CornersOfBall)
        {
            (uvs[ball + 1], uvs[ball + 2], uvs[ball + 3]) = (Vector2.UnitX, Vector2.UnitY, Vector2.One);
            AddQuad(ref free, ball);
            for (int i = 0; i < TailDivison; i++)
            {
                int pair = ball + 4 + (2 * i);
                float along = i * 0.5f / (TailDivison - 1);
                (uvs[pair], uvs[pair + 1]) = (new Vector2(0, along), new Vector2(1, along));
                if (i < TailDivison - 1)
                {
                    AddQuad(ref free, pair);
                }
            }
        }

        m_Mesh.SetVertices(m_Vertices);
        m_Mesh.SetUvs(uvs);
        m_Mesh.SetColors(m_Colors);
        m_Mesh.SetTriangles(triangles);
        m_MeshRenderer.Mesh = m_Mesh;
        m_MeshRenderer.Enabled = false;
    }

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnUpdate()
    {
        if (!m_MeshRenderer.Enabled || MainCamera.instance is not { } camera)
        {
            return;
        }

        Vector3 right = camera.cacheTransform.Right * HeadSize;
        Vector3 up = camera.cacheTransform.Up * HeadSize;
        bool isAny = false;
        for (int i = 0; i < m_ParticleInfo.Length; i++)
        {
            ref ParticleInfo ball = ref m_ParticleInfo[i];
            if (ball.phase != Phase.None)
            {
                isAny = true;
                Span<Vector3> tail = GetTail(i);
                tail[1..].CopyTo(tail);
                float size = Move(ref ball, ref tail[^1], Time.Delta);
                PullIn(tail);
                Write(i, tail, right * size, up * size);
            }
        }

        m_MeshRenderer.Enabled = isAny;
        if (isAny)
        {
            m_Mesh.SetVertices(m_Vertices);
            m_Mesh.SetColors(m_Colors);
        }
    }

    protected override void OnDestroySingleton()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        m_Mesh.Destroy();
    }

    /// <summary>Between two pairs of corners.</summary>
    private static void AddQuad(ref Span<int> free, int first)
    {
        ReadOnlySpan<int> corners = [first, first + 1, first + 2, first + 2, first + 1, first + 3];
        corners.CopyTo(free);
        free = free[corners.Length..];
    }

    private Span<Vector3> GetTail(int ball) => m_Positions.AsSpan(ball * TailDivison, TailDivison);

    /// <returns>How large the ball is now, from 0 to 1.</returns>
    private float Move(ref ParticleInfo ball, ref Vector3 head, float deltaTime)
    {
        ball.time -= deltaTime;
        switch (ball.phase)
        {
            case Phase.Free:
                BouncingFlight.Bounce(ref ball.velocity, ref head, deltaTime);
                if (ball.time < 0)
                {
                    Shoot(ref ball);
                }

                return 1;
            case Phase.Upper:
                head += ball.velocity * deltaTime;
                if (ball.time < 0)
                {
                    (ball.phase, ball.time) = (Phase.MoveToPlayer, TimeMoveToPlayer);
                }

                return 1;
            case Phase.MoveToPlayer:
                head = Vector3.Lerp(m_TargetPosition ?? default, head + (ball.velocity * deltaTime), float.Clamp(ball.time / TimeMoveToPlayer, 0, 1));
                ball.check = ball.check && m_OnUpdate?.Invoke(head, ball.kind) != true;
                if (ball.time < 0)
                {
                    (ball.phase, ball.time) = (Phase.Last, TailDivison / BouncingFlight.StepsPerSecond);
                }

                return 1;
            default:
                // It shrinks where the player is, while its tail comes in.
                head = m_TargetPosition ?? default;
                ball.phase = ball.time < 0 ? Phase.None : Phase.Last;
                return float.Max(ball.time, 0) * BouncingFlight.StepsPerSecond / TailDivison;
        }
    }

    private static void Shoot(ref ParticleInfo ball)
    {
        RandomSource random = EngineHost.Current.Random;
        ball.velocity = BouncingFlight.Shoot(random);
        ball.time = random.Range(0, 0.5f);
        ball.phase = Phase.Upper;
    }

    private static void PullIn(Span<Vector3> tail)
    {
        for (int i = tail.Length - 2; i >= 0; i--)
        {
            Vector3 way = tail[i] - tail[i + 1];
            float length = way.Length();
            tail[i] = length > TailGap ? tail[i + 1] + (way * (TailGap / length)) : tail[i];
        }
    }

    private void Write(int index, ReadOnlySpan<Vector3> tail, Vector3 right, Vector3 up)
    {
        Span<Vector3> corners = m_Vertices.AsSpan(index * CornersOfBall, CornersOfBall);
        Span<Color> colors = m_Colors.AsSpan(index * CornersOfBall, CornersOfBall);
        if (m_ParticleInfo[index].phase == Phase.None)
        {
            corners.Clear();
            colors.Clear();
            return;
        }

        Vector3 head = tail[^1];
        (corners[0], corners[1], corners[2], corners[3]) = (head + right, head + up, head - up, head - right);
        right *= TailWidth;
        for (int i = 0; i < tail.Length; i++)
        {
            (corners[4 + (2 * i)], corners[5 + (2 * i)]) = (tail[i] + right, tail[i] - right);
        }

        Color color = m_ParticleInfo[index].kind switch
        {
            Kind.Hp => m_ColorHp,
            Kind.Mp => m_ColorMp,
            _ => m_ColorNormal,
        };
        colors[..4].Fill(color);
        colors[4..].Fill(color with { A = color.A * TailAlpha });
    }

    private void OnResetPosition(Vector3 worldShift)
    {
        foreach (ref Vector3 position in m_Positions.AsSpan())
        {
            position += worldShift;
        }

        // What is drawn in this frame was written before.
        for (int i = 0; i < m_ParticleInfo.Length; i++)
        {
            if (m_ParticleInfo[i].phase != Phase.None)
            {
                foreach (ref Vector3 corner in m_Vertices.AsSpan(i * CornersOfBall, CornersOfBall))
                {
                    corner += worldShift;
                }
            }
        }

        m_Mesh.SetVertices(m_Vertices);
    }

    private void ResetVertices()
    {
        Array.Clear(m_ParticleInfo);
        Array.Clear(m_Vertices);
        Array.Clear(m_Colors);
        m_Mesh.SetVertices(m_Vertices);
        m_Mesh.SetColors(m_Colors);
        m_MeshRenderer.Enabled = false;
    }

    private struct ParticleInfo
    {
        public Vector3 velocity;

        /// <summary>Seconds until the next phase.</summary>
        public float time;
        public Kind kind;
        public Phase phase;

        /// <summary>The listener still wants to hear of it.</summary>
        public bool check;
    }
}
