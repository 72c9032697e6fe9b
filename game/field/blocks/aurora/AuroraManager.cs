/*
 * Keeps a pool of fringe renderers, starting with four, and reuses hidden ones. Put starts a
 * fringe on a free renderer, or on a new one if none is free; OnUpdate then passes the frame time
 * on, until the renderer hides itself. When the map's position is reset, the renderers shift along
 * with the world.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Fwk.Core;

namespace App.Field.Maps;

/// <summary>Lets fringes spring up around blocks, a few at a time.</summary>
public sealed class AuroraManager : SingletonBehaviour<AuroraManager>
{
    private const int kiNAlwaysExist = 4;

    [Authored] private AuroraRenderer m_AuroraRenderer = null!;

    private readonly List<AuroraRenderer> m_RendererList = new(kiNAlwaysExist);

    /// <param name="vertices">The band around a block.</param>
    /// <param name="triangles">The same.</param>
    /// <param name="relativeShift">Where it lies.</param>
    public void Put(Vector3[] vertices, int[] triangles, Vector3 relativeShift)
    {
        AuroraRenderer? free = m_RendererList.Find(static renderer => !renderer.IsVisible());
        if (free is null)
        {
            free = Make();
        }

        // This shows the renderer and restarts its timer, so the next Put in the same frame picks
        // another.
        free.Initialize(vertices, triangles, relativeShift);
    }

    protected override void OnCreateSingleton()
    {
        for (int i = 0; i < kiNAlwaysExist; i++)
        {
            Make();
        }
    }

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnUpdate()
    {
        for (int i = m_RendererList.Count - 1; i >= kiNAlwaysExist; i--)
        {
            m_RendererList[i].GameObject.Destroy();
            m_RendererList.RemoveAt(i);
        }

        foreach (AuroraRenderer renderer in m_RendererList)
        {
            renderer.UpdateRenderer(Time.Delta);
        }
    }

    /// <summary>
    /// Pairs with OnStart; otherwise the observer would still call a destroyed manager.
    /// </summary>
    protected override void OnDestroySingleton() => MapLocationObserver.RemoveListenerOfReset(OnResetPosition);

    private void OnResetPosition(Vector3 worldShift)
    {
        foreach (AuroraRenderer renderer in m_RendererList)
        {
            // Hidden ones move too, which does no harm, since Initialize sets the position anew.
            renderer.Transform.Position += worldShift;
        }
    }

    private AuroraRenderer Make()
    {
        AuroraRenderer made = GameObject.Instantiate(m_AuroraRenderer, Transform);
        m_RendererList.Add(made);
        return made;
    }
}
