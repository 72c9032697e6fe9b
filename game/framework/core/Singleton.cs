using System.Threading;

namespace Fwk.Core;

/// <summary>Base of the few managers that are plain objects, made on first use and kept until the process ends.</summary>
public abstract class Singleton<T>
    where T : Singleton<T>, new()
{
    private static readonly Lock m_SyncRoot = new();
    private static T? s_Instance;

    public static T instance
    {
        get
        {
            if (Volatile.Read(ref s_Instance) is { } made)
            {
                return made;
            }

            lock (m_SyncRoot)
            {
                if (s_Instance is null)
                {
                    Volatile.Write(ref s_Instance, new T());
                }

                return s_Instance!;
            }
        }
    }
}
