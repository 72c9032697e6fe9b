using System;
using System.Collections;
using System.IO;
using Engine;
using Fwk.Core;
using Fwk.Resource;

namespace App.ActionData;

/// <summary>Loads files of actions.</summary>
public static class Loader
{
    /// <summary>Decodes a file's bytes; a damaged one fails.</summary>
    public static ContentEntity Create(byte[] asset)
    {
        using BinaryReader reader = new(new MemoryStream(asset, writable: false));
        ContentEntity content = new();
        Importer.ReadBinary(content, reader);
        return content;
    }

    /// <summary>Hands over what is in a file, on a later frame; nothing when it is missing or damaged.</summary>
    /// <param name="filename">From the content folder, without ending.</param>
    /// <param name="onFinish">Gets the content.</param>
    public static void Load(string filename, Action<ContentEntity?>? onFinish) =>
        Resource.Load<byte[]>(filename, oneshot: true, asset => onFinish.Call(TryCreate(filename, asset)));

    /// <summary>The steps of a load, for the caller to run; it ends with nothing when the file is missing or damaged.</summary>
    public static IEnumerator AnalyzeBinaryAsync(string filename, Action<ContentEntity?>? onFinish)
    {
        ContentEntity? content = null;
        bool isLoaded = false;
        Load(filename, loaded =>
        {
            content = loaded;
            isLoaded = true;
        });
        yield return Wait.Until(() => isLoaded);
        onFinish.Call(content);
    }

    private static ContentEntity? TryCreate(string filename, byte[]? asset)
    {
        if (asset is null)
        {
            Log.Warning($"There are no actions '{filename}'.");
            return null;
        }

        try
        {
            return Create(asset);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or FormatException or ArgumentException)
        {
            Log.Warning($"The actions '{filename}' are damaged: {exception.Message}");
            return null;
        }
    }
}
