using System.Numerics;

namespace App.Field.Maps;

/// <inheritdoc/>
public sealed class SectionBlockUpdateParameters : AreaBlockUpdateParameters
{
    /// <summary>Which part of the edge's texture shows across it, and how often it comes again along it.</summary>
    public Vector4 uvParam { get; init; }
}
