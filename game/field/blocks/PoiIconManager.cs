using System.Collections.Generic;
using Kxplace;

namespace App.Field.Maps;

/// <summary>Shows the signs of places on the map. It shows none yet.</summary>
public sealed class PoiIconManager : BlockManager<PoiIconManager, PoiIconRenderer>
{
    /// <summary>Gives back all that the list names, and empties it.</summary>
    public static void DestroyIfInstanceExists(ref List<string>? idList) => idList?.Clear();

    /// <param name="idList">Gets the place's id; made when the caller has none.</param>
    /// <param name="place">The place.</param>
    public void Create(ref List<string>? idList, Place place, int iconIndex, float scale, float height, int attitude)
    {
    }

    public override int GetDeactiveBlockCapacity() => 16;

    public override string GetName() => "PoiIcon";
}
