namespace Engine;

/// <summary>Base of all that can be destroyed while others still hold it: objects, components, meshes, textures, materials.</summary>
public abstract class EngineObject
{
    /// <summary>Where it stands between being made and being gone.</summary>
    internal Life Life { get; set; }

    /// <summary>Its copy, while it is being copied.</summary>
    internal EngineObject? Twin { get; set; }

    public virtual string Name { get; set; } = "";

    /// <summary>True from the call of <see cref="Destroy"/> on; ask <see cref="EngineObjectExtensions.IsNull"/> where the reference may be missing.</summary>
    public bool IsDestroyed => Life is Life.Doomed or Life.Gone;

    public abstract void Destroy();

    public override string ToString() => $"{Name} ({GetType().Name})";
}

internal enum Life
{
    Alive,

    /// <summary>Destroy was called; the destroy pass hasn't reached it yet.</summary>
    Doomed,

    /// <summary>In the destroy pass: its tree reads as present again, so that it can be taken apart.</summary>
    Ending,

    Gone,
}
