using System.Numerics;

namespace Fwk.DebugSystem.DebugMenu;

/// <summary>Anything that a page holds.</summary>
public abstract class MenuItem
{
    /// <summary>Takes its place, and moves the position down to where the next one begins.</summary>
    public abstract void Operate(ref Vector2 anchoredPosition);
}
