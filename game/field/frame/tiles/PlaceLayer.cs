/*
 * Gets the places of one tile, from PlaceCacheManager if it has them and otherwise through the
 * connector, and spreads them over the managers that show them. Both ways end in HandOn, which
 * gives each place to the city blocks, to the icons and names, to both or to neither, as the
 * database knows its type. The two id lists collect what was created for this tile, so that the
 * teardown methods can remove just that.
 */
using System.Collections.Generic;
using App.Data;
using App.Field.Cache;
using App.Field.Maps;
using App.Field.Networks;
using Engine;
using Fwk.Math;
using Kxplace;

namespace App.Field;

/// <summary>The places of a <see cref="MapLoader"/>: what stands on them belongs to blocks, their signs and names to the map.</summary>
internal sealed class PlaceLayer(Component owner)
{
    private readonly PlaceConnector m_Connector = new(owner);
    private List<string>? m_PoiIconCoordIdList;
    private List<string>? m_PoiNameCoordIdList;

    public void Setup(bool isInDomesticArea, TileCoord tileCoord)
    {
        if (PlaceCacheManager.instance?.Find(tileCoord) is { } tile)
        {
            // A fetch for an earlier tile may still be running, and its answer would add that
            // tile's places to this one's. The other branch needs no such call, as Initialize
            // disconnects first.
            m_Connector.Disconnect();
            HandOn(tile, tileCoord);
        }
        else
        {
            m_Connector.Initialize(isInDomesticArea, tileCoord, answer => HandOn(answer, tileCoord));
        }
    }

    /// <summary>
    /// Icons stay until TeardownIcons is called, so removing everything takes both calls.
    /// </summary>
    public void Teardown()
    {
        m_Connector.Disconnect();
        PoiNameManager.DestroyIfInstanceExists(ref m_PoiNameCoordIdList);
    }

    public void TeardownIcons() => PoiIconManager.DestroyIfInstanceExists(ref m_PoiIconCoordIdList);

    private void HandOn(TileData? tile, TileCoord tileCoord)
    {
        // Without a database no type can be looked up, so the tile is not cached here either.
        if (tile is null || Database.instance is not { } database)
        {
            return;
        }

        foreach (Place place in tile.Places)
        {
            if (place.Point is not { } point)
            {
                continue;
            }

            if (database.GetBlockPlace(place.TypeId) is { } function)
            {
                CityBlockPlaceManager.instance?.AddPlace(place.Id, place.Name, function.placeFunction, new Vector2d(point.Lat, point.Lng));
            }

            if (database.GetBlockPoi(place.TypeId) is { } label)
            {
                Label(place, label);
            }
        }

        PlaceCacheManager.instance?.Cache(tileCoord, tile);
    }

    private void Label(Place place, BlockPoi label)
    {
        // Index 0 is a valid icon; a negative one means that the type has only a name.
        if (label.iconIndex >= 0)
        {
            PoiIconManager.instance?.Create(ref m_PoiIconCoordIdList, place, label.iconIndex, label.iconSize, label.iconHeight, label.iconAttitude);
        }

        if (place.Name.Length > 0)
        {
            PoiNameManager.instance?.Create(
                ref m_PoiNameCoordIdList, place, place.Name, label.textSize, label.textSpacing, label.textColor, label.textFix);
        }
    }
}
