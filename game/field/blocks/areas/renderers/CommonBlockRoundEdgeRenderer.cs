namespace App.Field.Maps;

/// <summary>The broad edge of a large land.</summary>
public sealed class CommonBlockRoundEdgeRenderer : CommonBlockRenderer
{
    public void UpdateRenderer(BaseBlockUpdateParameters updateParameters) => SetColors(updateParameters.edgeColor, updateParameters.groundColor);
}
