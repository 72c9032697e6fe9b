using App.Data;
using Fwk.Math;

namespace App.Field;

/// <summary>A place that the map has told of.</summary>
public sealed class PlaceWork(string uniqId, string name, int functionId, Vector2d location)
{
    public string uniqId { get; } = uniqId;

    public string name { get; } = name;

    /// <summary>What can be done there.</summary>
    public int functionId { get; } = functionId;

    /// <summary>Latitude and longitude.</summary>
    public Vector2d location { get; } = location;

    /// <summary>None when the master data doesn't know what can be done there.</summary>
    public BlockPlaceData? blockPlaceData { get; } = Database.instance?.GetBlockPlaceData(functionId);
}
