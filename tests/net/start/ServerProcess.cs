using System;
using System.Diagnostics;
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;

namespace Tests;

/// <summary>The local server as a process of its own, which is killed and started again beside the test.</summary>
internal sealed class ServerProcess : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("machimekuri-server-").FullName;
    private readonly int m_Port = FindPort();
    private Process m_Process;

    public ServerProcess()
    {
        m_Process = Start();
    }

    public string Address => $"http://127.0.0.1:{m_Port}";

    /// <summary>How often it has been killed.</summary>
    public int Kills { get; private set; }

    /// <summary>Not killed, or started again already.</summary>
    public bool IsUp { get; private set; }

    /// <summary>Kills it at moments that nobody can foresee.</summary>
    public Task KillAgainAndAgain(int times) => Task.Run(() =>
    {
        for (int i = 0; i < times; i++)
        {
            Thread.Sleep(Random.Shared.Next(50, 500));
            IsUp = false;
            Kill();
            Kills++;
            m_Process = Start();
        }
    });

    public void Dispose()
    {
        Kill();
        Directory.Delete(m_Folder, recursive: true);
    }

    /// <summary>One that no other program is given by chance while the server is down.</summary>
    public static int FindPort()
    {
        while (true)
        {
            try
            {
                using TcpListener free = new(IPAddress.Loopback, Random.Shared.Next(10_000, 30_000));
                free.Start();
                return ((IPEndPoint)free.LocalEndpoint).Port;
            }
            catch (SocketException)
            {
                // Somebody has it.
            }
        }
    }

    private Process Start()
    {
        ProcessStartInfo start = new(Path.Combine(AppContext.BaseDirectory, "Server"), ["--port", $"{m_Port}", "--data", m_Folder, "--developer", "yes"]) { RedirectStandardOutput = true };
        Process process = Process.Start(start)!;
        IsUp = process.StandardOutput.ReadLine() == Address ? true : throw new InvalidOperationException("The server doesn't start.");
        return process;
    }

    /// <summary>Without a warning, as kill -9 does.</summary>
    private void Kill()
    {
        m_Process.Kill();
        m_Process.WaitForExit();
        m_Process.Dispose();
    }
}
