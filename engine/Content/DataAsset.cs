namespace Engine;

/// <summary>Base of plain values that stand in a file of their own and are shared by all templates that name it.</summary>
public abstract class DataAsset : EngineObject
{
    /// <summary>All its authored fields are set.</summary>
    protected internal virtual void OnLoaded()
    {
    }

    /// <summary>The library keeps it for everyone else.</summary>
    public override void Destroy()
    {
    }
}
