using System.Globalization;
using App.UI;
using App.Work;

namespace App.Network.Service;

public abstract partial class BaseRequest
{
    /// <summary>Stands in place of an HTTP status where there is none.</summary>
    public enum Error
    {
        Status = 1000,
        Debug = 1001,

        /// <summary>The answer couldn't be used.</summary>
        Client = 1002,
        Timeout = 1003,
        Network = 1004,

        /// <summary>Anything else, such as an abort.</summary>
        Fatal = 1005,
        AssetBundle = 1006,
        SoundData = 1007,
        Max = 1008,
    }

    /// <summary>How a request failed.</summary>
    /// <param name="url">Where it went.</param>
    /// <param name="method">Get, Post, Put or Delete.</param>
    /// <param name="status">The HTTP status or an <see cref="Error"/>.</param>
    /// <param name="nonRetry">It is never offered to be sent again.</param>
    /// <param name="debugText">What happened, for those who look into it.</param>
    /// <param name="send">The body. It may hold a password: never log it.</param>
    public sealed class ErrorInfo(string? url, string? method, int status, bool nonRetry, string? debugText, string? send)
    {
        private const int CodeBase = 10000;

        public string playerId { get; set; } = UserData.instance.playerId;

        public string? url { get; set; } = url;

        public string? method { get; set; } = method;

        public int status { get; set; } = status;

        public string? send { get; set; } = send;

        /// <summary>The server's own code where it gave one.</summary>
        public string? code { get; set; } = (status + CodeBase).ToString(CultureInfo.InvariantCulture);

        public string? subcode { get; set; }

        /// <summary>The dialog shows the code.</summary>
        public bool codeNotification { get; set; } = true;

        public bool nonRetry { get; set; } = nonRetry;

        /// <summary>What the player reads.</summary>
        public string message { get; set; } = Texts.Get("SYSTEM_DIALOG_DEFAULT_ERROR");

        public string? debugText { get; set; } = debugText;

        public string? debugMessage { get; set; }
    }
}
