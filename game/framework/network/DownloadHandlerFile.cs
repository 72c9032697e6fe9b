using System.IO;

namespace Fwk.Network;

/// <summary>Writes the body to a file, which is there only when all of it has come.</summary>
public class DownloadHandlerFile : DownloadHandler
{
    private const int kBufferSize = 262144;
    private const string kTemporaryPrefix = "download_";

    private readonly string m_FilePath;
    private readonly string m_tempFilePath;
    private FileStream? m_Stream;
    private long m_Offset;
    private long m_Length;

    public DownloadHandlerFile(string path)
    {
        string directory = Path.GetDirectoryName(Path.GetFullPath(path))!;
        string name = Path.GetFileName(path);
        m_FilePath = Path.Combine(directory, name);
        m_tempFilePath = Path.Combine(directory, kTemporaryPrefix + name);
        Directory.CreateDirectory(directory);
        File.Delete(m_FilePath);
        m_Stream = File.Create(m_tempFilePath);
    }

    internal override int bufferSize => kBufferSize;

    public override float GetProgress() => m_Length > 0 ? (float)m_Offset / m_Length : 0;

    internal override void ReceiveContentLength(long length) => m_Length = length;

    internal override void ReceiveData(byte[] data, int length)
    {
        m_Stream!.Write(data, 0, length);
        m_Offset += length;
    }

    internal override void CompleteContent()
    {
        m_Stream!.Dispose();
        m_Stream = null;
        File.Move(m_tempFilePath, m_FilePath, overwrite: true);
    }

    internal override void Release()
    {
        if (m_Stream is not null)
        {
            m_Stream.Dispose();
            File.Delete(m_tempFilePath);
        }
    }
}
