using System;
using App.Network.Entity.Battle;

namespace App.Network.Service.My;

/// <summary>Battles against the monsters of the map.</summary>
public sealed class MyBattles() : BattleRequest<Starting, BattleWinResult, BattleEndResult, BattleContinueResult, BattleResumeResult>("/my/battles")
{
    /// <summary>The monster has run away.</summary>
    public void EscapeMonster(string battleId, Escaping escaping, Action<BattleEndResult>? onSuccess)
    {
        BeginEnd(battleId, "escapeMonster");
        PostJson(escaping, Data(onSuccess), null);
    }
}
