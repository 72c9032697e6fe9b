/*
 * Feeds the Loader with tables made by hand and checks how it reads rows and reports what is
 * broken or missing. A table is a four-byte row count followed by the rows, whose fields have
 * neither names nor marks, so the bytes must come in exactly the order in which the record reads
 * them.
 */
using System;
using System.Collections.Generic;
using System.IO;
using App.Data;
using Engine;
using Xunit;

namespace Tests;

public sealed class LoaderTests : EngineTest
{
    /// <summary>
    /// The text names the kind of damage and is shown when the memory check fails.
    /// </summary>
    public static TheoryData<string, byte[]> DamagedTables => new()
    {
        { "no header", [1, 0] },
        { "cut off in a row", [2, 0, 0, 0, 1, (byte)'a', 1, (byte)'b', 1, (byte)'c', 1] },
        { "a huge count", [0xff, 0xff, 0xff, 0x7f, 1, (byte)'a', 0, 0] },
        { "a text longer than the file", [1, 0, 0, 0, 0xff, 0xff, 0xff, 0xff, 0x07, (byte)'a'] },
        { "a negative text length", [1, 0, 0, 0, 0xff, 0xff, 0xff, 0xff, 0x0f, (byte)'a'] },
        { "an endless text length", [1, 0, 0, 0, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff] },
        { "the same id twice", [2, 0, 0, 0, 1, (byte)'a', 0, 0, 1, (byte)'a', 0, 0] },
    };

    [Fact]
    public void ReadsEveryKindOfFieldAndIgnoresWhatFollowsTheLastRow()
    {
        using MemoryStream stream = new();
        using BinaryWriter writer = new(stream);
        // The row count; the id and the poiId follow.
        writer.Write(1);
        writer.Write(7);
        writer.Write(12);
        writer.Write((byte)2); // Any value but 0 is true.
        writer.Write((sbyte)-3);
        writer.Write(0.5f);
        writer.Write(new string('あ', 67)); // 201 bytes, so that the length takes two.
        writer.Write((sbyte)-1);
        writer.Write((sbyte)1);
        writer.Write(1.5f);
        writer.Write(2.5f);
        // Lies behind the one row that was announced, so it must be left unread.
        writer.Write(99);

        Dictionary<int, BlockPoi> table = [];
        Loader.MakeDictionary(table, typeof(BlockPoi), stream.ToArray());

        Assert.Equal(
            $"BlockPoi id=7 poiId=12 textFix=True textSize=-3 textSpacing=0.5 textColor={new string('あ', 67)} iconIndex=-1 iconAttitude=1 iconSize=1.5 iconHeight=2.5",
            Assert.Single(table).Value.ToString());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-5)]
    public void ACountOfNothingIsAnEmptyTable(int count)
    {
        Dictionary<string, Sound> table = [];
        // The content is the count alone. With 0 or less no row may be read, or the data would run
        // out.
        Loader.MakeDictionary(table, typeof(Sound), BitConverter.GetBytes(count));
        Assert.Empty(table);
    }

    [Theory]
    [MemberData(nameof(DamagedTables))]
    public void ADamagedTableFailsWithItsNameAndWithoutTakingMemory(string damage, byte[] content)
    {
        // A huge count or text length must not make the loader reserve room for it before the data
        // proves to be there. The limit includes the cost of the exception itself.
        long before = GC.GetAllocatedBytesForCurrentThread();
        InvalidDataException failure = Assert.Throws<InvalidDataException>(() => Loader.MakeDictionary(new Dictionary<string, Sound>(), typeof(Sound), content));

        Assert.True(GC.GetAllocatedBytesForCurrentThread() - before < 100_000, damage);
        Assert.StartsWith("MasterData/Sound, row ", failure.Message);
    }

    [Fact]
    public void AMissingTableIsToldAndLogged()
    {
        bool failed = false;
        // The loading runs as a routine, which needs a component in the scene to carry it.
        // Reaching the success callback fails the test.
        new GameObject("Loader").AddComponent<Runner>().StartRoutine(
            Loader.LoadFileAsync<string, Unknown>(_ => Assert.Fail("finished"), () => failed = true));
        Step(2);

        Assert.True(failed);
        // The name comes from the type, and .NET joins a nested type to its outer one with a plus
        // sign.
        Assert.Equal(["MasterData/LoaderTests+Unknown is missing"], Errors);
        Assert.False(Loader.LoadFile(new Dictionary<string, Unknown>()));
    }

    private sealed class Runner : Component;

    /// <summary>
    /// A record type for which the content has no table, so loading it takes the path for missing
    /// files.
    /// </summary>
    private sealed class Unknown : IRecord<string>
    {
        public string Key => "";

        public void ReadBinary(BinaryReader reader)
        {
        }
    }
}
