/*
 * Resolves a blow at the moment it lands, whether the player or the monster struck it. The two
 * Calculate methods ask the attacking unit for its numbers, roll the accuracy and branch into a
 * miss, a hit or efficacies alone; the names of effect and sound go back to the caller even on a
 * miss. Damage is taken before the efficacies act, and the view is refreshed after them. A hit
 * that the monster survives also raises the damage pause, which UpdateHitPause counts down and
 * lifts.
 */
using System;
using System.Numerics;
using App.Sequence.Battle.Effects;
using App.Work;
using Engine;

namespace App.Sequence.Battle;

// What comes of a blow when it lands.
public sealed partial class Stage
{
    /// <summary>Seconds for which the monster stands still at a hard blow.</summary>
    [Authored] private float m_ChargeDamagePauseTime;

    /// <summary>The same at any other.</summary>
    [Authored] private float m_NormalDamagePauseTime;

    /// <summary>How far above the shield the number shows that got past it.</summary>
    [Authored] private float m_GuardEffectOffset;

    /// <summary>
    /// Seconds left of the pause after a hit; at 0 or below no countdown runs.
    /// </summary>
    private float m_RemainHitPause;

    public void CalculatePlayerAttack(out bool success, out string effectName, out string soundName)
    {
        // The place that the stroke met scales the attack; a stroke that met neither a hard place
        // nor a weak spot counts as 1.
        float collisionRate = m_DamageCollision switch
        {
            DamageCollision.Down => monsterData.damageDownCollisionRate,
            DamageCollision.Up => monsterData.damageUpCollisionRate,
            _ => 1,
        };
        playerUnit.CalculateAttack(
            out int accuracy,
            out bool recovery,
            out int damage,
            out DamageType damageType,
            out AttributeType attributeType,
            out int efficacyGroupId,
            out bool charge,
            out bool critical,
            monsterUnit,
            m_AttackInputSuccess,
            collisionRate);
        effectName = critical ? EffectWork.GetEffectNameOfPlayerCriticalDamage(attributeType) : EffectWork.GetEffectNameOfPlayerDamage(attributeType);
        soundName = critical ? SoundWork.GetSoundNameOfPlayerCriticalDamage(attributeType) : SoundWork.GetSoundNameOfPlayerDamage(attributeType);
        success = IsHit(accuracy);
        if (!success)
        {
            ShowMissOfPlayer(damage);
        }
        else if (recovery)
        {
            Recover(efficacyGroupId);
        }
        else
        {
            // Two separate flags are at work here: charge picks the look of the number, while
            // critical picks the length of the pause.
            HitMonster(damage, GetKind(damageType, charge), damageType, efficacyGroupId, critical ? m_ChargeDamagePauseTime : m_NormalDamagePauseTime);
        }

        // Comes after the branches, because Recover reads the recovered amounts and HitMonster
        // reads isAbnormalMiss from this unit.
        playerUnit.ClearEfficacyResult();
        // Becomes true if the monster has survived, even when the blow missed. If it is dead, the
        // flag keeps the value it had.
        m_MonsterActionFinished |= monsterUnit.isAlive;
    }

    public void CalculateMonsterAttack(out bool success, out string effectName, out string soundName)
    {
        monsterUnit.CalculateAttack(
            out int commandType,
            out int accuracy,
            out int damage,
            out DamageType damageType,
            out AttributeType attributeType,
            out int efficacyGroupId,
            playerUnit);
        effectName = EffectWork.GetEffectNameOfMonsterDamage(attributeType);
        soundName = SoundWork.GetSoundNameOfMonsterDamage(attributeType);
        // Other commands than these two skip the roll, so they always succeed, and they bring
        // efficacies without damage.
        bool isBlow = commandType is (int)CommandType.WeaponAttack or (int)CommandType.MagicAttack;
        success = !isBlow || IsHit(accuracy);
        if (!success)
        {
            ShowMissOfMonster(damage);
        }
        else if (isBlow)
        {
            HitPlayer(damage, damageType, efficacyGroupId);
        }
        else
        {
            CalculateEfficacy(monsterUnit, playerUnit, efficacyGroupId);
            // Known only after the efficacies have acted. The caller is still told of success,
            // though a miss is shown.
            if (monsterUnit.isAbnormalMiss)
            {
                ShowMissOfMonster(1);
            }
        }

        monsterUnit.ClearEfficacyResult();
    }

    /// <summary>
    /// The draw is never below 0, so an accuracy of 0 never hits. At 30, a draw of 29 hits and one
    /// of 30 misses.
    /// </summary>
    private static bool IsHit(int accuracy) => EngineHost.Current.Random.Range(0, 100) < accuracy;

    private static PopupLabelManager.Kind GetKind(DamageType damageType, bool charge) => damageType switch
    {
        DamageType.Resistance => charge ? PopupLabelManager.Kind.CriticalResist : PopupLabelManager.Kind.DamageResist,
        DamageType.Weakness => charge ? PopupLabelManager.Kind.CriticalWeak : PopupLabelManager.Kind.DamageWeak,
        _ => charge ? PopupLabelManager.Kind.CriticalNormal : PopupLabelManager.Kind.DamageNormal,
    };

    /// <summary>Also a spell whose magic finds no hold.</summary>
    private void ShowMissOfPlayer(int value)
    {
        AddPopupLabel3D(PopupLabelManager.Kind.Miss, value, true);
        SoundWork.PlaySoundOfAttackMissPlayer();
    }

    private void ShowMissOfMonster(int value)
    {
        AddPopupLabel2D(PopupLabelManager.Kind.Miss, value, true);
        SoundWork.PlaySoundOfAttackMissMonster();
    }

    private void Recover(int efficacyGroupId)
    {
        // Must run first: the amounts shown below are its results. The player is both actor and
        // target.
        CalculateEfficacy(playerUnit, playerUnit, efficacyGroupId);
        EnqueuePopupLabel2D(PopupLabelManager.Kind.RecoveryHP, playerUnit.recoveryHp, true);
        EnqueuePopupLabel2D(PopupLabelManager.Kind.RecoveryMP, playerUnit.recoveryMp, true);
        // One recovery effect at most, and HP goes before MP; the numbers for both are queued
        // above regardless.
        if (playerUnit.recoveryHp > 0)
        {
            m_View.SetPlayerStatusHpRecoveryEffect();
        }
        else if (playerUnit.recoveryMp > 0)
        {
            m_View.SetPlayerStatusMpRecoveryEffect();
        }
    }

    private void HitMonster(int damage, PopupLabelManager.Kind kind, DamageType damageType, int efficacyGroupId, float pauseTime)
    {
        // A forced value replaces the calculated one, even where that was 0, and everything below
        // goes by it.
        damage = DebugSetting.forceDamageValue ?? damage;
        if (monsterUnit.SetDamage(damage))
        {
            Fall();
            m_View.DeactivateView();
            m_View.CloseMagicSelector();
            m_View.ClosePocket();
        }

        // Runs for a blow of no damage too, so that a spell can work through its efficacies alone,
        // and also after a killing blow.
        CalculateEfficacy(playerUnit, monsterUnit, efficacyGroupId);
        if (damage > 0)
        {
            Shake();
            m_View.DestroyTutorial();
            // A miss of the efficacies is shown only when there was no damage; otherwise the
            // number stands for the blow.
            AddPopupLabel3D(kind, damage, damageType != DamageType.Resistance);
        }
        else if (playerUnit.isAbnormalMiss)
        {
            ShowMissOfPlayer(1);
        }

        if (monsterUnit.isAlive)
        {
            // A new hit restarts the countdown with its own time instead of adding to it. The time
            // must be above 0, since UpdateHitPause lifts the flag only when the count passes from
            // above 0 to 0 or below.
            m_RemainHitPause = pauseTime;
            SetPause(PauseFlag.Damage, true);
        }
    }

    private void UpdateHitPause()
    {
        // The first test keeps this from firing again: once the count has reached 0 or less, it
        // isn't lowered any more, and the flag is lifted once per pause.
        if (m_RemainHitPause > 0 && (m_RemainHitPause -= Time.Delta) <= 0)
        {
            SetPause(PauseFlag.Damage, false);
        }
    }

    private void HitPlayer(int damage, DamageType damageType, int efficacyGroupId)
    {
        // Stays 0 unless the guard is up and a shield is worn, and 0 means unguarded in all that
        // follows.
        float guardRate = m_GuardEffectWork.active ? m_Model.playerWork.shieldWork?.shield.rate ?? 0 : 0;
        // The part held off is rounded, with halves going to the even number. A rate of 0.3 turns
        // 50 into 50 - 15 = 35; a rate of 0.5 turns 5 into 5 - 2 = 3. A rate above 1 ends at 0 and
        // doesn't heal.
        damage = Math.Max(damage - (int)MathF.Round(guardRate * damage), 0);
        if (playerUnit.SetDamage(damage))
        {
            m_View.DeactivateView();
        }

        CalculateEfficacy(monsterUnit, playerUnit, efficacyGroupId);
        if (damage > 0)
        {
            m_View.SetPlayerStatusDamageEffect();
            // What gets past the shield shows above it, without shaking. With a rate of 1 nothing
            // gets past, so no number shows, but the guard's effect and sound below still come.
            if (guardRate > 0)
            {
                Vector3 place = m_GuardEffectWork.position + new Vector3(0, m_GuardEffectOffset, 0);
                m_PopupLabelManager?.Add(PopupLabelManager.Kind.Guard, damage, place, false, true);
            }
            else
            {
                Shake();
                AddPopupLabel2D(GetKind(damageType, charge: false), damage, damageType != DamageType.Resistance);
            }
        }

        if (guardRate > 0)
        {
            m_EffectWork.CreateEffectOfGuardSuccess(m_GuardEffectWork.position);
            SoundWork.PlaySoundOfGuardSuccess();
        }
    }

    private void Shake()
    {
        m_Camera.Shake();
        m_MonsterShake.Shake();
    }

    /// <summary>Lets a blow's efficacies act, and shows what has hold of whom afterwards.</summary>
    private void CalculateEfficacy(IUnit actor, IUnit target, int efficacyGroupId)
    {
        actor.CalculateEfficacy(efficacyGroupId, target.actorWork);
        // The single bar is needed: it evaluates both sides, whereas a short circuit would drop
        // the target's effect and message whenever the actor had something to tell.
        if (ShowAbnormalChange(actor, actor, target) | ShowAbnormalChange(target, actor, target))
        {
            SoundWork.PlaySoundOfAbnormal();
        }

        RefreshView();
        RefreshIdle();
    }

    /// <returns>There is something to tell.</returns>
    private bool ShowAbnormalChange(IUnit unit, IUnit actor, IUnit target)
    {
        if (!unit.CheckAbnormalChanged(out AbnormalFlag flag, out string message))
        {
            return false;
        }

        CreateEffectOfAbnormal(unit, flag);
        // The answer depends on the text. A change without a message still gets its effect above,
        // but doesn't by itself cause the sound in CalculateEfficacy.
        return AddMessage(message, actor, target);
    }

    private void CreateEffectOfAbnormal(IUnit unit, AbnormalFlag flag) =>
        m_EffectWork.CreateEffectOfAbnormal(flag, unit.abnormalWorkIndex, GetVirtualNodeTransform(VirtualNodeNameOfTop));

    private void RefreshView()
    {
        m_View.SetPlayerStatus();
        m_View.SetMonsterStatus();
        m_View.SetPlayerEfficacyIcon();
        m_View.SetMonsterEfficacyIcon();
        m_View.SetMagicSelectorSealed();
        m_View.SetPocketSealed();
    }
}
