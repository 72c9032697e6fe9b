namespace App.Network.Entity.Player;

/// <summary>By what the servers know a player.</summary>
public class KxPlayer
{
    public string id = string.Empty;
    public string uuid = string.Empty;
}

/// <summary>Answer to the making of a player.</summary>
public class KxUserPlayerUuid
{
    public User.User? user;
    public KxPlayer? player;
}

/// <summary>Answer to the login, with a block bonus that waits to be received.</summary>
public class KxUserPlayerUuidAndBlockBonus : KxUserPlayerUuid
{
    public BlockBonus.BlockBonus? blockBonus;
}
