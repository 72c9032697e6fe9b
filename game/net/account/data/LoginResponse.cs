namespace App.ZanuAccount.Data;

/// <summary>An account with a session, and with the one for secure pages.</summary>
public class LoginResponse
{
    public int user_id;
    public string user_session = string.Empty;
    public string user_session_secure = string.Empty;
}
