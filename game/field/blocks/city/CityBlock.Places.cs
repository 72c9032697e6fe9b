using System;
using System.Collections.Generic;
using System.Numerics;
using App.Field.Objects;
using Engine;
using Fwk.Math;

namespace App.Field.Maps;

// Questions about its ground.
public sealed partial class CityBlock
{
    /// <summary>So many ways are tried, and each so often, half as far each time.</summary>
    private const int Ways = 5;
    private const int Tries = 4;

    /// <summary>The way turns so far from one to the next.</summary>
    private const float Turn = 1.2252212f;

    /// <summary>A place to stand is looked for in rings, so far apart.</summary>
    private const int Rings = 12;
    private const float Ring = 4;

    /// <summary>Nobody stands nearer to the edge.</summary>
    private const float Margin = 5;

    /// <summary>Nobody who comes to be seen stands nearer to the viewer.</summary>
    private const float Nearest = 16;

    /// <summary>What stands so far before somebody hides him.</summary>
    private const float Shade = 25;

    /// <summary>The edges of the block that is looked at, and what stands on it.</summary>
    private static readonly List<(Vector3 From, Vector3 To)> s_RimEdges = [];
    private static readonly BlockObstacles s_Obstacles = new();

    /// <summary>How far a point is from the edge of the block, wherever tiles cut it; 0 while none of it is built.</summary>
    public float GetMinDistanceWithFlag(Vector3 point)
    {
        float nearest = float.MaxValue;
        foreach (CityBlockBuilder builder in m_BuilderDictionary.Values)
        {
            nearest = float.Min(nearest, builder.GetMinSqrDistanceWithFlag(point - builder.Transform.Position) ?? float.MaxValue);
        }

        return nearest < float.MaxValue ? float.Sqrt(nearest) : 0;
    }

    /// <summary>The place nearest to the block's middle where somebody stands in nothing, and behind nothing if he can; where it's widest when there is none.</summary>
    /// <param name="radius">How wide he is.</param>
    /// <param name="viewer">Whoever is to see him from there: he stands on that side of the block.</param>
    public Vector3 GetFreePosition(float radius, Vector3? viewer = null)
    {
        FindObstacles();
        Vector3 start = viewer is { } point ? GoNear(point) : position;
        (Vector3 Place, float Room) best = (start, 0);
        Vector3? hidden = null;
        for (int ring = 0; ring < Rings; ring++)
        {
            int ways = Math.Max(6 * ring, 1);
            for (int way = 0; way < ways; way++)
            {
                (float sin, float cos) = MathF.SinCos(way * MathF.Tau / ways);
                Vector3 place = start + (new Vector3(sin, 0, cos) * (ring * Ring));
                float room = s_Obstacles.GetRoom(place);
                if (room <= float.Min(best.Room, radius) || IsAtEdge(place) || !IsInside(place))
                {
                    continue;
                }

                if (room < radius)
                {
                    best = (place, room);
                }
                else if (IsSeen(place))
                {
                    return place;
                }
                else
                {
                    hidden ??= place;
                }
            }
        }

        return hidden ?? best.Place;
    }

    /// <summary>
    /// Somewhere on the block, to where one can go straight from a point: the block's middle when that lies outside, itself when all ways are blocked
    /// or lead behind something.
    /// </summary>
    /// <param name="from">The point.</param>
    /// <param name="radius">How wide whoever goes there is.</param>
    public Vector3 GetRandomPosition(Vector3 from, float radius)
    {
        FindObstacles();
        if (!IsInside(from))
        {
            return position;
        }

        float reach = 0;
        foreach (CityBlockBuilder builder in m_BuilderDictionary.Values)
        {
            reach = float.Max(reach, builder.meshVertices is null ? 0 : float.Max(builder.aabb.Width, builder.aabb.Height));
        }

        RandomSource random = EngineHost.Current.Random;
        float distance = reach * random.Range(0.5f, 1);
        float angle = random.Range(-MathF.PI, MathF.PI);
        Vector3? hidden = null;
        for (int way = 0; way < Ways; way++)
        {
            angle += Turn;
            Vector3 step = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * distance;
            for (int i = 0; i < Tries; i++, step /= 2)
            {
                if (!IsCrossed(from, from + step) && !IsAtEdge(from + step) && s_Obstacles.IsFree(from, from + step, radius))
                {
                    if (IsSeen(from + step))
                    {
                        return from + step;
                    }

                    hidden ??= from + step;
                }
            }
        }

        return hidden is { } place && !IsSeen(from) ? place : from;
    }

    /// <summary>From the middle towards a point, as far as the block goes and not right before it.</summary>
    private Vector3 GoNear(Vector3 point)
    {
        Vector3 way = (point - position) with { Y = 0 };
        Vector3 near = position;
        float distance = way.Length();
        for (float gone = Ring; gone <= distance - Nearest; gone += Ring)
        {
            Vector3 next = position + (way * (gone / distance));
            if (IsAtEdge(next) || !IsInside(next))
            {
                break;
            }

            near = next;
        }

        return near;
    }

    private bool IsInside(Vector3 point)
    {
        foreach (CityBlockBuilder builder in m_BuilderDictionary.Values)
        {
            if (builder is { meshVertices: { } vertices, meshIndices: { } indices }
                && CollisionUtilities.IsInMeshXZ(vertices, indices, point - builder.Transform.Position))
            {
                return true;
            }
        }

        return false;
    }

    private void FindObstacles()
    {
        ForcePositionUpdate();
        s_RimEdges.Clear();
        s_Obstacles.Clear();
        foreach (CityBlockBuilder builder in m_BuilderDictionary.Values)
        {
            builder.AddEdges(s_RimEdges);
            for (int i = 0; i < builder.propPlaces.Count; i++)
            {
                s_Obstacles.Add(builder.propPlaces[i] + builder.Transform.Position, BlockObstacles.PropRadius);
            }
        }

        if (placeUniqId.Length > 0)
        {
            s_Obstacles.Add(position, BlockObstacles.ShopRadius);
        }

        if (TreasureBoxObjectManager.instance?.Get(uniqId) is { } box)
        {
            s_Obstacles.Add(box.position, BlockObstacles.BoxRadius);
        }
    }

    /// <summary>Nothing on the block stands between a place and the camera, as that stands now.</summary>
    private static bool IsSeen(Vector3 place)
    {
        if (CameraController.instance is not { } camera)
        {
            return true;
        }

        Vector3 way = (camera.viewpoint.Position - place) with { Y = 0 };
        return s_Obstacles.IsFree(place, place + (way * (Shade / float.Max(way.Length(), Shade))), 0);
    }

    /// <summary>Whoever stood there would stand over the edge.</summary>
    private static bool IsAtEdge(Vector3 point)
    {
        foreach ((Vector3 a, Vector3 b) in s_RimEdges)
        {
            if (CollisionUtilities.SqrDistancePointSegmentXZ(point, a, b) < Margin * Margin)
            {
                return true;
            }
        }

        return false;
    }

    private static bool IsCrossed(Vector3 from, Vector3 to)
    {
        foreach ((Vector3 a, Vector3 b) in s_RimEdges)
        {
            if (CollisionUtilities.LineIentersected(a.X, a.Z, b.X, b.Z, from.X, from.Z, to.X, to.Z))
            {
                return true;
            }
        }

        return false;
    }
}
