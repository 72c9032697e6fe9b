using System;
using App.Network.Entity.RankBossMonster;

namespace App.Network.Service.Encount;

/// <summary>The rank bosses that wait for the player.</summary>
public sealed class EncountsRankBossMonsters() : ResourceRequest(NetworkConfig.GetEncountsEndpoint(), "/encounts/rankBossMonsters")
{
    public void Get(Action<RankBossMonsterResult[]>? onSuccess)
    {
        Begin();
        GetJson(Values(onSuccess), null);
    }
}
