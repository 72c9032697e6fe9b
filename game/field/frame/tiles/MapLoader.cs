using Engine;

namespace App.Field;

/// <summary>Holds one tile of each layer of the map. It holds none yet.</summary>
public sealed class MapLoader : Component, IBlock
{
    public void Activate()
    {
    }

    public void Deactivate()
    {
    }
}
