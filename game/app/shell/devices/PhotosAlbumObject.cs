using System;
using Engine;
using Fwk.Core;

/// <summary>Keeps pictures in the player's album.</summary>
public sealed class PhotosAlbumObject : Component
{
    /// <summary>Gets the path of the saved file.</summary>
    public Action<string>? onSaveComplete { get; set; }

    public Action<string>? onSaveFailed { get; set; }

    /// <summary>The answer comes through one of the callbacks.</summary>
    public void SaveImageBytes(byte[] bytes, double latitude, double longitude) =>
        EngineHost.Current.Devices.Album.Save(bytes, new GeoPlace(latitude, longitude), (file, error) =>
        {
            if (IsDestroyed)
            {
                return;
            }

            if (file is not null)
            {
                onSaveComplete.Call(file);
            }
            else
            {
                onSaveFailed.Call(error ?? "");
            }
        });
}
