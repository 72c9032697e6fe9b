using System.Collections.Generic;
using Engine;
using Kxblock;

namespace App.Field.Maps;

/// <summary>Builds the city blocks of the tiles that the map hands in. It builds none yet.</summary>
public sealed class CityBlockManager : BlockManager<CityBlockManager, CityBlockBuilder>
{
    /// <summary>Releases what was made for a tile, and empties the list.</summary>
    public static void DestroyIfInstanceExists(ref List<string>? idList, TileCoord tileCoord) => idList?.Clear();

    /// <summary>Forgets where in a tile its blocks lie.</summary>
    public static void RemoveLatticeIfInstanceExists(TileCoord tileCoord)
    {
    }

    /// <param name="idList">Gets the ids of what was made; made when the caller has none.</param>
    /// <param name="response">None for an empty tile.</param>
    /// <param name="tileCoord">The tile.</param>
    public void Create(ref List<string>? idList, TileData? response, TileCoord tileCoord)
    {
    }

    /// <summary>The origin has moved: finds out anew where blocks lie.</summary>
    public void RecalculateLatticeRect()
    {
    }

    /// <summary>The monster that stands on a block; empty when the block isn't there.</summary>
    public string GetMonsterUniqId(string uniqId) => "";

    /// <summary>The light of the time of day.</summary>
    /// <param name="groundColor">Over all grounds.</param>
    /// <param name="edgeColor">Of a block that can be opened now.</param>
    /// <param name="selectedTexture">What a chosen block shows.</param>
    public void SetEnvironmentColor(Color groundColor, Color edgeColor, Texture? selectedTexture)
    {
    }

    public void SetVisible(bool harvest, bool prop)
    {
    }

    public override int GetDeactiveBlockCapacity() => 256;

    public override string GetName() => "CityBlock";
}
