using Fwk.Core;
using Fwk.Math;

namespace App.Field;

/// <summary>Brings places together with the city blocks that they stand on. It knows none yet.</summary>
public sealed class CityBlockPlaceManager : SingletonBehaviour<CityBlockPlaceManager>
{
    public void AddPlace(string placeUniqId, string name, int functionId, Vector2d location)
    {
    }
}
