using System.Collections.Generic;
using System.IO;
using Google.Protobuf;
using MasterData;

namespace Server.Rules;

/// <summary>The master tables that the rules need, from the very files that the game downloads.</summary>
public sealed class MasterTables(string folder)
{
    public IReadOnlyList<playerLevelRecord> Levels { get; } = Read(folder, PlayerLevel.Parser).PlayerLevelRecord;

    private static T Read<T>(string folder, MessageParser<T> parser)
        where T : IMessage<T>
    {
        using FileStream file = File.OpenRead(Path.Combine(folder, typeof(T).Name + ".pbf"));
        return parser.ParseFrom(file);
    }
}
