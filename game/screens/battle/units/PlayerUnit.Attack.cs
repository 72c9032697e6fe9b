/*
 * Holds the player's chosen attack and works out its effect. One of the SetAttackType methods
 * comes first and stores the type with a number in m_AttackLv; GetShot and CalculateAttack then
 * branch on that type. Weapon blows combine attributes with strength, while magic and magic items
 * use attributes alone. Damage is only returned for the caller to apply, but recovery magic
 * changes the player's HP during the calculation.
 */
using System;
using App.Work;
using Engine;

namespace App.Sequence.Battle;

public sealed partial class PlayerUnit
{
    /// <summary>
    /// Stays set when another attack is chosen, so it counts only while attackType is Magic.
    /// </summary>
    private MagicWork? m_MagicWork;

    /// <summary>What the magic costs, or which item it is.</summary>
    private int m_AttackLv;

    /// <summary>
    /// Weapon is the value 0, so the player strikes with the weapon until something else is chosen.
    /// </summary>
    public AttackType attackType { get; private set; }

    public void SetAttackTypeByWeapon() => SetAttackType(AttackType.Weapon, 0);

    public void SetAttackTypeByMagic(MagicWork magicWork, int consumeMp)
    {
        m_MagicWork = magicWork;
        SetAttackType(AttackType.Magic, consumeMp);
    }

    /// <summary>One that strikes the monster.</summary>
    public void SetAttackTypeByMagicItem(int itemId) => SetAttackType(AttackType.MagicItem, itemId);

    /// <summary>
    /// The item is looked up in the pockets by this id when the shot or the attack is asked for,
    /// not now.
    /// </summary>
    public void SetAttackTypeByRecoveryItem(int itemId) => SetAttackType(AttackType.RecoveryItem, itemId);

    /// <summary>
    /// A magic or an item that can't be found gives two empty strings rather than failing.
    /// </summary>
    public void GetShot(out string actionId, out string commandName) => (actionId, commandName) = attackType switch
    {
        AttackType.Weapon => (m_WeaponWork.actionId, ""),
        AttackType.Magic => m_MagicWork?.GetMaxParameter() is { } magic ? (magic.actionId, magic.name) : ("", ""),
        _ => GetItem() is { } item ? (item.actionId, item.name) : ("", ""),
    };

    /// <summary>What the chosen attack does.</summary>
    /// <param name="attackAccuracy">In percent.</param>
    /// <param name="recovery">It helps the player, and hurts nobody.</param>
    /// <param name="damageValue">If it hits.</param>
    /// <param name="damageType">How the defender takes it.</param>
    /// <param name="attributeType">What it looks and sounds like.</param>
    /// <param name="efficacyGroupId">What else it does.</param>
    /// <param name="charge">It is shown as a hard blow.</param>
    /// <param name="critical">It is one.</param>
    /// <param name="defenceUnit">Whom it meets.</param>
    /// <param name="attackInputSuccess">The stroke went over the monster.</param>
    /// <param name="collisionRate">What the place that it met makes of it.</param>
    public void CalculateAttack(
        out int attackAccuracy,
        out bool recovery,
        out int damageValue,
        out DamageType damageType,
        out AttributeType attributeType,
        out int efficacyGroupId,
        out bool charge,
        out bool critical,
        IUnit defenceUnit,
        bool attackInputSuccess,
        float collisionRate)
    {
        (attackAccuracy, damageValue, efficacyGroupId) = (0, 0, 0);
        (damageType, attributeType) = (DamageType.None, AttributeType.Unattribute);
        recovery = charge = critical = false;
        switch (attackType)
        {
            case AttackType.Weapon:
                efficacyGroupId = m_WeaponWork.efficacyGroupId;
                // The draw runs from 0 to 100, so a rate of 15 makes about 15 blows in 100
                // critical.
                charge = critical = EngineHost.Current.Random.Range(0f, 100f) <= m_WeaponWork.criticalRate;
                // A critical blow passes over both the weapon's accuracy and the player's
                // hallucination.
                attackAccuracy = critical ? 100 : BlowRules.GetAccuracy(m_PlayerWork, m_WeaponWork.accuracy);
                // The weapon's power rate counts for critical blows only: a collision rate of 1.2
                // and a power rate of 1.5 give 1.8, otherwise 1.2.
                float rate = collisionRate * (critical ? m_WeaponWork.powerRate : 1f);
                CalculateWeaponDamage(out damageValue, out damageType, out attributeType, defenceUnit, rate);
                // A stroke beside the monster overrides even a critical blow's 100. Damage and the
                // critical flag stay filled in, so the caller must heed the accuracy.
                if (!attackInputSuccess)
                {
                    attackAccuracy = 0;
                }

                break;

            // Without usable magic no case matches, and the zeros set at the start are the result.
            case AttackType.Magic when m_MagicWork?.GetMaxParameter() is { } magic:
                (attackAccuracy, efficacyGroupId, recovery) = (magic.accuracy, magic.efficacyGroupId, magic.isRecovery);
                if (recovery)
                {
                    // This heals at once, so calculating the same attack twice heals twice.
                    RecoverByMagic(magic);
                    break;
                }

                // The MP cost serves as the level: magic that costs more strikes harder.
                CalculateMagicDamage(
                    out damageValue, out damageType, out attributeType, defenceUnit, m_AttackLv, magic.coefficient, magic.attributeArray, isEquipmentUsed: true);
                break;

            // Unlike recovery magic, nothing is healed here; the item acts through its efficacy
            // group.
            case AttackType.RecoveryItem when GetItem() is { } item:
                (attackAccuracy, efficacyGroupId, recovery) = (item.accuracy, item.efficacyGroupId, true);
                break;

            case AttackType.MagicItem when GetItem() is { } item:
                (attackAccuracy, efficacyGroupId) = (item.accuracy, item.efficacyGroupId);
                // An item strikes at level 1 and gains nothing from what the player wears.
                CalculateMagicDamage(
                    out damageValue, out damageType, out attributeType, defenceUnit, 1, 1f, item.attributeArray, isEquipmentUsed: false);
                break;
        }
    }

    private void SetAttackType(AttackType type, int lv) => (attackType, m_AttackLv) = (type, lv);

    /// <summary>
    /// Only meaningful while an item is chosen, since m_AttackLv is an MP cost for magic. Null when
    /// the pockets yield no tool under that id.
    /// </summary>
    private ItemToolWork? GetItem() => m_PlayerWork.GetPocketWork(m_AttackLv) as ItemToolWork;

    private void CalculateWeaponDamage(out int value, out DamageType damageType, out AttributeType attributeType, IUnit defender, float rate)
    {
        AttributeSum sum = new(defender.actorWork);
        foreach (AttributePair pair in m_WeaponWork.attributeArray)
        {
            if (App.Work.Convert.DefineId2AttributeType(out AttributeType type, pair.id))
            {
                // The weapon decides which attributes count; how much each adds comes from the
                // player's total, not from the pair's value.
                sum.Add(type, m_PlayerWork.GetAttributeAttackTotal(type));
            }
        }

        RaceAttackPair raceAttack = m_WeaponWork.raceAttack;
        // With an attack of 100, a rate of 1, a defence of 40, no resistance and coefficients of
        // 1, this is 50 - 10 = 40. A race id of 0 means no bonus, hence the check before
        // comparing.
        float strength = BlowRules.CalculateStrength(
            m_PlayerWork,
            attack,
            raceAttack.id != 0 && raceAttack.id == defender.race ? raceAttack.value : 1f,
            defender.actorWork.GetAttributeDefenceTotal(AttributeType.Unattribute),
            defender);
        value = Math.Max((int)MathF.Round(BlowRules.Draw() * ((sum.total + strength) * rate)), 1);
        (damageType, attributeType) = (sum.damageType, sum.attributeType);
    }

    private void CalculateMagicDamage(
        out int value,
        out DamageType damageType,
        out AttributeType attributeType,
        IUnit defender,
        int lv,
        float coefficient,
        AttributePair[] attributes,
        bool isEquipmentUsed)
    {
        AttributeSum sum = new(defender.actorWork);
        foreach (AttributePair pair in attributes)
        {
            if (App.Work.Convert.DefineId2AttributeType(out AttributeType type, pair.id))
            {
                // Neutral values, for when nothing worn touches this attribute or equipment is
                // left out.
                ParameterWork equipment = new(0, 1f);
                if (isEquipmentUsed && m_PlayerWork.equipmentParameterWorkDictionary.TryGetValue(type, out ParameterWork worn))
                {
                    equipment = worn;
                }

                // With 10 from equipment, level 8, a pair value of 5 and a coefficient of 0.5, the
                // value is 10 + 8 * 2.5 = 30.
                sum.Add(type, equipment.value + (lv * (pair.value * coefficient)), equipment.coefficient);
            }
        }

        // A defender who resists fully brings the sum to 0 or below and takes nothing; a weapon
        // blow, in contrast, does at least 1.
        int least = sum.total > 0f ? 1 : 0;
        value = Math.Max((int)MathF.Round(BlowRules.Draw() * (sum.total * GetMagicCoefficient())), least);
        (damageType, attributeType) = (sum.damageType, sum.attributeType);
    }

    /// <summary>The first attribute is a fixed amount, the second one a share of all HP in percent.</summary>
    private void RecoverByMagic(MagicWork.BattleParameter magic)
    {
        float power = GetMagicCoefficient();
        // Needs two attributes in the array. With a power of 1.5, values of 30 and 25, a
        // coefficient of 1 and a draw of 1, this gives 45 HP and a share of 0.375. The draw varies
        // the fixed amount only.
        float value = MathF.Floor(BlowRules.Draw() * (power * (magic.attributeArray[0].value * magic.coefficient)));
        OnRecovery(ActorWork.Recovery.Hp, (int)value, power * (magic.attributeArray[1].value * 0.01f));
    }

    /// <summary>
    /// Both coefficients centre on 1, so their bonuses add up instead of multiplying: 1.25 and 1.5
    /// give 1.75.
    /// </summary>
    private float GetMagicCoefficient() =>
        m_PlayerWork.GetParameterBufferCoefficient(ParameterFlag.Magic) + m_PlayerWork.GetParameterOverrideCoefficient(ParameterFlag.Magic) - 1f;
}
