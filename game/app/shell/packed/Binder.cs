using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;
using Fwk.Core;

namespace App.PackedFile;

/// <summary>Archives that are open to read from, in the order in which they were bound.</summary>
public sealed class Binder
{
    private readonly List<BindInfo> m_BindInfoList = [];

    /// <summary>What is open now.</summary>
    public IReadOnlyList<Archive> archives => [.. m_BindInfoList.Select(static info => info.archive)];

    public bool IsBinding(string targetPath) => m_BindInfoList.Exists(info => info.bindPath == targetPath);

    /// <summary>Opens an archive, beside the frames. One that is open stays as it is.</summary>
    /// <param name="targetPath">Its file.</param>
    /// <param name="onFinish">Gets why it can't be read, or nothing.</param>
    /// <param name="hash">By which it is known to be whole and the right one.</param>
    public IEnumerator Bind(string targetPath, Action<string?>? onFinish, string? hash = null)
    {
        string? error = null;
        if (!IsBinding(targetPath))
        {
            Operation<Archive> reading = EngineHost.Current.Work(() => new Archive(File.ReadAllBytes(targetPath), hash));
            yield return reading;
            error = reading.Error;
            if (reading.Result is { } archive)
            {
                m_BindInfoList.Add(new BindInfo(targetPath, archive));
            }
        }

        onFinish.Call(error);
    }

    /// <summary>Closes an archive; what was read from it stays.</summary>
    public void Unbind(string targetPath) => m_BindInfoList.RemoveAll(info => info.bindPath == targetPath);

    public void UnbindAll() => m_BindInfoList.Clear();

    /// <summary>A file out of the first archive that has it.</summary>
    public byte[]? LoadFile(string path) => m_BindInfoList.Select(info => info.archive.Find(path)).FirstOrDefault(static file => file is not null);

    private sealed record BindInfo(string bindPath, Archive archive);
}
