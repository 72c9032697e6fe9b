/*
 * Ties municipality blocks to their builders through the shared edge manager, adding only percent
 * level 3, a capacity and a name.
 */
namespace App.Field.Maps;

/// <summary>Shows the municipalities of the map.</summary>
public sealed class MunicipalityBlockManager : CountryEdgeBlockManager<MunicipalityBlockManager, MunicipalityBlock, MunicipalityBlockBuilder>
{
    protected override int percentLevel => 3;

    public override int GetDeactiveBlockCapacity() => 128;

    public override string GetName() => "MunicipalityBlock";
}
