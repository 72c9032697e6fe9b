using Engine;

namespace App.Field.Maps;

/// <summary>The piece of one of the countries that lies in one tile. It shows nothing yet.</summary>
public sealed class CountryBlockBuilder : Component, IBlock
{
    public void Activate()
    {
    }

    public void Deactivate()
    {
    }
}
