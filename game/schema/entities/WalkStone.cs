namespace App.Network.Entity.WalkStone;

/// <summary>The player's walk stones, as texts because they can exceed 32 bits.</summary>
public class WalkStone
{
    public string paidWalkStone = string.Empty;
    public string freeWalkStone = string.Empty;
}
