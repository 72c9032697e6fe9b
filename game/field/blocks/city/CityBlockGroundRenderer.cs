using System.Numerics;
using Engine;

namespace App.Field.Maps;

/// <summary>Draws a part of a city block. It draws nothing yet.</summary>
public sealed class CityBlockGroundRenderer : Component
{
    public void Initialize(Vector3[] vertices, int[] triangles, RemoteViewType remoteViewType)
    {
    }
}
