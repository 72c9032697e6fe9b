namespace App.Network.Entity.Player;

/// <summary>Changes a player's name and skin.</summary>
public class PlayerUpdating
{
    public string id = string.Empty;
    public string name = string.Empty;
    public int skinId;
    public sbyte sex = 1;
}

/// <summary>Makes a player.</summary>
public class PlayerMaking
{
    public string name = string.Empty;
    public int skinId;
    public sbyte sex = 1;
}

/// <summary>Changes the weapon and its orbs.</summary>
public class PlayerWeaponAndOrbsUpdating
{
    public int? weapon;
    public WeaponOrb[] orbs = [];
}

/// <summary>Changes the shield and its orbs.</summary>
public class PlayerShieldAndOrbsUpdating
{
    public int? shield;
    public ShieldOrb[] orbs = [];
}

/// <summary>Changes armour and accessories.</summary>
public class PlayerProtectorAndAccessoriesUpdating
{
    public int? protector;
    public Accessory[] accessories = [];
}

/// <summary>Changes all that the player wears.</summary>
public class PlayerEquipmentsUpdating
{
    public PlayerWeaponAndOrbsUpdating? weaponAndOrbs;
    public PlayerShieldAndOrbsUpdating? shieldAndOrbs;
    public PlayerProtectorAndAccessoriesUpdating? protectorAndAccessories;
}

/// <summary>Puts a magic type into a slot.</summary>
public class PlayerMagicUpdating : Magic;

/// <summary>Fills a battle pocket.</summary>
public class PlayerPocketUpdating : Pocket;

/// <summary>Names an item for a battle pocket.</summary>
public class PlayerPocketRegistering
{
    public int id;
}

/// <summary>What of a used item's effects did not apply.</summary>
public class PlayerPocketUsingResult
{
    public int[] efficacyErrorCodes = [];
}
