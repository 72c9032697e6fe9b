/*
 * Turns an efficacy record into calls on actors and remembers them so that they can be undone.
 * BeginEfficacy picks the actors by targetId, rolls the accuracy against each one's resistance,
 * and stores a Handle with the id that Apply returns. EndEfficacy walks those handles, has each
 * actor remove what belongs to the id, and empties the list. Subclasses supply the numbers, the
 * target and the Execute method that fits their trigger. Exceptions thrown while applying or
 * undoing stop here and are logged, except NotImplementedException, which is dropped without a
 * line.
 */
using System;
using System.Collections.Generic;
using App.Data;
using Engine;

namespace App.Work;

/// <summary>One effect of an item, a hit or a piece of equipment: what it does, to whom, and what it has applied so far.</summary>
public abstract class EfficacyWork
{
    public readonly string name;
    public readonly int id;
    public readonly string description;
    public readonly int efficacyKind;
    public readonly int efficacyBit;
    public readonly int downIconId;
    public readonly int upIconId;

    /// <summary>
    /// Holds one entry for each application that took hold. A second BeginEfficacy without an
    /// EndEfficacy between them adds to the list, and the next EndEfficacy undoes both.
    /// </summary>
    private readonly List<Handle> m_HandleList = new(4);

    protected EfficacyWork(int id, int nameTextId, int descriptionTextId, EfficacyDefine define)
    {
        // A text id of 0 means no text, so the lookup is skipped and the string is empty.
        name = nameTextId == 0 ? string.Empty : WorkText.Get(nameTextId);
        this.id = id;
        description = descriptionTextId == 0 ? string.Empty : WorkText.Get(descriptionTextId);
        efficacyKind = define.efficacyKind;
        efficacyBit = define.bit;
        downIconId = define.efficacyDownSpriteIndex;
        upIconId = define.efficacyUpSpriteIndex;
    }

    /// <summary>
    /// Merit is asked first, so mixed signs show the up icon: a value of -5 with a coefficient of
    /// 0.1 is merit and demerit at once. With both at 0 the down icon is shown.
    /// </summary>
    public int iconId => isMerit ? upIconId : downIconId;

    /// <summary>Helps whom it acts on.</summary>
    public bool isMerit => value > 0 || coefficient > 0f;

    /// <summary>Harms whom it acts on.</summary>
    public bool isDemerit => value < 0 || coefficient < 0f;

    /// <summary>An <see cref="EfficacyTargetType"/>.</summary>
    public virtual int targetId => EfficacyTargetType.Myself;

    public virtual EfficacyUpdateTrigger updateTrigger => EfficacyUpdateTrigger.None;

    public virtual int value => 0;

    public virtual float coefficient => 0f;

    /// <summary>In percent, before the resistance of whom it meets.</summary>
    public virtual int accuracy => 100;

    public virtual int value1 => 0;

    public virtual int value2 => 0;

    public virtual int value3 => 0;

    /// <summary>
    /// The base versions of the Execute methods throw, and they do so outside BeginEfficacy, where
    /// Contain doesn't catch it. Call only the one that the subclass overrides.
    /// </summary>
    public virtual void ExecuteOneShot(EfficacyTarget target, bool force) => throw new NotImplementedException();

    public virtual void ExecuteAttack(EfficacyTarget target, bool force) => throw new NotImplementedException();

    /// <summary>True when the efficacy is over.</summary>
    public virtual bool ExecuteTurn(int deltaTurn, EfficacyTarget target, bool force) => throw new NotImplementedException();

    /// <summary>The battle turns that are left.</summary>
    public virtual int GetTurn() => 0;

    /// <summary>Applies the efficacy to whom it is meant for; false when it took hold on nobody.</summary>
    public bool BeginEfficacy(EfficacyTarget target, bool force)
    {
        // Passed by reference and only ever set to true, so one success among two actors is
        // enough. It also survives an exception: if the user was affected and the opponent's call
        // then throws, the result is still true and the user's handle waits for EndEfficacy.
        bool result = false;
        try
        {
            int targetId = this.targetId;
            // Checked before anything is applied, so an unknown target changes no actor. The
            // exception is caught below and ends as a plain false.
            if (targetId is not (EfficacyTargetType.Myself or EfficacyTargetType.Other or EfficacyTargetType.All))
            {
                throw new NotImplementedException($"Efficacy {id} has the unknown target {targetId}.");
            }

            // Myself and All pass this test, Other and All pass the next one, so All affects the
            // user first and then the opponent.
            if (targetId != EfficacyTargetType.Other)
            {
                BeginEfficacy(target.GetMyself(), target.GetMyself(), force, ref result);
            }

            if (targetId != EfficacyTargetType.Myself)
            {
                // The user goes along as the second argument because it is the one told of success
                // or failure, even when the opponent is hit.
                BeginEfficacy(target.GetOther(), target.GetMyself(), force, ref result);
            }
        }
        catch (Exception exception)
        {
            Contain(nameof(BeginEfficacy), exception);
        }

        return result;
    }

    /// <summary>Undoes all that was applied and can be undone.</summary>
    public void EndEfficacy()
    {
        try
        {
            foreach (Handle handle in m_HandleList)
            {
                EndEfficacy(handle.entryId, handle.actor);
            }
        }
        catch (Exception exception)
        {
            Contain(nameof(EndEfficacy), exception);
        }
        finally
        {
            // Emptied even after an exception, so that a later call can't undo the same entry
            // twice.
            m_HandleList.Clear();
        }
    }

    public void Kill() => EndEfficacy();

    /// <summary>How many percent of the accuracy the actor takes away; only abnormal states are resisted.</summary>
    public int GetResistAccuracy(IEfficacyActor actor)
    {
        // Stays 0 for every kind but Abnormal, which leaves the accuracy as it is.
        int resist = 0;
        if (efficacyKind == EfficacyKind.Abnormal)
        {
            for (int type = 0; type < Constants.AbnormalTypeLength; type++)
            {
                // Each set bit stands for one abnormal type, and their resistances add up: a bit
                // field of 5 (binary 101) sums types 0 and 2.
                if ((efficacyBit & (1 << type)) != 0)
                {
                    resist += actor.GetAbnormalDefenceTotal((AbnormalType)type);
                }
            }
        }

        return resist;
    }

    /// <summary>What an actor or a record doesn't support is no failure worth a line in the log.</summary>
    private static void Contain(string callback, Exception exception)
    {
        // Only called from the catch blocks of BeginEfficacy and EndEfficacy, which then go on to
        // return normally.
        if (exception is not NotImplementedException)
        {
            Log.Failure(null, $"{nameof(EfficacyWork)}.{callback}", exception);
        }
    }

    private void BeginEfficacy(IEfficacyActor? actor, IEfficacyActor? user, bool force, ref bool result)
    {
        // A missing actor is skipped without a roll and without a report to the user.
        if (actor is null)
        {
            return;
        }

        // Drawn before force is looked at, so a forced efficacy uses up a random number as well.
        int roll = EngineHost.Current.Random.Range(0, 100);
        // An accuracy of 80 against a resistance of 30 leaves 50: a roll of 49 takes hold and one
        // of 50 fails. A resistance equal to the accuracy leaves 0, which no roll from 0 up gets
        // below, so only force helps.
        if (!force && roll >= accuracy - GetResistAccuracy(actor))
        {
            user?.FailEfficacy(efficacyKind, efficacyBit);
            return;
        }

        // Apply runs before the handle is stored. If it throws, there is no handle, the result is
        // unchanged and the user hears of neither success nor failure.
        m_HandleList.Add(new Handle(actor, Apply(actor)));
        result = true;
        user?.SucceedEfficacy(efficacyKind, efficacyBit);
    }

    /// <summary>Gives the id by which the actor undoes the effect.</summary>
    private int Apply(IEfficacyActor actor)
    {
        // The same bit field is cast to a different flag enum by kind, so its meaning depends on
        // efficacyKind.
        switch (efficacyKind)
        {
            case EfficacyKind.ParameterOverride:
                return actor.SetParameterOverride((ParameterFlag)efficacyBit, value, coefficient, iconId, 0, 0, name, description);
            case EfficacyKind.ParameterBuffer:
                return actor.AddParameterBuffer((ParameterFlag)efficacyBit, value, coefficient);
            case EfficacyKind.AbnormalDefenceBuffer:
                return actor.AddAbnormalDefenceBuffer((AbnormalFlag)efficacyBit, value, coefficient);
            case EfficacyKind.AttributeAttackBuffer:
                return actor.AddAttributeAttackBuffer((AttributeFlag)efficacyBit, value, coefficient);
            case EfficacyKind.AttributeDefenceBuffer:
                return actor.AddAttributeDefenceBuffer((AttributeFlag)efficacyBit, value, coefficient);
            case EfficacyKind.HpRecovery:
                // This and the other calls that answer with a bool give 1 or 0 instead of an id.
                // EndEfficacy has no case for these kinds, so the number is not used to undo
                // anything.
                return actor.RecoveryHp(value, coefficient) ? 1 : 0;
            case EfficacyKind.MpRecovery:
                return actor.RecoveryMp(value, coefficient) ? 1 : 0;
            case EfficacyKind.AbnormalRecovery:
                return actor.ResetAbnormal((AbnormalFlag)efficacyBit, value, coefficient) ? 1 : 0;
            case EfficacyKind.Abnormal:
                return actor.SetAbnormal((AbnormalFlag)efficacyBit, value, value1, value2, value3, coefficient) ? 1 : 0;
            case EfficacyKind.MonsterEscape:
                return actor.Escape(value, coefficient) ? 1 : 0;
            case EfficacyKind.MaxUp:
            case EfficacyKind.KindTreasureBoxOpen:
            case EfficacyKind.KindTreasureBoxSlot:
            case EfficacyKind.BagUp:
            case EfficacyKind.VmpUp:
            case EfficacyKind.ExpUp:
            case EfficacyKind.GoldUp:
            case EfficacyKind.CircleRangeUp:
            case EfficacyKind.MagicExp:
            case EfficacyKind.Continue:
                throw new NotImplementedException($"Efficacy {id} of the kind {efficacyKind} doesn't act on an actor.");
            default:
                return 0;
        }
    }

    private void EndEfficacy(int entryId, IEfficacyActor actor)
    {
        // Only lasting kinds are listed; a new kind that needs undoing must have a case both here
        // and in Apply.
        switch (efficacyKind)
        {
            case EfficacyKind.ParameterOverride:
                // Needs the flag as well as the id, since overrides are kept by flag and only the
                // latest setting may be removed.
                actor.ResetParameterOverride((ParameterFlag)efficacyBit, entryId);
                break;
            case EfficacyKind.ParameterBuffer:
                actor.RemoveParameterBuffer(entryId);
                break;
            case EfficacyKind.AbnormalDefenceBuffer:
                actor.RemoveAbnormalDefenceBuffer(entryId);
                break;
            case EfficacyKind.AttributeAttackBuffer:
                actor.RemoveAttributeAttackBuffer(entryId);
                break;
            case EfficacyKind.AttributeDefenceBuffer:
                actor.RemoveAttributeDefenceBuffer(entryId);
                break;
        }
    }

    /// <summary>What was applied to an actor, and the id by which that actor undoes it.</summary>
    private readonly record struct Handle(IEfficacyActor actor, int entryId);
}
