using System.Diagnostics;
using Engine;

namespace Fwk.DebugSystem.FPSGraph;

/// <summary>Base of the two probes: notes when the frame comes to it, in each of its steps.</summary>
public abstract class CheckerBase : Component
{
    /// <summary>The graph's clock.</summary>
    internal Stopwatch stopWatch { get; set; } = null!;

    /// <summary>Ticks; 0 while time stands still, for then there is no fixed step.</summary>
    internal long fixedTime { get; set; }

    internal long updateTime { get; private set; }

    internal long lateUpdateTime { get; private set; }

    protected override void OnFixedUpdate() => fixedTime = stopWatch.ElapsedTicks;

    protected override void OnUpdate() => updateTime = stopWatch.ElapsedTicks;

    protected override void OnLateUpdate() => lateUpdateTime = stopWatch.ElapsedTicks;
}
