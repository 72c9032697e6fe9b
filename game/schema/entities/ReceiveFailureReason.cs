/// <summary>Why a present could not be received.</summary>
public enum ReceiveFailureReason
{
    None,
    Expire,
    Inventory,
    OverPossession,
    OverKey,
    FailGrant,
}
