using System;
using System.Collections.Generic;
using App.Work;

namespace App.Sequence.Battle;

/// <summary>What both sides of a fight have in common: their HP, the efficacies that they have cast, and what has hold of them.</summary>
public abstract class Unit
{
    private readonly EfficacyTarget m_EfficacyTarget;
    private AbnormalFlag m_AbnormalFlag;

    private protected Unit(ActorWork actorWork, EfficacyTarget efficacyTarget)
    {
        this.actorWork = actorWork;
        m_EfficacyTarget = efficacyTarget;
        actorWork.onEfficacyFailed = OnEfficacyFailed;
        actorWork.onRecovery = OnRecovery;
    }

    public ActorWork actorWork { get; }

    /// <summary>What this side has cast in the fight, on itself or on the other one.</summary>
    public List<EfficacyWork> efficacyWorkList { get; private set; } = new(32);

    public int currentHp { get; private protected set; }

    /// <summary>In a trial, one HP stays.</summary>
    public bool isImmortal { get; set; }

    public int recoveryHp { get; private protected set; }

    /// <summary>The last efficacies should have taken hold of somebody, and have not.</summary>
    public bool isAbnormalMiss { get; private set; }

    /// <summary>The fight has changed what has hold of this side.</summary>
    public bool abnormalIsNew { get; private set; }

    public bool isAlive => currentHp > 0;

    public bool isDead => currentHp < 1;

    private protected AbnormalWork abnormalWork => actorWork.abnormalWork;

    private protected bool isAsleep => abnormalWork.Has(AbnormalFlag.Sleep);

    public void CalculateEfficacy(int efficacyGroupId, ActorWork other)
    {
        List<EfficacyWork>? workList = null;
        m_EfficacyTarget.SetOther(other);
        EfficacyFactory.CreateEfficacyWork(ref workList, efficacyGroupId);

        // What a worn piece does for its wearer is in force all the time: a stroke doesn't add it again.
        workList.RemoveAll(static work => work is EfficacyEquipWork);
        EfficacyExecutor.ExecuteOneShot(workList, m_EfficacyTarget, force: false);
        EfficacyExecutor.ExecuteAttack(workList, m_EfficacyTarget, force: false);
        EfficacyExecutor.ExecuteTurn(0, workList, m_EfficacyTarget, force: false);
        efficacyWorkList.AddRange(workList);
    }

    public bool CheckAbnormalChanged(out AbnormalFlag abnormalFlag, out string abnormalMessage)
    {
        (abnormalFlag, abnormalMessage) = (AbnormalFlag.None, "");
        if (isDead || abnormalWork.flag == m_AbnormalFlag)
        {
            return false;
        }

        m_AbnormalFlag = abnormalFlag = abnormalWork.flag;
        abnormalMessage = abnormalFlag == AbnormalFlag.None ? "" : abnormalWork.startText;
        return abnormalIsNew = true;
    }

    public void UpdateTurn(int deltaTurn) => EfficacyExecutor.ExecuteTurn(deltaTurn, efficacyWorkList, m_EfficacyTarget, force: false);

    public void EndTurn() => abnormalWork.ClearPrev();

    private protected void LoseHp(int value) => currentHp = Math.Max(currentHp - value, isImmortal ? 1 : 0);

    private protected void RememberAbnormal() => m_AbnormalFlag = abnormalWork.flag;

    private protected void ClearAbnormalMiss() => isAbnormalMiss = false;

    /// <summary>Takes up what this side had cast when the fight was left.</summary>
    private protected void ResumeEfficacies(List<EfficacyWork> workList, ActorWork other)
    {
        efficacyWorkList = workList;
        m_EfficacyTarget.SetOther(other);
        EfficacyExecutor.ExecuteTurn(0, efficacyWorkList, m_EfficacyTarget, force: true);
    }

    /// <summary>Ends those that fit, whomever they act on.</summary>
    private protected void KillEfficacies(Predicate<EfficacyWork> match) => efficacyWorkList.RemoveAll(work =>
    {
        bool fits = match(work);
        if (fits)
        {
            work.Kill();
        }

        return fits;
    });

    /// <summary>The actor outlives the fight, and what is in force on it as well.</summary>
    private protected void ReleaseActor()
    {
        efficacyWorkList.Clear();
        actorWork.onEfficacyFailed = null;
        actorWork.onRecovery = null;
    }

    private protected abstract void OnRecovery(ActorWork.Recovery recovery, int value, float coefficient);

    /// <param name="current">The gauge.</param>
    /// <param name="max">Where it ends.</param>
    /// <param name="value">So much.</param>
    /// <param name="coefficient">And this share of all that it can hold.</param>
    private protected static (int Current, int Recovery) Recover(int current, int max, int value, float coefficient)
    {
        int recovery = (int)MathF.Round(value + (max * coefficient));
        return (Math.Min(current + recovery, max), recovery);
    }

    private void OnEfficacyFailed(int kind, int bit) => isAbnormalMiss |= kind == EfficacyKind.Abnormal;
}
