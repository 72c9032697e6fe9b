using Fwk.Math;

namespace App.Field.Maps;

/// <summary>A label that stands at a place of the map.</summary>
public interface IPoiRenderer
{
    /// <summary>Latitude and longitude.</summary>
    Vector2d location { get; }
}
