/*
 * Keeps the player's state during a fight, on top of the lasting PlayerWork. HP and MP are copied
 * in at construction and then change here, while maxima, attack and defence are read from
 * PlayerWork whenever asked. Blows arrive through SetDamage and recoveries through OnRecovery;
 * ClearEfficacyResult wipes the reported recovery amounts between efficacies. ConsumeMp relies on
 * the attack chosen beforehand.
 */
using System.Collections.Generic;
using App.Work;

namespace App.Sequence.Battle;

/// <summary>The player in a fight.</summary>
public sealed partial class PlayerUnit : Unit, IUnit, PlayerCondition.IPlayerTarget, MonsterAi.Parameter
{
    private readonly PlayerWork m_PlayerWork;
    private readonly PlayerCondition m_PlayerCondition;
    /// <summary>
    /// Fixed for the whole fight; bare hands stand in when no weapon is worn, so it needs no null
    /// check.
    /// </summary>
    private readonly ItemWeaponWork m_WeaponWork;

    public PlayerUnit(PlayerWork playerWork)
        : base(playerWork, playerWork.efficacyTarget)
    {
        m_PlayerWork = playerWork;
        m_PlayerCondition = new PlayerCondition(null, this, isFieldMap: false);
        m_WeaponWork = playerWork.weaponWork ?? ItemWeaponWork.bareHands;
        currentHp = playerWork.currentHp;
        currentMp = playerWork.currentMp;
        // Must exist before SetPocketCount, which fills it and takes its length as the number of
        // pockets.
        pocketCountArray = new int[playerWork.pocketWorkArray.Length];
        SetPocketCount();
        RememberAbnormal();
    }

    /// <summary>What each pocket held when the fight began, or went on: what is missing was used.</summary>
    public int[] pocketCountArray { get; }

    public string uniqId => m_PlayerWork.uniqId;

    public int currentMp { get; private set; }

    public int maxHp => m_PlayerWork.maxHp;

    public int maxMp => m_PlayerWork.maxMp;

    public int attack => m_PlayerWork.attack;

    public int defence => m_PlayerWork.defence;

    public int race => 0;

    public int recoveryMp { get; private set; }

    public int abnormalWorkIndex => 0;

    public bool canAction => !isAsleep;

    /// <summary>
    /// Silence, which keeps a monster from its magic, is not checked here for the player.
    /// </summary>
    public bool canShotAction => true;

    public bool showMessageOfAbnormalDotDamage => false;

    public void SetPocketCount()
    {
        for (int i = 0; i < pocketCountArray.Length; i++)
        {
            // An empty pocket keeps its former count instead of dropping to 0, so an item used up
            // entirely still shows as missing.
            pocketCountArray[i] = m_PlayerWork.pocketWorkArray[i]?.pocketCount ?? pocketCountArray[i];
        }
    }

    /// <summary>Takes up a fight that was left.</summary>
    public void Resume(List<EfficacyWork> efficacyWorkList, ActorWork other) => ResumeEfficacies(efficacyWorkList, other);

    public void Release() => ReleaseActor();

    /// <summary>Gets up again after a defeat, with full gauges and free of all that was done to it.</summary>
    public void Revive()
    {
        (currentHp, currentMp) = (maxHp, maxMp);
        // Demerits aimed at the other side stay; only those that weigh on the player end.
        KillEfficacies(static work => work.isDemerit && work.targetId != EfficacyTargetType.Other);
        m_PlayerWork.ClearDemeritEfficacyOverride();
        abnormalWork.Clear();
        RememberAbnormal();
        // The counts start anew, so items used before the defeat no longer show as missing.
        SetPocketCount();
    }

    /// <summary>
    /// Takes the cost given to SetAttackTypeByMagic, so call it before another attack is chosen.
    /// There is no lower limit here: the cost must not exceed currentMp.
    /// </summary>
    public void ConsumeMp()
    {
        if (attackType == AttackType.Magic)
        {
            currentMp -= m_AttackLv;
        }
    }

    /// <summary>Using it now would do something.</summary>
    public bool CanUseItem(ItemWork itemWork) => m_PlayerCondition.CanUseItem(itemWork) != PlayerCondition.Effect.None;

    public ItemWeaponWork GetWeaponWork() => m_WeaponWork;

    public float GetRateDefenceCoefficient(int race) => m_PlayerWork.GetRateDefenceCoefficient(race);

    public bool ContainsAbnormal(AbnormalFlag flag) => m_PlayerWork.ContainsAbnormal(flag);

    public bool ContainsParameterOverride(ParameterFlag flag) => m_PlayerWork.ContainsParameterOverride(flag);

    public void ClearEfficacyResult()
    {
        recoveryHp = recoveryMp = 0;
        ClearAbnormalMiss();
    }

    /// <summary>Whatever hurts also wakes.</summary>
    public bool SetDamage(int value)
    {
        // Read before the loss, so that a further blow to a dead player does not report the end a
        // second time.
        bool wasAlive = isAlive;
        LoseHp(value);
        // A dead player keeps the abnormal state until Revive clears it. For a living one, sleep
        // ends without a draw, even at a damage of 0.
        if (isAlive)
        {
            abnormalWork.Remove(AbnormalFlag.Sleep);
        }

        return wasAlive && isDead;
    }

    /// <summary>Only a monster counts its commands.</summary>
    public int GetUsedCount(int index) => 0;

    /// <summary>
    /// Does nothing, as there is no count to reset.
    /// </summary>
    public void ResetUsedCount()
    {
    }

    /// <summary>
    /// Whatever is not HP is taken as MP. Gauge and reported amount are set together, so that
    /// recoveryHp and recoveryMp match the last recovery of their kind.
    /// </summary>
    private protected override void OnRecovery(ActorWork.Recovery recovery, int value, float coefficient)
    {
        if (recovery == ActorWork.Recovery.Hp)
        {
            (currentHp, recoveryHp) = Recover(currentHp, maxHp, value, coefficient);
        }
        else
        {
            (currentMp, recoveryMp) = Recover(currentMp, maxMp, value, coefficient);
        }
    }
}
