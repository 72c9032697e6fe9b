/*
 * Walks through the viewers by tapping their buttons, checks a few texts and values, and draws
 * pictures at chosen moments. Go changes the screen and waits until touches get through, Wait lets
 * time pass without drawing pictures, and Look draws one. The other tests start from the map, take
 * a description of camera, light and air with Describe, visit a viewer and demand the same
 * description afterwards. That comparison is only fair once WaitForMap has returned, both before
 * and after the visit.
 */
using System;
using System.Numerics;
using App.Development;
using App.General;
using App.Sequence.Viewer;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Opens, plays and leaves every viewer, and keeps pictures of what it shows under artifacts/.</summary>
public sealed class ViewerTests : ScreenLookTest
{
    protected override string? MoreContentFolder => Program.ContentFolder;

    [Fact]
    public void ModelsAndEffectsStandOnTheStage() => Open("MonsterViewer", "Japanese", false, () =>
    {
        PlayUnseen(() => StepUntil(static () => Touching.CanTap("TitleBar/BackButton")));
        Look("monster");
        TheCameraFollowsTheFingers();
        Host.Tap("ModeButton");
        Host.Tap("NextMotionButton");
        Host.Tap("NextMotionButton");
        Wait(0.8f);
        Assert.Equal("motion:Attack", Read("TextMotionName"));
        Look("monster-attack");
        Host.Tap("StopButton");
        Host.Tap("FrameButton");
        Animator animator = Host.FindShown("Models").GetComponentInChildren<Animator>()!;
        float progress = animator.StateProgress;
        Host.Tap("FrameButton");
        // Stopped, the animator has speed 0, and one tap moves it by a hundredth of the motion.
        // Rounding to three places removes the noise of float subtraction.
        Assert.Equal((0, 0.01f), (animator.Speed, MathF.Round(animator.StateProgress - progress, 3)));
        Host.Tap("NextFamilyButton");
        Assert.Equal("prefabName\n200006001", Read("TextModelName"));
        Host.Tap("AllModelButton");
        Host.Hit(Key.Digit2);
        Wait(0.5f);
        Look("monster-all");

        Go("EffectViewer");
        Host.Tap("NextEffectButton");
        Host.Tap("NextEffectButton");
        Wait(0.3f);
        Look("effect");
        Host.Tap("BackGround/Toggle");
        Host.Tap("PlayButton");
        Wait(0.3f);
        Look("effect-black");

        Go("PlaceViewer");
        Wait(0.5f);
        Host.Tap("00/Cell 2");
        Wait(0.5f);
        Assert.Contains("Capsule", Read("PlaceInfoText"), StringComparison.Ordinal);
        Look("place");

        Go("PropsViewer");
        Wait(0.5f);
        Host.Tap("00/Cell 1");
        Wait(0.5f);
        Look("props");
        // Checked first, because an empty list after the switch proves nothing if it was empty
        // before.
        Assert.NotEmpty(Host.FindShown("DataList").GetComponentsInChildren<EntryRow>());
        Host.Tap("All/Toggle");
        Wait(0.1f);
        Assert.Empty(Host.FindShown("DataList").GetComponentsInChildren<EntryRow>());

        Go("ItemViewer");
        Wait(0.5f);
        Look("items");
        Host.Tap("00/Cell 1");
        Wait(0.5f);
        Look("item");
        Host.Tap("DetailOKButton");
        Host.Tap("FilterButton");
        Host.Tap("FilterWindow/All");
        Host.Tap("FilterWindow/Orb");
        Look("items-filter");
        Host.Tap("FilterOKButton");
        Wait(0.2f);
        Look("items-orbs");

        Go("Viewer2D");
        Host.Tap("Pictures/03");
        Wait(0.5f);
        Host.Tap("TabScale");
        Host.Tap("LargerButton");
        Host.Input.Wheel(Host.Screen.Size * new Vector2(0.5f, 0.7f), 1);
        Step(12);
        Assert.EndsWith("Scale(563.2×563.2)", Read("SizeViewText"), StringComparison.Ordinal);
        Look("pictures");
        Host.Tap("TitleBar/BackButton");
        PlayUnseen(() => StepUntil(static () => Screen == "Home"));
    });

    [Fact]
    public void ActionsPlayWhereTheFieldWas() => Open("Home", "Japanese", false, () =>
    {
        PlayUnseen(WaitForMap);
        string before = Describe();
        Go("ActionViewer");
        Host.Tap("FileList/00/Cell");
        Wait(1);
        Look("action");
        Host.Tap("TabActions");
        Host.Tap("NextActionButton");
        Wait(0.3f);
        Look("action-collision");
        for (int i = 0; i < 2; i++)
        {
            Host.Tap("NextActionButton");
        }

        Wait(1);
        Look("action-attack");
        // The camera and background are changed on purpose here, so that leaving has something to
        // put back.
        Host.Tap("TabSettings");
        Host.Tap("ActionCamera/Toggle");
        Host.Tap("ResetCameraButton");
        Host.Tap("BackGround/Toggle");
        Look("action-free");
        Host.Tap("TitleBar/BackButton");
        PlayUnseen(WaitForMap);
        Assert.Equal(before, Describe());
    });

    [Theory]
    [InlineData("ActionViewer")]
    [InlineData("MonsterViewer")]
    [InlineData("EffectViewer")]
    [InlineData("PlaceViewer")]
    public void LeftWhileItLoadsAViewerChangesNothing(string viewer) => Open("Home", "Japanese", false, () => PlayUnseen(() =>
    {
        WaitForMap();
        string before = Describe();
        SequenceManager screens = SequenceManager.instance!;
        screens.RequestChange(viewer, false);
        WaitForScreen(viewer);
        // Turning starts to load an entry, and the screen is left without waiting for it. A viewer
        // that has no such list is simply left.
        UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<EntryList>()?.Turn(1);
        screens.RequestChange("Home", false);
        WaitForMap();
        Assert.Equal(before, Describe());
        // The description does not cover the stage, so an entry that arrives late and leaves it
        // standing is caught here.
        Assert.Null(GameObject.Find("Stage"));
    }));

    private static string Screen => SequenceManager.instance!.sequenceName;

    private string Read(string name) => Host.FindShown(name).GetComponent<Text>()!.Content;

    private void Go(string screen) => PlayUnseen(() =>
    {
        SequenceManager.instance!.RequestChange(screen, false);
        WaitForScreen(screen);
        // An open screen may still refuse touches, and a tap made too early would be lost.
        StepUntil(static () => Touching.CanTap("TitleBar/BackButton"));
    });

    private void WaitForScreen(string screen) => StepUntil(() => Waiting.IsOpen(screen));

    /// <summary>It has the camera and the light again only when the servers have told how the player is.</summary>
    private void WaitForMap()
    {
        WaitForScreen("Home");
        Host.Rest();
    }

    /// <summary>One finger turns, the wheel comes nearer, the right button moves; a reset takes all of it back.</summary>
    private void TheCameraFollowsTheFingers()
    {
        CameraController camera = SequenceManager.instance!.GameObject.GetComponentInChildren<CameraController>()!;
        (float zoom, Quaternion turn, Vector3 root) = (camera.zoom, camera.pivotRotation, camera.rootPosition);
        // Given as a share of the screen, so it does not depend on its size: at 540 by 960 it is
        // the point (270, 672).
        Vector2 middle = Host.Screen.Size * new Vector2(0.5f, 0.7f);
        Host.Input.Press(0, middle);
        // The press gets a step of its own, so that the drag starts from a finger already down.
        Step();
        Host.Drag(200, 0);
        Host.Release();
        Assert.NotEqual(turn, camera.pivotRotation);
        Host.Input.Wheel(middle, 2);
        Step(12);
        // A smaller zoom is nearer. The wheel gets twelve steps to take effect, and must bring the
        // camera closer by more than 1.
        Assert.True(camera.zoom < zoom - 1, $"{camera.zoom}");
        Host.Input.PressRight(middle);
        Step(2);
        // Seven moves of 12 each, 84 in all, with a step after each so that the camera sees a path
        // and not one jump.
        for (int i = 1; i < 8; i++)
        {
            Host.Input.MoveRight(middle + new Vector2(i * 12, 0));
            Step();
        }

        Host.Input.ReleaseRight();
        Step(2);
        Assert.NotEqual(root, camera.rootPosition);
        Host.Tap("ResetCameraButton");
        // Compared without tolerance: the reset must restore the very values, not come close to
        // them.
        Assert.Equal((zoom, turn, root), (camera.zoom, camera.pivotRotation, camera.rootPosition));
    }

    /// <summary>What a viewer must leave as it was.</summary>
    private static string Describe()
    {
        MainCamera camera = MainCamera.instance!;
        Surroundings air = EngineHost.Current.Surroundings;
        // One string holds it all, so a failing comparison shows which value differs. It can only
        // be taken where "Daytime(Clone)" exists, as on the map; elsewhere the lookup gives null
        // and this throws. Whatever else a viewer changes has to be added here to be watched.
        return string.Join(' ', camera.GetMode(), camera.cacheCamera.Clear, camera.cacheCamera.Layers, camera.cacheCamera.Background, camera.cacheCamera.FieldOfView,
            camera.cacheCamera.Orthographic, air.Ambient, air.Haze, air.HasHaze, Time.Scale, GameObject.Find("Touches") is not null, GameObject.Find("Daytime(Clone)")!.Layer,
            string.Join(' ', camera.GameObject.GetComponentsInChildren<Light>().ConvertAll(static light => light.Layers)));
    }

    /// <summary>
    /// Thirty steps make a second and fractions are dropped: 0.5 gives 15 steps, and anything under
    /// a thirtieth gives none.
    /// </summary>
    private void Wait(float seconds) => PlayUnseen(() => Step((int)(seconds * 30)));

    private void Look(string name)
    {
        // A few steps let the last tap show its effect before the picture is drawn.
        Step(3);
        Draw($"viewer-{name}");
    }
}
