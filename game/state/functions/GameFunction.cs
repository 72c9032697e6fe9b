using System.Collections.Generic;
using Engine;
using Fwk.Core;

namespace App.Work;

/// <summary>Knows which functions of the game are open to the player, and which have just opened.</summary>
public sealed class GameFunction : SingletonBehaviour<GameFunction>
{
    [Authored]
    private GameFunctionConditionSetting? m_ConditionSetting;

    /// <summary>The ways to open what is still locked.</summary>
    private readonly Dictionary<Type, List<GameFunctionConditionSetting.Item>> m_ItemListDictionary = [];
    private readonly HashSet<Type> m_ActiveTypeHashSet = [];
    private readonly List<Type> m_AddTypeList = [];
    private int m_BattleCount;
    private int m_PlayerLevel;
    private int m_PlayerRank;

    /// <summary>What can be locked.</summary>
    public enum Type
    {
        AugmentedRealityMode,
        Battle,
        Drip,
        Gyro,
        ItemDrip,
        MainMenu,
        MonsterDrip,
        RemoteMode,
    }

    /// <summary>By what a function opens.</summary>
    public enum Condition
    {
        None,
        BattleCount,
        PlayerLevel,
        PlayerRank,
    }

    /// <summary>Begins anew with the battles of former runs; level and rank are 0 until the player reports them.</summary>
    public void InitializeWork()
    {
        FinalizeWork();
        foreach (GameFunctionConditionSetting.Item item in m_ConditionSetting?.items ?? [])
        {
            if (!m_ItemListDictionary.TryGetValue(item.type, out List<GameFunctionConditionSetting.Item>? items))
            {
                m_ItemListDictionary.Add(item.type, items = []);
            }

            items.Add(item);
        }

        m_BattleCount = UserData.instance.tutorialBattleCount;
        m_PlayerLevel = 0;
        m_PlayerRank = 0;
        Open(announce: false);
    }

    public void FinalizeWork()
    {
        m_AddTypeList.Clear();
        m_ActiveTypeHashSet.Clear();
        m_ItemListDictionary.Clear();
    }

    public bool IsActive(Type type) => m_ActiveTypeHashSet.Contains(type);

    /// <summary>What opens a function that is still locked; the first of several ways.</summary>
    public GameFunctionConditionSetting.Item? FindWay(Type type) => m_ItemListDictionary.GetValueOrDefault(type)?[0];

    /// <summary>What has opened and was not announced yet, oldest first; who announces it takes it off.</summary>
    public List<Type> GetAddTypeList() => m_AddTypeList;

    /// <summary>Takes the level that the player comes with: what it opens is not announced.</summary>
    public void InitializePlayerLevel(int value)
    {
        m_PlayerLevel = value;
        Open(announce: false);
    }

    public void SetPlayerLevel(int value)
    {
        if (value > m_PlayerLevel)
        {
            m_PlayerLevel = value;
            Open(announce: true);
        }
    }

    /// <summary>Takes the rank that the player comes with: what it opens is not announced.</summary>
    public void InitializePlayerRank(int value)
    {
        m_PlayerRank = value;
        Open(announce: false);
    }

    public void SetPlayerRank(int value)
    {
        if (value > m_PlayerRank)
        {
            m_PlayerRank = value;
            Open(announce: true);
        }
    }

    public void AddBattleCount()
    {
        if (m_BattleCount == int.MaxValue)
        {
            return;
        }

        m_BattleCount++;
        Open(announce: true);

        // Only this device counts the battles.
        UserData.instance.tutorialBattleCount = m_BattleCount;
        UserData.instance.Save();
    }

    private void Open(bool announce)
    {
        foreach ((Type type, List<GameFunctionConditionSetting.Item> items) in m_ItemListDictionary)
        {
            if (items.Exists(IsMet))
            {
                m_ItemListDictionary.Remove(type);
                m_ActiveTypeHashSet.Add(type);
                if (announce)
                {
                    m_AddTypeList.Add(type);
                }
            }
        }
    }

    private bool IsMet(GameFunctionConditionSetting.Item item) => item.condition switch
    {
        Condition.BattleCount => m_BattleCount >= item.value,
        Condition.PlayerLevel => m_PlayerLevel >= item.value,
        Condition.PlayerRank => m_PlayerRank >= item.value,
        _ => false,
    };
}
