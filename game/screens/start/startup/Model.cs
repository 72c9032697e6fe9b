using System;
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.Field.Maps;
using App.General;
using App.Network.Entity.Battle;
using App.Network.Service.My;
using App.Work;
using Engine;
using Fwk.Math;

namespace App.Sequence.Startup;

/// <summary>What has been checked so far, and the battle that was cut off.</summary>
public sealed class Model : Component
{
    /// <summary>Of a monster that no block on the map has.</summary>
    private const string UnknownTicket = "????-????-????-????";

    private CheckFlag m_CurrentFlag;
    private string m_BlockId = "";
    private string m_Ticket = "";
    private int m_MonsterId;
    private Vector2d m_Location;
    private Dictionary<string, object?>? m_Parameters;

    [Flags]
    public enum CheckFlag
    {
        None = 0,
        BattleResumeWithBoss = 1,
        BattleResumeWithSubordinate = 2,
        Notice = 4,
        RankBoss = 8,
        Finish = BattleResumeWithBoss | BattleResumeWithSubordinate | Notice | RankBoss,
    }

    /// <summary>The monster's id on the map; empty when no battle was cut off.</summary>
    public string ticket => m_Ticket;

    public int monsterId => m_MonsterId;

    /// <summary>Where the player stood when the battle began.</summary>
    public Vector2d location => m_Location;

    public string blockId => m_BlockId;

    /// <summary>What the battle screen needs to go on.</summary>
    public Dictionary<string, object?>? parameters => m_Parameters;

    public static void SetFlag(ref CheckFlag e, CheckFlag f, bool on) => e = on ? e | f : e & ~f;

    public static bool HasFlagAND(CheckFlag e, CheckFlag f) => (e & f) == f;

    public static bool HasFlagOR(CheckFlag e, CheckFlag f) => (e & f) != 0;

    public bool IsFinish() => HasFlagAND(m_CurrentFlag, CheckFlag.Finish);

    public void SetFlagOfNotice() => SetFlag(ref m_CurrentFlag, CheckFlag.Notice, true);

    public void SetFlagOfRankBoss() => SetFlag(ref m_CurrentFlag, CheckFlag.RankBoss, true);

    /// <summary>Tells whether a battle against a rank boss was cut off.</summary>
    public void ResumeBattleWithBoss(Action<bool> onFinish) => new MyRankBossBattles().Resume(answer =>
    {
        Network.Entity.RankBossBattle.PlayerResumingResult? player = answer?.playerResuming;
        Resume(CheckFlag.BattleResumeWithBoss, player?.rankBossBattleId, "", answer?.monsterResuming, player, player?.playerLocation, onFinish);
    });

    /// <summary>The same for the monsters of the map.</summary>
    public void ResumeBattleWithSubordinate(Action<bool> onFinish) => new MyBattles().Resume(answer =>
    {
        PlayerResumingResult? player = answer?.playerResuming;
        Resume(CheckFlag.BattleResumeWithSubordinate, player?.battleId, player?.blockId, answer?.monsterResuming, player, player?.playerLocation, onFinish);
    });

    /// <summary>The server tells on whom an efficacy acts, the fight goes by who has cast it.</summary>
    /// <param name="onItself">What acts on the one who is asked for.</param>
    /// <param name="onOther">What acts on the opponent.</param>
    private static List<BattleEfficacyResumingWork> GetEfficacies(EfficacyResuming[] onItself, EfficacyResuming[] onOther) =>
    [
        .. onItself.Where(static efficacy => !IsForOther(efficacy)).Concat(onOther.Where(IsForOther))
            .Select(static efficacy => new BattleEfficacyResumingWork { id = efficacy.id, remainingTurn = efficacy.remainingTurn }),
    ];

    private static bool IsForOther(EfficacyResuming efficacy) =>
        Database.instance?.GetBattleEfficacyData(efficacy.id)?.efficacyTargetId == EfficacyTargetType.Other;

    private void Resume(
        CheckFlag check,
        string? battleId,
        string? cityBlockId,
        MonsterResumingResult? monster,
        PlayerResuming? player,
        PlayerLocation? place,
        Action<bool> onFinish)
    {
        if (IsDestroyed)
        {
            return;
        }

        SetFlag(ref m_CurrentFlag, check, true);
        if (monster is null || player is null)
        {
            onFinish(false);
            return;
        }

        m_BlockId = cityBlockId ?? "";
        m_Location = place is null ? default : new Vector2d(place.lat, place.lng);
        m_MonsterId = monster.monsterId;
        m_Ticket = GetTicket();
        m_Parameters = new Dictionary<string, object?>
        {
            ["SuspendResume"] = true,
            ["BattleId"] = battleId,
            ["BlockId"] = m_BlockId,
            ["Ticket"] = m_Ticket,
            ["Location"] = m_Location,
            ["IsBoss"] = check == CheckFlag.BattleResumeWithBoss,
            ["MonsterCurrentHp"] = monster.hp,
            ["MonsterAbnormal"] = monster.abnormalDataId,
            ["MonsterEfficacies"] = GetEfficacies(monster.battleEfficacies, player.battleEfficacies),
            ["MonsterAiRowIndex"] = monster.category,
            ["MonsterAiCommandUsedCount"] = monster.commandTimes,
            ["PlayerEfficacies"] = GetEfficacies(player.battleEfficacies, monster.battleEfficacies),
        };

        GameWorkUpdater.GetWalkStone(() => GameWorkUpdater.GetRevivalItem(() => GameWorkUpdater.GetMagics(() => onFinish(true))));
    }

    private string GetTicket()
    {
        string uniqId = CityBlockManager.instance?.GetMonsterUniqId(m_BlockId) ?? "";
        return GameWork.instance!.GetMonsterWork(uniqId) is { } monster && monster.monsterId == m_MonsterId ? uniqId : UnknownTicket;
    }
}
