using System.Collections.Generic;
using Kxblock;

namespace App.Field.Maps;

/// <summary>Builds the prefectures of the tiles that the map hands in. It builds none yet.</summary>
public sealed class PrefectureBlockManager : BlockManager<PrefectureBlockManager, PrefectureBlockBuilder>
{
    /// <summary>Releases what was made for a tile, and empties the list.</summary>
    public static void DestroyIfInstanceExists(ref List<string>? idList, TileCoord tileCoord) => idList?.Clear();

    /// <param name="idList">Gets the ids of what was made; made when the caller has none.</param>
    /// <param name="response">None for an empty tile.</param>
    /// <param name="tileCoord">The tile.</param>
    public void Create(ref List<string>? idList, TileData? response, TileCoord tileCoord)
    {
    }

    public void SetVisible(bool groundVisible)
    {
    }

    public void SetCountryEdgeVisible(bool value)
    {
    }

    public override int GetDeactiveBlockCapacity() => 16;

    public override string GetName() => "PrefectureBlock";
}
