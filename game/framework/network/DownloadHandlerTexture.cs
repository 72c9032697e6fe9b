using System.IO;
using Engine;

namespace Fwk.Network;

/// <summary>Makes a texture of the body.</summary>
public sealed class DownloadHandlerTexture : DownloadHandler
{
    private readonly MemoryStream m_Stream = new();

    /// <summary>There once the request is done; its owner destroys it.</summary>
    public Texture? texture { get; private set; }

    internal override void ReceiveData(byte[] data, int length) => m_Stream.Write(data, 0, length);

    internal override void CompleteContent() => texture = ImageFile.Read(m_Stream.ToArray());
}
