/*
 * Checks that overlapping requests count as one connection, which begins with the first Connect
 * and finishes when as many Disconnects have come.
 */
using System.Collections.Generic;
using App.General;
using Xunit;

namespace Tests;

public sealed class ConnectNotifierTests
{
    [Fact]
    public void OnlyTheFirstRequestAndTheLastAnswerTell()
    {
        List<string> told = [];
        ConnectNotifier requests = new() { onBeginConnecting = () => told.Add("begin"), onFinishConnecting = () => told.Add("finish") };
        requests.Connect();
        requests.Connect();
        requests.Disconnect();
        // Two requests less one answer leave one open.
        Assert.True(requests.connecting);
        Assert.Equal(["begin"], told);
        requests.Disconnect();
        Assert.False(requests.connecting);
        Assert.Equal(["begin", "finish"], told);
    }
}
