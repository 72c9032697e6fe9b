/*
 * Applies the abnormal states that act once a shot is over: the target may wake, and the shooter
 * may be told of his silence and be hurt by lasting damage. The rules in PostShotUtilities decide
 * and supply the text; this part queues the messages and carries out the damage, with its sound,
 * shaking, number and refreshed status.
 */
using App.Sequence.Battle.Effects;
using App.Work;

namespace App.Sequence.Battle;

// What a shot leaves behind when both sides are still alive.
public sealed partial class Stage
{
    private void BeginPostShot()
    {
        IUnit shooter = m_IsMonsterTurn ? monsterUnit : playerUnit;
        IUnit other = m_IsMonsterTurn ? playerUnit : monsterUnit;
        if (PostShotUtilities.ExecuteAbnormalSleep(out string message, other))
        {
            AddMessage(message, shooter, other);
        }

        if (PostShotUtilities.ExecuteAbnormalSilence(out message, shooter))
        {
            // The one affected goes last, as the target of the message. Here that is the shooter,
            // so the other side stands in the attacker's place.
            AddMessage(message, other, shooter);
        }

        if (PostShotUtilities.ExecuteAbnormalDotDamage(out int damage, out message, shooter))
        {
            // The text may be empty although the damage applies. AddMessage then queues nothing,
            // and the shooter is hurt all the same.
            AddMessage(message, other, shooter);
            Hurt(shooter, damage);
        }
    }

    private void Hurt(IUnit unit, int damage)
    {
        bool isKilled = unit.SetDamage(damage);
        SoundWork.PlaySoundOfDotDamage();
        CreateEffectOfAbnormal(unit, AbnormalFlag.Dot);
        Shake();
        m_View.SetPlayerStatus();
        m_View.SetMonsterStatus();
        // The player's number joins the queue, and the method ends here even if he was killed;
        // Fall is for the monster.
        if (unit == playerUnit)
        {
            EnqueuePopupLabel2D(PopupLabelManager.Kind.DamageDot, damage, true);
            return;
        }

        AddPopupLabel3D(PopupLabelManager.Kind.DamageDot, damage, true);
        if (isKilled)
        {
            Fall();
        }
    }

    /// <summary>Both sleep, and neither can wake the other: the monster wakes by itself.</summary>
    private void WakeMonster()
    {
        monsterUnit.actorWork.abnormalWork.Remove(AbnormalFlag.Sleep);
        AddMessage(monsterUnit.actorWork.abnormalWork.recoveryText, playerUnit, monsterUnit);
        ShowAbnormalChange(monsterUnit, playerUnit, monsterUnit);
        RefreshView();
    }
}
