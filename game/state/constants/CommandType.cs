namespace App.Work;

/// <summary>What a command of a battle does.</summary>
public enum CommandType
{
    WeaponAttack = 100,
    MagicAttack = 200,
    MagicRecovery = 300,
    SpecialEffect = 400,
}
