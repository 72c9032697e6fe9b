using System;
using System.IO;
using System.Text;

namespace Fwk.Network;

/// <summary>Keeps the body in memory, and what was read from it.</summary>
/// <param name="read">Makes something of the body of a successful answer, beside the frames.</param>
public sealed class DownloadHandlerBuffer(Func<byte[], object?>? read = null) : DownloadHandler
{
    private readonly MemoryStream m_Stream = new();
    private object? m_Content;
    private Exception? m_Failure;

    public string text => Encoding.UTF8.GetString(m_Stream.GetBuffer(), 0, (int)m_Stream.Length);

    internal override bool takesErrors => true;

    /// <summary>What was read from the body.</summary>
    /// <exception cref="InvalidDataException">It couldn't be read.</exception>
    public T GetContent<T>() => m_Failure is null ? (T)m_Content! : throw new InvalidDataException(m_Failure.Message, m_Failure);

    internal override void ReceiveData(byte[] data, int length) => m_Stream.Write(data, 0, length);

    internal override void CompleteContent()
    {
        try
        {
            m_Content = read?.Invoke(m_Stream.ToArray());
        }
        catch (Exception exception)
        {
            m_Failure = exception;
        }
    }
}
