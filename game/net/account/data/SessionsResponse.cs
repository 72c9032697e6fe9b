namespace App.ZanuAccount.Data;

/// <summary>A new session of an account.</summary>
public class SessionsResponse
{
    public int user_id;
    public string user_session = string.Empty;
}
