/*
 * Stores posts with their photos and reads them back for display. Add opens its own transaction,
 * and SQLite doesn't nest them, so it must not be called within another.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace Server.Store;

/// <summary>The photos that players have posted, with their words. Only the latest stay.</summary>
internal sealed class WallBook(Database database)
{
    private const int Kept = 100;

    public long Add(string text, IReadOnlyList<byte[]> photos)
    {
        using Transaction transaction = database.Begin();
        database.Run("INSERT INTO posts (text) VALUES ($0)", text);
        long post = database.Ask<long>("SELECT last_insert_rowid()");
        for (int i = 0; i < photos.Count; i++)
        {
            database.Run("INSERT INTO photos (post, number, jpeg) VALUES ($0, $1, $2)", post, i, photos[i]);
        }

        // Photos go first because they refer to their posts. Post 250 removes everything up to 150
        // and leaves 151 to 250; before post 101 nothing is old enough.
        database.Run("DELETE FROM photos WHERE post <= $0; DELETE FROM posts WHERE id <= $0", post - Kept);
        transaction.Commit();
        return post;
    }

    public byte[]? FindPhoto(long post, int number) => database.Ask<byte[]>("SELECT jpeg FROM photos WHERE post = $0 AND number = $1", post, number);

    /// <summary>The latest first: what was said, and each photo's post and number.</summary>
    public (string Text, string[] Photos)[] ReadAll()
    {
        // List returns a dictionary, so the unique post and number form the key and the post is
        // the value to group by.
        ILookup<long, string> photos = database.List("SELECT post || '/' || number, CAST(post AS TEXT) FROM photos")
            .OrderBy(static photo => photo.Key, StringComparer.Ordinal)
            .ToLookup(static photo => long.Parse(photo.Value, CultureInfo.InvariantCulture), static photo => photo.Key);
        // Ids are parsed so that 100 ranks above 99, which text order would reverse. A post
        // without photos gets an empty array from the lookup.
        return [.. database.List("SELECT CAST(id AS TEXT), text FROM posts")
            .Select(static post => (Id: long.Parse(post.Key, CultureInfo.InvariantCulture), Text: post.Value))
            .OrderByDescending(static post => post.Id)
            .Select(post => (post.Text, photos[post.Id].ToArray()))];
    }
}
