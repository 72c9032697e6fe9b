namespace App.Sequence.Battle;

/// <summary>With what the player strikes.</summary>
public enum AttackType
{
    Weapon = 0,
    Magic = 1,
    RecoveryItem = 2,
    MagicItem = 3,
}
