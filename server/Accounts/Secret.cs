using System;
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Server.Accounts;

/// <summary>Random words that open something. Only their hashes are kept.</summary>
internal static class Secret
{
    private const int Rounds = 100_000;

    /// <summary>Fits into a cookie as it is.</summary>
    public static string Make() => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));

    public static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));

    /// <summary>People choose passwords badly, so these are hashed slowly and each with salt of its own.</summary>
    public static string HashPassword(string password)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(16);
        return Convert.ToHexString(salt) + Convert.ToHexString(Stretch(password, salt));
    }

    public static bool IsPassword(string password, string hash)
    {
        byte[] bytes = Convert.FromHexString(hash);
        return CryptographicOperations.FixedTimeEquals(Stretch(password, bytes[..16]), bytes.AsSpan(16));
    }

    private static byte[] Stretch(string password, byte[] salt) => Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, 32);
}
