using System.Collections.Generic;
using Kxplace;

namespace App.Field.Maps;

/// <summary>Shows the names of places on the map. It shows none yet.</summary>
public sealed class PoiNameManager : BlockManager<PoiNameManager, PoiNameRenderer>
{
    /// <summary>Gives back all that the list names, and empties it.</summary>
    public static void DestroyIfInstanceExists(ref List<string>? idList) => idList?.Clear();

    /// <param name="idList">Gets the place's id; made when the caller has none.</param>
    /// <param name="place">The place.</param>
    public void Create(ref List<string>? idList, Place place, string name, int textSize, float textSpacing, string textColor, bool textFix)
    {
    }

    public override int GetDeactiveBlockCapacity() => 256;

    public override string GetName() => "PoiName";
}
