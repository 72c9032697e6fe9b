using System;
using App.Network.Entity.Common;

namespace Server.Accounts;

/// <summary>Ends an account request without any change.</summary>
internal sealed class AccountRefusal(int status, string code, string? subcode = null) : Exception(code)
{
    public int Status { get; } = status;

    public ZanuErrorMeta Meta { get; } = new() { status = status, error_code = code, error_subcode = subcode };
}
