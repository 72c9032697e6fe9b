using System;
using Engine;

namespace Tests;

/// <summary>The walker, found by a test's clock: his own goes by the day on which the test runs.</summary>
internal sealed class ClockedWalker(Walker walker, TimeProvider clock) : IPositioning
{
    private long m_Seen;
    private Fix m_Fix;

    public PositioningStatus Status => walker.Status;

    public Fix Fix
    {
        get
        {
            if (walker.Fix.Time != m_Seen)
            {
                m_Seen = walker.Fix.Time;
                m_Fix = m_Seen == 0 ? default : new Fix(clock.GetUtcNow().ToUnixTimeMilliseconds(), walker.Fix.Place);
            }

            return m_Fix;
        }
    }

    public void Start() => walker.Start();

    public void Stop() => walker.Stop();
}
