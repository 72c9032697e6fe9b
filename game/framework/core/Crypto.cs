using System;
using System.Security.Cryptography;
using System.Text;

namespace Fwk.Core;

/// <summary>Encrypts short texts for storing them on this device.</summary>
public sealed class Crypto
{
    private const int BlockBytes = 16;

    private readonly Encoding m_Encoding = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);
    private readonly byte[] m_Key;
    private readonly byte[] m_Iv;

    /// <param name="key">16, 24 or 32 characters of one byte each.</param>
    /// <param name="iv">16 of them.</param>
    public Crypto(string key, string iv)
    {
        m_Key = m_Encoding.GetBytes(key);
        m_Iv = m_Encoding.GetBytes(iv);
        if (m_Key.Length is not (16 or 24 or 32) || m_Iv.Length != BlockBytes)
        {
            throw new ArgumentException("The key or the initialisation vector has a length that the cipher doesn't take.");
        }
    }

    /// <summary>Empty on any failure. NUL characters at the end are lost.</summary>
    public string EncryptText(string data)
    {
        try
        {
            using Aes aes = CreateCipher();
            return Convert.ToBase64String(aes.EncryptCbc(m_Encoding.GetBytes(data), m_Iv, PaddingMode.Zeros));
        }
        catch (Exception exception) when (IsBadText(exception))
        {
            return "";
        }
    }

    /// <summary>Empty on any failure.</summary>
    public string DecryptText(string data)
    {
        try
        {
            using Aes aes = CreateCipher();
            return m_Encoding.GetString(aes.DecryptCbc(Convert.FromBase64String(data), m_Iv, PaddingMode.None)).TrimEnd('\0');
        }
        catch (Exception exception) when (IsBadText(exception))
        {
            return "";
        }
    }

    /// <summary>Encrypts the first bytes; the result is text.</summary>
    public byte[] EncryptBinary(byte[] buffer, int size) => m_Encoding.GetBytes(EncryptText(Convert.ToHexString(buffer, 0, size)));

    /// <summary>The bytes that <see cref="EncryptBinary"/> was given.</summary>
    /// <exception cref="FormatException">It is nothing of that kind.</exception>
    public byte[] DecryptBinary(byte[] buffer, int size) =>
        Convert.FromHexString(DecryptText(m_Encoding.GetString(buffer, 0, size).TrimEnd('\0')));

    private static bool IsBadText(Exception exception) => exception is ArgumentException or FormatException or CryptographicException;

    private Aes CreateCipher()
    {
        Aes aes = Aes.Create();
        aes.Key = m_Key;
        return aes;
    }
}
