using System.Diagnostics.CodeAnalysis;

namespace Engine;

public static class EngineObjectExtensions
{
    /// <summary>The one test for "not there": the reference is missing or what it names was destroyed.</summary>
    public static bool IsNull([NotNullWhen(false)] this EngineObject? target) => target is null || target.IsDestroyed;
}
