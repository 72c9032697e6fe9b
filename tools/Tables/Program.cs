using System;
using System.Collections.Generic;
using System.IO;

namespace Tables;

internal static class Program
{
    private const string Usage = """
        tables classes RECORDS FILE      writes the record classes as C#
        tables data RECORDS FOLDER OUT   turns the tables of a folder into the game's local tables and the server's files
        """;

    private static int Main(string[] arguments)
    {
        if (arguments is not ([("classes"), _, _] or [("data"), _, _, _]))
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }

        IReadOnlyList<RecordClass> classes = RecordClass.Read(arguments[1]);
        if (arguments[0] == "classes")
        {
            File.WriteAllText(arguments[2], RecordCode.Write(classes));
            return 0;
        }

        return 0;
    }
}
