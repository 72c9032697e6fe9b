using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading;

namespace Engine;

/// <summary>Everything under the content folder by path, without regard to case: templates, sprites, data, sounds, bytes.</summary>
public sealed class ContentLibrary
{
    private readonly Lock m_Lock = new();
    private readonly EngineHost m_Host;
    private readonly KeptThings m_Kept = new();
    private readonly FaultList m_Faults = new();
    private readonly JobQueue m_Loads = new();
    private ContentReader? m_Reader;
    private int m_Reported;

    internal ContentLibrary(EngineHost host)
    {
        m_Host = host;
    }

    /// <summary>All faults of what was loaded so far.</summary>
    public IReadOnlyList<ContentFault> Faults => m_Faults.All;

    /// <summary>Every file, by its path from the content folder.</summary>
    internal IEnumerable<string> Files => Open().Index.Paths;

    /// <summary>The thing of that path, such as a template ("Prefabs/UI/MessageBox"), or none. Made once, then kept.</summary>
    public T? Load<T>(string path)
        where T : class
    {
        T? thing = Load(typeof(T), path) as T;
        Report();
        return thing;
    }

    /// <summary>The paths of all that lies in a folder itself, as loads take them, by name: 2 comes before 10.</summary>
    public string[] List(string folder) =>
    [
        .. Open().Index.List(folder)
            .Select(file => Path.ChangeExtension(file, null))
            .Order(StringComparer.Create(CultureInfo.InvariantCulture, CompareOptions.NumericOrdering)),
    ];

    /// <summary>A file's bytes, not kept and without waiting for loads; none when there is no such file.</summary>
    public byte[]? Read(string path) => Open().Index.Find(path, "") is { } file ? File.ReadAllBytes(file) : null;

    /// <summary>All files that lie in a folder itself, like <see cref="Read"/>.</summary>
    public (string Path, byte[] Content)[] ReadFolder(string folder) => [.. Open().Index.List(folder).Select(file => (file, Read(file)!))];

    /// <summary>Whether there is such a thing; loads nothing.</summary>
    public bool Contains<T>(string path)
        where T : class => Open().Find(typeof(T), path) is not null;

    /// <summary>Loads a thing off the frame.</summary>
    public Operation<T> LoadAsync<T>(string path)
        where T : class => Start(path, () => Load(typeof(T), path) as T);

    /// <summary>Puts the files of a zip before those of the content folder, off the frame. What was made before stays as it is.</summary>
    /// <param name="zip">Its files have their paths from the content folder.</param>
    /// <param name="folder">Takes those that differ.</param>
    public Operation<ContentArchive> AddArchive(string zip, string folder) => Start(zip, () =>
    {
        ContentArchive archive = ContentArchive.Read(zip, Path.GetFullPath(folder), Open().Index);
        Change(archive, Open().Index.Add);
        return archive;
    });

    /// <summary>Off the frame, after all loads that were asked for before.</summary>
    public void RemoveArchive(ContentArchive archive) => Start("", () =>
    {
        Change(archive, Open().Index.Remove);
        return archive;
    });

    /// <summary>Forgets a thing, so that the next load makes it anew. False when other content names it: then it stays.</summary>
    public bool Unload<T>(string path)
        where T : class => m_Kept.ForgetUnlessNamed(KeptThings.KeyOf(typeof(T), path));

    internal IReadOnlyList<GameObject> LoadScene(string name)
    {
        object? scene = Load(typeof(GameObject[]), $"Scenes/{name}");
        Report();
        return scene as GameObject[] ?? throw new FileNotFoundException($"There is no scene '{name}'.");
    }

    /// <summary>For what content names and goes on using, whoever else gives it back.</summary>
    internal object? LoadNamed(Type type, string path)
    {
        m_Kept.Name(KeptThings.KeyOf(type, path));
        return Load(type, path);
    }

    internal object? Load(Type type, string path)
    {
        lock (m_Lock)
        {
            (Type, string) key = KeptThings.KeyOf(type, path);
            try
            {
                return m_Kept.Find(key) ?? Open().Make(type, path, made => m_Kept.Keep(key, made));
            }
            catch
            {
                // Nobody else gets what is half made.
                m_Kept.Forget(key);
                throw;
            }
        }
    }

    private ContentReader Open()
    {
        if (m_Reader is { } opened)
        {
            return opened;
        }

        lock (m_Lock)
        {
            return m_Reader ??= new ContentReader(m_Host, this, m_Faults);
        }
    }

    private Operation<T> Start<T>(string path, Func<T?> make)
        where T : class
    {
        Operation<T> operation = new();
        if (m_Host.Options.LoadsOffFrame)
        {
            m_Loads.Add(() => Run(operation, path, make));
        }
        else
        {
            Run(operation, path, make);
        }

        return operation;
    }

    /// <summary>Files that change are made anew by the next load.</summary>
    private void Change(ContentArchive archive, Action<ContentArchive> change)
    {
        if (archive.Changed.Count == 0)
        {
            return;
        }

        lock (m_Lock)
        {
            change(archive);
            Open().ForgetOriginals();
            HashSet<string> changed = new(archive.Changed.Keys.SelectMany(path => (string[])[path, Path.ChangeExtension(path, null)]), StringComparer.OrdinalIgnoreCase);
            m_Kept.Forget(changed.Contains);
        }
    }

    /// <summary>Whatever happens, the operation ends: somebody waits for it.</summary>
    private void Run<T>(Operation<T> operation, string path, Func<T?> make)
        where T : class
    {
        T? result = null;
        Exception? failure = null;
        try
        {
            result = make();
        }
        catch (Exception exception)
        {
            failure = exception;
        }

        m_Host.Post(() =>
        {
            Report();
            if (failure is not null)
            {
                Log.Failure(null, path, failure);
            }

            operation.Complete(result, result is null ? failure?.Message ?? $"There is no {typeof(T).Name} '{path}'." : null);
        });
    }

    private void Report()
    {
        // A load beside the frames holds the lock for as long as it takes: wait for it only when there is something to tell.
        if (m_Reported == m_Faults.All.Count)
        {
            return;
        }

        lock (m_Lock)
        {
            for (; m_Reported < m_Faults.All.Count; m_Reported++)
            {
                Log.Error(m_Faults.All[m_Reported].ToString());
            }
        }
    }
}
