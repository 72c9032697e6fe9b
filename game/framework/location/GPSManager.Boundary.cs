using Fwk.Math;

namespace Fwk.Core;

/// <content>The box that the game's map lies in.</content>
public sealed partial class GPSManager
{
    /// <summary>Where a player is who is outside.</summary>
    private static readonly Vector2d m_FixedLocation = new(35.552172, 139.774492);

    private (Vector2d Min, Vector2d Max)? m_Boundary;

    /// <param name="min">The smallest latitude and longitude.</param>
    /// <param name="max">The largest.</param>
    public void SetJapanBoundary(Vector2d min, Vector2d max) => m_Boundary = (min, max);

    /// <summary>False when the place lies outside the box; it is then another, inside.</summary>
    public bool JapanBoundaryCheck(ref Vector2d location)
    {
        if (m_Boundary is not { } box
            || (location.x >= box.Min.x && location.y >= box.Min.y && location.x <= box.Max.x && location.y <= box.Max.y))
        {
            return true;
        }

        location = m_FixedLocation;
        return false;
    }
}
