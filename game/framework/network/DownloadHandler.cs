namespace Fwk.Network;

/// <summary>Takes the body of an answer while it comes. All of it runs beside the frames.</summary>
public abstract class DownloadHandler
{
    /// <summary>Most bytes that come at once.</summary>
    internal virtual int bufferSize => 16384;

    /// <summary>Also takes the body of an answer that tells of an error, without completing it.</summary>
    internal virtual bool takesErrors => false;

    /// <summary>Gets ready; false when there is nothing to ask the server for.</summary>
    internal virtual bool Begin() => true;

    /// <summary>The server has told how many bytes will come; not every server does.</summary>
    internal virtual void ReceiveContentLength(long length)
    {
    }

    internal abstract void ReceiveData(byte[] data, int length);

    /// <summary>All of it has come.</summary>
    internal virtual void CompleteContent()
    {
    }

    /// <summary>The exchange is over, whole or not.</summary>
    internal virtual void Release()
    {
    }
}
