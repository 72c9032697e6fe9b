namespace App.ZanuAccount.Data;

/// <summary>An account, with a session and with the passport that gets it further ones.</summary>
public class UsersResponse
{
    public int user_id;
    public string user_session = string.Empty;
    public string account_passport = string.Empty;
}
