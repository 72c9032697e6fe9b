using System;
using System.IO;
using System.Runtime.InteropServices;
using System.Threading;

namespace Server;

/// <summary>The server alone, for a game that is started with its address.</summary>
internal static class Program
{
    private const string Usage = """
        dotnet run --project server [-- --port NUMBER] [--data FOLDER] [--developer yes]
        Players are kept in FOLDER, without it where the game keeps them. Developers can give themselves things.
        """;

    private static int Main(string[] words)
    {
        LocalServerOptions options = new()
        {
            DataFolder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "machimekuri"),
        };
        for (int i = 0; i < words.Length; i += 2)
        {
            switch (words[i..Math.Min(i + 2, words.Length)])
            {
                case ["--port", var number] when ushort.TryParse(number, out ushort port):
                    options.Port = port;
                    break;
                case ["--data", { Length: > 0 } folder]:
                    options.DataFolder = folder;
                    break;
                case ["--developer", "yes"]:
                    options.IsForDevelopers = true;
                    break;
                default:
                    Console.Error.WriteLine(Usage);
                    return 2;
            }
        }

        using ManualResetEventSlim end = new();
        PosixSignalRegistration[] endings = Array.ConvertAll([PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP], (PosixSignal ending) => PosixSignalRegistration.Create(ending, signal =>
        {
            signal.Cancel = true;
            end.Set();
        }));
        using LocalServer server = LocalServer.Start(options);
        Console.WriteLine(server.Address);
        end.Wait();
        Array.ForEach(endings, ending => ending.Dispose());
        return 0;
    }
}
