using System.Collections.Generic;
using Engine;

namespace Fwk.Scene;

/// <summary>The root of every screen: what <see cref="SequenceManager"/> asks and tells it from its making to its end.</summary>
public abstract class SequenceBase : Component
{
    /// <summary>Comes once, right after the screen was made.</summary>
    /// <param name="forward">False when the player came back to it.</param>
    public virtual void Bootstrap(Dictionary<string, object?>? parameters, bool forward)
    {
    }

    /// <summary>Before the screen goes with a way back to it: what it leaves here is handed to <see cref="Bootstrap"/> on the return.</summary>
    public virtual void Backup(ref Dictionary<string, object?>? parameters)
    {
    }

    /// <summary>The server work that was started for this screen has ended.</summary>
    public virtual void ConnectFinish(object? response, bool success)
    {
    }

    /// <summary>Ready to be shown; asked every frame.</summary>
    public virtual bool IsInitialized() => true;

    /// <summary>Ready to be destroyed; asked every frame after <see cref="Close"/>.</summary>
    public virtual bool IsFinalized() => true;

    public virtual void Open()
    {
    }

    public virtual void Close()
    {
    }
}
