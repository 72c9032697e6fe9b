using App.Work;

namespace App.Field.Maps;

/// <summary>Shows the countries of the map. Before there is a player they have no percents.</summary>
public sealed class CountryBlockManager : CountryEdgeBlockManager<CountryBlockManager, CountryBlock, CountryBlockBuilder>
{
    protected override int percentLevel => 5;

    protected override bool needsPercents => base.needsPercents && HasPlayer;

    private static bool HasPlayer => UserData.instance.playerId.Length > 0;

    public override void SetVisible(bool groundAndEdgeVisible)
    {
        updateParameters.displayPaintPercent = HasPlayer;
        base.SetVisible(groundAndEdgeVisible);
    }

    public override int GetDeactiveBlockCapacity() => 4;

    public override string GetName() => "CountryBlock";
}
