using System;
using System.Collections.Generic;
using System.Numerics;
using App.Data;
using App.Network.Entity.RankBossMonster;
using App.Network.Service.Encount;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field;

/// <summary>Knows the boss who holds the player's next rank back. His place is that of the rank, wherever the player is.</summary>
public sealed class RankBossMonsterEncounter : SingletonBehaviour<RankBossMonsterEncounter>
{
    private RankBossMonsterSortWork? m_RankBossMonsterSortWork;

    /// <summary>The boss who is out, if there is one.</summary>
    public RankBossMonsterSortWork? rankBossMonsterSortWork => m_RankBossMonsterSortWork;

    /// <summary>Asks the server for the boss.</summary>
    /// <param name="appearance">He has yet to appear.</param>
    /// <param name="onSuccess">Told whether there is one.</param>
    public void GetRankBossMonsters(bool appearance, Action<bool>? onSuccess) =>
        new EncountsRankBossMonsters().Get(monsters => onSuccess.Call(Reflect(monsters, appearance)));

    /// <summary>Takes over who is out by the server's word: nobody, when it names none.</summary>
    /// <param name="monsters">All that it names; the first one counts.</param>
    /// <param name="appearance">He has yet to appear.</param>
    /// <returns>Whether there is a boss.</returns>
    public bool Reflect(RankBossMonsterResult[] monsters, bool appearance)
    {
        foreach (RankBossMonsterResult monster in monsters)
        {
            if (monster.monsterId != 0 && AddRankBossMonsterSortWork(monster, appearance))
            {
                return true;
            }
        }

        if (m_RankBossMonsterSortWork is { } gone)
        {
            MonsterEncounter.instance?.RemoveMonsterWorkByMonsterUniqId(gone.monsterUniqId, false, false);
            m_RankBossMonsterSortWork = null;
        }

        return false;
    }

    /// <param name="monster">The boss as the server tells of him.</param>
    /// <param name="appearance">He has yet to appear.</param>
    /// <returns>Whether he is known now.</returns>
    public bool AddRankBossMonsterSortWork(RankBossMonsterResult monster, bool appearance)
    {
        GameWork? game = GameWork.instance;
        MonsterWork? work = game?.GetMonsterWork(monster.id) ?? game?.AddMonsterWork(monster.id, monster.monsterId, MonsterSearchCategory.RankBoss);
        if (work is null)
        {
            return false;
        }

        work.appearance = appearance;
        if (FindRank(monster.monsterId) is { } rank)
        {
            Vector2d location = new(rank.latitude, rank.longitude);
            Vector2 size = new(rank.backImageWidth, rank.backImageHeight);
            m_RankBossMonsterSortWork = new RankBossMonsterSortWork(
                monster.id, monster.monsterId, location, FindPosition(location), size, rank.backImage, rank.popText, appearance);
        }
        else
        {
            Log.Warning($"No rank has the boss {monster.monsterId}: he has no place on the map.");
        }

        return true;
    }

    public RankBossMonsterSortWork? GetRankBossMonsterSortWork(string uniqId) =>
        m_RankBossMonsterSortWork?.monsterUniqId == uniqId ? m_RankBossMonsterSortWork : null;

    public void RemoveRankBossMonsterSortWork(string uniqId)
    {
        if (m_RankBossMonsterSortWork?.monsterUniqId == uniqId)
        {
            m_RankBossMonsterSortWork = null;
        }
    }

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnDestroySingleton() => MapLocationObserver.RemoveListenerOfReset(OnResetPosition);

    /// <summary>The rank that a boss holds back.</summary>
    private static PlayerRank? FindRank(int monsterId)
    {
        foreach (PlayerRank rank in Database.instance?.playerRankDictionary?.Values ?? (IEnumerable<PlayerRank>)[])
        {
            if (rank.popBoss == monsterId)
            {
                return rank;
            }
        }

        return null;
    }

    private static Vector2 FindPosition(Vector2d location)
    {
        Vector3 position = Convert.CalculateWorldPosition(MapLocationObserver.instance?.centerLocation ?? default, location);
        return new Vector2(position.X, position.Z);
    }

    private void OnResetPosition(Vector3 worldShift) =>
        m_RankBossMonsterSortWork?.positionXZ = FindPosition(m_RankBossMonsterSortWork.location);
}
