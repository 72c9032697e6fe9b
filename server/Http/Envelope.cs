using App.Network.Entity.Common;
using Microsoft.AspNetCore.Http;
using Server.Rules;

namespace Server.Http;

/// <summary>What all answers of the game's servers look like.</summary>
internal sealed record Envelope(Meta meta, object? data)
{
    public Events[] ev { get; } = [];

    /// <summary>A refusal with the status that belongs to its code.</summary>
    public static (int Status, string Text) Of(Refusal refusal, Meta versions)
    {
        int status = refusal.Code switch
        {
            Code.SessionInvalid => StatusCodes.Status401Unauthorized,
            Code.Banned or Code.Frozen or Code.Warned => StatusCodes.Status403Forbidden,
            Code.NotFound or Code.EncounterGone => StatusCodes.Status404NotFound,
            Code.ServerFault => StatusCodes.Status500InternalServerError,
            Code.NotBuilt => StatusCodes.Status501NotImplemented,
            Code.Maintenance => StatusCodes.Status503ServiceUnavailable,
            _ => StatusCodes.Status400BadRequest,
        };
        ErrorMeta meta = new()
        {
            status = (short)status,
            appVersion = versions.appVersion,
            masterDataVersion = versions.masterDataVersion,
            assetBundleVersion = versions.assetBundleVersion,
            soundVersion = versions.soundVersion,
            errorCode = (int)refusal.Code,
            errorMessage = refusal.Code.ToString(),
        };
        return (status, JsonText.Write(new { meta, data = new ErrorData { message = refusal.Text } }));
    }
}

/// <summary>A whole list.</summary>
internal sealed record Values<T>(T[] values);

/// <summary>One page of a list, with what is to say of the whole.</summary>
internal sealed record Page<T>(T[] values, int totalCount, object? value = null);
