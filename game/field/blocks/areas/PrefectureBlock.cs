/*
 * Gives the inherited area block the Prefectures category for its percents.
 */
using App.Field.Icons;

namespace App.Field.Maps;

/// <inheritdoc/>
public sealed class PrefectureBlock : AreaBlock
{
    protected override PaintPercentManager.Category category => PaintPercentManager.Category.Prefectures;
}
