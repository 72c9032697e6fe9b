using App.Network.Entity.RankBossMonster;
using Fwk.Core;

namespace App.Field;

/// <summary>Knows the boss who holds the player's next rank back. There is none yet.</summary>
public sealed class RankBossMonsterEncounter : SingletonBehaviour<RankBossMonsterEncounter>
{
    /// <returns>Whether its appearance is to be shown.</returns>
    public bool AddRankBossMonsterSortWork(RankBossMonsterResult monster, bool isNew) => false;
}
