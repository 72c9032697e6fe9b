/*
 * Takes the permission for the location away in two ways, lets it be granted again through what
 * the game shows, and checks that no further window comes after that.
 */
using App.Sequence.Home;
using Engine;
using Fwk.Core;
using Fwk.Scene;
using Xunit;

namespace Tests;

public sealed class LocationPermissionTests : ServedGameTest
{
    [Fact]
    public void WhoAllowsItInTheSettingsIsNotAskedAgain()
    {
        StartGame();
        StepToFreeMap();
        StepUntil(() => SequenceManager.instance!.GameObject.GetComponentInChildren<Controller>() is { Enabled: true });
        Host.Devices.HasMishaps = true;
        Host.Hit(Key.F6);
        Step(3);
        Assert.True(GPSManager.instance!.isPermissionDenied);

        StepUntil(() =>
        {
            StartPlayer.Touch(Host);
            return GPSManager.instance.isPermissionGranted;
        });
        // A second question gets 60 frames to appear; checked at once, its absence would prove
        // little.
        Step(60);
        Assert.Null(GameObject.Find("CloseButton"));
        Assert.Empty(Errors);
    }
    [Fact]
    public void WhoAllowedItUnnoticedIsAskedOnlyOnce()
    {
        StartGame();
        StepToFreeMap();
        GPSManager gps = GPSManager.instance!;
        // Tells only the manager that it is denied, while the devices are left as they are.
        gps.SetPermission(false);
        StepUntil(() =>
        {
            // "No" goes before "Close" where both can be tapped, and each round taps one button at
            // most.
            if (Touching.CanTap("NoButton"))
            {
                Host.Tap("NoButton");
            }
            else if (Touching.CanTap("CloseButton"))
            {
                Host.Tap("CloseButton");
            }

            return gps.isPermissionGranted;
        });
        Step(60);
        Assert.Null(GameObject.Find("CloseButton"));
        Assert.Empty(Errors);
    }
}
