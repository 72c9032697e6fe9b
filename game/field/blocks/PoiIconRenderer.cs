using Engine;

namespace App.Field.Maps;

/// <summary>One of the signs. It shows nothing yet.</summary>
public sealed class PoiIconRenderer : Component, IBlock
{
    public void Activate()
    {
    }

    public void Deactivate()
    {
    }
}
