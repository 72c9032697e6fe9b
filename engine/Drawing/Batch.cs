namespace Engine;

/// <summary>Objects that differ in their numbers only: the graphics card draws them in one call.</summary>
/// <param name="Look">What they have in common.</param>
/// <param name="First">Where their numbers begin.</param>
/// <param name="Count">How many objects.</param>
internal readonly record struct Batch(RendererStore.Look Look, int First, int Count);
