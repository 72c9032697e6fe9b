/*
 * Measures how much longer the store takes to load its tables than the protobuf parser needs for
 * the same bytes, and whether look-ups allocate. Multiply enlarges each table file once, before
 * any timing, and Memory hands the results to the store without a download. Measure then
 * alternates between Parse and LoadMasterData and compares the medians. The store of the last run
 * stays alive, because LookUpBytes needs a filled one.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using App.Data;
using Engine;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Bench;

/// <summary>What the store costs over the bare parsing of the same tables, and what a look-up allocates.</summary>
internal static class MasterTables
{
    private const int Copies = 10;
    /// <summary>
    /// Odd, so the median is a real middle: element 20 of 41 sorted times.
    /// </summary>
    private const int Runs = 41;

    public static IEnumerable<Figure> Measure()
    {
        Dictionary<string, (MessageParser Parser, byte[] Content)> tables = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "tables")).ToDictionary(
            path => Path.GetFileName(path), Multiply);

        string folder = Directory.CreateTempSubdirectory().FullName;
        using EngineHost host = new(new EngineOptions { ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"), DataFolder = folder, CacheFolder = folder });
        // Has to be in place before the first LoadMasterData, which gets its tables from here.
        Database.tableSource = new Memory(tables);
        List<double> parsing = [];
        List<double> loading = [];
        for (int i = 0; i < Runs; i++)
        {
            parsing.Add(Time(() => Parse(tables)));
            // Created outside the timed part, so that loading alone is compared with parsing.
            Database.Create();
            loading.Add(Time(Database.instance!.LoadMasterData));
            // The last store is kept for the look-ups below; the earlier ones are destroyed, with
            // a frame in between, before the next is created.
            if (i < Runs - 1)
            {
                Database.Destroy();
                host.Step();
            }
        }

        yield return new Figure("Master tables: loaded against parsed", Median(loading) / Median(parsing), 2);
        yield return new Figure("Master tables: bytes allocated by 1,000 look-ups", LookUpBytes(Database.instance!), 0);
    }

    private static void Parse(Dictionary<string, (MessageParser Parser, byte[] Content)> tables)
    {
        foreach ((MessageParser parser, byte[] content) in tables.Values)
        {
            parser.ParseFrom(content);
        }
    }

    private static long LookUpBytes(Database store)
    {
        // An empty store would find nothing, allocate nothing and pass its limit of 0, so it is
        // refused. The row with id 1 exists when the table has rows, as Multiply counts ids from
        // 1.
        if (!store.ready || store.GetItemData(1) is null)
        {
            throw new InvalidOperationException("The store isn't filled.");
        }

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int id = 0; id < 1000; id++)
        {
            store.GetItemData(id);
        }

        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>Without the collector, which comes the more often the more this program has done before.</summary>
    private static double Time(Action action)
    {
        // Up to 200 MB can be allocated without a collection. An action that needs more ends the
        // region early, and EndNoGCRegion then throws, so raising Copies has its bounds.
        GC.TryStartNoGCRegion(200_000_000);
        long start = Stopwatch.GetTimestamp();
        action();
        double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        GC.EndNoGCRegion();
        return time;
    }

    private static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);

    /// <summary>The demo's table with its rows ten times over, each under keys of its own.</summary>
    private static (MessageParser Parser, byte[] Content) Multiply(string path)
    {
        // The file's name without its extension must be the name of a message type in the schema,
        // and that message must hold its rows in field 1.
        MessageDescriptor type = MasterData.MasterDataReflection.Descriptor.FindTypeByName<MessageDescriptor>(Path.GetFileNameWithoutExtension(path));
        IMessage table = type.Parser.ParseFrom(File.ReadAllBytes(path));
        FieldDescriptor rows = type.FindFieldByNumber(1);
        System.Collections.IList list = (System.Collections.IList)rows.Accessor.GetValue(table);
        // Copied out first, because Clear empties the very list that the table holds.
        IMessage[] original = [.. list.Cast<IMessage>()];
        list.Clear();
        for (int copy = 0; copy < Copies; copy++)
        {
            foreach (IMessage row in original)
            {
                // Going through bytes makes a separate row each time. Adding the same object again
                // would let the keys of the last copy overwrite the earlier ones.
                IMessage added = rows.MessageType.Parser.ParseFrom(row.ToByteArray());
                list.Add(added);
                foreach (FieldDescriptor field in rows.MessageType.Fields.InDeclarationOrder())
                {
                    // The row is already in the list, so Count starts at 1: three rows copied ten
                    // times get the keys 1 to 30. A category is shifted instead, 7 becoming 2007
                    // in copy 2, so that rows that share one still do within their copy. Null
                    // keeps the copied value. A new table whose key has another name needs a case
                    // here.
                    object? key = (type.Name, field.Name) switch
                    {
                        (_, "id") or ("BlockPoi", "poiId") or ("PlayerLevel", "lv") or ("PlayerRank", "rank") => list.Count,
                        ("BlockMonsterEvent", "monsterId") or ("DefaultMagic", "magicType") => list.Count,
                        ("MonsterBattleAi", "category0") => (int)field.Accessor.GetValue(row) + (copy * 1000),
                        ("SoundNonResident", "soundId") => $"{field.Accessor.GetValue(row)}{copy}",
                        _ => null,
                    };
                    if (key is not null)
                    {
                        field.Accessor.SetValue(added, key);
                    }
                }
            }
        }

        return (type.Parser, table.ToByteArray());
    }

    /// <summary>Answers at once, so that no frame counts.</summary>
    private sealed class Memory(Dictionary<string, (MessageParser Parser, byte[] Content)> tables) : ITableSource
    {
        /// <summary>
        /// Calls back before it returns, so the parsing falls within the timed LoadMasterData. A
        /// file that isn't among the tables throws.
        /// </summary>
        public void Download<T>(string file, Func<byte[], T> read, Action<T> onSuccess)
            where T : class => onSuccess(read(tables[file].Content));
    }
}
