/*
 * Builds a single mesh of thin level and upright quads when the singleton is created, and hands it
 * to the renderer, which starts out hidden. From then on SetVisible only switches that renderer,
 * and the geometry stays as it is. The mesh belongs to this object, which destroys it when it
 * goes.
 */
using System.Numerics;
using Engine;
using Fwk.Core;

namespace App.Field.Effects;

/// <summary>A grid of thin lines before the camera, while blocks are opened from afar.</summary>
public sealed class RemoteModeLattice : SingletonBehaviour<RemoteModeLattice>
{
    private const int kiLineSide = 12;

    /// <summary>Half as thick as a line.</summary>
    private const float Thickness = 0.001f;

    /// <summary>How far it is from the camera.</summary>
    private const float Depth = 1.1f;

    [Authored] private MeshRenderer m_MeshRenderer = null!;

    private readonly Mesh m_Mesh = new();

    public void SetVisible(bool value) => m_MeshRenderer.Enabled = value;

    protected override void OnCreateSingleton()
    {
        // Each step adds two lines of four corners and six indices each, so 12 steps fill 96
        // corners and 144 indices.
        Vector3[] corners = new Vector3[kiLineSide * 8];
        int[] triangles = new int[kiLineSide * 12];
        for (int line = 0; line < kiLineSide; line++)
        {
            float place = float.Lerp(-1, 1, line / (kiLineSide - 1f));
            AddLine(line * 2, new Vector2(-1, place), new Vector2(1, place), new Vector2(0, Thickness));
            // Level lines take the even slots, upright ones the odd. The side is negative so that
            // these quads wind the same way round as the level ones.
            AddLine((line * 2) + 1, new Vector2(place, -1), new Vector2(place, 1), new Vector2(-Thickness, 0));
        }

        m_Mesh.SetVertices(corners);
        m_Mesh.SetTriangles(triangles);
        m_MeshRenderer.Mesh = m_Mesh;
        m_MeshRenderer.Enabled = false;

        void AddLine(int index, Vector2 from, Vector2 to, Vector2 side)
        {
            int first = index * 4;
            (corners[first], corners[first + 1]) = (new Vector3(from - side, Depth), new Vector3(from + side, Depth));
            (corners[first + 2], corners[first + 3]) = (new Vector3(to - side, Depth), new Vector3(to + side, Depth));
            int[] quad = [first, first + 1, first + 2, first + 2, first + 1, first + 3];
            quad.CopyTo(triangles, index * 6);
        }
    }

    protected override void OnDestroySingleton() => m_Mesh.Destroy();
}
