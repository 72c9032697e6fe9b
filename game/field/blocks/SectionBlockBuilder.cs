using Engine;

namespace App.Field.Maps;

/// <summary>The piece of one of the sections that lies in one tile. It shows nothing yet.</summary>
public sealed class SectionBlockBuilder : Component, IBlock
{
    public void Activate()
    {
    }

    public void Deactivate()
    {
    }
}
