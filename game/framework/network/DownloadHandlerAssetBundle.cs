using System;
using System.Buffers.Binary;
using System.IO;
using System.Security.Cryptography;

namespace Fwk.Network;

/// <summary>Brings a bundle into the <see cref="BundleCache"/>, unless it is there already.</summary>
/// <param name="hash">The first half of its SHA-256; 0 when that isn't known, and then it always comes anew.</param>
public sealed class DownloadHandlerAssetBundle(UInt128 hash) : DownloadHandlerFile(BundleCache.PathOf(hash), BundleCache.GetTemporaryPath())
{
    private readonly IncrementalHash m_Hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
    private readonly string m_FilePath = BundleCache.PathOf(hash);

    /// <summary>The bundle's file, a zip; nothing unless it has come whole.</summary>
    public string? assetBundle { get; private set; }

    internal override bool Begin()
    {
        // A damaged one comes anew.
        if (hash != 0 && File.Exists(m_FilePath) && Shorten(SHA256.HashData(File.ReadAllBytes(m_FilePath))) == hash)
        {
            assetBundle = m_FilePath;
            return false;
        }

        return base.Begin();
    }

    internal override void ReceiveData(byte[] data, int length)
    {
        m_Hash.AppendData(data, 0, length);
        base.ReceiveData(data, length);
    }

    internal override void CompleteContent()
    {
        UInt128 received = Shorten(m_Hash.GetHashAndReset());
        if (hash != 0 && received != hash)
        {
            throw new InvalidDataException($"The bundle should be {hash:x32}, but {received:x32} has come.");
        }

        base.CompleteContent();
        assetBundle = m_FilePath;
    }

    internal override void Release()
    {
        base.Release();
        DeleteTemporary();
    }

    private static UInt128 Shorten(byte[] hash) => BinaryPrimitives.ReadUInt128BigEndian(hash);
}
