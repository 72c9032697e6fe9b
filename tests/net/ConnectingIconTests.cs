using System;
using App.General;
using Engine;
using Xunit;

namespace Tests;

/// <summary>The small town that turns while a server is asked; its picture under artifacts/ is for people to look at.</summary>
public sealed class ConnectingIconTests : WindowTest
{
    [Fact]
    public void ALongWaitShowsAndAShortOneDoesnt()
    {
        using FakeServer server = new() { Respond = asked => asked.Url.EndsWith("/long", StringComparison.Ordinal) ? null : Answer.Data("""{"id":"5"}""") };
        GameStart.Run(Host);
        Step(60);

        // The loading screen would hide it, but waits for a server of its own.
        AnyRequest request = new() { baseUri = server.Address };
        request.Get();
        Assert.Equal(0, GetAlpha());
        StepUntil(() => request.done);
        Assert.Null(GameObject.Find("ConnectingIcon"));

        request.resource = "long";
        request.Get();
        Step(25);
        Assert.Equal(1, GetAlpha());
        Draw("connecting");
        SystemUI.instance!.visibleConnectingIcon = false;
        Assert.Null(GameObject.Find("ConnectingIcon"));
        SystemUI.instance.visibleConnectingIcon = true;
        Assert.NotNull(GameObject.Find("ConnectingIcon"));
    }

    private static float GetAlpha() => GameObject.Find("ConnectingIcon")?.GetComponent<CanvasGroup>()!.Alpha ?? 0;
}
