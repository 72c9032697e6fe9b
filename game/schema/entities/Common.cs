using System.Text.Json.Serialization;

namespace App.Network.Entity.Common;

/// <summary>Head of every answer of the game's servers: the versions that they expect.</summary>
public class Meta
{
    public short status;
    public string appVersion = string.Empty;
    public string masterDataVersion = string.Empty;
    public string soundVersion = string.Empty;
    public string assetBundleVersion = string.Empty;
}

/// <summary>Head of an answer that tells of an error.</summary>
public class ErrorMeta : Meta
{
    public int errorCode;
    public string errorMessage = string.Empty;
}

/// <summary>What the player is told of an error.</summary>
public class ErrorData
{
    public string message = string.Empty;
}

/// <summary>An entry in the list of what a request has caused.</summary>
public class Events : Event.Event;

/// <summary>The body of a request that sends none.</summary>
public class None;

/// <summary>Head of every answer of the account service.</summary>
public class ZanuMeta
{
    public int status;
}

/// <summary>Head of the account service's answer that tells of an error. Without a status it is none.</summary>
public class ZanuErrorMeta
{
    [JsonRequired]
    public int status;

    [JsonPropertyName("error-code")]
    public string? error_code;

    [JsonPropertyName("error-sub-code")]
    public string? error_subcode;
}
