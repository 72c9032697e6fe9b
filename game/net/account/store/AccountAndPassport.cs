namespace zanuaccount;

/// <summary>An account and what gets it a new session.</summary>
public readonly record struct AccountAndPassport(string accountId, string passport);
