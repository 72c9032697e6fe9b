/*
 * Checks how the Database fills its tables, from the game's own files or from a server, and how
 * its lookups choose rows. Begin sets a fake Source, creates the store and starts the requests; a
 * test then answers them one by one or all together and steps a frame before it looks. The table
 * source and the store are static, so the source is put back after each test. Dump turns the
 * store's dictionaries into text, to compare two ways of loading row by row.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Engine;
using Fwk.Scene;
using Google.Protobuf;
using MasterData;
using Xunit;
using Database = App.Data.Database;
using ITableSource = App.Data.ITableSource;

namespace Tests;

public sealed class DatabaseTests : EngineTest, IDisposable
{
    /// <summary>
    /// Read before the test body runs, so it holds the source that was set before this test changed
    /// it.
    /// </summary>
    private readonly ITableSource m_Source = Database.tableSource;

    /// <summary>
    /// xUnit disposes through the interface, and since the class lists IDisposable again, that call
    /// lands here. The call to Dispose() inside means the inherited public method and not this one,
    /// so it doesn't recurse.
    /// </summary>
    void IDisposable.Dispose()
    {
        Database.tableSource = m_Source;
        Dispose();
    }

    [Fact]
    public void ServerFilesAndLocalTablesGiveEqualRecords()
    {
        Database.tableSource = new TableFiles();
        List<string> fromServer = Dump(MasterTables.Load(Host, local: false));
        Database.Destroy();
        // Destroying takes effect with the next frame, and only then can a second store be loaded.
        Step();
        List<string> fromGame = Dump(MasterTables.Load(Host, local: true));

        // Guards the comparison below, which two empty lists would pass as well.
        Assert.True(fromServer.Count > 1500);
        Assert.Equal(fromServer, fromGame);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WithoutCommunicationTheTablesComeFromTheGame()
    {
        // With this flag set the store must become ready without asking the source for anything.
        new GameObject("Sequences").AddComponent<SequenceManager>().debugNoCommunication = true;
        Source source = new();
        Database store = Begin(source);

        StepUntil(() => store.ready);
        Assert.Empty(source.Requests);
        Assert.NotEmpty(store.skinDictionary!);
    }

    [Fact]
    public void EveryTableIsRequestedAtOnceAndCountedWhenItIsIn()
    {
        Source source = new();
        Database store = Begin(source);

        Assert.Equal((50, 0), (store.requestCount, store.loadedCount));
        Assert.Equal(50, source.Requests.Distinct().Count());

        for (int i = 1; i < 50; i++)
        {
            // Answer takes the file off the waiting list, so index 0 is a different table each
            // time. Empty content is a valid message without rows.
            source.Answer(source.Requests[0], []);
            Step();
            Assert.Equal((50, i, false), (store.requestCount, store.loadedCount, store.ready));
        }

        source.Answer(source.Requests[0], []);
        Step();
        Assert.True(store.ready);
        Assert.Empty(store.skinDictionary!);
    }

    [Fact]
    public void ABrokenTableTellsItsRowAndLoadsWholeOnceItIsMended()
    {
        Source source = new();
        Database store = Begin(source);
        // Leaves BlockPoi as the only table still out, which is why Fail expects 49 loaded.
        foreach (string other in source.Requests.Where(file => file != "BlockPoi.pbf").ToList())
        {
            source.Answer(other, []);
        }

        Fail([0x0a, 0x7f, 1], "");
        // The icon index has to fit a signed byte, so 128 is one too many while the -128 further
        // down is accepted. Row 1 has been read by the time row 2 fails.
        Fail(Pois(new() { Id = 1, PoiId = 1 }, new() { Id = 2, IconIndex = 128 }), "row 2: iconIndex = 128 doesn't fit into 8 bits");
        Fail(Pois(new() { Id = 1 }, new() { Id = 1 }), "row 2: the id 1 is taken already");

        // Uses the id 1 again, which the failed attempts had read already. It would count as taken
        // if any of their rows had stayed in the table.
        source.Answer("BlockPoi.pbf", Pois(new() { Id = 1, PoiId = 5, IconIndex = -128 }, new() { Id = 2, PoiId = 1 }));
        Step();
        Assert.True(store.ready);
        // The lookup goes by PoiId and not by Id: 5 finds the row with id 1, and 1 finds the row
        // with id 2.
        Assert.Equal((-128, 2), (store.GetBlockPoi(5)!.iconIndex, store.GetBlockPoi(1)!.id));

        void Fail(byte[] content, string message)
        {
            // The source reads the content inside Answer, so the exception comes out here. The
            // request stays open and can be answered again.
            Exception exception = Assert.ThrowsAny<Exception>(() => source.Answer("BlockPoi.pbf", content));
            Assert.StartsWith(message, exception.Message);
            Step();
            Assert.Equal((49, false), (store.loadedCount, store.ready));
        }
    }

    [Fact]
    public void ADestroyedStoreIsEmptyAndLeavesTheNextOneAlone()
    {
        Source source = new();
        Database old = Begin(source);
        Dictionary<string, App.Data.Sound> sounds = old.soundDictionary!;
        Assert.NotEmpty(sounds);

        Database.Create();
        // A second Create keeps the store that is there.
        Assert.Same(old, Database.instance);
        Database.Destroy();
        Step();
        Assert.Null(Database.instance);
        // The dictionary itself is emptied, so whoever still holds it sees no old rows.
        Assert.Empty(sounds);
        Assert.Equal((false, false, 0, 0), (old.ready, old.readyLocal, old.requestCount, old.loadedCount));

        Database.Create();
        Database next = Database.instance!;
        // This answers a request of the destroyed store. It must neither fill the old tables nor
        // count for the new store.
        source.Answer("Skin.pbf", []);
        Step();
        Assert.Equal(0, next.loadedCount - next.requestCount);
        Assert.Null(old.skinDictionary);
        Database.Destroy();
        // Destroying twice must do no harm.
        Database.Destroy();
    }

    [Fact]
    public void LooksRowsUpByTheNumberThatTheGameKnows()
    {
        Source source = new()
        {
            Tables =
            {
                ["BlockMonsterEvent"] = new BlockMonsterEvent { BlockMonsterEventRecord = { new blockMonsterEventRecord { Id = 5, MonsterId = 9 }, new blockMonsterEventRecord { Id = 6, MonsterId = 5 } } },
                ["MonsterDisplayPriority"] = new MonsterDisplayPriority
                {
                    MonsterDisplayPriorityRecord =
                    {
                        new monsterDisplayPriorityRecord { Id = 1, MonsterId1 = 7, MonsterId2 = 9 },
                        new monsterDisplayPriorityRecord { Id = 2, MonsterId1 = 9, MonsterId2 = 7 },
                        new monsterDisplayPriorityRecord { Id = 3, MonsterId1 = 7, MonsterId2 = 7 },
                    },
                },
                ["OpContinueProduct"] = new OpContinueProduct
                {
                    OpContinueProductRecord =
                    {
                        new opContinueProductRecord { Id = 1, OsType = "Android", PurchasePrice = 1 },
                        new opContinueProductRecord { Id = 2, PurchasePrice = 2 },
                        new opContinueProductRecord { Id = 3, OsType = "android", PurchasePrice = 3 },
                    },
                },
            },
        };
        // The ids and monster numbers above cross on purpose, so a lookup by the wrong column
        // would find a different row.
        Database store = Begin(source);
        source.AnswerAll();
        Step();

        // Monster 5 stands in the row with id 6. No row has monster 6, so that lookup gives null
        // although the id exists.
        Assert.Equal(6, store.GetBlockMonsterEvent(5)!.id);
        Assert.Null(store.GetBlockMonsterEvent(6));
        // Collects MonsterId2 of the rows whose MonsterId1 is 7, in table order: rows 1 and 3 give
        // 9 and 7.
        Assert.Equal([9, 7], store.GetMonsterDisplaySet(7)!);
        Assert.Equal([7], store.GetMonsterDisplaySet(9)!);
        Assert.Null(store.GetMonsterDisplaySet(1));
        // The price 3 belongs to the row marked "android" in lower case, which is taken over
        // "Android" and over the row without a system.
        Assert.Equal(3, store.GetWalkStoneCountForContinue());
        Assert.Null(store.GetProductItemBoxExpansion());
    }

    [Fact]
    public void LaddersGiveTheLastStepThatIsPaidFor()
    {
        Source source = new()
        {
            Tables =
            {
                ["PlayerLevel"] = new PlayerLevel { PlayerLevelRecord = { Level(1, 0), Level(2, 10), Level(3, 30) } },
                ["PlayerRank"] = new PlayerRank { PlayerRankRecord = { Rank(1, 0), Rank(2, 5_000_000_000), Rank(3, 6_000_000_000) } },
                ["PlayerMagic"] = new PlayerMagic { PlayerMagicRecord = { Magic(1, 1, 0), Magic(2, 1, 10), Magic(3, 1, 20), Magic(4, 2, 20) } },
            },
        };
        Database store = Begin(source);
        source.AnswerAll();
        Step();

        // The steps begin at 0, 10 and 30. So 9 still gives level 1, 10 reaches level 2 exactly,
        // and -1 lies below the first step and gives null.
        Assert.Equal([null, 1, 2, 3], new[] { -1, 9, 10, 1000 }.Select(exp => store.CalculatePlayerLevel(exp)?.lv));
        // These amounts don't fit into 32 bits, so the comparison has to be made with long values.
        Assert.Equal([null, 1, 2, 3], new[] { -1, 4_999_999_999, 5_000_000_000, long.MaxValue }.Select(exp => store.CalculatePlayerRank(exp)?.rank));
        // The result has one entry per rank, with the highest row that is paid for. At 19, rank 1
        // is at row 2 and rank 2, which starts at 20, is left out.
        Assert.Equal([(1, 2)], store.CalculatePlayerMagic(8, 19)!.Select(step => (step.Key, step.Value.id)));
        Assert.Equal([(1, 3), (2, 4)], store.CalculatePlayerMagic(8, 20)!.Select(step => (step.Key, step.Value.id)));
        // A known type with too little experience gives an empty result, an unknown type gives
        // null.
        Assert.Empty(store.CalculatePlayerMagic(8, -1)!);
        Assert.Null(store.CalculatePlayerMagic(9, 100));

        // The id is kept apart from the level, so a mix-up of the two would show.
        static playerLevelRecord Level(int level, int exp) => new() { Id = level + 100, Lv = level, LvExp = exp };
        static playerRankRecord Rank(int rank, long exp) => new() { Id = rank + 100, Rank = rank, RankExp = exp };
        static playerMagicRecord Magic(int id, int rank, int exp) => new() { Id = id, Rank = rank, Exp = exp, Type = 8 };
    }

    private static byte[] Pois(params blockPoiRecord[] rows) => new BlockPoi { BlockPoiRecord = { rows } }.ToByteArray();

    private static Database Begin(Source source)
    {
        // The source has to be in place before the requests go out. The local tables are ready
        // straight after Create, while the others are only asked for by LoadMasterData.
        Database.tableSource = source;
        Database.Create();
        Database store = Database.instance!;
        Assert.True(store.readyLocal);
        store.LoadMasterData();
        return store;
    }

    /// <summary>Every table's rows as text, in their order.</summary>
    private static List<string> Dump(Database store) =>
    [
        .. typeof(Database).GetFields(BindingFlags.NonPublic | BindingFlags.Instance)
            .Where(field => field.GetValue(store) is IDictionary)
            .SelectMany(field => ((IDictionary)field.GetValue(store)!).Values.Cast<object>().Select(row => $"{field.Name}: {row}")),
    ];

    /// <summary>A server whose answers come when the test says so.</summary>
    private sealed class Source : ITableSource
    {
        /// <summary>
        /// Holds, for each open request, the step that reads the content and hands the table on.
        /// Adding the same file twice would throw.
        /// </summary>
        private readonly Dictionary<string, Action<byte[]>> m_Waiting = [];

        public Dictionary<string, IMessage> Tables { get; } = [];

        public List<string> Requests => [.. m_Waiting.Keys];

        public void Download<T>(string file, Func<byte[], T> read, Action<T> onSuccess)
            where T : class => m_Waiting.Add(file, content => onSuccess(read(content)));

        /// <summary>Like the real one, it is asked again when the table can't be read.</summary>
        public void Answer(string file, byte[] content)
        {
            // If reading throws, the line below is skipped and the request stays open.
            m_Waiting[file](content);
            m_Waiting.Remove(file);
        }

        public void AnswerAll()
        {
            // Requests builds a new list on each call, so Answer may remove entries during the
            // loop.
            foreach (string file in Requests)
            {
                // Cuts off ".pbf", so "PlayerLevel.pbf" looks up "PlayerLevel". Files without a
                // prepared table get empty content.
                Answer(file, Tables.GetValueOrDefault(file[..^4])?.ToByteArray() ?? []);
            }
        }
    }
}
