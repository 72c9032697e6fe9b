using App.Work;

namespace App.Sequence.Battle;

/// <summary>Adds up the attributes of a blow, as they are and as they meet the defender.</summary>
internal struct AttributeSum(ActorWork defender)
{
    private float m_Raw;

    /// <summary>After the defender's resistance.</summary>
    public float total { get; private set; }

    /// <summary>The first one; the blow looks and sounds like it.</summary>
    public AttributeType attributeType { get; private set; }

    public readonly DamageType damageType =>
        total < m_Raw ? DamageType.Resistance : total > m_Raw ? DamageType.Weakness : DamageType.None;

    public void Add(AttributeType type, float value, float coefficient = 1f)
    {
        m_Raw += value;
        total += value * (coefficient * ((defender.GetAttributeDefenceTotal(type) * -0.01f) + 1f));
        if (attributeType == AttributeType.Unattribute)
        {
            attributeType = type;
        }
    }
}
