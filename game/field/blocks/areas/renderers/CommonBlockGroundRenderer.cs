/*
 * Paints the ground and its lip alike, passing groundColor for both colours.
 */
namespace App.Field.Maps;

/// <summary>The ground of a land.</summary>
public sealed class CommonBlockGroundRenderer : CommonBlockRenderer
{
    public void UpdateRenderer(BaseBlockUpdateParameters updateParameters) => SetColors(updateParameters.groundColor, updateParameters.groundColor);
}
