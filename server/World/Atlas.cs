using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;

namespace Server.World;

/// <summary>Finds land by its id. Towns that were planned once are kept for a while: requests ask for the same ones again and again.</summary>
public sealed class Atlas(Country country, Names names)
{
    private const int kKept = 2_000;

    private readonly ConcurrentDictionary<Cell, Town> m_Towns = [];
    private readonly ConcurrentDictionary<Cell, Cell> m_Municipalities = [];
    private readonly ConcurrentDictionary<string, int> m_Sizes = [];
    private readonly Harbours m_Harbours = new(country);

    /// <summary>Nothing for an id that no block has.</summary>
    public Lot? Find(string id)
    {
        (int level, Cell section, int number) = Ids.Read(id);
        return level == 1 && country.IsLand(MunicipalityOf(section)) && TownAt(section) is var town && number < town.Blocks.Count ? new Lot(town, town.Blocks[number]) : null;
    }

    /// <summary>The lands that a block lies in, the smallest first.</summary>
    public IEnumerable<string> IdsAround(string block)
    {
        (int level, Cell section, int _) = Ids.Read(block);
        if (level == 1)
        {
            Cell municipality = MunicipalityOf(section);
            yield return Ids.OfSection(section);
            yield return Ids.OfMunicipality(municipality);
            yield return Ids.OfPrefecture(country.PrefectureOf(municipality));
            yield return Ids.Country;
        }
    }

    /// <summary>Nothing for an id that no land has.</summary>
    public Realm? FindRealm(string id)
    {
        (int level, Cell cell, int number) = Ids.Read(id);
        return level switch
        {
            2 when country.IsLand(MunicipalityOf(cell)) => new Realm(id, level, names.Section(cell)),
            3 when country.IsLand(cell) => new Realm(id, level, names.Municipality(cell)),
            4 when number < Country.Prefectures.Count => new Realm(id, level, Names.Prefecture(number)),
            5 => new Realm(id, level, Names.Whole),
            _ => null,
        };
    }

    /// <summary>How much makes a land whole: blocks in a section or municipality, municipalities in a prefecture, prefectures in the country.</summary>
    public int SizeOf(string id) => m_Sizes.GetOrAdd(id, _ =>
    {
        (int level, Cell cell, int number) = Ids.Read(id);
        return level switch
        {
            2 => TownAt(cell).Blocks.Count,
            3 => country.SectionsOf(cell).Sum(section => new Town(country, section).Blocks.Count),
            4 => country.MunicipalitiesOf(number).Count(),
            _ => Country.Prefectures.Count,
        };
    });

    /// <summary>The blocks across the streets and, from a port, those at the other ends of its ferries.</summary>
    public IEnumerable<string> Beside(Lot lot)
    {
        IEnumerable<Town> around = Enumerable.Range(0, lot.Town.Plot.Sides).Select(lot.Town.Plot.Beyond)
            .Where(section => country.IsLand(MunicipalityOf(section))).Select(TownAt).Append(lot.Town);
        IEnumerable<Block> blocks = BlockTiles.Neighbours(lot.Block, around);
        if (m_Harbours.PortOf(lot.Town.Plot.Municipality) is var (port, quay) && port == lot.Block.Section && Harbours.PortBlock(lot.Town, quay) == lot.Block)
        {
            blocks = blocks.Concat(m_Harbours.Ferries(lot.Town.Plot.Municipality));
        }

        return blocks.Select(block => Ids.OfBlock(block.Section, block.Number));
    }

    private Cell MunicipalityOf(Cell section) => m_Municipalities.GetOrAdd(section, country.MunicipalityOf);

    private Town TownAt(Cell section)
    {
        if (m_Towns.Count > kKept)
        {
            m_Towns.Clear();
        }

        return m_Towns.GetOrAdd(section, _ => new Town(country, section));
    }
}
