using System;
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.Work;
using Engine;

namespace App.Sequence.Battle;

/// <summary>The monster in a fight.</summary>
public sealed partial class MonsterUnit : Unit, IUnit, MonsterAi.Parameter
{
    /// <summary>Its normal attack, and four more.</summary>
    private const int CommandCount = 5;

    /// <summary>How likely a hit wakes it, in percent, by the hits that have not.</summary>
    private static readonly int[] WakeupRate = [25, 50, 75, 100];

    private readonly MonsterWork m_MonsterWork;
    private readonly List<Parameter> m_ParameterList;
    private readonly MonsterAi m_Ai;
    private Parameter? m_CurrentParameter;
    private int m_WaitingCount;
    private int m_SleepDamageCount;
    private int m_IdleLoopCount;

    /// <param name="monsterWork">The monster.</param>
    /// <param name="other">The player, whom it watches.</param>
    public MonsterUnit(MonsterWork monsterWork, MonsterAi.Parameter other)
        : base(monsterWork, TargetOf(monsterWork))
    {
        m_MonsterWork = monsterWork;
        monsterWork.onEscape = OnEscape;
        currentHp = maxHp;
        m_ParameterList = [.. monsterWork.aiParameterList
            .Select(static entry => (entry.actionId, Command: Database.instance?.GetCommand(entry.commandId)))
            .Where(static entry => entry.Command is not null)
            .Select(static entry => new Parameter(entry.actionId, entry.Command!))];
        m_Ai = new MonsterAi(monsterWork.data.aiId, this, other);
        ChooseIdle();
    }

    /// <summary>How often it has done what, since it last changed its mind.</summary>
    public int[] commandUsedCountArray { get; private set; } = new int[CommandCount];

    public string uniqId => m_MonsterWork.uniqId;

    public int currentMp => 0;

    public int maxHp => m_MonsterWork.GetParameterTotal(ParameterType.MaxHp);

    public int maxMp => m_MonsterWork.GetParameterTotal(ParameterType.MaxMp);

    public int attack => m_MonsterWork.GetParameterTotal(ParameterType.Attack);

    public int defence => m_MonsterWork.GetParameterTotal(ParameterType.Defence);

    public int race => m_MonsterWork.data.race;

    public int recoveryMp => 0;

    public int abnormalWorkIndex => 1;

    public bool canAction => !isAsleep && m_WaitingCount == 0;

    public bool canShotAction => m_CurrentParameter is not { isMagic: true } || !abnormalWork.Has(AbnormalFlag.Silence);

    public bool showMessageOfAbnormalDotDamage => true;

    public bool isBadCondition => isAsleep;

    /// <summary>It has run away.</summary>
    public bool isEscape { get; private set; }

    public int idleMotionIndex { get; private set; }

    public int aiRowIndex => m_Ai.rowIndex;

    public int aiRowId => m_Ai.rowId;

    public int aiCommandIndex => m_Ai.commandIndex;

    public int aiIdleMotionIndex => m_Ai.idleMotionIndex;

    public int aiIdleLoopCount => m_Ai.idleLoopCount;

    /// <summary>Takes up a fight that was left.</summary>
    /// <param name="hp">What it had left.</param>
    /// <param name="abnormalDataId">What had hold of it; 0 for nothing.</param>
    /// <param name="efficacyWorkList">What it had cast.</param>
    /// <param name="aiRowIndex">How far it had thought.</param>
    /// <param name="aiCommandUsedCountArray">Unless it has a count for each command, it begins anew.</param>
    /// <param name="other">The player.</param>
    public void Resume(int hp, int abnormalDataId, List<EfficacyWork> efficacyWorkList, int aiRowIndex, int[]? aiCommandUsedCountArray, ActorWork other)
    {
        currentHp = hp;
        if (Database.instance?.GetAbnormalData(abnormalDataId) is { } data && Database.instance.GetEfficacyDefine(data.abnormalEfficacyId) is { } define)
        {
            abnormalWork.Set(
                (AbnormalFlag)define.bit, data.abnormalValue, data.abnormalId, data.abnormalTextId, data.id, data.abnormalCoefficient);
        }

        ResumeEfficacies(efficacyWorkList, other);
        m_Ai.rowIndex = aiRowIndex - 1;
        commandUsedCountArray = aiCommandUsedCountArray is { Length: CommandCount } ? [.. aiCommandUsedCountArray] : new int[CommandCount];
        ChooseIdle();
    }

    public void Release()
    {
        ReleaseActor();
        m_MonsterWork.onEscape = null;
        abnormalWork.Clear();
        m_MonsterWork.ClearEfficacyOverride();
    }

    /// <summary>Ends all that strengthens it.</summary>
    public void ClearBuffEfficacy() => KillEfficacies(static work => work.coefficient > 0f);

    /// <summary>Ends all by which it weakens the player.</summary>
    public void ClearDemeritEfficacyOfOther() => KillEfficacies(static work => work.isDemerit && work.targetId != EfficacyTargetType.Myself);

    public void ForceKill()
    {
        currentHp = 0;
        abnormalWork.Clear();
    }

    public void ResetWaitingCount() => m_WaitingCount = 0;

    /// <summary>It strikes when it has idled that often.</summary>
    public void SetWaitingCount() => m_WaitingCount = m_IdleLoopCount + 1;

    public void SubtractWaitingCount() => m_WaitingCount = Math.Max(m_WaitingCount - 1, 0);

    public int GetUsedCount(int index) => commandUsedCountArray[index];

    public void ResetUsedCount() => Array.Clear(commandUsedCountArray);

    /// <summary>Nothing that a monster wears helps it against a race.</summary>
    public float GetRateDefenceCoefficient(int race) => 1f;

    public void ClearEfficacyResult()
    {
        recoveryHp = 0;
        ClearAbnormalMiss();
    }

    public bool SetDamage(int value)
    {
        bool wasAlive = isAlive;
        LoseHp(value);
        if (isDead)
        {
            abnormalWork.Clear();
        }
        else if (!isAsleep)
        {
            m_SleepDamageCount = 0;
        }
        else if (EngineHost.Current.Random.Range(0, 100) < WakeupRate[Math.Min(m_SleepDamageCount, WakeupRate.Length - 1)])
        {
            abnormalWork.Remove(AbnormalFlag.Sleep);
        }
        else
        {
            m_SleepDamageCount++;
        }

        return wasAlive && isDead;
    }

    private protected override void OnRecovery(ActorWork.Recovery recovery, int value, float coefficient)
    {
        if (recovery == ActorWork.Recovery.Hp)
        {
            (currentHp, recoveryHp) = Recover(currentHp, maxHp, value, coefficient);
        }
    }

    private static EfficacyTarget TargetOf(MonsterWork monsterWork)
    {
        EfficacyTarget target = new();
        target.SetMyself(monsterWork);
        return target;
    }

    private void ChooseIdle()
    {
        m_Ai.Update(out _, out int idleMotion, out m_IdleLoopCount);
        idleMotionIndex = idleMotion;
    }

    private void OnEscape(int value, float coefficient) => isEscape = true;
}
