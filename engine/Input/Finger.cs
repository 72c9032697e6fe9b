using System.Numerics;

namespace Engine;

/// <summary>A finger on the screen, or the mouse, as this frame sees it. Positions are pixels of the play area from its lower left.</summary>
public sealed class Finger
{
    private Vector2 m_Position;
    private bool m_IsWaiting;

    internal Finger(int id, InputSystem input)
    {
        Id = id;
        Pointer = new Pointer(id, input);
    }

    public int Id { get; }

    /// <summary>One of the two that a mouse moves with its wheel and its right button.</summary>
    public bool IsPretended => TwoFingerMouse.Has(Id);

    public FingerPhase Phase { get; private set; }

    public Vector2 Position => m_Position;

    /// <summary>Where it touched.</summary>
    public Vector2 StartPosition { get; private set; }

    /// <summary>Where it was in the last frame.</summary>
    public Vector2 PreviousPosition { get; private set; }

    public Vector2 Delta => m_Position - PreviousPosition;

    internal Pointer Pointer { get; }

    /// <summary>It moves while it doesn't touch, as only a mouse does.</summary>
    internal bool Hovers { get; private set; }

    /// <summary>It touched while only one finger counted, and is ignored until it lifts.</summary>
    internal bool IsRefused { get; set; }

    /// <summary>It was taken away instead of lifting: that clicks and drops nothing.</summary>
    internal bool IsCancelled { get; private set; }

    internal bool IsTouching => Phase is FingerPhase.Started or FingerPhase.Updated;

    /// <summary>Each frame sees one change of a finger at most: what comes after it waits, so that nobody misses a short touch.</summary>
    internal bool MustWait(RawInputKind kind)
    {
        m_IsWaiting |= Phase == FingerPhase.Ended || (Phase == FingerPhase.Started && kind is RawInputKind.Release or RawInputKind.Cancel);
        return m_IsWaiting;
    }

    internal void BeginFrame()
    {
        m_IsWaiting = false;
        PreviousPosition = m_Position;
        Phase = Phase switch
        {
            FingerPhase.Started => FingerPhase.Updated,
            FingerPhase.Ended => FingerPhase.None,
            _ => Phase,
        };
    }

    internal void Press(Vector2 position)
    {
        m_Position = position;
        StartPosition = position;
        PreviousPosition = position;
        IsCancelled = false;
        Phase = FingerPhase.Started;
    }

    internal void Move(Vector2 position)
    {
        m_Position = position;
        Hovers |= Phase == FingerPhase.None;
    }

    internal void Cancel()
    {
        IsCancelled = IsTouching;
        Release(m_Position);
    }

    internal void Release(Vector2 position)
    {
        IsRefused = false;
        if (IsTouching)
        {
            m_Position = position;
            Phase = FingerPhase.Ended;
        }
    }
}
