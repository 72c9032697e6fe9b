/*
 * Carries out what an action asks for while it plays: animations, string events, colliders and,
 * above all, the blow itself. CalculatePlayerAttack and CalculateMonsterAttack let a unit work out
 * its numbers, roll for a hit, and pass the outcome on to a miss, a recovery, a blow or bare
 * efficacies. These change the units first and then show labels, shaking, sounds and status.
 * BeginPostShot runs after a shot that both have survived, and may still kill the shooter.
 * m_MonsterActionFinished ties this to the turns: a turn can't end while a falling monster keeps
 * it false.
 */
using System;
using System.Numerics;
using App.ActionData;
using App.Sequence.Battle.Effects;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.Battle;

// What the actions of both sides ask for, what comes of a blow when it lands, and what a shot leaves behind when both are still alive.
public sealed partial class Stage
{
    public const string VirtualNodeNameOfCamera = "-仮想基準点";
    public const string VirtualNodeNameOfBottom = "-Bottom";
    public const string VirtualNodeNameOfMiddle = "-Middle";
    public const string VirtualNodeNameOfTop = "-Top";
    public const string VirtualNodeNameOfRoot = "ModelRoot";

    private const string BadCondition = "BadCondition";

    /// <summary>Where a stroke lies, seen by the camera.</summary>
    [Authored] private Transform m_TransformAttackEffectCenter = null!;

    /// <summary>Seconds for which the monster stands still at a hard blow.</summary>
    [Authored] private float m_ChargeDamagePauseTime;

    /// <summary>The same at any other.</summary>
    [Authored] private float m_NormalDamagePauseTime;

    /// <summary>How far above the shield the number shows that got past it.</summary>
    [Authored] private float m_GuardEffectOffset;

    /// <summary>
    /// HitMonster sets it and UpdateHitPause counts it down. Zero or less means that no hit pause
    /// is running.
    /// </summary>
    private float m_RemainHitPause;

    /// <summary>What stands in for a missing body lacks its parts, and must be hit as well.</summary>
    public void ActivateMonsterCollision(CollisionParameter collisionParameter) =>
        m_Colliders.Activate(collisionParameter, GetMonsterNodeTransform(collisionParameter.partName) ?? monster?.Transform);

    public void DeactivateMonsterCollision(CollisionParameter collisionParameter) => m_Colliders.Deactivate(collisionParameter);

    public Transform? GetCharacterNodeTransform(string nodeName) => character?.Transform.FindRecursively(nodeName);

    public Transform? GetMonsterNodeTransform(string nodeName) => monster?.Transform.FindRecursively(nodeName);

    public Transform? GetVirtualNodeTransform(string nodeName) => m_VirtualNodes.Get(nodeName);

    public int GetVirtualNodeLayer(string nodeName) => nodeName == IScreenplay.VirtualNodeNameOfScreen ? m_EffectWork.layerOfScreenEffect : 0;

    /// <summary>
    /// BadCondition is a state that lasts until FinishMonsterAnimation takes it back; any other
    /// name is a trigger and needs no finish.
    /// </summary>
    public void PlayMonsterAnimation(string name)
    {
        if (name == BadCondition)
        {
            monster?.SetBadCondition(true);
        }
        else
        {
            monster?.SetTrigger(name);
        }
    }

    public void FinishMonsterAnimation(string name)
    {
        if (name == BadCondition)
        {
            monster?.SetBadCondition(false);
        }
    }

    /// <summary>Lays what flashes along a stroke onto the stroke.</summary>
    public void SetParticle(GameObject? go, string argument)
    {
        if (argument != "AttackLocus" || go is null)
        {
            return;
        }

        Transform flash = go.Transform;
        // The stroke's position is local to the centre transform, so it has to be turned into a
        // world position before the direction to the camera can be taken from it.
        flash.Position = m_TransformAttackEffectCenter.TransformPoint(m_Stroke.position);
        // The first factor looks towards the camera. The second looks along Z and takes its up
        // direction from the heading, with X and Y swapped and negated: a stroke along (1, 0, 0)
        // gives (0, -1, 0), one along (0, 1, 0) gives (-1, 0, 0).
        flash.Rotation = Rotations.Look(cameraPosition - flash.Position, Vector3.UnitY)
            * Rotations.Look(Vector3.UnitZ, new Vector3(-m_Stroke.heading.Y, -m_Stroke.heading.X, m_Stroke.heading.Z));
    }

    public void SetStringEvent(string name)
    {
        // Names are compared letter by letter, odd spelling included, and an unknown one does
        // nothing.
        switch (name)
        {
            case "SHEILD_START":
                m_View.ActivateGuardButton();
                break;

            case "SHEILD_END":
                // The finger that holds it can't tell any more when it lets go.
                m_View.DeactivateGuardButton();
                m_GuardEffectWork.Stop();
                break;

            // Without a bottom node the case doesn't match, and the monster stays where it is.
            case "DEAD_MOVE" when GetVirtualNodeTransform(VirtualNodeNameOfBottom) is { } bottom:
                monster?.Transform.Position = bottom.Position;
                break;
        }
    }

    public void CalculatePlayerAttack(out bool success, out string effectName, out string soundName)
    {
        // The part of the monster that the stroke met scales the attack; a stroke that met neither
        // part counts with 1.
        float collisionRate = m_Stroke.damageCollision switch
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
            m_Stroke.isHit,
            collisionRate);
        // Both names are chosen before the roll, so the caller gets them even when the blow
        // misses.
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
            HitMonster(damage, GetKind(damageType, charge), damageType, efficacyGroupId, critical ? m_ChargeDamagePauseTime : m_NormalDamagePauseTime);
        }

        // Comes after the branches above, since Recover and HitMonster still read the unit's
        // recovery amounts and isAbnormalMiss.
        playerUnit.ClearEfficacyResult();
        // A living monster has nothing left to play for this shot. For a dead one the flag stays
        // as Fall left it, false, until the death action ends; setting it here regardless would
        // end the turn during the fall.
        m_MonsterActionFinished |= monsterUnit.isAlive;
    }

    public void CalculateMonsterAttack(out bool success, out string effectName, out string soundName)
    {
        // Set before the roll, so a miss counts too. OnMonsterActionFinish wakes a sleeping player
        // by himself if this is still false.
        m_HasMonsterStruck = true;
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
        bool isBlow = commandType is (int)CommandType.WeaponAttack or (int)CommandType.MagicAttack;
        // Anything but a weapon or magic attack succeeds without a roll, whatever its accuracy.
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
            // A command that is no blow deals no direct damage, so whether it failed shows only in
            // isAbnormalMiss, once the efficacies have acted.
            CalculateEfficacy(monsterUnit, playerUnit, efficacyGroupId);
            if (monsterUnit.isAbnormalMiss)
            {
                ShowMissOfMonster(1);
            }
        }

        monsterUnit.ClearEfficacyResult();
    }

    /// <summary>
    /// The roll starts at 0, so an accuracy of 0 or less never hits; 30 hits on rolls from 0 to 29.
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
        m_Popups.AddOverMonster(PopupLabelManager.Kind.Miss, value, true, GetVirtualNodeTransform(VirtualNodeNameOfMiddle));
        SoundWork.PlaySoundOfAttackMissPlayer();
    }

    private void ShowMissOfMonster(int value)
    {
        m_Popups.AddOverPlayer(PopupLabelManager.Kind.Miss, value, true);
        SoundWork.PlaySoundOfAttackMissMonster();
    }

    private void Recover(int efficacyGroupId)
    {
        // The player is both actor and target. This has to come before the amounts are read for
        // the labels below.
        CalculateEfficacy(playerUnit, playerUnit, efficacyGroupId);
        m_Popups.EnqueueOverPlayer(PopupLabelManager.Kind.RecoveryHP, playerUnit.recoveryHp, true);
        m_Popups.EnqueueOverPlayer(PopupLabelManager.Kind.RecoveryMP, playerUnit.recoveryMp, true);
        // If both HP and MP come back, both numbers are queued but the status shows the HP effect
        // alone.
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
        // Only null leaves the damage as calculated: a forced 0 counts as well, and takes the
        // branch without damage below.
        damage = DebugSetting.forceDamageValue ?? damage;
        // True means that this damage killed the monster. Fall lifts the pauses at once, so that
        // the death action can run.
        if (monsterUnit.SetDamage(damage))
        {
            Fall();
            m_View.DeactivateView();
            m_View.CloseMagicSelector();
            m_View.ClosePocket();
        }

        CalculateEfficacy(playerUnit, monsterUnit, efficacyGroupId);
        if (damage > 0)
        {
            Shake();
            m_View.DestroyTutorial();
            m_Popups.AddOverMonster(kind, damage, damageType != DamageType.Resistance, GetVirtualNodeTransform(VirtualNodeNameOfMiddle));
        }
        else if (playerUnit.isAbnormalMiss)
        {
            ShowMissOfPlayer(1);
        }

        if (monsterUnit.isAlive)
        {
            // Replaces what was left of an earlier pause instead of adding to it. The time must be
            // above zero, because UpdateHitPause lifts the pause only when it counts down from a
            // positive rest.
            m_RemainHitPause = pauseTime;
            SetPause(PauseFlag.Damage, true);
        }
    }

    private void UpdateHitPause()
    {
        // The first test keeps this from acting again once the time is up. With 0.05 left and
        // frames of 0.03, the first leaves 0.02 and the second goes below zero and lifts the
        // pause.
        if (m_RemainHitPause > 0 && (m_RemainHitPause -= Time.Delta) <= 0)
        {
            SetPause(PauseFlag.Damage, false);
        }
    }

    private void HitPlayer(int damage, DamageType damageType, int efficacyGroupId)
    {
        // Zero stands for no guard, be it that the guard isn't up or that there is no shield; the
        // tests below rely on that.
        float guardRate = m_GuardEffectWork.active ? m_Model.playerWork.shieldWork?.shield.rate ?? 0 : 0;
        // The part that the shield takes is rounded, halves to the even number. At a rate of 0.5,
        // damage 5 loses 2 and leaves 3, and damage 7 loses 4 and leaves 3. Max keeps a rate above
        // 1 from turning damage negative.
        damage = Math.Max(damage - (int)MathF.Round(guardRate * damage), 0);
        if (playerUnit.SetDamage(damage))
        {
            m_View.DeactivateView();
        }

        CalculateEfficacy(monsterUnit, playerUnit, efficacyGroupId);
        if (damage > 0)
        {
            m_View.SetPlayerStatusDamageEffect();
            // What gets past a shield shows its number at the shield, without shaking and without
            // regard to resistance or weakness.
            if (guardRate > 0)
            {
                Vector3 place = m_GuardEffectWork.position + new Vector3(0, m_GuardEffectOffset, 0);
                m_PopupLabelManager?.Add(PopupLabelManager.Kind.Guard, damage, place, false, true);
            }
            else
            {
                Shake();
                m_Popups.AddOverPlayer(GetKind(damageType, charge: false), damage, damageType != DamageType.Resistance);
            }
        }

        // Stands outside the test for damage, so a shield that took the whole blow is seen and
        // heard too.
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
        // The single bar makes both calls run. With a double one, a change on the actor would hide
        // the effect and message of the target. One sound serves for both.
        if (ShowAbnormalChange(actor, actor, target) | ShowAbnormalChange(target, actor, target))
        {
            SoundWork.PlaySoundOfAbnormal();
        }

        RefreshView();
        // The efficacies may have put the monster to sleep or woken it, and its idle motion has to
        // follow.
        RefreshIdle();
    }

    /// <returns>There is something to tell.</returns>
    private bool ShowAbnormalChange(IUnit unit, IUnit actor, IUnit target)
    {
        if (!unit.CheckAbnormalChanged(out AbnormalFlag flag, out string message))
        {
            return false;
        }

        // The effect changes even if the message turns out to be nothing to tell; the result
        // speaks of the message alone.
        CreateEffectOfAbnormal(unit, flag);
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

    private void BeginPostShot()
    {
        IUnit shooter = m_IsMonsterTurn ? monsterUnit : playerUnit;
        IUnit other = m_IsMonsterTurn ? playerUnit : monsterUnit;
        // Sleep is checked on the one who was shot at, silence and lasting damage on the one who
        // shot.
        if (PostShotUtilities.ExecuteAbnormalSleep(out string message, other))
        {
            AddMessage(message, shooter, other);
        }

        if (PostShotUtilities.ExecuteAbnormalSilence(out message, shooter))
        {
            AddMessage(message, other, shooter);
        }

        // Comes last because it can kill the shooter.
        if (PostShotUtilities.ExecuteAbnormalDotDamage(out int damage, out message, shooter))
        {
            AddMessage(message, other, shooter);
            Hurt(shooter, damage);
        }
    }

    private void Hurt(IUnit unit, int damage)
    {
        // The damage is done before the status is refreshed below, so that the bars show what is
        // left.
        bool isKilled = unit.SetDamage(damage);
        SoundWork.PlaySoundOfDotDamage();
        CreateEffectOfAbnormal(unit, AbnormalFlag.Dot);
        Shake();
        m_View.SetPlayerStatus();
        m_View.SetMonsterStatus();
        if (unit == playerUnit)
        {
            // Queued, so that it follows other numbers over the player. A player who dies of it
            // needs no fall: EndTurn reads isDead and makes it a loss.
            m_Popups.EnqueueOverPlayer(PopupLabelManager.Kind.DamageDot, damage, true);
            return;
        }

        m_Popups.AddOverMonster(PopupLabelManager.Kind.DamageDot, damage, true, GetVirtualNodeTransform(VirtualNodeNameOfMiddle));
        if (isKilled)
        {
            // Fall marks the monster's action as unfinished again. EndShot looks at isPlaying
            // after this and so leaves the turn open until the monster lies on the ground.
            Fall();
        }
    }

    /// <summary>Both sleep, and neither can wake the other: the monster wakes by itself.</summary>
    private void WakeMonster()
    {
        // The flag goes first; message, effect and status that follow then tell of a monster that
        // is awake.
        monsterUnit.actorWork.abnormalWork.Remove(AbnormalFlag.Sleep);
        AddMessage(monsterUnit.actorWork.abnormalWork.recoveryText, playerUnit, monsterUnit);
        ShowAbnormalChange(monsterUnit, playerUnit, monsterUnit);
        RefreshView();
    }
}
