using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Lattice = App.Field.Maps.CityBlockManager.Lattice;

namespace App.Field.Maps;

/// <summary>A coarse grid over each tile, so that nobody has to go through all blocks to find those around a point.</summary>
internal sealed class BlockLattices
{
    /// <summary>Cells along each side of a tile.</summary>
    private const int Side = 4;

    private readonly Dictionary<TileCoord, Lattice[]> m_LatticesDictionary = [];
    private readonly List<Lattice> m_LatticeCheckList = [];

    public void Add(TileCoord tileCoord, Rect tileRect)
    {
        if (!m_LatticesDictionary.ContainsKey(tileCoord))
        {
            Lattice[] lattices = new Lattice[Side * Side];
            for (int i = 0; i < lattices.Length; i++)
            {
                lattices[i] = new Lattice();
            }

            SetRects(lattices, tileRect);
            m_LatticesDictionary.Add(tileCoord, lattices);
        }
    }

    public void Remove(TileCoord tileCoord) => m_LatticesDictionary.Remove(tileCoord);

    public void Clear() => m_LatticesDictionary.Clear();

    /// <summary>The origin has moved: finds out anew where the cells lie.</summary>
    public void Recalculate()
    {
        foreach ((TileCoord tileCoord, Lattice[] lattices) in m_LatticesDictionary)
        {
            SetRects(lattices, MapManager.instance!.CalculateTileRectAtGameSpace(tileCoord));
        }
    }

    /// <summary>The cells that a rectangle overlaps; the list is used again by the next call.</summary>
    public List<Lattice> Find(Rect rect)
    {
        m_LatticeCheckList.Clear();
        foreach (Lattice[] lattices in m_LatticesDictionary.Values)
        {
            foreach (Lattice lattice in lattices)
            {
                if (lattice.rect.Overlaps(rect))
                {
                    m_LatticeCheckList.Add(lattice);
                }
            }
        }

        return m_LatticeCheckList;
    }

    /// <summary>Enters a block into all cells that one of its pieces touches.</summary>
    /// <param name="tileCoord">The tile of the piece.</param>
    /// <param name="block">The block.</param>
    /// <param name="rendererRect">Around the piece, from the tile's middle.</param>
    public void Enter(TileCoord tileCoord, CityBlock block, Rect rendererRect)
    {
        if (!m_LatticesDictionary.TryGetValue(tileCoord, out Lattice[]? lattices))
        {
            return;
        }

        Vector2 cell = lattices[0].rect.Size;
        Vector2 middle = cell * (Side / 2);
        (int left, int bottom) = GetCell((rendererRect.Min + middle) / cell);
        (int right, int top) = GetCell((rendererRect.Max + middle) / cell);
        for (int row = bottom; row <= top; row++)
        {
            for (int column = left; column <= right; column++)
            {
                List<CityBlock> blocks = lattices[(row * Side) + column].blockList;
                if (!blocks.Contains(block))
                {
                    blocks.Add(block);
                }
            }
        }
    }

    private static void SetRects(Lattice[] lattices, Rect tileRect)
    {
        Vector2 size = tileRect.Size / Side;
        for (int i = 0; i < lattices.Length; i++)
        {
            (int row, int column) = Math.DivRem(i, Side);
            lattices[i].rect = new Rect(tileRect.Min + (size * new Vector2(column, row)), size);
        }
    }

    private static (int Column, int Row) GetCell(Vector2 place) =>
        (Math.Clamp((int)MathF.Floor(place.X), 0, Side - 1), Math.Clamp((int)MathF.Floor(place.Y), 0, Side - 1));
}
