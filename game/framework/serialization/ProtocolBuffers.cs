/*
 * Converts messages to protobuf bytes and back, parsing through one static parser that all
 * instances for the same T share.
 */
using Google.Protobuf;

namespace Fwk.Serialization;

/// <summary>The protobuf encoding of a message.</summary>
public sealed class ProtocolBuffers<T> : SerializeBase<T, byte[]>
    where T : IMessage<T>, new()
{
    private static readonly MessageParser<T> s_Parser = new(() => new T());

    public byte[] Serialize(T obj) => obj.ToByteArray();

    public T Deserialize(byte[] data) => s_Parser.ParseFrom(data);
}
