namespace App.ZanuAccount.Data;

/// <summary>Gets a session for a passport.</summary>
public class SessionsRequest
{
    public string account_passport = string.Empty;
}
