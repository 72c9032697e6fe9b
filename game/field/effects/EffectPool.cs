using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace App.Field.Effects;

/// <summary>All copies of one effect: those that show, and those that wait for the next time.</summary>
/// <param name="prefab">None for an effect that doesn't exist.</param>
public sealed class EffectPool(GameObject? prefab)
{
    private readonly HashSet<EffectPlayer> m_ActiveHashSet = [];
    private readonly List<EffectPlayer> m_DeactiveList = [];

    /// <summary>The copy that has waited longest, or a new one.</summary>
    public EffectPlayer? Get()
    {
        if (prefab is null)
        {
            return null;
        }

        EffectPlayer player;
        if (m_DeactiveList.Count > 0)
        {
            player = m_DeactiveList[0];
            m_DeactiveList.RemoveAt(0);
            player.GameObject.SetActive(true);
        }
        else
        {
            player = GameObject.Instantiate(prefab).AddComponent<EffectPlayer>();
            player.onDisable = Release;
            player.onDestroy = Forget;
        }

        m_ActiveHashSet.Add(player);
        return player;
    }

    /// <summary>Lets a copy wait.</summary>
    public void Release(EffectPlayer player)
    {
        if (m_ActiveHashSet.Remove(player))
        {
            m_DeactiveList.Add(player);
            player.GameObject.SetActive(false);
        }
    }

    /// <summary>Destroys those that wait.</summary>
    public void DestroyUnused()
    {
        foreach (EffectPlayer player in m_DeactiveList.ToArray())
        {
            player.GameObject.Destroy();
        }

        m_DeactiveList.Clear();
    }

    public void Destroy()
    {
        foreach (EffectPlayer player in new List<EffectPlayer>(m_ActiveHashSet))
        {
            player.GameObject.Destroy();
        }

        m_ActiveHashSet.Clear();
        DestroyUnused();
    }

    internal void Shift(Vector3 way)
    {
        foreach (EffectPlayer player in m_ActiveHashSet)
        {
            player.Shift(way);
        }
    }

    /// <summary>A copy has gone with whatever it hung on.</summary>
    private void Forget(EffectPlayer player)
    {
        m_ActiveHashSet.Remove(player);
        m_DeactiveList.Remove(player);
    }
}
