/*
 * Adds location headers to JSON requests, plus a request id for all but GET, and fills a failure's
 * ErrorInfo from the server's error envelope.
 */
using System.Collections.Generic;
using System.Globalization;
using App.Network.Entity.Responses;

namespace App.Network.Service;

/// <summary>Base of the requests to the game's own servers.</summary>
public abstract class ApiRequest : JsonRequest
{
    protected override Dictionary<string, string> CreateSendHeaders(string method)
    {
        Dictionary<string, string> headers = RequestHeader.CreateLocationHeader();
        if (method != METHOD_GET)
        {
            // Clear renews the id and a retry doesn't call it, so both attempts carry the same
            // one.
            headers["x-request-id"] = requestId;
        }

        return headers;
    }

    protected override void ParseErrorJson(ErrorInfo error, string body)
    {
        // Set first, so a body without the envelope still leaves its raw text.
        error.debugMessage = body;
        if (ParseError<ErrorResponse>(body) is not { meta: { } meta } response)
        {
            return;
        }

        error.code = meta.errorCode.ToString(CultureInfo.InvariantCulture);
        if (response.data is { } data)
        {
            error.message = data.message;
            error.debugMessage = meta.errorMessage;
        }
    }
}
