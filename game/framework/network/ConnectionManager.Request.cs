/*
 * Holds all that a call needs between being queued and being handed to a connector; RequestConnect
 * turns it into headers and body only then, and its callbacks find it again through the closures
 * made there.
 */
using System;
using System.Collections.Generic;
using System.Text;

namespace Fwk.Network;

public sealed partial class ConnectionManager
{
    /// <summary>What waits in a queue.</summary>
    private sealed record Request(
        Connector.Method method,
        string url,
        Func<string?, Dictionary<string, string>>? headers,
        Dictionary<string, string>? sendHeaders,
        Action<Connector>? onFinish,
        Action<Connector?>? onError,
        string? cookie)
    {
        /// <summary>
        /// Counted from the connector's start, so time spent in the queue doesn't use it up.
        /// </summary>
        public float timeout { get; init; } = m_TimeoutTime;

        public string? bodyString { get; init; }

        public byte[]? bodyBinary { get; init; }

        public string? path { get; init; }

        public UInt128 hash { get; init; }

        public uint crc { get; init; }

        public Func<byte[], object?>? read { get; init; }

        /// <summary>
        /// Text wins over bytes; a Post with "" falls through to the unset bytes and goes without
        /// content.
        /// </summary>
        public byte[]? GetBody() => string.IsNullOrEmpty(bodyString) ? bodyBinary : Encoding.UTF8.GetBytes(bodyString);

        /// <summary>Nothing when the request goes without headers.</summary>
        public Dictionary<string, string>? GetHeaders()
        {
            Dictionary<string, string>? built = headers?.Invoke(cookie);
            if (built is not null && sendHeaders is not null)
            {
                foreach ((string name, string value) in sendHeaders)
                {
                    // Replaces a header of the same name, in the very dictionary that the function
                    // returned.
                    built[name] = value;
                }
            }

            return built;
        }
    }
}
