/*
 * Posts to the town wall and checks that the callback comes within two frames, with an error for
 * an unreadable photo and with the post's id when a local server answers, whatever proxy is set.
 */
using System.IO;
using System.Net;
using System.Net.Http;
using App.Network;
using Desktop;
using Xunit;

namespace Tests;

public sealed class TownWallTests : EngineTest
{
    /// <summary>Whoever posts keeps the screen locked until he is answered.</summary>
    [Fact]
    public void APhotoThatCantBeReadIsTold()
    {
        string? error = null;
        // The photo's address is a folder, which exists but can't be read as a file.
        new TownWall().Post("", "", [], "file://" + Path.GetTempPath(), null, (_, told) => error = told);
        Step(2);
        Assert.NotNull(error);
    }

    [Fact]
    public void NoProxyStandsBeforeAServerOnThisMachine()
    {
        using FakeServer server = new();
        server.Respond = _ => new Answer(200, "1");
        NetworkConfig.Server = server.Address;
        IWebProxy before = HttpClient.DefaultProxy;
        // Nothing is expected to listen on port 1, so a post sent through this proxy would fail.
        // It holds for the whole process and is put back afterwards.
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1");
        try
        {
            string? post = null;
            new TownWall().Post("", "", [], null, null, (id, _) => post = id);
            Step(2);
            Assert.Equal("1", post);
        }
        finally
        {
            HttpClient.DefaultProxy = before;
        }
    }
}
