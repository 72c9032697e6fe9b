using System;
using App.Network.Entity.RankBossMonster;
using Fwk.Core;

namespace App.Field;

/// <summary>Knows the boss who holds the player's next rank back. There is none yet.</summary>
public sealed class RankBossMonsterEncounter : SingletonBehaviour<RankBossMonsterEncounter>
{
    /// <summary>The boss who is out.</summary>
    public RankBossMonsterSortWork? rankBossMonsterSortWork => null;

    public RankBossMonsterSortWork? GetRankBossMonsterSortWork(string uniqId) => null;

    /// <summary>Asks the server for the boss.</summary>
    /// <param name="appearance">It has yet to show itself.</param>
    /// <param name="onSuccess">Told whether there is one.</param>
    public void GetRankBossMonsters(bool appearance, Action<bool>? onSuccess) => onSuccess.Call(false);

    /// <returns>Whether its appearance is to be shown.</returns>
    public bool AddRankBossMonsterSortWork(RankBossMonsterResult monster, bool isNew) => false;
}
