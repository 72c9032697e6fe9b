using System.Collections.Generic;
using System.Numerics;
using Fwk.Core;

namespace App.Field;

/// <summary>Knows what there is to look at.</summary>
public sealed class LookPointManager : SingletonBehaviour<LookPointManager>
{
    private readonly Dictionary<string, ILookPoint> m_LookPointDictionary = [];

    /// <summary>The first one of a name stays.</summary>
    public void AddLookPoint(ILookPoint lookPoint) => m_LookPointDictionary.TryAdd(lookPoint.Name, lookPoint);

    public void RemoveLookPoint(ILookPoint lookPoint) => m_LookPointDictionary.Remove(lookPoint.Name);

    /// <summary>The point nearest to a place, however far it is; none when there is nothing to look at.</summary>
    /// <param name="position">The place.</param>
    /// <param name="radius">How far one cares to look.</param>
    public Vector3? GetLookPoint(Vector3 position, float radius)
    {
        Vector3? nearest = null;
        foreach (ILookPoint point in m_LookPointDictionary.Values)
        {
            Vector3 place = point.lookPosition;
            if (nearest is null || Vector3.DistanceSquared(place, position) < Vector3.DistanceSquared(nearest.Value, position))
            {
                nearest = place;
            }
        }

        return nearest;
    }

    protected override void OnDestroySingleton() => m_LookPointDictionary.Clear();
}
