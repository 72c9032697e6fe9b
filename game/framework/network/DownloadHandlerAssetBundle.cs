using System;
using System.Buffers.Binary;
using System.IO;
using System.Security.Cryptography;

namespace Fwk.Network;

/// <summary>Brings a bundle into the <see cref="BundleCache"/>, unless it is there already.</summary>
/// <param name="hash">The first half of its SHA-256; 0 when that isn't known, and then it always comes anew.</param>
/// <param name="crc">Its CRC-32; 0 when that isn't known.</param>
public sealed class DownloadHandlerAssetBundle(UInt128 hash, uint crc) : DownloadHandlerFile(BundleCache.PathOf(hash), BundleCache.GetTemporaryPath())
{
    private readonly IncrementalHash m_Hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
    private uint m_Crc = uint.MaxValue;

    /// <summary>The bundle's file, a zip; nothing unless it has come whole.</summary>
    public string? assetBundle { get; private set; }

    internal override bool Begin()
    {
        // A damaged one comes anew.
        if (hash != 0 && File.Exists(filePath) && Shorten(SHA256.HashData(File.ReadAllBytes(filePath))) == hash)
        {
            assetBundle = filePath;
            return false;
        }

        return base.Begin();
    }

    internal override void ReceiveData(byte[] data, int length)
    {
        m_Hash.AppendData(data, 0, length);
        m_Crc = crc == 0 ? m_Crc : Continue(m_Crc, data.AsSpan(0, length));
        base.ReceiveData(data, length);
    }

    internal override void CompleteContent()
    {
        UInt128 received = Shorten(m_Hash.GetHashAndReset());
        if (hash != 0 && received != hash)
        {
            throw new InvalidDataException($"The bundle should be {hash:x32}, but {received:x32} has come.");
        }

        if (crc != 0 && ~m_Crc != crc)
        {
            throw new InvalidDataException($"The bundle's checksum should be {crc:x8}, not {~m_Crc:x8}.");
        }

        filePath = BundleCache.PathOf(received);
        base.CompleteContent();
        assetBundle = filePath;
    }

    internal override void Release()
    {
        base.Release();
        DeleteTemporary();
    }

    private static uint Continue(uint crc, ReadOnlySpan<byte> data)
    {
        foreach (byte one in data)
        {
            crc ^= one;
            for (int i = 0; i < 8; i++)
            {
                crc = (crc >> 1) ^ (0xEDB88320 & (0 - (crc & 1)));
            }
        }

        return crc;
    }

    private static UInt128 Shorten(byte[] hash) => BinaryPrimitives.ReadUInt128BigEndian(hash);
}
