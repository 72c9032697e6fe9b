using App.Network.Entity.Responses;

namespace App.Network.Service;

/// <summary>Base of the requests to the account service.</summary>
public abstract class ZanuRequest : JsonRequest
{
    protected ZanuRequest() => headers = RequestHeader.CreateAccountHeader;

    protected override void ParseErrorJson(ErrorInfo error, string body)
    {
        error.debugMessage = body;
        if (ParseError<ZanuErrorResponse>(body) is { meta: { } meta })
        {
            error.code = meta.error_code;
            error.subcode = meta.error_subcode;
            error.codeNotification = false;
        }
    }
}
