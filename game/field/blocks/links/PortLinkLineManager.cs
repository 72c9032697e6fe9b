using System.Collections.Generic;
using System.Numerics;
using App.Field.Maps;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field.Effects;

/// <summary>Joins blocks that the player has opened by arcs of light with the blocks that they are linked to.</summary>
public sealed class PortLinkLineManager : SingletonBehaviour<PortLinkLineManager>
{
    /// <summary>Blocks whose lines are kept at most.</summary>
    private const int kiBuffMax = 1024;

    [Authored] private PortLinkLine m_PortLinkLine = null!;
    [Authored] private PortLinkLineSetting m_PortLinkLineSetting = null!;

    /// <summary>The oldest first.</summary>
    private readonly List<PortLinkLine> m_Lines = [];

    public PortLinkLineSetting setting => m_PortLinkLineSetting;

    /// <summary>Tells of a block's links; one whose links are known keeps them.</summary>
    /// <param name="idRoot">The block.</param>
    /// <param name="locationRoot">Its latitude and longitude.</param>
    /// <param name="locationDestArray">Those of the blocks at the other ends.</param>
    public void StoreLinkage(string idRoot, Vector2d locationRoot, Vector2d[] locationDestArray)
    {
        if (m_Lines.Exists(line => line.idRoot == idRoot))
        {
            return;
        }

        if (m_Lines.Count >= kiBuffMax)
        {
            RemoveAt(0);
        }

        PortLinkLine line = GameObject.Instantiate(m_PortLinkLine, Transform);
        m_Lines.Add(line);
        line.Init(idRoot, locationRoot, locationDestArray);
    }

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnUpdate()
    {
        if (m_Lines.Count == 0)
        {
            return;
        }

        // A map that is drawn smaller has no room for them.
        bool isShown = MainCamera.instance?.IsMode(MainCamera.Mode.Battle | MainCamera.Mode.Percent) == false;
        for (int i = m_Lines.Count - 1; i >= 0; i--)
        {
            if (CityBlockManager.instance?.Exists(m_Lines[i].idRoot) == true)
            {
                m_Lines[i].GameObject.SetActive(isShown);
            }
            else
            {
                RemoveAt(i);
            }
        }
    }

    protected override void OnDestroySingleton() => MapLocationObserver.RemoveListenerOfReset(OnResetPosition);

    private void OnResetPosition(Vector3 worldShift)
    {
        foreach (PortLinkLine line in m_Lines)
        {
            line.Transform.LocalPosition += worldShift;
        }
    }

    private void RemoveAt(int index)
    {
        m_Lines[index].GameObject.Destroy();
        m_Lines.RemoveAt(index);
    }
}
