/*
 * Command line of the table tools: the first argument picks the task and the number of arguments
 * must fit it exactly. Tables and scripts are converted as far as possible while faults gather in
 * a list, which Tell prints at the end and turns into the exit code.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Tables;

internal static class Program
{
    private const string Usage = """
        tables classes RECORDS FILE      writes the record classes as C#
        tables data RECORDS FOLDER OUT   turns the tables of a folder into the game's own files and the server's
        tables actions FOLDER OUT        turns scripts of what monsters and the player do into the game's files
        """;

    /// <summary>
    /// Returns 0 when all went well, 1 when faults were told and 2 when the arguments fit no
    /// command.
    /// </summary>
    private static int Main(string[] arguments)
    {
        switch (arguments)
        {
            case ["classes", var records, var file]:
                File.WriteAllText(file, RecordCode.Write(RecordClass.Read(records)));
                return 0;
            case ["data", var records, var folder, var output]:
                return WriteTables(RecordClass.Read(records), folder, output);
            case ["actions", var folder, var output]:
                return WriteActions(folder, output);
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
            // Tables are looked up by the container's name, as are the server's files, while the
            // game's own files go by the name of the class.
            Table table = Table.Read(type, Path.Combine(folder, type.Container + ".csv"), faults);
            File.WriteAllBytes(Path.Combine(local, type.Name + ".bytes"), TableFiles.Local(table));
            // Such a class ends here, with no server file and no check against the server's
            // schema.
            if (type.IsLocalOnly)
            {
                continue;
            }

            string[] missing = [.. TableFiles.FindMissing(type)];
            faults.AddRange(missing.Select(name => $"game/schema/masterData.proto: error: there is no {name}, which records.txt has"));
            // A class with names missing from the schema gets no server file, though its local one
            // is already written.
            if (missing.Length == 0)
            {
                File.WriteAllBytes(Path.Combine(server, type.Container + ".pbf"), TableFiles.Server(table));
            }
        }

        return Tell(faults);
    }

    private static int WriteActions(string folder, string output)
    {
        List<string> faults = [];
        new ActionFiles(folder, faults).Write(output);
        // Must come after the writing, which is what fills the list.
        return Tell(faults);
    }

    private static int Tell(List<string> faults)
    {
        faults.ForEach(Console.Error.WriteLine);
        // Files may have been written even when this is 1, so a calling script has to look at the
        // code and not at the files.
        return faults.Count == 0 ? 0 : 1;
    }
}
