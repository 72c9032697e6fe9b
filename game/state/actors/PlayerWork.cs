using System;
using System.Text;
using App.Data;

namespace App.Work;

/// <summary>The player as a fighter: level, rank, gauges, looks, equipment and battle pockets, and all that follows from them.</summary>
public sealed partial class PlayerWork : ActorWork, PlayerCondition.IPlayerTarget
{
    public readonly string uniqId;

    private string m_Name;
    private long m_RankExp;
    private long m_PendingRankExp;
    private int m_Lv;
    private int m_LvExp;
    private PlayerRank m_Rank = new();
    private readonly ItemWork?[] m_PocketWorkArray = new ItemWork?[Constants.PlayerPocketSlotCount];

    public PlayerWork(string uniqId, string playerName)
    {
        this.uniqId = uniqId;
        m_Name = playerName;
        m_EfficacyTarget.SetMyself(this);
        m_EquipmentEfficacyTarget.SetMyself(m_EquipmentEfficacyWork);
    }

    public override string name => m_Name;

    public int rank => m_Rank.rank;

    public long rankExp => m_RankExp;

    /// <summary>Rank experience that the server has yet to credit.</summary>
    public long pendingRankExp => m_PendingRankExp;

    /// <summary>0 until the first <see cref="Build"/>.</summary>
    public int lv => m_Lv;

    public int lvExp => m_LvExp;

    public int currentHp { get; set; }

    public int currentMp { get; set; }

    public int maxHp => GetParameterTotal(ParameterType.MaxHp);

    public int maxMp => GetParameterTotal(ParameterType.MaxMp);

    public int maxHpWithoutOverride => GetParameterTotalWithoutOverride(ParameterType.MaxHp);

    public int maxMpWithoutOverride => GetParameterTotalWithoutOverride(ParameterType.MaxMp);

    /// <summary>The radius of the player's circle on the map.</summary>
    public float playerCircleRadius => m_Rank.playerCircle;

    public float tapCircleRadius => m_Rank.tapRange;

    /// <summary>The rank allows to open city blocks from afar.</summary>
    public bool remoteEnabled => m_Rank.remote;

    /// <summary>The rank allows to reset city blocks.</summary>
    public bool resetEnabled => m_Rank.reset;

    /// <summary>The rank allows to visit the city blocks in the circle.</summary>
    public bool visitEnabled => m_Rank.visit;

    public SkinWork? skinWork { get; set; }

    public ItemWork?[] pocketWorkArray => m_PocketWorkArray;

    public void SetName(string name) => m_Name = name;

    public void SetRankExp(long rankExp, long pendingRankExp) => SetRankExp(rankExp, pendingRankExp, initialization: false);

    /// <summary>With <paramref name="initialization"/>, what the rank unlocks opens without a word.</summary>
    public void SetRankExp(long rankExp, long pendingRankExp, bool initialization)
    {
        m_RankExp = rankExp;
        m_PendingRankExp = pendingRankExp;
        m_Rank = WorkUtilities.FindRank(rankExp);
        if (initialization)
        {
            GameFunction.instance?.InitializePlayerRank(rank);
        }
        else
        {
            GameFunction.instance?.SetPlayerRank(rank);
        }
    }

    /// <summary>Refuses experience of another level: only the server can tell what that level brings.</summary>
    public bool SetLvExp(int lvExp)
    {
        if (WorkUtilities.FindLevel(lvExp).lv != m_Lv)
        {
            return false;
        }

        m_LvExp = lvExp;
        return true;
    }

    public void ClampHpMp()
    {
        currentHp = Math.Max(0, Math.Min(currentHp, maxHp));
        currentMp = Math.Max(0, Math.Min(currentMp, maxMp));
    }

    public bool ContainsAbnormal(AbnormalFlag flag) => abnormalWork.Has(flag);

    /// <summary>The player's lines of <see cref="ActorWork.MakeWorkString"/>.</summary>
    public void OnAddString(StringBuilder sb) =>
        sb.Append("攻撃力 : ").Append(attack).AppendLine()
            .Append("攻撃力(LVUP) : ").Append(attackNoEquipment).AppendLine()
            .Append("攻撃力(UI) : ").Append(attackUI).AppendLine()
            .Append("防御力 : ").Append(defence).AppendLine()
            .Append("防御力(LVUP) : ").Append(defenceNoEquipment).AppendLine();

    public override bool Equals(object? obj) => obj is PlayerWork other && other.uniqId == uniqId;

    public override int GetHashCode() => uniqId.GetHashCode();

    /// <summary>-1 when no pocket holds the item.</summary>
    public int GetPocketIndex(ItemWork? itemWork) => WorkUtilities.GetPocketIndex(m_PocketWorkArray, itemWork);

    public ItemWork? GetPocketWork(int itemId) =>
        WorkUtilities.GetPocketIndex(m_PocketWorkArray, itemId) is var index and >= 0 ? m_PocketWorkArray[index] : null;

    public ItemWork? GetPocketWork(ItemWork? itemWork) => itemWork is null ? null : GetPocketWork(itemWork.itemId);

    /// <summary>Puts the item into the pocket, or empties it without one; false when what is in there can't go back to the bag.</summary>
    public bool SetPocket(int index, ItemWork? itemWork, bool keepCount) =>
        WorkUtilities.TransferItem2Pocket(itemWork, m_PocketWorkArray, index, keepCount);

    /// <summary>Sets how many pieces are left if the pocket holds the item.</summary>
    public void SetPocket(int index, int id, int count)
    {
        if (index >= 0 && index < m_PocketWorkArray.Length && m_PocketWorkArray[index] is { } pocketWork && pocketWork.itemId == id)
        {
            pocketWork.SetPocket(count);
        }
    }
}
