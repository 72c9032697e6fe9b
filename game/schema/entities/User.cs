namespace App.Network.Entity.User;

/// <summary>The player's account.</summary>
public class User
{
    public string id = string.Empty;
}

/// <summary>Answer to who the account's user is.</summary>
public class KxUser
{
    public User? user;
}
