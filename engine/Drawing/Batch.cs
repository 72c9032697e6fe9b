namespace Engine;

/// <summary>Objects that differ in their numbers only: the graphics card draws them in one call.</summary>
internal readonly record struct Batch(RendererStore.Look Look, int First, int Count);
