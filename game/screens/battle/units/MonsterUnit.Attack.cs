/*
 * Chooses the monster's next shot and works out what that shot does. GetShot asks the AI for a
 * command and keeps it in m_CurrentParameter; CalculateAttack reads that field, so GetShot has to
 * run first. AttributeSum adds up the attributes, BlowRules supplies strength, accuracy and
 * chance, and the result is only handed back: nothing here lowers the defender's HP.
 */
using System;
using App.Work;

namespace App.Sequence.Battle;

public sealed partial class MonsterUnit
{
    /// <summary>A monster that can do nothing has no shot.</summary>
    public void GetShot(out string actionId, out string commandName)
    {
        // The idle loop count is kept for SetWaitingCount, which turns it into the wait before the
        // strike.
        m_Ai.Update(out int commandIndex, out int idleMotion, out m_IdleLoopCount);
        idleMotionIndex = idleMotion;
        m_CurrentParameter = null;
        if (commandIndex >= 0 && m_ParameterList.Count > 0)
        {
            // An index past the end falls back to the last command: with three in the list, 4
            // becomes 2, and the use is counted under 2.
            commandIndex = Math.Min(commandIndex, m_ParameterList.Count - 1);
            m_CurrentParameter = m_ParameterList[commandIndex];
            commandUsedCountArray[commandIndex]++;
        }

        (actionId, commandName) = (m_CurrentParameter?.actionId ?? "", m_CurrentParameter?.commandName ?? "");
    }

    /// <summary>What its current shot does.</summary>
    /// <param name="commandType">A <see cref="CommandType"/>.</param>
    /// <param name="attackAccuracy">In percent.</param>
    /// <param name="damageValue">If it hits.</param>
    /// <param name="damageType">How the defender takes it.</param>
    /// <param name="attributeType">What it looks and sounds like.</param>
    /// <param name="efficacyGroupId">What else it does.</param>
    /// <param name="otherUnit">Whom it meets.</param>
    public void CalculateAttack(
        out int commandType,
        out int attackAccuracy,
        out int damageValue,
        out DamageType damageType,
        out AttributeType attributeType,
        out int efficacyGroupId,
        IUnit otherUnit)
    {
        (commandType, attackAccuracy, damageValue, efficacyGroupId) = (0, 0, 0, 0);
        (damageType, attributeType) = (DamageType.None, AttributeType.Unattribute);
        if (m_CurrentParameter is not { } command)
        {
            return;
        }

        (commandType, efficacyGroupId, attackAccuracy) = (command.commandType, command.efficacyGroupId, 100);
        bool isMagic = commandType == (int)CommandType.MagicAttack;
        // Any other command does no damage, but still passes on its efficacy group, with an
        // accuracy of 100.
        if (!isMagic && commandType != (int)CommandType.WeaponAttack)
        {
            return;
        }

        AttributeSum sum = new(otherUnit.actorWork);
        foreach (AttributePair pair in command.attributeArray)
        {
            if (App.Work.Convert.DefineId2AttributeType(out AttributeType type, pair.id))
            {
                sum.Add(type, pair.value);
            }
        }

        // Hallucination alters the accuracy of weapon blows only; magic keeps its own.
        attackAccuracy = isMagic ? command.accuracy : BlowRules.GetAccuracy(m_MonsterWork, command.accuracy);
        float power = isMagic
            ? sum.total * m_MonsterWork.GetParameterOverrideCoefficient(ParameterFlag.Magic)
            : sum.total + BlowRules.CalculateStrength(
                m_MonsterWork, attack, command.powerRate, otherUnit.actorWork.GetAttributeDefence(AttributeType.Unattribute), otherUnit);
        float rest = otherUnit.GetRateDefenceCoefficient(race) * BlowRules.Draw();
        // A power of 40 and a rest of 1.05 give 42. Magic, or a weapon blow with a power rate
        // above 0, does at least 1; otherwise the damage may be 0.
        damageValue = Math.Max((int)MathF.Round(power * rest), isMagic || command.powerRate > 0f ? 1 : 0);
        (damageType, attributeType) = (sum.damageType, sum.attributeType);
    }
}
