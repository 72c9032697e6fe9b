using App.Data;
using App.UI;

namespace App.Work;

/// <summary>An actor's abnormal state with the texts that tell of it.</summary>
public sealed class AbnormalWork
{
    private AbnormalFlag m_Flag;
    private AbnormalFlag m_PrevFlag;
    private int m_Value;
    private float m_Coefficient;
    private int m_DataId;
    private int m_IconType;
    private int m_AppliedTime;
    private int m_ExpireTime;
    private string m_Name = string.Empty;
    private string m_Description = string.Empty;
    private string m_StartText = string.Empty;
    private string m_RecoveryText = string.Empty;
    private string m_ResultText = string.Empty;
    private bool m_IsOverride;

    public AbnormalFlag flag => m_Flag;

    /// <summary>The states before the latest change, until the end of the actor's turn.</summary>
    public AbnormalFlag prevFlag => m_PrevFlag;

    public int value => m_Value;

    public float coefficient => m_Coefficient;

    /// <summary>The record that set the state; the server is told of it with a battle's result.</summary>
    public int dataId => m_DataId;

    public int iconType => m_IconType;

    public int appliedTime => m_AppliedTime;

    /// <summary>Seconds after <see cref="appliedTime"/>.</summary>
    public int expireTime => m_ExpireTime;

    public string name => m_Name;

    public string description => m_Description;

    public string startText => m_StartText;

    public string recoveryText => m_RecoveryText;

    public string resultText => m_ResultText;

    /// <summary>A state was set since the last <see cref="ClearOverride"/>.</summary>
    public bool isOverride => m_IsOverride;

    public static void SetFlag(ref AbnormalFlag e, AbnormalFlag f, bool on) => e = on ? e | f : e & ~f;

    public static bool HasFlagAND(AbnormalFlag e, AbnormalFlag f) => (e & f) == f;

    public static bool HasFlagOR(AbnormalFlag e, AbnormalFlag f) => (e & f) != 0;

    /// <summary>Puts the state on in place of the old ones; one that the master data lacks changes nothing.</summary>
    public void Set(AbnormalFlag flag, int value, int abnormalId, int startTextId, int dataId, float coefficient)
    {
        if (Database.instance?.GetAbnormal(abnormalId) is not { } data)
        {
            return;
        }

        m_PrevFlag = m_Flag;
        m_Flag = flag;
        m_Value = value;
        m_Coefficient = coefficient;
        m_DataId = dataId;
        m_IconType = data.spriteIndex;

        LocalizeManager? manager = LocalizeManager.instance;
        SetText(ref m_Name, manager, data.nameTextId);
        SetText(ref m_Description, manager, data.descriptionTextId);
        SetText(ref m_StartText, manager, startTextId);
        SetText(ref m_RecoveryText, manager, data.recoveryTextId);
        SetText(ref m_ResultText, manager, data.resultTextId);
        m_IsOverride = true;
    }

    /// <summary>Ends the states; false when none of them was on.</summary>
    public bool Remove(AbnormalFlag flag)
    {
        if (!Has(flag))
        {
            return false;
        }

        m_PrevFlag = m_Flag;
        SetFlag(ref m_Flag, flag, false);
        ClearEffect();
        return true;
    }

    public bool Has(AbnormalFlag flag) => HasFlagOR(m_Flag, flag);

    /// <summary>Whether one of the states has just ended.</summary>
    public bool ReleaseTrigger(AbnormalFlag flag) => (m_PrevFlag & ~m_Flag & flag) != 0;

    /// <summary>Ends all states without a trace in <see cref="ReleaseTrigger"/>; times and texts stay.</summary>
    public void Clear()
    {
        m_Flag = AbnormalFlag.None;
        m_PrevFlag = AbnormalFlag.None;
        ClearEffect();
    }

    public void ClearPrev() => m_PrevFlag = AbnormalFlag.None;

    public void ClearOverride() => m_IsOverride = false;

    public void SetTime(int appliedTime, int expireTime)
    {
        m_AppliedTime = appliedTime;
        m_ExpireTime = expireTime;
    }

    private static void SetText(ref string text, LocalizeManager? manager, int id)
    {
        if (id != 0 && manager is not null)
        {
            text = manager.GetServerText(id);
        }
    }

    private void ClearEffect()
    {
        m_Value = 0;
        m_Coefficient = 0f;
        m_DataId = 0;
        m_IconType = 0;
    }
}
