using Engine;

namespace Fwk.DebugSystem.FPSGraph;

/// <summary>Comes before everybody else in each step.</summary>
[ExecutionOrder(int.MinValue)]
public sealed class CheckerFirst : CheckerBase;
