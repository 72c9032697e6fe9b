/*
 * Ties prefecture blocks to their builders through the shared edge manager, adding percent level
 * 4, a capacity and a name.
 */
namespace App.Field.Maps;

/// <summary>Shows the prefectures of the map.</summary>
public sealed class PrefectureBlockManager : CountryEdgeBlockManager<PrefectureBlockManager, PrefectureBlock, PrefectureBlockBuilder>
{
    protected override int percentLevel => 4;

    public override int GetDeactiveBlockCapacity() => 16;

    public override string GetName() => "PrefectureBlock";
}
