namespace App.Network.Entity.Player;

/// <summary>All that the server says of a player. Numbers in text can exceed 32 bits.</summary>
public class Player
{
    public string id = string.Empty;
    public string name = string.Empty;
    public string rankExp = string.Empty;
    public int gold;
    public int vmp;
    public int lvExp;
    public int hp;
    public int mp;
    public int maxInventoryCount;
    public int blockFantasticCount;
    public int skinId;
    public int extraHp;
    public int extraMp;
    public int extraAttack;
    public int extraDefence;
    public Weapon? weapon;
    public WeaponOrb[] weaponOrbs = [];
    public Shield? shield;
    public ShieldOrb[] shieldOrbs = [];
    public Protector? protector;
    public Accessory[] accessories = [];
    public Magic[] magics = [];
    public Pocket[] pockets = [];
    public int treasureBoxKeyCount;
    public string pendingRankExp = string.Empty;
    public string maxBlockArea = string.Empty;
    public string totalBlockArea = string.Empty;
    public string totalMoveDistance = string.Empty;
}

/// <summary>The worn weapon.</summary>
public class Weapon
{
    public int id;
    public int inventoryCount;
}

/// <summary>The worn shield.</summary>
public class Shield
{
    public int id;
    public int inventoryCount;
}

/// <summary>The worn armour.</summary>
public class Protector
{
    public int id;
    public int inventoryCount;
}

/// <summary>An orb in the weapon; slots count from 1.</summary>
public class WeaponOrb
{
    public sbyte slot;
    public int id;
    public int inventoryCount;
}

/// <summary>An orb in the shield; slots count from 1.</summary>
public class ShieldOrb
{
    public sbyte slot;
    public int id;
    public int inventoryCount;
}

/// <summary>A worn accessory; slots count from 1.</summary>
public class Accessory
{
    public sbyte slot;
    public int id;
    public int inventoryCount;
}

/// <summary>A magic type in its slot; slots count from 1.</summary>
public class Magic
{
    public sbyte slot;
    public int type;
}

/// <summary>A battle pocket; slots count from 1.</summary>
public class Pocket
{
    public sbyte slot;
    public int id;
    public int count;
    public int inventoryCount;
}

/// <summary>The player with what else changes together with it.</summary>
public class PlayerWithOtherParams
{
    public Player? player;
    public FieldEfficacy.FieldEfficacy[] fieldEfficacies = [];
    public BlockState.PlaceFunction[] placeFunctions = [];
    public BlockBonus.BlockBonusReward? nextRegularBlockBonus;
}
