using Engine;

namespace App.Field.Maps;

/// <summary>The piece of one of the prefectures that lies in one tile. It shows nothing yet.</summary>
public sealed class PrefectureBlockBuilder : Component, IBlock
{
    public void Activate()
    {
    }

    public void Deactivate()
    {
    }
}
