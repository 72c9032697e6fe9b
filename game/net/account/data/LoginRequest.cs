namespace App.ZanuAccount.Data;

/// <summary>Logs in with a registered address.</summary>
public class LoginRequest
{
    public string mail_or_tel = string.Empty;
    public string password = string.Empty;
}
