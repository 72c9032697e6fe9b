using System.Linq;

namespace Server.World;

/// <summary>A city block with the town that it lies in.</summary>
public sealed record Lot(Town Town, Block Block)
{
    public string Id { get; } = Ids.OfBlock(Block.Section, Block.Number);

    public PlaceKind? Shop { get; } = Shops.At(Town, Block);

    /// <summary>In square metres.</summary>
    public int Area { get; } = (int)Shape.Area(Block.Corners);

    /// <summary>0 inside.</summary>
    public double DistanceTo(Spot spot)
    {
        Spot[] corners = Block.Corners;
        return Shape.Room(corners, spot) >= 0 ? 0
            : Enumerable.Range(0, corners.Length).Min(i => Shape.Distance(spot, corners[i], corners[(i + 1) % corners.Length]));
    }
}
