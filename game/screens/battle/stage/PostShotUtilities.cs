using System;
using App.Work;

namespace App.Sequence.Battle;

/// <summary>What abnormal states do after a shot. Each rule tells whether it applies, and what there is to say of it.</summary>
public static class PostShotUtilities
{
    /// <summary>The shot has woken whom it met.</summary>
    public static bool ExecuteAbnormalSleep(out string message, IUnit unit)
    {
        AbnormalWork state = unit.actorWork.abnormalWork;
        bool isApplied = unit.isAlive && state.ReleaseTrigger(AbnormalFlag.Sleep);
        message = isApplied ? state.recoveryText : "";
        return isApplied;
    }

    /// <summary>The shot has got stuck in the throat.</summary>
    public static bool ExecuteAbnormalSilence(out string message, IUnit unit)
    {
        bool isApplied = unit.isAlive && !unit.canShotAction;
        message = isApplied ? unit.actorWork.abnormalWork.resultText : "";
        return isApplied;
    }

    /// <summary>Every shot hurts whoever makes it.</summary>
    public static bool ExecuteAbnormalDotDamage(out int damageValue, out string message, IUnit unit)
    {
        AbnormalWork state = unit.actorWork.abnormalWork;
        bool isApplied = unit.isAlive && state.Has(AbnormalFlag.Dot);
        damageValue = isApplied ? Math.Max((int)MathF.Round(state.value + (state.coefficient * unit.currentHp)), 1) : 0;
        message = isApplied && unit.showMessageOfAbnormalDotDamage ? state.resultText : "";
        return isApplied;
    }
}
