namespace App.Sequence.Battle;

/// <summary>How the defender takes the attributes of a blow.</summary>
public enum DamageType
{
    None = 0,
    Resistance = 1,
    Weakness = 2,
}
