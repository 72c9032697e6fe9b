namespace App.Field.Maps;

/// <summary>The piece of a prefecture that lies in one tile.</summary>
public sealed class PrefectureBlockBuilder : RoundEdgeBlockBuilder
{
    protected override float lineWidth => 250;
}
