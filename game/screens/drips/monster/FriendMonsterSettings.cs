/*
 * Groups the authored values for showing a joined monster and gives them out read-only; the
 * showing time is 3 seconds unless another is authored.
 */
using Engine;

namespace App.Sequence.MonsterDrip;

/// <summary>How a monster that joins is shown.</summary>
public sealed class FriendMonsterSettings
{
    /// <summary>In seconds.</summary>
    [Authored] private float m_ShowingTime = 3;
    [Authored] private Transform m_RootMonster = null!;
    [Authored] private Transform m_RootEffect = null!;
    [Authored] private GameObject m_EffectPrefab = null!;

    public float showingTime => m_ShowingTime;

    public Transform rootMonster => m_RootMonster;

    public Transform rootEffect => m_RootEffect;

    public GameObject effectPrefab => m_EffectPrefab;
}
