namespace App.ZanuAccount.Data;

/// <summary>Registers an address and a password.</summary>
public class EmailAddressPasswordRequest
{
    public string email_address = string.Empty;
    public string password = string.Empty;
}
