using Engine;

namespace Fwk.DebugSystem.FPSGraph;

/// <summary>Comes after everybody else in each step.</summary>
[ExecutionOrder(int.MaxValue)]
public sealed class CheckerLast : CheckerBase;
