/*
 * Starts the database on a content folder with one damaged, one good and one absent table, and
 * checks that it gets ready anyway.
 */
using System.IO;
using App.Data;
using Xunit;

namespace Tests;

public sealed class DamagedContentTests : EngineTest
{
    protected override string ContentFolder => Path.Combine(DataFolder, "content");

    [Fact]
    public void TheGameStartsWithoutTheLocalTablesThatItCannotRead()
    {
        string folder = Directory.CreateDirectory(Path.Combine(ContentFolder, "MasterData")).FullName;
        // Promises nine rows but ends after one more byte, so reading fails in row 1 and the table
        // stays empty.
        File.WriteAllBytes(Path.Combine(folder, "Sound.bytes"), [9, 0, 0, 0, 1]);
        File.WriteAllBytes(Path.Combine(folder, "TextColorDefine.bytes"), [1, 0, 0, 0, 3, (byte)'R', (byte)'E', (byte)'D', 6, .. "ff0000"u8]);

        Database.Create();
        Step();

        Assert.True(Database.instance!.readyLocal);
        Assert.Equal("ff0000", Database.instance.textColorDefineDictionary!["RED"].color16);
        Assert.Empty(Database.instance.soundDictionary!);
        // The first error is for a table that this test never wrote.
        Assert.Collection(Errors, error => Assert.Equal("MasterData/DebugBlockAttribute is missing", error), error => Assert.StartsWith("MasterData/Sound, row 1", error));
    }
}
