/*
 * Rebuilds the map buffs and the player's abnormal state from the server's lists and the master
 * data. Each efficacy is joined to its data record and its definition, then Reflect sorts it by
 * kind into parameter overrides on the player or icons for display, and both set an alarm in the
 * schedule. The circle's radius is summed up in two fields that playerCircleRadius combines.
 * Entries whose records are missing are skipped.
 */
using App.Data;
using App.Network.Entity.FieldEfficacy;
using ServerAbnormal = App.Network.Entity.Abnormal.Abnormal;

namespace App.Work;

/// <remarks>The buffs on the map and the player's abnormal state, which end by the server's clock.</remarks>
public sealed partial class GameWork
{
    /// <summary>The list is the whole of what is in force. Alarms of what has gone from it still ring.</summary>
    public void ReflectFieldEfficacies(FieldEfficacy[] fieldEfficacies)
    {
        // Everything the loop adds to is emptied first; otherwise a repeated list would stack the
        // same buffs twice.
        m_PlayerWork?.ClearEfficacyOverride();
        m_EfficacyKindHashSet.Clear();
        m_EfficacyIconWorkList.Clear();
        m_EfficacyIdHashSet.Clear();
        m_CircleRadiusValue = 0;
        // Starts at 1 because it is a factor: coefficients of 0.2 and 0.3 add up to 1.5, not 1.56.
        m_CircleRadiusCoefficient = 1f;
        foreach (FieldEfficacy efficacy in fieldEfficacies)
        {
            if (Database.instance?.GetFieldEfficacyData(efficacy.fieldEfficacyDataId) is { } data
                && Database.instance.GetEfficacyDefine(data.efficacyDefineId) is { } define)
            {
                Reflect(efficacy, data, define);
            }
        }

        // Runs once after the loop, and for an empty list too, so that cleared overrides also
        // leave the player's parameters.
        m_PlayerWork?.CalculateEfficacyAndParameter();
        if (fieldEfficacies.Length > 0)
        {
            SetUpdateRequestOfPlayer();
        }
    }

    /// <summary>Without a state the player is well; an alarm that was set still rings, and has the state fetched once more.</summary>
    public void ReflectAbnormal(ServerAbnormal? abnormal)
    {
        if (abnormal is null)
        {
            m_PlayerWork?.abnormalWork.Clear();
            return;
        }

        // Needs a player and both master records; if one is missing, the earlier state and its
        // alarm stay untouched.
        if (m_PlayerWork is { abnormalWork: { } work }
            && Database.instance?.GetAbnormalData(abnormal.id) is { } data
            && Database.instance.GetEfficacyDefine(data.abnormalEfficacyId) is { } define)
        {
            work.Set((AbnormalFlag)define.bit, data.abnormalValue, data.abnormalId, data.abnormalTextId, data.id, data.abnormalCoefficient);
            work.SetTime(abnormal.applied, abnormal.expire);
            m_AbnormalSchedule?.SetAbnormal(work.name, Finish(abnormal.applied, abnormal.expire));
            SetUpdateRequestOfAbnormal();
        }
    }

    private void Reflect(FieldEfficacy efficacy, FieldEfficacyData data, EfficacyDefine define)
    {
        // Recorded before the switch, so a kind without a case of its own still answers
        // ContainsEfficacyKind.
        m_EfficacyKindHashSet.Add(define.efficacyKind);
        m_EfficacyIdHashSet.Add(data.id);
        switch (define.efficacyKind)
        {
            case EfficacyKind.ParameterOverride:
                ReflectOverride(efficacy, data, define);
                break;
            case EfficacyKind.CircleRangeUp:
                m_CircleRadiusValue += data.efficacyValue;
                m_CircleRadiusCoefficient += data.efficacyCoefficient;
                ReflectIcon(efficacy, data, define);
                break;
            case EfficacyKind.VmpUp:
            case EfficacyKind.ExpUp:
            case EfficacyKind.GoldUp:
                ReflectIcon(efficacy, data, define);
                break;
        }
    }

    private void ReflectOverride(FieldEfficacy efficacy, FieldEfficacyData data, EfficacyDefine define)
    {
        // One positive part is enough for the up icon: -5 with 0.1 counts as stronger, while 0
        // with 0 gets the down icon.
        bool strengthens = data.efficacyValue > 0 || data.efficacyCoefficient > 0f;
        int icon = strengthens ? define.efficacyUpSpriteIndex : define.efficacyDownSpriteIndex;
        string name = WorkText.Get(data.nameTextId);
        m_PlayerWork?.SetParameterOverride(
            (ParameterFlag)define.bit,
            data.efficacyValue,
            data.efficacyCoefficient,
            icon,
            efficacy.applied,
            efficacy.expire,
            name,
            WorkText.Get(data.descriptionTextId));
        // The alarm is set even when there is no player yet to take the override.
        m_EfficacySchedule?.SetEfficacy(name, define.efficacyKind, define.bit, icon, Finish(efficacy.applied, efficacy.expire));
    }

    private void ReflectIcon(FieldEfficacy efficacy, FieldEfficacyData data, EfficacyDefine define)
    {
        int icon = define.efficacyUpSpriteIndex;
        string name = WorkText.Get(data.nameTextId);
        m_EfficacyIconWorkList.Add(new EfficacyIconWork(icon, efficacy.applied, efficacy.expire, name, WorkText.Get(data.descriptionTextId)));
        // Passes 0 in place of the bit, since these buffs name no parameter.
        m_EfficacySchedule?.SetEfficacy(name, define.efficacyKind, 0, icon, Finish(efficacy.applied, efficacy.expire));
    }
}
