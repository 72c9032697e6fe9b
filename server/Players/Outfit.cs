/*
 * Keeps item numbers only: worn pieces stay counted in the player's Items, and Bag.Free subtracts
 * them from the total.
 */
namespace Server.Players;

/// <summary>What is worn; 0 is nothing.</summary>
public sealed class Outfit
{
    public int Weapon { get; set; }

    public int[] WeaponOrbs { get; set; } = new int[Player.OrbSlots];

    public int Shield { get; set; }

    public int[] ShieldOrbs { get; set; } = new int[Player.OrbSlots];

    public int Armor { get; set; }

    public int[] Charms { get; set; } = new int[Player.CharmSlots];
}
