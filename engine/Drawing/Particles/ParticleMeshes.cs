using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A mesh for each mixture of pieces, shared by all effects that throw the same. They stay: effects come again and again.</summary>
internal sealed class ParticleMeshes
{
    private readonly Mixture m_None = new();

    /// <summary>Each piece is moved as an object of a model is: first all of the first emitter, then those of the next.</summary>
    public Mesh Find(ReadOnlySpan<Emitter> emitters, ReadOnlySpan<int> counts)
    {
        Mixture mixture = m_None;
        for (int i = 0; i < emitters.Length; i++)
        {
            (GameObject, int) piece = (emitters[i].Shape, counts[i]);
            if (!mixture.Longer.TryGetValue(piece, out Mixture? longer))
            {
                mixture.Longer.Add(piece, longer = new Mixture());
            }

            mixture = longer;
        }

        return mixture.Mesh ??= Build(emitters, counts);
    }

    private static Mesh Build(ReadOnlySpan<Emitter> emitters, ReadOnlySpan<int> counts)
    {
        MeshBuilder builder = new();
        int node = 0;
        for (int i = 0; i < emitters.Length; i++)
        {
            for (int k = 0; k < counts[i]; k++)
            {
                builder.Node = (byte)node++;
                builder.Add(emitters[i].Shape.Transform);
            }
        }

        return Mesh.Of(builder, isModel: true);
    }

    private sealed class Mixture
    {
        public Dictionary<(GameObject Shape, int Count), Mixture> Longer { get; } = [];

        public Mesh? Mesh { get; set; }
    }
}
