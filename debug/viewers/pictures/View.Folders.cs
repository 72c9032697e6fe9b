/*
 * Fills the picture list either with the names of the game's textures or with the folders and
 * picture files of a typed path, and loads the one that is touched. Both ways of loading pass
 * their result through a callback taken from m_Latest to Take, which either hands the picture to
 * Show or reports the failure. Disk files are read in a task, and only the post back to the host
 * touches the view.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Engine;
using Fwk.Resource;

namespace App.Sequence.Viewer.Viewer2D;

// Where pictures come from: the game's content, or a folder of the disk whose path was typed.
public sealed partial class View
{
    private const string Textures = "Textures/";
    private const string Tga = ".tga";

    private static readonly string[] s_SortingExtension = [".png", Tga];

    private readonly Latest m_Latest = new();

    [Authored] private ScrollList m_ScrollList = null!;

    /// <summary>A part of a picture's name, or a folder's whole path.</summary>
    [Authored] private InputField m_InputFilePath = null!;

    /// <summary>Says what went wrong.</summary>
    [Authored] private Text m_TextFailure = null!;

    public void FilePathInputEnd(string text)
    {
        // Relative text such as "face/a" counts as a filter for the game's content.
        if (Path.IsPathFullyQualified(text))
        {
            ListFolder(text);
        }
        else
        {
            ListContent(text);
        }
    }

    private void ListContent(string filter)
    {
        // "Textures/a/b.png" is listed as "a/b", and the loading below puts the prefix back. The
        // filter heeds case, and an empty one keeps all names.
        string[] names = [.. EngineHost.Current.Content.Files
            .Where(static file => file.StartsWith(Textures, StringComparison.Ordinal))
            .Select(static file => Path.ChangeExtension(file[Textures.Length..], null))
            .Where(name => name.Contains(filter, StringComparison.Ordinal))
            .Order(StringComparer.Ordinal)];
        m_TextFailure.Content = "";
        m_ScrollList.CreateListItem(names, index =>
        {
            m_ScrollList.Mark(index, false);
            Resource.Load(Textures + names[index], true, m_Latest.Take<Texture?>(texture => Take(texture, names[index], false)));
        });
    }

    /// <summary>Folders, pictures, and the ways back. One that can't be read leaves the list as it is.</summary>
    private void ListFolder(string folder)
    {
        List<(string Name, Action Open)> entries = [];
        try
        {
            entries.AddRange(Directory.GetDirectories(folder).Select(path => ($"（フォルダ）{Path.GetFileName(path)}", (Action)(() => ListFolder(path)))));
            entries.AddRange(Directory.GetFiles(folder)
                .Where(static path => s_SortingExtension.Contains(Path.GetExtension(path), StringComparer.OrdinalIgnoreCase))
                .Select(path => (Path.GetFileName(path), (Action)(() => FileLoad(path)))));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            m_TextFailure.Content = exception.Message;
            return;
        }

        // The separator at the end is trimmed first, since the parent of "/a/b/" would otherwise
        // come out as "/a/b" instead of "/a". A root has no parent and lists itself again.
        entries.Add(("1つ前のフォルダに戻る", () => ListFolder(Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(folder)) ?? folder)));
        entries.Add(("最初まで戻る", () =>
        {
            m_InputFilePath.Value = "";
            ListContent("");
        }));
        m_TextFailure.Content = "";
        m_InputFilePath.Value = folder;
        // The row's index picks the action, so names and entries must keep the same order.
        m_ScrollList.CreateListItem([.. entries.Select(static entry => entry.Name)], index => entries[index].Open());
    }

    /// <summary>Reads beside the frames.</summary>
    private void FileLoad(string path)
    {
        EngineHost host = EngineHost.Current;
        // Taken before the task starts, so that m_Latest sees requests in the order of the
        // touches, not in that in which the reads end.
        Action<Texture?> take = m_Latest.Take<Texture?>(texture => Take(texture, Path.GetFileName(path), true));
        Task.Run(() =>
        {
            Texture? texture = null;
            try
            {
                byte[] file = File.ReadAllBytes(path);
                texture = Path.GetExtension(path).Equals(Tga, StringComparison.OrdinalIgnoreCase) ? TgaFile.Read(file) : ImageFile.Read(file);
            }
            catch (Exception exception) when (exception is IOException or InvalidDataException or UnauthorizedAccessException)
            {
                // The texture stays null and is still posted, so that Take can tell the developer.
                Log.Warning($"{path}: {exception.Message}");
            }

            host.Post(() => take(texture));
        });
    }

    /// <summary>Without a picture the one before stays.</summary>
    private void Take(Texture? texture, string name, bool isOwn)
    {
        m_TextFailure.Content = texture is null ? $"{name} を読めません" : "";
        if (texture is not null)
        {
            Show(texture, name, isOwn);
        }
    }
}
