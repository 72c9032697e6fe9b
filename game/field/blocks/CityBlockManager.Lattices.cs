using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace App.Field.Maps;

// A coarse grid over each tile, so that nobody has to go through all blocks to find those around a point.
public sealed partial class CityBlockManager
{
    /// <summary>Cells along each side of a tile.</summary>
    private const int NumberOfWorkDictionaryLaticeDiv = 4;

    private readonly Dictionary<TileCoord, Lattice[]> m_LatticesDictionary = [];
    private readonly List<Lattice> m_LatticeCheckList = [];

    /// <summary>Forgets where in a tile its blocks lie. A tile below zoom 0 stands for all.</summary>
    public static void RemoveLatticeIfInstanceExists(TileCoord tileCoord) => instance?.RemoveLattice(tileCoord);

    public void RemoveLattice(TileCoord tileCoord)
    {
        if (tileCoord.z < 0)
        {
            m_LatticesDictionary.Clear();
        }
        else
        {
            m_LatticesDictionary.Remove(tileCoord);
        }
    }

    /// <summary>The origin has moved: finds out anew where the cells lie.</summary>
    public void RecalculateLatticeRect()
    {
        foreach ((TileCoord tileCoord, Lattice[] lattices) in m_LatticesDictionary)
        {
            SetRects(lattices, MapManager.instance!.CalculateTileRectAtGameSpace(tileCoord));
        }
    }

    /// <summary>The cells that a rectangle overlaps; the list is used again by the next call.</summary>
    public List<Lattice> GetLatticeCheckList(Rect rectCheck)
    {
        m_LatticeCheckList.Clear();
        foreach (Lattice[] lattices in m_LatticesDictionary.Values)
        {
            foreach (Lattice lattice in lattices)
            {
                if (lattice.rect.Overlaps(rectCheck))
                {
                    m_LatticeCheckList.Add(lattice);
                }
            }
        }

        return m_LatticeCheckList;
    }

    private void AddLattices(TileCoord tileCoord, Rect tileRect)
    {
        if (!m_LatticesDictionary.ContainsKey(tileCoord))
        {
            Lattice[] lattices = new Lattice[NumberOfWorkDictionaryLaticeDiv * NumberOfWorkDictionaryLaticeDiv];
            for (int i = 0; i < lattices.Length; i++)
            {
                lattices[i] = new Lattice();
            }

            SetRects(lattices, tileRect);
            m_LatticesDictionary.Add(tileCoord, lattices);
        }
    }

    private static void SetRects(Lattice[] lattices, Rect tileRect)
    {
        Vector2 size = tileRect.Size / NumberOfWorkDictionaryLaticeDiv;
        for (int i = 0; i < lattices.Length; i++)
        {
            (int row, int column) = Math.DivRem(i, NumberOfWorkDictionaryLaticeDiv);
            lattices[i].rect = new Rect(tileRect.Min + (size * new Vector2(column, row)), size);
        }
    }

    /// <summary>Enters a block into all cells that one of its pieces touches.</summary>
    /// <param name="tileCoord">The tile of the piece.</param>
    /// <param name="block">The block.</param>
    /// <param name="rendererRect">Around the piece, from the tile's middle.</param>
    private void SelectLatticeAndAddCityBlock(TileCoord tileCoord, CityBlock block, Rect rendererRect)
    {
        if (!m_LatticesDictionary.TryGetValue(tileCoord, out Lattice[]? lattices))
        {
            return;
        }

        Vector2 cell = lattices[0].rect.Size;
        Vector2 middle = cell * (NumberOfWorkDictionaryLaticeDiv / 2);
        (int left, int bottom) = GetCell((rendererRect.Min + middle) / cell);
        (int right, int top) = GetCell((rendererRect.Max + middle) / cell);
        for (int row = bottom; row <= top; row++)
        {
            for (int column = left; column <= right; column++)
            {
                List<CityBlock> blocks = lattices[(row * NumberOfWorkDictionaryLaticeDiv) + column].blockList;
                if (!blocks.Contains(block))
                {
                    blocks.Add(block);
                }
            }
        }
    }

    private static (int Column, int Row) GetCell(Vector2 place) => (
        Math.Clamp((int)MathF.Floor(place.X), 0, NumberOfWorkDictionaryLaticeDiv - 1), Math.Clamp((int)MathF.Floor(place.Y), 0, NumberOfWorkDictionaryLaticeDiv - 1));

    /// <summary>A cell of the grid, with the blocks that have some of it.</summary>
    public sealed class Lattice
    {
        public Rect rect { get; set; }

        public List<CityBlock> blockList { get; } = [];
    }
}
