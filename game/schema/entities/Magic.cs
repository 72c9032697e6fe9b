namespace App.Network.Entity.Magic;

/// <summary>The player's experience in a magic type.</summary>
public class Magic
{
    public int type;
    public int exp;
    public bool isNew;
}
