using System.Collections.Generic;
using System.IO;

namespace Tests;

/// <summary>The classes of a shared run as files: first in <c>waiting/</c>, then in <c>running/</c>, at last in <c>done/</c> with how they went. A process that dies leaves its class where it was.</summary>
internal sealed class ClassQueue
{
    private readonly string m_Waiting;
    private readonly string m_Running;
    private readonly string m_Done;

    public ClassQueue(string folder, IEnumerable<string> names)
    {
        m_Waiting = Path.Combine(folder, "waiting");
        m_Running = Path.Combine(folder, "running");
        m_Done = Path.Combine(folder, "done");
        if (!Directory.Exists(m_Waiting))
        {
            Fill(names);
        }
    }

    /// <summary>False when another process has it.</summary>
    public bool Take(string name)
    {
        try
        {
            File.Move(Path.Combine(m_Waiting, name), Path.Combine(m_Running, name));
            return true;
        }
        catch (FileNotFoundException)
        {
            return false;
        }
    }

    public void Finish(string name, string result)
    {
        string file = Path.Combine(m_Running, name);
        File.WriteAllText(file, result + "\n");
        File.Move(file, Path.Combine(m_Done, name));
    }

    /// <summary>The first process does this alone; the others are started when the classes are there.</summary>
    private void Fill(IEnumerable<string> names)
    {
        Directory.CreateDirectory(m_Running);
        Directory.CreateDirectory(m_Done);
        DirectoryInfo filling = Directory.CreateDirectory(m_Waiting + ".new");
        foreach (string name in names)
        {
            File.Create(Path.Combine(filling.FullName, name)).Dispose();
        }

        filling.MoveTo(m_Waiting);
    }
}
