using App.Network.Entity.RankBossBattle;

namespace App.Network.Service.My;

/// <summary>Battles against the bosses that a new rank brings.</summary>
public sealed class MyRankBossBattles()
    : BattleRequest<Starting, BattleWinResult, BattleEndResult, BattleContinueResult, BattleResumeResult>("/my/rankBossBattles");
