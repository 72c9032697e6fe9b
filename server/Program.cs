/*
 * Reads the command line in pairs of option and value, starts a LocalServer with the resulting
 * options, prints its address and then blocks until SIGTERM or SIGINT arrives. The signal handler
 * only sets an event; Main wakes from it and disposes the server on its way out. The exit code is
 * 0 after a signal or --help, 1 when files or the port fail, and 2 for arguments that it can't
 * read.
 */
using System;
using System.IO;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Threading;

namespace Server;

/// <summary>The server alone, for a game that is started with its address.</summary>
internal static class Program
{
    private const string Usage = """
        dotnet run --project server [-- --port NUMBER] [--data FOLDER] [--developer yes]
        Players are kept in FOLDER, or else where the game keeps them. With --developer yes they can give themselves things.
        """;

    private static int Main(string[] words)
    {
        string data = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        LocalServerOptions options = new() { DataFolder = Path.Combine(data, "machimekuri") };
        for (int i = 0; i < words.Length; i += 2)
        {
            // The range is cut at the end of the array, so a last option without its value gives a
            // slice of one word, which matches no pair and ends in the default case. So does
            // --port 70000, which doesn't fit a ushort.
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
                    bool isAsked = words is ["--help"];
                    (isAsked ? Console.Out : Console.Error).WriteLine(Usage);
                    return isAsked ? 0 : 2;
            }
        }

        using ManualResetEventSlim end = new();
        void End(PosixSignalContext signal)
        {
            // Without this the runtime would end the process by itself, and Main would not get to
            // dispose the server.
            signal.Cancel = true;
            end.Set();
        }

        using PosixSignalRegistration terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using PosixSignalRegistration interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        try
        {
            using LocalServer server = LocalServer.Start(options);
            Console.WriteLine(server.Address);
            end.Wait();
            return 0;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
        catch (SocketException failure)
        {
            // Low ports, for one, belong to the system.
            Console.Error.WriteLine($"Port {options.Port}: {failure.Message}");
            return 1;
        }
    }
}
