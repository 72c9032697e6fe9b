namespace App.ZanuAccount.Data;

/// <summary>Confirms an address with the PIN that was sent there.</summary>
public class PinCodeRequest
{
    public string pin_code = string.Empty;
}
