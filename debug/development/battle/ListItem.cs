/*
 * Shows one monster as a row and reports a click on it to whoever set onClick.
 */
using System;
using App.Data;
using Engine;
using Fwk.Core;

namespace App.Sequence.Development.BattleTest;

/// <summary>A monster to choose.</summary>
public sealed class ListItem : Component
{
    [Authored] private MonsterLabel m_Label = null!;
    [Authored] private Image m_Chosen = null!;
    private MonsterData m_Monster = null!;

    public Action<MonsterData>? onClick { private get; set; }

    public void Setup(MonsterData monster, bool isTarget)
    {
        // The view sets rows up again after each choice, so the label is filled only for a
        // different monster, while the mark is always set.
        if (m_Monster != monster)
        {
            m_Monster = monster;
            m_Label.Setup(monster);
        }

        m_Chosen.Enabled = isTarget;
    }

    public void OnClickTarget() => onClick.Call(m_Monster);
}
