using System;
using System.Collections.Generic;
using System.IO;

namespace Tables;

internal static class Program
{
    private const string Usage = """
        tables classes RECORDS FILE      writes the record classes as C#
        tables data RECORDS FOLDER OUT   turns the tables of a folder into the game's own files and the server's
        """;

    private static int Main(string[] arguments)
    {
        switch (arguments)
        {
            case ["classes", var records, var file]:
                File.WriteAllText(file, RecordCode.Write(RecordClass.Read(records)));
                return 0;
            case ["data", var records, var folder, var output]:
                return WriteTables(RecordClass.Read(records), folder, output);
            default:
                Console.Error.WriteLine(Usage);
                return 2;
        }
    }

    private static int WriteTables(IReadOnlyList<RecordClass> classes, string folder, string output)
    {
        List<string> faults = [];
        string local = Directory.CreateDirectory(Path.Combine(output, "content", "MasterData")).FullName;
        string server = Directory.CreateDirectory(Path.Combine(output, "tables")).FullName;
        foreach (RecordClass type in classes)
        {
            Table table = Table.Read(type, Path.Combine(folder, type.Container + ".csv"), faults);
            File.WriteAllBytes(Path.Combine(local, type.Name + ".bytes"), TableFiles.Local(table));
            if (!type.IsLocalOnly)
            {
                File.WriteAllBytes(Path.Combine(server, type.Container + ".pbf"), TableFiles.Server(table));
            }
        }

        foreach (string fault in faults)
        {
            Console.Error.WriteLine(fault);
        }

        return faults.Count == 0 ? 0 : 1;
    }
}
