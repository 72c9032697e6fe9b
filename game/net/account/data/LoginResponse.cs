namespace App.ZanuAccount.Data;

/// <summary>An account with a session.</summary>
public class LoginResponse
{
    public int user_id;
    public string user_session = string.Empty;
}
