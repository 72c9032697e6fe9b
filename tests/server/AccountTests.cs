using System.IO;
using System.Text.Json.Nodes;
using Server;
using Xunit;

namespace Tests.Servers;

public sealed class AccountTests : ServerTest
{
    private static readonly string s_Folder = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    public AccountTests()
        : base(new LocalServerOptions { DataFolder = s_Folder })
    {
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(s_Folder, recursive: true);
    }

    [Fact]
    public void APlayerIsThereAgainAfterTheServersRestart()
    {
        Join("みどり");
        Restart();
        Assert.Equal("みどり", (string?)Data("GET", "/my/player")["player"]!["name"]);
    }

    [Fact]
    public void WhoHasNoPlayerYetIsTold()
    {
        Session = (string)Ask("POST", "/account/api/v2/users", "\"\"")["data"]!["user_session"]!;
        JsonNode answer = Ask("GET", "/eapi/v1.0/my/player");
        Assert.Equal((404, 1300), ((int)answer["http"]!, (int)answer["meta"]!["errorCode"]!));
        Assert.Null(Data("POST", "/login")["player"]);
    }
}
