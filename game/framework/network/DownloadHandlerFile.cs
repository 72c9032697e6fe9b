using System.IO;

namespace Fwk.Network;

/// <summary>Writes the body to a file, which is there only when all of it has come.</summary>
public class DownloadHandlerFile : DownloadHandler
{
    private const int BufferSize = 262144;
    private const string TemporaryPrefix = "download_";

    private readonly string m_tempFilePath;
    private FileStream? m_Stream;
    private long m_Offset;
    private long m_Length;

    public DownloadHandlerFile(string path)
        : this(path, Path.Combine(Path.GetDirectoryName(path) ?? "", TemporaryPrefix + Path.GetFileName(path)))
    {
    }

    /// <param name="path">Where the whole file will be.</param>
    /// <param name="temporaryPath">Where it grows. What is left there by a download that didn't end is written anew.</param>
    protected DownloadHandlerFile(string path, string temporaryPath)
    {
        filePath = Path.GetFullPath(path);
        m_tempFilePath = Path.GetFullPath(temporaryPath);
    }

    /// <summary>Where the whole file will be.</summary>
    protected string filePath { get; set; }

    internal override int bufferSize => BufferSize;

    /// <summary>The share that has come; 0 while nobody has told how long the file is.</summary>
    public float GetProgress() => m_Length > 0 ? (float)m_Offset / m_Length : 0;

    internal override bool Begin()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(filePath)!);
        File.Delete(filePath);

        // An aborted download may still hold the old one for a moment.
        File.Delete(m_tempFilePath);
        m_Stream = new FileStream(m_tempFilePath, FileMode.CreateNew, FileAccess.Write, FileShare.Delete);
        return true;
    }

    internal override void ReceiveContentLength(long length) => m_Length = length;

    internal override void ReceiveData(byte[] data, int length)
    {
        m_Stream!.Write(data, 0, length);
        m_Offset += length;
    }

    internal override void CompleteContent()
    {
        Close();
        File.Move(m_tempFilePath, filePath, overwrite: true);
    }

    internal override void Release() => Close();

    protected void DeleteTemporary() => File.Delete(m_tempFilePath);

    private void Close()
    {
        m_Stream?.Dispose();
        m_Stream = null;
    }
}
