namespace Engine;

/// <summary>Objects that differ in their numbers only: the graphics card draws them in one call.</summary>
/// <param name="Look">What they have in common.</param>
/// <param name="Layer">Whose light falls on them.</param>
/// <param name="First">Where their numbers begin.</param>
/// <param name="Count">How many objects.</param>
internal readonly record struct Batch(RendererStore.Look Look, int Layer, int First, int Count);
