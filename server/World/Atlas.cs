using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;

namespace Server.World;

/// <summary>Finds land by its id. Towns that were planned once are kept for a while: requests ask for the same ones again and again.</summary>
public sealed class Atlas(Country country, Names names)
{
    private const int Kept = 2_000;

    private readonly ConcurrentDictionary<Cell, Lot[]> m_Lots = [];
    private readonly ConcurrentDictionary<Cell, Cell> m_Municipalities = [];
    private readonly ConcurrentDictionary<string, int> m_Sizes = [];
    private readonly Harbours m_Harbours = new(country);

    /// <summary>How many municipalities each prefecture has; counting them takes as long as some frames.</summary>
    private readonly Lazy<int[]> m_Prefectures = new(() =>
    {
        int[] counts = new int[Country.Prefectures.Count];
        foreach (Cell municipality in country.Municipalities.Near(country.Bounds).Where(country.IsLand))
        {
            counts[country.PrefectureOf(municipality)]++;
        }

        return counts;
    });

    /// <summary>Does beforehand, on another thread, what the first question would wait for.</summary>
    public void Prepare() => Task.Run(() => m_Prefectures.Value);

    /// <summary>Nothing for an id that no block has.</summary>
    public Lot? Find(string id)
    {
        (int level, Cell section, int number) = Ids.Read(id);
        return level == 1 && LotsOf(section) is var lots && number < lots.Length ? lots[number] : null;
    }

    /// <summary>All blocks of a section by their numbers; none at sea.</summary>
    public Lot[] LotsOf(Cell section)
    {
        if (m_Lots.Count > Kept)
        {
            m_Lots.Clear();
        }

        return m_Lots.GetOrAdd(section, _ =>
        {
            if (!country.IsLand(MunicipalityOf(section)))
            {
                return [];
            }

            Town town = new(country, section);
            return [.. town.Blocks.Select(block => new Lot(town, block))];
        });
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
            2 => LotsOf(cell).Length,
            3 => country.SectionsOf(cell).Sum(section => new Town(country, section).Blocks.Count),
            4 => m_Prefectures.Value[number],
            _ => Country.Prefectures.Count,
        };
    });

    /// <summary>The blocks across the streets and, from a port, those at the other ends of its ferries.</summary>
    public IEnumerable<string> Beside(Lot lot)
    {
        IEnumerable<Town> around = Enumerable.Range(0, lot.Town.Plot.Sides).Select(lot.Town.Plot.Beyond)
            .Select(section => LotsOf(section).FirstOrDefault()?.Town).OfType<Town>().Append(lot.Town);
        IEnumerable<Block> blocks = BlockTiles.Neighbours(lot.Block, around);
        if (m_Harbours.PortOf(lot.Town.Plot.Municipality) is var (port, quay) && port == lot.Block.Section && Harbours.PortBlock(lot.Town, quay) == lot.Block)
        {
            blocks = blocks.Concat(m_Harbours.Ferries(lot.Town.Plot.Municipality));
        }

        return blocks.Select(block => Ids.OfBlock(block.Section, block.Number));
    }

    private Cell MunicipalityOf(Cell section) => m_Municipalities.GetOrAdd(section, country.MunicipalityOf);
}
