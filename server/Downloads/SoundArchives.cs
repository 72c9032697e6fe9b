using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json;

namespace Server.Downloads;

/// <summary>The sounds that the game downloads, packed from the content folder: an archive for each cue sheet, and one that tells of them.</summary>
public sealed class SoundArchives
{
    private const string Folder = "Sound/NonResident/Android/";

    private static readonly string[] s_Sheets = ["Common", "Battle", "Field"];

    private readonly Dictionary<string, byte[]> m_Archives = [];

    public SoundArchives(string contentFolder)
    {
        string sounds = Path.Combine(contentFolder, "Sounds");
        byte[][] packs =
        [
            .. s_Sheets.Select(sheet => Zip.Pack(Directory.GetFiles(Path.Combine(sounds, sheet))
                .Select(file => ($"{Folder}CueSheet_{sheet}/{Path.GetFileName(file)}", File.ReadAllBytes(file))))),
        ];
        string config = JsonSerializer.Serialize(new { packCount = packs.Length, packHashes = packs.Select(Zip.HashOf) });
        byte[] first = Zip.Pack(
        [
            (Folder + "config.txt", Encoding.Unicode.GetBytes(config)),
            (Folder + "KX.acf", File.ReadAllBytes(Path.Combine(sounds, "KX.acf"))),
        ]);
        m_Archives.Add("config.cpk", first);
        for (int i = 0; i < packs.Length; i++)
        {
            m_Archives.Add($"pack{i + 1}.cpk", packs[i]);
        }

        Version = Zip.HashOf(first);
    }

    /// <summary>Another one as soon as any sound differs: the first archive has the hashes of the others.</summary>
    public string Version { get; }

    /// <summary>An archive by its file name, such as "pack1.cpk".</summary>
    public byte[]? Find(string name) => m_Archives.GetValueOrDefault(name);
}
