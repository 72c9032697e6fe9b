using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.Network.Entity.Battle;
using App.Work;
using Engine;
using Fwk.Math;
using Environment = App.Field.Environments.Environment;

namespace App.Sequence.Battle;

/// <summary>The data of one fight: who meets whom and where, what the server is told of it, and what its answers change.</summary>
public sealed partial class Model : Component
{
    /// <summary>Who stands so far above a monster can kill it by a tilt.</summary>
    private const int ForceKillLvDifference = 5;

    private ItemWork? m_RevivalItemWork;
    private string m_BattleId = "";
    private string m_BlockId = "";
    private string m_Ticket = "";
    private long m_WalkStoneCount;
    private bool m_IsBoss;
    private Vector2d m_Location;

    /// <summary>The player comes back from the shop, and hasn't got up yet.</summary>
    public bool continueStart { get; set; }

    /// <summary>In a trial, items last for ever.</summary>
    public bool keepsItems { get; private set; }

    /// <summary>Nothing more will come.</summary>
    public bool ready { get; private set; }

    /// <summary>There is nobody to fight.</summary>
    public bool error { get; private set; }

    public PlayerWork playerWork { get; private set; } = null!;

    public PlayerUnit playerUnit { get; private set; } = null!;

    public MonsterWork monsterWork { get; private set; } = null!;

    public MonsterUnit monsterUnit { get; private set; } = null!;

    public Dictionary<int, MagicWork> magicWorkDictionary { get; private set; } = [];

    public List<EfficacyIconWork> efficacyIconWorkList { get; private set; } = [];

    /// <summary>The player can kill the monster by a tilt of the phone.</summary>
    public bool forceKillEnabled { get; private set; }

    private static GameWork Game => GameWork.instance!;

    /// <param name="battleId">By which the server knows the fight; empty when it doesn't.</param>
    /// <param name="blockId">Where the monster lives.</param>
    /// <param name="ticket">Its id on the map.</param>
    /// <param name="isBoss">It holds back the player's next rank.</param>
    /// <param name="playerWork">The player.</param>
    /// <param name="monsterWork">The monster.</param>
    /// <param name="revivalItemWork">What lets the player go on after a defeat, if he ever had one.</param>
    /// <param name="magicWorkDictionary">What he has learned, by its type.</param>
    /// <param name="efficacyIconWorkList">What is in force on the map.</param>
    /// <param name="walkStoneCount">All that he has.</param>
    /// <param name="location">Where it happens.</param>
    public void Setup(
        string battleId,
        string blockId,
        string ticket,
        bool isBoss,
        PlayerWork playerWork,
        MonsterWork monsterWork,
        ItemWork? revivalItemWork,
        Dictionary<int, MagicWork> magicWorkDictionary,
        List<EfficacyIconWork> efficacyIconWorkList,
        long walkStoneCount,
        Vector2d location)
    {
        (m_BattleId, m_BlockId, m_Ticket, m_IsBoss, m_Location) = (battleId, blockId, ticket, isBoss, location);
        (this.playerWork, this.monsterWork) = (playerWork, monsterWork);
        playerUnit = new PlayerUnit(playerWork);
        monsterUnit = new MonsterUnit(monsterWork, playerUnit);
        (m_RevivalItemWork, m_WalkStoneCount) = (revivalItemWork, walkStoneCount);
        (this.magicWorkDictionary, this.efficacyIconWorkList) = (magicWorkDictionary, efficacyIconWorkList);
        forceKillEnabled = playerWork.lv - monsterWork.data.battleLv >= ForceKillLvDifference;
        ready = true;
    }

    /// <summary>A fight for trying things out, which the server doesn't know.</summary>
    public void SetTrial(bool isPlayerImmortal, bool isMonsterImmortal, bool isItemNotDecrease)
    {
        playerUnit.isImmortal = isPlayerImmortal;
        monsterUnit.isImmortal = isMonsterImmortal;
        keepsItems = isItemNotDecrease;
    }

    /// <summary>Takes up how the monster was left.</summary>
    public void ResumeMonster(int hp, int abnormalId, List<BattleEfficacyResumingWork> efficacies, int aiRowIndex, int[]? aiCommandUsedCountArray) =>
        monsterUnit.Resume(hp, abnormalId, CreateEfficacies(efficacies), aiRowIndex, aiCommandUsedCountArray, playerUnit.actorWork);

    /// <summary>The same for the player.</summary>
    public void ResumePlayer(List<BattleEfficacyResumingWork> efficacies) => playerUnit.Resume(CreateEfficacies(efficacies), monsterWork);

    /// <summary>What the monster has cast and still lasts.</summary>
    public List<BattleEfficacyResumingWork> GetMonsterEfficacies() => GetLasting(monsterUnit);

    /// <summary>The same for the player.</summary>
    public List<BattleEfficacyResumingWork> GetPlayerEfficacies() => GetLasting(playerUnit);

    public void SetupError() => ready = error = true;

    public void GetBattleInformation(out string battleId, out string blockId, out string ticket, out Vector2d location, out bool isBoss) =>
        (battleId, blockId, ticket, location, isBoss) = (m_BattleId, m_BlockId, m_Ticket, m_Location, m_IsBoss);

    /// <summary>The monster's own tune, else the player's: one for the strong, one for his like. Others are no reason to change the music.</summary>
    public string GetBgmSoundIdOfBattle()
    {
        MonsterData data = monsterWork.data;
        if (data.battleBgm is not ("" or "none"))
        {
            return data.battleBgm;
        }

        if ((MonsterDataCategory)monsterWork.dataCategory is MonsterDataCategory.Boss or MonsterDataCategory.Unique or MonsterDataCategory.Collaboration)
        {
            return UserData.instance.bossBGMSoundId;
        }

        return data.battleLv > playerWork.lv ? UserData.instance.battleBGMSoundId : GetBgmSoundIdOfField();
    }

    public string GetBgmSoundIdOfField()
    {
        string soundId = UserData.instance.fieldBGMSoundId;
        return Environment.instance?.GetFieldBgmSoundId(soundId) ?? soundId;
    }

    public PocketCount[] GetPocketCounts()
    {
        PocketCount[] counts = new PocketCount[playerUnit.pocketCountArray.Length];
        for (int i = 0; i < counts.Length; i++)
        {
            counts[i] = new PocketCount(playerUnit.pocketCountArray[i], playerWork.pocketWorkArray[i]?.pocketCount ?? 0);
        }

        return counts;
    }

    /// <summary>What was used before a way out stays used, though the server may have told the old counts since.</summary>
    public void ResumePockets(PocketCount[] counts)
    {
        for (int i = 0; i < counts.Length; i++)
        {
            playerUnit.pocketCountArray[i] = counts[i].before;
            while (playerWork.pocketWorkArray[i] is { } item && item.pocketCount > counts[i].now)
            {
                item.UseItemInPocket();
            }
        }
    }

    protected override void OnDestroy()
    {
        if (monsterUnit is not null)
        {
            monsterUnit.Release();
            playerUnit.Release();
        }
    }

    private static List<EfficacyWork> CreateEfficacies(List<BattleEfficacyResumingWork> efficacies) =>
        [.. efficacies.Select(static efficacy => EfficacyFactory.CreateEfficacyBattleWork(efficacy.id, efficacy.remainingTurn)).OfType<EfficacyWork>()];

    private static List<BattleEfficacyResumingWork> GetLasting(Unit unit) =>
        [.. unit.efficacyWorkList
            .Where(static work => work.GetTurn() > 0)
            .Select(static work => new BattleEfficacyResumingWork { id = work.id, remainingTurn = work.GetTurn() })];

    private UsedPocketItem[] GetUsedPocketItems()
    {
        List<UsedPocketItem> used = [];
        for (int i = 0; i < playerWork.pocketWorkArray.Length; i++)
        {
            if (playerWork.pocketWorkArray[i] is { } item && playerUnit.pocketCountArray[i] - item.pocketCount is var count and > 0)
            {
                used.Add(new UsedPocketItem { slot = (sbyte)(i + 1), id = item.itemId, count = count });
            }
        }

        return [.. used];
    }
}
