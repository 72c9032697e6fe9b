using System.Collections.Generic;
using Engine;

namespace App.Field.Maps;

// Blocks are found by the cells of a grid.
public sealed partial class CityBlockManager
{
    private readonly BlockLattices m_Lattices = new();

    /// <summary>Forgets where in a tile its blocks lie. A tile below zoom 0 stands for all.</summary>
    public static void RemoveLatticeIfInstanceExists(TileCoord tileCoord) => instance?.RemoveLattice(tileCoord);

    public void RemoveLattice(TileCoord tileCoord)
    {
        if (tileCoord.z < 0)
        {
            m_Lattices.Clear();
        }
        else
        {
            m_Lattices.Remove(tileCoord);
        }
    }

    /// <inheritdoc cref="BlockLattices.Recalculate"/>
    public void RecalculateLatticeRect() => m_Lattices.Recalculate();

    /// <inheritdoc cref="BlockLattices.Find"/>
    public List<Lattice> GetLatticeCheckList(Rect rectCheck) => m_Lattices.Find(rectCheck);

    /// <summary>A cell of the grid, with the blocks that have some of it.</summary>
    public sealed class Lattice
    {
        public Rect rect { get; set; }

        public List<CityBlock> blockList { get; } = [];
    }
}
