using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace App.Field.Maps;

/// <content>The street lamps along city blocks.</content>
public sealed partial class MeshBuilder
{
    /// <summary>From one lamp to the next. A tile is a whole number of them wide: the row goes on in the next one.</summary>
    private const float kLampStep = 50;

    /// <summary>Two around a corner stand no nearer to each other.</summary>
    private const float kLampGap = 24;

    /// <summary>From the edge of the block to the lamp on the street.</summary>
    private const float kLampWay = 2;

    /// <summary>Lamps stand where the edge crosses lines that are the same for all blocks; on the two sides of a street they take turns.</summary>
    public void CreateMeshOfLamps(List<CityBlockLampRenderer> rendererList, Plan plan, Transform parent, Rect rect)
    {
        FindEdges(plan, rect);
        foreach (ref readonly Edge edge in AsSpan(m_Edges))
        {
            Vector3 across = Across(edge.from, edge.to);
            bool isAlongX = MathF.Abs(across.Z) > MathF.Abs(across.X);
            float shift = kLampStep * ((isAlongX ? across.Z : across.X) > 0 ? 0.25f : 0.75f);
            (float from, float to) = isAlongX ? (edge.from.X, edge.to.X) : (edge.from.Z, edge.to.Z);
            float end = MathF.Max(from, to);
            for (float line = (MathF.Ceiling((MathF.Min(from, to) - shift) / kLampStep) * kLampStep) + shift; line < end; line += kLampStep)
            {
                AddLamp(Vector3.Lerp(edge.from, edge.to, (line - from) / (to - from)) + (across * kLampWay));
            }
        }

        if (m_LayoutList.Count > 0)
        {
            Take(rendererList, parent).Initialize(AsSpan(m_LayoutList));
        }

        m_LayoutList.Clear();
        Clear();
    }

    private void AddLamp(Vector3 position)
    {
        if (!m_LayoutList.Exists(other => Vector3.DistanceSquared(other.Translation, position) < kLampGap * kLampGap))
        {
            m_LayoutList.Add(Matrix4x4.CreateTranslation(position));
        }
    }
}
