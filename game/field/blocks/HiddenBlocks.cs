using System;
using System.Collections.Generic;
using App.Field.Objects;

namespace App.Field.Maps;

/// <summary>Blocks that make room for another screen. It remembers what it has hidden, and brings no more than that back.</summary>
internal sealed class HiddenBlocks
{
    private readonly HashSet<string> m_Blocks = [];
    private readonly HashSet<string> m_Monsters = [];
    private readonly HashSet<string> m_Places = [];
    private readonly HashSet<string> m_TreasureBoxes = [];

    /// <summary>Hides what stands on a block.</summary>
    /// <param name="block">The block.</param>
    /// <param name="ignoreMonsterUniqId">The monster that stays.</param>
    public void Hide(CityBlock block, string ignoreMonsterUniqId)
    {
        block.SetVisibleOfBattle(false);
        m_Blocks.Add(block.uniqId);
        if (block.monsterUniqId.Length > 0 && block.monsterUniqId != ignoreMonsterUniqId && MonsterObjectManager.instance?.SetInvisible(block.monsterUniqId) == true)
        {
            m_Monsters.Add(block.monsterUniqId);
        }

        if (block.placeUniqId.Length > 0 && PlaceObjectManager.instance?.SetInvisible(block.placeUniqId) == true)
        {
            m_Places.Add(block.placeUniqId);
        }

        if (TreasureBoxObjectManager.instance?.SetInvisible(block.uniqId) == true)
        {
            m_TreasureBoxes.Add(block.uniqId);
        }
    }

    /// <summary>Brings back all that is still there.</summary>
    public void Restore(Func<string, CityBlock?> find)
    {
        Restore(m_Blocks, uniqId => find(uniqId)?.SetVisibleOfBattle(true));
        Restore(m_Monsters, static uniqId => MonsterObjectManager.instance?.SetVisible(uniqId));
        Restore(m_Places, static uniqId => PlaceObjectManager.instance?.SetVisible(uniqId));
        Restore(m_TreasureBoxes, static uniqId => TreasureBoxObjectManager.instance?.SetVisible(uniqId));
    }

    private static void Restore(HashSet<string> hidden, Action<string> show)
    {
        foreach (string uniqId in hidden)
        {
            show(uniqId);
        }

        hidden.Clear();
    }
}
