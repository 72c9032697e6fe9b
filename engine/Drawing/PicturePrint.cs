using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>One number for all that the cameras of a frame show: two frames that have the same one look the same.</summary>
internal struct PicturePrint
{
    private HashCode m_Hash;
    private bool m_IsMoving;

    /// <summary>None when there is something that no number tells of.</summary>
    public readonly int? Number => m_IsMoving ? null : m_Hash.ToHashCode();

    public void Add(List<Light> lights, Color ambient)
    {
        m_Hash.Add(ambient);
        foreach (Light light in lights)
        {
            m_Hash.Add(light.Color);
            m_Hash.Add(light.Layers);
        }
    }

    /// <param name="camera">Its list is up to date.</param>
    /// <param name="canvases">All that it sees.</param>
    public void Add(Camera camera, List<Canvas> canvases)
    {
        m_Hash.Add(camera);
        m_Hash.Add(camera.Target);
        m_Hash.Add(camera.TargetDepth);
        m_Hash.Add(camera.Area);
        m_Hash.Add((int)camera.Clear);
        m_Hash.Add(camera.Background);
        m_Hash.Add(camera.List.Version);
        foreach (ref readonly Vector4 part in camera.List.Scene.AsSpan())
        {
            m_Hash.Add(part);
        }

        foreach (ref readonly Batch batch in camera.List.Batches)
        {
            m_IsMoving |= batch.Look.Mesh.IsChanged;
            Add(batch.Look.OwnTexture);
            Add(batch.Look.Material.Textures);
        }

        m_Hash.Add(camera.Commands.Area);
        foreach (CommandList.Blit blit in camera.Commands.Blits)
        {
            m_Hash.Add(blit);
            Add(blit.Source);
            Add(blit.Material.Textures);
            foreach (ref readonly Vector4 value in blit.Material.Values)
            {
                m_Hash.Add(value);
            }
        }

        foreach (Canvas canvas in canvases)
        {
            canvas.Mesh.Update(canvas);
            m_Hash.Add(canvas);
            m_Hash.Add(canvas.Mesh.Version);
            m_Hash.Add(canvas.Transform.WorldMatrix);
            foreach (CanvasBatch batch in canvas.Mesh.Batches)
            {
                Add(batch.Texture);
            }
        }

        // Who waits for its picture does something with it.
        foreach (Component component in camera.GameObject.ComponentList)
        {
            m_IsMoving |= component.Type.HasRendered && component.IsRunning;
        }
    }

    private void Add(ReadOnlySpan<Texture?> textures)
    {
        foreach (Texture? texture in textures)
        {
            Add(texture);
        }
    }

    private void Add(Texture? texture)
    {
        m_Hash.Add(texture);
        m_IsMoving |= texture is { IsChanged: true };
    }
}
