using Engine;

namespace App.Field.Maps;

/// <summary>The piece of one of the municipalities that lies in one tile. It shows nothing yet.</summary>
public sealed class MunicipalityBlockBuilder : Component, IBlock
{
    public void Activate()
    {
    }

    public void Deactivate()
    {
    }
}
