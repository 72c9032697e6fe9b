using System.Collections.Generic;
using App.Field.Cache;
using App.Field.Networks;
using Engine;
using Fwk.Core;
using Kxblock;

namespace App.Field;

/// <summary>One level of blocks of a <see cref="MapLoader"/>: fetches a tile unless the level's cache has it, and has its blocks built.</summary>
internal sealed class BlockLayer<TCache>(Component owner, BlockLayer<TCache>.Create create, BlockLayer<TCache>.Destroy destroy)
    where TCache : AbstractCacheManager<TCache, TileData>
{
    private readonly BlockConnector m_Connector = new(owner);
    private List<string>? m_IdList;

    /// <summary>Builds the blocks of a tile, if it has any, and notes their ids.</summary>
    public delegate void Create(ref List<string>? idList, TileData? tile, TileCoord tileCoord);

    /// <summary>Gives back the blocks of a tile.</summary>
    public delegate void Destroy(ref List<string>? idList, TileCoord tileCoord);

    public void Setup(bool isInDomesticArea, TileCoord tileCoord)
    {
        if (SingletonBehaviour<TCache>.instance?.Find(tileCoord) is { } tile)
        {
            m_Connector.Disconnect();
            HandOn(tile, tileCoord);
        }
        else
        {
            m_Connector.Initialize(isInDomesticArea, tileCoord, answer => HandOn(answer, tileCoord));
        }
    }

    public void Teardown(TileCoord tileCoord)
    {
        m_Connector.Disconnect();
        destroy(ref m_IdList, tileCoord);
    }

    private void HandOn(TileData? tile, TileCoord tileCoord)
    {
        create(ref m_IdList, tile, tileCoord);
        SingletonBehaviour<TCache>.instance?.Cache(tileCoord, tile);
    }
}
