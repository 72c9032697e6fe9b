namespace Engine;

/// <summary>How a buyer leaves the till.</summary>
/// <param name="Outcome">What became of the payment.</param>
/// <param name="Message">Why it was refused, for the player.</param>
public readonly record struct Payment(PaymentOutcome Outcome, string Message = "");

public enum PaymentOutcome
{
    Paid,

    /// <summary>It is confirmed by the next start.</summary>
    PaidLater,
    Cancelled,
    Refused,
}
