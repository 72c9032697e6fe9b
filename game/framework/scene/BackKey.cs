using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Fwk.Core;

namespace Fwk.Scene;

/// <summary>What the back key does: the stack of everything that can be left with it.</summary>
public sealed class BackKey : SingletonBehaviour<BackKey>
{
    private readonly List<Content> m_Contents = [];
    private int m_LockCounter;

    /// <summary>Holds the key back from regular entries until it is disposed; nothing to hold when there is no stack.</summary>
    public static IDisposable Hold() => new Held(instance);

    /// <summary>Appends an entry, unless the top one already belongs to the same object.</summary>
    /// <param name="irregular">Served before all regular entries, and also while the key is locked.</param>
    public bool Push(GameObject? go, bool irregular, object? parameters, Action<object?>? backward)
    {
        if (m_Contents.Count > 0 && m_Contents[^1].owner == go)
        {
            return false;
        }

        m_Contents.Add(new Content(go, irregular, parameters, backward));
        return true;
    }

    public bool Push(GameObject? go, Action<object?>? backward) => Push(go, false, null, backward);

    public bool PushBySequence(GameObject? go, object? parameters, Action<object?>? backward) => Push(go, false, parameters, backward);

    /// <summary>Appends an entry below those of another object, which were opened meanwhile and are left first.</summary>
    public void PushBelow(GameObject above, GameObject go, Action<object?>? backward)
    {
        int index = m_Contents.FindIndex(content => content.owner == above);
        m_Contents.Insert(index < 0 ? m_Contents.Count : index, new Content(go, false, null, backward));
    }

    /// <summary>Removes the top-most entry of its kind without running it, when it belongs to the object.</summary>
    public bool Pop(GameObject? go, bool irregular = false)
    {
        int index = CalculateContentIndex(irregular);
        if (index < 0 || m_Contents[index].owner != go || (!irregular && m_LockCounter > 0))
        {
            return false;
        }

        m_Contents.RemoveAt(index);
        return true;
    }

    /// <summary>Takes out all entries of an object, wherever they are and also while the key is locked: a closed window must not answer a later press.</summary>
    public void Remove(GameObject go) => m_Contents.RemoveAll(content => content.owner == go);

    /// <summary>What the key does: the top-most irregular entry, else the top-most regular one unless the key is locked.</summary>
    public bool PopByBackKey()
    {
        int index = CalculateContentIndex(true);
        if (index < 0 && m_LockCounter <= 0)
        {
            index = CalculateContentIndex(false);
        }

        return Run(index);
    }

    /// <summary>Runs the top-most regular entry whether the key is locked or not.</summary>
    public bool PopBySequence() => Run(CalculateContentIndex(false));

    public void Lock() => m_LockCounter++;

    public void Unlock() => m_LockCounter--;

    /// <summary>Drops every entry without running it; locks stay.</summary>
    public void Clear() => m_Contents.Clear();

    /// <summary>The place of the top-most entry of that kind, or -1.</summary>
    public int CalculateContentIndex(bool irregular) => m_Contents.FindLastIndex(content => content.irregular == irregular);

    /// <summary>For developers: how often the key is held back, and each entry from the bottom up.</summary>
    public string Describe() => string.Join('\n', m_Contents.Select(static content => content.ToString()).Prepend($"Back Key Lock {m_LockCounter}"));

    protected override void OnUpdate()
    {
        if (EngineHost.Current.Input.WasReleased(Key.Escape))
        {
            PopByBackKey();
        }
    }

    protected override void OnDestroySingleton() => m_Contents.Clear();

    private bool Run(int index)
    {
        if (index < 0)
        {
            return false;
        }

        Content content = m_Contents[index];
        m_Contents.RemoveAt(index);
        if (content.backward is { } backward)
        {
            Guard.Call(backward, content.parameters, content.owner);
        }

        return true;
    }

    private sealed record Content(GameObject? owner, bool irregular, object? parameters, Action<object?>? backward)
    {
        public override string ToString() =>
            $"Content={(owner.IsNull() ? "none" : owner.Name)}, parameters={Describe(parameters)}, backward={Describe(backward)}";

        private static string Describe(object? value) => value is null ? "none" : "ok";
    }

    private sealed class Held : IDisposable
    {
        private BackKey? m_Stack;

        public Held(BackKey? stack)
        {
            m_Stack = stack;
            stack?.Lock();
        }

        public void Dispose()
        {
            m_Stack?.Unlock();
            m_Stack = null;
        }
    }
}
