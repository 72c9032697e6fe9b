/*
 * Gives the inherited area block the Countries category for its percents.
 */
using App.Field.Icons;

namespace App.Field.Maps;

/// <inheritdoc/>
public sealed class CountryBlock : AreaBlock
{
    protected override PaintPercentManager.Category category => PaintPercentManager.Category.Countries;
}
