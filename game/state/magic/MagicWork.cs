using System.Collections.Generic;
using App.Data;

namespace App.Work;

/// <summary>The player's progress in one type of magic: what is learned, and how strong it is.</summary>
public sealed partial class MagicWork
{
    public readonly string typeName;
    public readonly int magicTypeId;

    private readonly Dictionary<int, AllParameter> m_AllParameterDictionary = [];
    private readonly Dictionary<int, BattleParameter> m_BattleParameterDictionary = [];
    private int m_Exp;
    private bool m_IsMaster;

    public MagicWork(int magicTypeId, int exp, bool isNew)
    {
        this.magicTypeId = magicTypeId;
        this.isNew = isNew;
        typeName = WorkText.Get(magicTypeId);
        foreach ((int rank, PlayerMagic level, Command command) in LevelsReached(int.MaxValue))
        {
            m_AllParameterDictionary[rank] = new AllParameter(WorkText.Get(command.nameId), level.rank, command.magicPower);
        }

        CalculateParameter(exp);
    }

    public int magicExp => m_Exp;

    /// <summary>The player has not seen it yet.</summary>
    public bool isNew { get; set; }

    /// <summary>There is nothing more to learn.</summary>
    public bool isMaster => m_IsMaster;

    /// <summary>Learns what the experience reaches; what was learned before stays.</summary>
    public void CalculateParameter(int exp)
    {
        m_Exp = exp;
        foreach ((int rank, PlayerMagic level, Command command) in LevelsReached(exp))
        {
            m_BattleParameterDictionary[rank] = new BattleParameter(level, command);
        }

        m_IsMaster = IsMaster();
    }

    public bool Exist(int rank) => m_BattleParameterDictionary.ContainsKey(rank);

    public BattleParameter? GetParameter(int rank) => m_BattleParameterDictionary.GetValueOrDefault(rank);

    /// <summary>The highest rank learned.</summary>
    public BattleParameter? GetMaxParameter() => Highest(m_BattleParameterDictionary);

    public AllParameter? GetAllParameter(int rank) => m_AllParameterDictionary.GetValueOrDefault(rank);

    /// <summary>The highest rank that there is to learn.</summary>
    public AllParameter? GetMaxAllParameter() => Highest(m_AllParameterDictionary);

    /// <summary>The rank can't get any stronger; one that was not learned yet can.</summary>
    public bool IsMaxLevel(int rank)
    {
        if (m_IsMaster)
        {
            return true;
        }

        if (GetParameter(rank) is not { } learned)
        {
            return false;
        }

        foreach (PlayerMagic level in Levels())
        {
            if (level.rank == rank && level.lv > learned.lv)
            {
                return false;
            }
        }

        return true;
    }

    public override bool Equals(object? obj) => obj is MagicWork other && other.magicTypeId == magicTypeId;

    public override int GetHashCode() => magicTypeId;

    /// <summary>Ranks count from 1; one beyond a gap doesn't count.</summary>
    private static T? Highest<T>(Dictionary<int, T> parameters)
        where T : class
    {
        T? highest = null;
        for (int rank = 1; parameters.TryGetValue(rank, out T? parameter); rank++)
        {
            highest = parameter;
        }

        return highest;
    }

    private IEnumerable<PlayerMagic> Levels() =>
        Database.instance?.playerMagicTypeDictionary?.GetValueOrDefault(magicTypeId)?.Values ?? (IEnumerable<PlayerMagic>)[];

    /// <summary>The highest level of each rank; a level without a command can't be cast and is left out.</summary>
    private IEnumerable<(int Rank, PlayerMagic Level, Command Command)> LevelsReached(int exp)
    {
        foreach ((int rank, PlayerMagic level) in Database.instance?.CalculatePlayerMagic(magicTypeId, exp) ?? [])
        {
            if (Database.instance?.GetCommand(level.commandId) is { } command)
            {
                yield return (rank, level, command);
            }
        }
    }

    private bool IsMaster()
    {
        PlayerMagic? top = null;
        foreach (PlayerMagic level in Levels())
        {
            if (top is null || (level.rank, level.lv).CompareTo((top.rank, top.lv)) > 0)
            {
                top = level;
            }
        }

        return top is not null && GetMaxParameter() is { } learned && learned.rank == top.rank && learned.lv == top.lv;
    }
}
