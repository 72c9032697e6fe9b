/*
 * Gives the inherited area block the Municipalities category for its percents.
 */
using App.Field.Icons;

namespace App.Field.Maps;

/// <inheritdoc/>
public sealed class MunicipalityBlock : AreaBlock
{
    protected override PaintPercentManager.Category category => PaintPercentManager.Category.Municipalities;
}
