using System.Numerics;

namespace Engine;

/// <summary>What the walker must know of the map on the screen. The game puts it into <see cref="Devices"/> while it shows one.</summary>
public interface IMapView
{
    /// <summary>Where up on the screen leads, in degrees from north to the east.</summary>
    float Heading { get; }

    /// <summary>The place that shows at a point of the screen; none where there is only sky.</summary>
    GeoPlace? FindPlace(Vector2 screen);
}
