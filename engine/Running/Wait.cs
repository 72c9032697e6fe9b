using System;

namespace Engine;

/// <summary>What a routine can yield to wait for something else than the next frame.</summary>
public abstract class Wait
{
    /// <summary>After this frame was drawn.</summary>
    public static Wait EndOfFrame { get; } = new WaitForEndOfFrame();

    /// <summary>Game time; even 0 costs a frame.</summary>
    public static Wait Seconds(float seconds) => new WaitForSeconds(seconds);

    /// <summary>Until the condition holds; one that holds already costs no frame.</summary>
    public static Wait Until(Func<bool> condition) => new WaitUntil(condition);

    public static Wait While(Func<bool> condition) => new WaitUntil(() => !condition());

    private sealed class WaitForEndOfFrame : Wait;
}

internal sealed class WaitForSeconds(float seconds) : Wait
{
    public float Length { get; } = seconds;
}

internal sealed class WaitUntil(Func<bool> condition) : Wait
{
    public Func<bool> Condition { get; } = condition;
}
