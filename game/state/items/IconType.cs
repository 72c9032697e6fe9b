/*
 * Numbers the icon groups by position from 0, so inserting or moving a member changes the values
 * after it.
 */
namespace App.Work;

/// <summary>The group of an item's icon.</summary>
public enum IconType
{
    None,
    Tool,
    Field,
    BattleTool,
    Drip,
    Cash,
    Weapon,
    Shield,
    Armor,
    Accessory,
    Orb,
    Purchase,
    MagicbookFire,
    MagicbookCold,
    MagicbookThunder,
    MagicbookDark,
    MagicbookSoil,
    MagicbookWind,
    MagicbookExplosion,
    MagicbookLight,
    MagicbookRecovery,
}
