using System.Numerics;

namespace App.Field.Maps;

/// <inheritdoc/>
public sealed class SectionBlockUpdateParameters : AreaBlockUpdateParameters
{
    /// <summary>Which part of the edge shows across it, and how many dashes there are along it.</summary>
    public Vector4 uvParam { get; init; }
}
