using Engine;

namespace App.Field.Maps;

/// <summary>Draws a part of a city block. It draws nothing yet.</summary>
public sealed class CityBlockPropRenderer : Component
{
    public void Initialize(Mesh mesh, RemoteViewType remoteViewType)
    {
    }
}
