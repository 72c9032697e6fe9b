using Engine;

namespace App.Field.Maps;

/// <summary>One of the names. It shows nothing yet.</summary>
public sealed class PoiNameRenderer : Component, IBlock
{
    public void Activate()
    {
    }

    public void Deactivate()
    {
    }
}
