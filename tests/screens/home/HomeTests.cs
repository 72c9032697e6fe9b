using System.Collections.Generic;
using System.Numerics;
using App.Field.Maps;
using Xunit;

namespace Tests;

/// <summary>Plays the map screen against the real server.</summary>
public sealed class HomeTests : ServedGameTest
{
    /// <summary>Neither the interface nor the lands of the far map keep a touch from the block under it.</summary>
    [Fact]
    public void ATouchReachesTheBlockUnderIt()
    {
        StartGame();
        StepToMap();
        StepUntil(static () => StartPlayer.IsWanted("CloseButton"));
        Host.Tap("CloseButton");
        StepUntil(() => CityBlockManager.instance!.workCount > 20);
        Step(200);

        List<string> touched = [];
        CityBlockManager.AddListenerOfPointerClick((_, uniqId, _) => touched.Add(uniqId));
        StepUntil(() =>
        {
            // The blocks grow while frames pass, and a busy machine builds few in each.
            Host.Input.Press(0, Host.Screen.Size * new Vector2(0.8f, 0.46f));
            Step(2);
            Host.Release();
            Step(30);
            return touched.Count > 0;
        });
        Assert.Empty(Errors);
    }
}
