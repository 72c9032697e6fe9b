using System;
using System.Globalization;
using System.IO;

namespace Engine;

/// <summary>The album is a folder of the player's pictures.</summary>
internal sealed class PictureFolder(string folder) : IPhotoAlbum
{
    /// <summary>One after the other, so that no two take the same name.</summary>
    private readonly JobQueue m_Writes = new();

    public void Save(byte[] jpeg, GeoPlace place, Action<string?, string?> answer)
    {
        EngineHost host = EngineHost.Current;
        m_Writes.Add(() =>
        {
            (string? file, string? error) = Write(PhotoPlace.Add(jpeg, place));
            host.Post(() => answer(file, error));
        });
    }

    private (string? File, string? Error) Write(byte[] jpeg)
    {
        try
        {
            // To the millisecond: several pictures of one shot come in a row.
            string name = DateTime.Now.ToString("yyyy-MM-dd HH.mm.ss.fff", CultureInfo.InvariantCulture);
            string file = Path.Combine(folder, name + ".jpg");
            for (int i = 2; File.Exists(file); i++)
            {
                file = Path.Combine(folder, $"{name} {i}.jpg");
            }

            AtomicFile.Write(file, jpeg);
            return (file, null);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return (null, failure.Message);
        }
    }
}
