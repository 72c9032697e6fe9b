using System;
using System.Collections.Generic;
using Engine;

namespace App.Field.Objects;

// What the body does; nothing while it isn't there. Of several that stand in one place only one shows.
public sealed partial class MonsterObjectController
{
    /// <summary>In km/h for each unit a second of its own speed: on the middle of a way it's half as fast again as on all of it.</summary>
    private const float TopSpeed = 3.6f * 1.5f;

    /// <summary>The colliders of those that stand here and go before it.</summary>
    private readonly HashSet<Collider> m_Others = new(4);
    private bool m_ForceHide;

    public void PlayAction(string name)
    {
        if (is3D)
        {
            m_View!.PlayAction(name);
        }
    }

    public void PauseAction(bool value)
    {
        if (is3D)
        {
            m_View!.PauseAction(value);
        }
    }

    public void SetTrigger(string name)
    {
        if (is3D)
        {
            m_View!.SetTrigger(name);
        }
    }

    public void SetBadCondition(bool value)
    {
        if (is3D)
        {
            m_View!.SetBoolForBadCondition(value);
        }
    }

    /// <summary>Keeps it as it is.</summary>
    public void SetPause(bool value)
    {
        if (is3D)
        {
            m_View!.SetAnimatorEnabled(!value);
        }
    }

    /// <summary>Shows itself off.</summary>
    /// <returns>How many seconds that takes.</returns>
    public float SetAppeal1() => is3D ? m_View!.SetTriggerForAppeal1() : 0;

    /// <summary>Nobody stands in its place any more.</summary>
    internal void EndForceHide()
    {
        m_Others.Clear();
        UpdateForceHide();
    }

    /// <summary>Its steps grow and shrink as its speed does, or its feet would slide where it sets off and where it arrives.</summary>
    protected override void SetFloatForSpeed(float ratio)
    {
        if (is3D)
        {
            m_View!.SetFloatForSpeed(MathF.Min(ratio * speedKPH / (MathF.Max(moveSpeed, 1) * TopSpeed), 1));
        }
    }

    private void OnTriggerEnter(GameObject target, Collider other)
    {
        if (other.GameObject.GetComponentInParent<MonsterObjectController>() is { } monster && monster != this && monster.GoesBefore(this))
        {
            m_Others.Add(other);
            UpdateForceHide();
        }
    }

    private void OnTriggerExit(GameObject target, Collider other)
    {
        if (m_Others.Remove(other))
        {
            UpdateForceHide();
        }
    }

    private bool GoesBefore(MonsterObjectController other) =>
        m_Priority > other.m_Priority || (m_Priority == other.m_Priority && string.CompareOrdinal(m_UniqId, other.m_UniqId) > 0);

    private void UpdateForceHide()
    {
        bool isHidden = m_Others.Count > 0;
        if (isHidden == m_ForceHide || m_View is not { IsDestroyed: false })
        {
            return;
        }

        m_ForceHide = isHidden;
        m_View.PauseAction(isHidden);
        if (isHidden)
        {
            m_View.ReleaseActionPlayer();
        }

        m_View.SetVisibleOfBody(!isHidden);
        m_View.SetVisibleOfShadow(!isHidden);
    }
}
