namespace App.ZanuAccount.Data;

/// <summary>The account's owner; the game asks for the name only.</summary>
public class UserResponse
{
    public string nickname = string.Empty;
}
