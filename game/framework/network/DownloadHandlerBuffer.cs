using System.IO;
using System.Text;

namespace Fwk.Network;

/// <summary>Keeps the body in memory.</summary>
public sealed class DownloadHandlerBuffer : DownloadHandler
{
    private readonly MemoryStream m_Stream = new();

    public byte[] data => m_Stream.ToArray();

    public string text => Encoding.UTF8.GetString(m_Stream.GetBuffer(), 0, (int)m_Stream.Length);

    internal override bool takesErrors => true;

    internal override void ReceiveData(byte[] data, int length) => m_Stream.Write(data, 0, length);
}
