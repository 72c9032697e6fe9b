/*
 * Makes an in-memory database run full in the middle of a transaction, then checks that the error
 * is reported and the transaction leaves nothing behind.
 */
using Microsoft.Data.Sqlite;
using Server.Store;
using Xunit;

namespace Tests.Servers;

public sealed class FullDiskTests
{
    [Fact]
    public void ItIsToldAndUndoesTheWholeRequest()
    {
        using Database database = new(null);
        database.Run("PRAGMA max_page_count = 40");
        SqliteException failure = Assert.Throws<SqliteException>(() =>
        {
            using Transaction transaction = database.Begin();
            // Fits by itself; the next row, with 400,000 characters, does not.
            database.Run("INSERT INTO receipts VALUES ('first')");
            database.Run("INSERT INTO receipts VALUES (hex(zeroblob(200000)))");
        });
        Assert.Contains("full", failure.Message);

        database.Run("PRAGMA max_page_count = 1000");
        using (Transaction transaction = database.Begin())
        {
            database.Run("INSERT INTO receipts VALUES ('second')");
            transaction.Commit();
        }

        // Had the first row survived, the text would hold both names.
        Assert.Equal("second", database.Ask<string>("SELECT group_concat(receipt) FROM receipts"));
    }
}
