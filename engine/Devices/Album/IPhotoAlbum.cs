using System;

namespace Engine;

/// <summary>Where the player keeps pictures.</summary>
public interface IPhotoAlbum
{
    /// <summary>Adds a picture; the answer comes on a later frame: its file, or why there is none.</summary>
    /// <param name="jpeg">The content of the file.</param>
    /// <param name="place">Where it was taken.</param>
    /// <param name="answer">Gets the path, or the error.</param>
    void Save(byte[] jpeg, GeoPlace place, Action<string?, string?> answer);
}
