namespace App.Field.Maps;

/// <summary>The piece of a country that lies in one tile.</summary>
public sealed class CountryBlockBuilder : RoundEdgeBlockBuilder
{
    protected override float lineWidth => 1600;
}
