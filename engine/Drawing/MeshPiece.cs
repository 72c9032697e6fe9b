namespace Engine;

/// <summary>Triangles of a mesh that name their corners by 16-bit numbers.</summary>
/// <param name="FirstVertex">The corner from which those numbers count.</param>
/// <param name="FirstIndex">Where its triangles begin among those of the mesh.</param>
/// <param name="IndexCount">Three for each triangle.</param>
internal readonly record struct MeshPiece(int FirstVertex, int FirstIndex, int IndexCount);
