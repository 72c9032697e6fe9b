using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Fwk.Math;

namespace App.Field.Maps;

// Questions about its ground.
public sealed partial class CityBlock
{
    /// <summary>So many ways are tried, and each so often, half as far each time.</summary>
    private const int kWays = 5;
    private const int kTries = 4;

    /// <summary>The way turns so far from one to the next.</summary>
    private const float kTurn = 1.2252212f;

    /// <summary>The edges of the block that is looked at.</summary>
    private static readonly List<(Vector3 From, Vector3 To)> s_RimEdges = [];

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

    /// <summary>Somewhere on the block, to where one can go straight from a point; the block's middle when there is no such place.</summary>
    public Vector3 GetRandomPosition(Vector3 from)
    {
        float reach = 0;
        bool isInside = false;
        s_RimEdges.Clear();
        foreach (CityBlockBuilder builder in m_BuilderDictionary.Values)
        {
            if (builder is not { meshVertices: { } vertices, meshIndices: { } indices })
            {
                continue;
            }

            Vector3 shift = builder.Transform.Position;
            isInside = isInside || CollisionUtilities.IsInMeshXZ(vertices, indices, from - shift);
            reach = float.Max(reach, float.Max(builder.aabb.Width, builder.aabb.Height));
            builder.AddEdges(s_RimEdges);
        }

        if (isInside)
        {
            RandomSource random = EngineHost.Current.Random;
            float distance = reach * random.Range(0.5f, 1);
            float angle = random.Range(-MathF.PI, MathF.PI);
            for (int way = 0; way < kWays; way++)
            {
                angle += kTurn;
                Vector3 step = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * distance;
                for (int i = 0; i < kTries; i++, step /= 2)
                {
                    if (!IsCrossed(from, from + step))
                    {
                        return from + step;
                    }
                }
            }
        }

        ForcePositionUpdate();
        return position;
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
