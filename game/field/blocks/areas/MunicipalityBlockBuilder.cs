namespace App.Field.Maps;

/// <summary>The piece of a municipality that lies in one tile.</summary>
public sealed class MunicipalityBlockBuilder : RoundEdgeBlockBuilder
{
    protected override float lineWidth => 30;
}
