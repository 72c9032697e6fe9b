using System;
using System.Collections.Generic;
using System.Linq;

namespace Server.World;

/// <summary>
/// How coasts and borders run when they are seen from afar, without the zigzag of the cells that make up the lands: each
/// corner is drawn towards the next ones along its border, a few times over. The coast is the same whatever lands lie at it.
/// </summary>
/// <param name="lattice">What the lands are made of.</param>
/// <param name="landOf">The land of a cell, and whether it is one at all.</param>
/// <param name="times">How soft they become.</param>
internal sealed class SoftBorders<T>(Lattice lattice, Func<Cell, (bool IsLand, T Land)> landOf, int times)
    where T : IEquatable<T>
{
    private readonly Dictionary<Cell, (Region Region, (bool IsLand, T Land) Land)> m_Cells = [];
    private readonly Dictionary<(Spot Corner, int Times), Spot> m_Corners = [];

    public (bool IsLand, T Land) LandOf(Cell cell) => Find(cell).Land;

    /// <summary>Whether something else lies behind each side of a cell.</summary>
    public bool[] Ends(Cell cell) => Array.ConvertAll(Find(cell).Region.Beyond, other => !LandOf(other).Equals(LandOf(cell)));

    /// <summary>The corners of a cell; side k runs from corner k to the next one, as in its region.</summary>
    public Spot[] Around(Cell cell) => [.. Enumerable.Range(0, Find(cell).Region.Corners.Length).Select(k => Soften(cell, k, times))];

    /// <summary>All three cells that meet in a corner get the very same place.</summary>
    private Spot Soften(Cell cell, int k, int left)
    {
        (Region region, (bool IsLand, T Land) land) = Find(cell);
        int count = region.Corners.Length;
        Spot corner = region.Corners[k];
        if (left == 0)
        {
            return corner;
        }

        if (m_Corners.TryGetValue((corner, left), out Spot soft))
        {
            return soft;
        }

        int before = (k + count - 1) % count;
        Cell one = region.Beyond[before], other = region.Beyond[k];
        (bool IsLand, T Land) oneLand = Find(one).Land, otherLand = Find(other).Land;
        bool isCoast = land.IsLand != oneLand.IsLand || land.IsLand != otherLand.IsLand;
        Spot ends = default;
        int borders = 0;
        if (Parts(land, oneLand))
        {
            ends += Soften(cell, before, left - 1);
            borders++;
        }

        if (Parts(land, otherLand))
        {
            ends += Soften(cell, (k + 1) % count, left - 1);
            borders++;
        }

        if (Parts(oneLand, otherLand) && FarEnd(one, other, corner) is { } far)
        {
            ends += Soften(one, far, left - 1);
            borders++;
        }

        soft = Soften(cell, k, left - 1);
        return m_Corners[(corner, left)] = borders == 2 ? (soft * 0.5) + (ends * 0.25) : soft;

        bool Parts((bool IsLand, T Land) a, (bool IsLand, T Land) b) => isCoast ? a.IsLand != b.IsLand : !a.Equals(b);
    }

    /// <summary>The other corner that two cells share.</summary>
    private int? FarEnd(Cell cell, Cell beyond, Spot corner)
    {
        Region region = Find(cell).Region;
        int side = Array.IndexOf(region.Beyond, beyond);
        return side < 0 ? null : region.Corners[side] == corner ? (side + 1) % region.Corners.Length : side;
    }

    private (Region Region, (bool IsLand, T Land) Land) Find(Cell cell)
    {
        if (!m_Cells.TryGetValue(cell, out (Region, (bool, T)) found))
        {
            m_Cells[cell] = found = (lattice.Region(cell), landOf(cell));
        }

        return found;
    }
}
