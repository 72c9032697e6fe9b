using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using Engine;
using Fwk.Core;

namespace zanuaccount;

/// <summary>The key to the account's texts: made by chance for this installation, in a file that only its user can read.</summary>
internal static class InstallationKey
{
    private const string kFileName = "account.key";
    private const int kLength = 16;

    private static readonly string s_Characters = string.Concat(Enumerable.Range('!', '~' - '!' + 1).Select(code => (char)code));

    private static string path => Path.Combine(EngineHost.Current.Options.DataFolder, kFileName);

    /// <summary>Nothing before <see cref="LoadOrMake"/> has made one.</summary>
    public static Crypto? Load()
    {
        if (!File.Exists(path))
        {
            return null;
        }

        string text = File.ReadAllText(path, Encoding.ASCII);
        return text.Length == 2 * kLength ? new Crypto(text[..kLength], text[kLength..]) : null;
    }

    public static Crypto LoadOrMake()
    {
        if (Load() is { } made)
        {
            return made;
        }

        string key = RandomNumberGenerator.GetString(s_Characters, kLength);
        string iv = RandomNumberGenerator.GetString(s_Characters, kLength);
        AtomicFile.Write(path, Encoding.ASCII.GetBytes(key + iv), isPrivate: true);
        return new Crypto(key, iv);
    }
}
