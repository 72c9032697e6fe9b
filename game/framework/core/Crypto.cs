using System;
using System.Security.Cryptography;
using System.Text;

namespace Fwk.Core;

/// <summary>Encrypts short texts for the player's own disk: AES in CBC mode, the last block filled up with zeros.</summary>
/// <remarks>What can't be encrypted or decrypted gives an empty text, which counts as nothing stored.</remarks>
public sealed class Crypto
{
    private static readonly UTF8Encoding m_Encoding = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    private readonly byte[] m_Key;
    private readonly byte[] m_Iv;

    /// <param name="key">16, 24 or 32 characters of ASCII.</param>
    /// <param name="iv">16 characters of ASCII.</param>
    public Crypto(string key, string iv)
    {
        m_Key = m_Encoding.GetBytes(key);
        m_Iv = m_Encoding.GetBytes(iv);
        using Aes aes = Aes.Create();
        aes.Key = m_Key;
        aes.IV = m_Iv;
    }

    public string EncryptText(string data) => TryConvert(() =>
    {
        using Aes aes = CreateCipher();
        return Convert.ToBase64String(aes.EncryptCbc(m_Encoding.GetBytes(data), m_Iv, PaddingMode.Zeros));
    });

    /// <summary>Zeros at the end of a text are lost.</summary>
    public string DecryptText(string data) => TryConvert(() =>
    {
        using Aes aes = CreateCipher();
        return m_Encoding.GetString(aes.DecryptCbc(Convert.FromBase64String(data), m_Iv, PaddingMode.Zeros)).TrimEnd('\0');
    });

    private static string TryConvert(Func<string> convert)
    {
        try
        {
            return convert();
        }
        catch (Exception exception) when (exception is CryptographicException or FormatException or ArgumentException)
        {
            return string.Empty;
        }
    }

    private Aes CreateCipher()
    {
        Aes aes = Aes.Create();
        aes.Key = m_Key;
        return aes;
    }
}
