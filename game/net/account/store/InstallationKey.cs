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
    private const string FileName = "account.key";
    private const int KeyLength = 16;

    private static readonly string s_Characters = string.Concat(Enumerable.Range('!', '~' - '!' + 1).Select(code => (char)code));

    private static string path => Path.Combine(EngineHost.Current.Options.DataFolder, FileName);

    /// <summary>Nothing before <see cref="LoadOrMake"/> has made one.</summary>
    public static Crypto? Load()
    {
        if (!File.Exists(path))
        {
            return null;
        }

        string text = File.ReadAllText(path, Encoding.ASCII);
        return text.Length == 2 * KeyLength ? new Crypto(text[..KeyLength], text[KeyLength..]) : null;
    }

    public static Crypto LoadOrMake()
    {
        if (Load() is { } made)
        {
            return made;
        }

        string key = RandomNumberGenerator.GetString(s_Characters, KeyLength);
        string iv = RandomNumberGenerator.GetString(s_Characters, KeyLength);
        AtomicFile.Write(path, Encoding.ASCII.GetBytes(key + iv), isPrivate: true);
        return new Crypto(key, iv);
    }
}
