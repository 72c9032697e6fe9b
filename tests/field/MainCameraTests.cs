/*
 * Checks how the main camera's modes, the low resolution setting and the window's size change its
 * render target, clearing and visible layers. The tests set a state, step a frame so that the
 * camera takes it over, and then read the camera or the texture manager. The constructor loads
 * "Map" and steps once before it takes the camera.
 */
using System.Collections.Generic;
using System.Numerics;
using App.General;
using App.Work;
using Engine;
using Xunit;
using static App.General.MainCamera.Mode;

namespace Tests;

/// <summary>What the main camera's modes make of the picture.</summary>
public sealed class MainCameraTests : EngineTest
{
    private readonly MainCamera m_Camera;

    public MainCameraTests()
    {
        Host.Scenes.Load("Map");
        Step();
        m_Camera = MainCamera.instance!;
    }

    /// <summary>
    /// Modes are flags and several can be set at once, so the rows combine them to show which one
    /// wins. PlayerCreation with RankBossAppearance draws into a texture, but PlayerCreation with
    /// AugmentedReality does not.
    /// </summary>
    [Theory]
    [InlineData(None, true, true, "Prop")]
    [InlineData(Percent, true, true, "Prop")]
    [InlineData(Flight | Percent, false, true, "Prop")]
    [InlineData(Battle | Flight, false, true, "Transparent_FieldOnly")]
    [InlineData(RankBossAppearance | Battle | Flight, true, false, "Transparent_FieldOnly")]
    [InlineData(PlayerCreation | RankBossAppearance | Battle, true, false, "Default")]
    [InlineData(AugmentedReality | PlayerCreation, false, false, "Shadow")]
    public void TheFirstModeThatHasASayDecides(MainCamera.Mode mode, bool isComposed, bool clears, string hiddenLayer)
    {
        m_Camera.SetMode(mode, true);
        Step();
        Assert.Equal(isComposed, m_Camera.cacheCamera.Target is not null);
        Assert.Equal(isComposed, GameObject.Find("TransparentCamera") is not null);
        Assert.Equal(clears, m_Camera.cacheCamera.Clear != CameraClear.Nothing);
        // Zero means that the layer's bit is missing from the camera's mask, so the camera does
        // not draw it.
        Assert.Equal(0, m_Camera.cacheCamera.Layers & Layers.MaskOf(hiddenLayer));

        m_Camera.SetMode(mode, false);
        Step();
        // Taking the mode away must bring back the main texture, also after modes that drew
        // without a target.
        Assert.Equal(RenderTextureManager.instance!.GetRenderTexture(RenderTextureManager.Kind.Main), m_Camera.cacheCamera.Target);
    }

    [Theory]
    [InlineData(None, true)]
    [InlineData(Flight, true)]
    [InlineData(Battle | Flight, false)]
    public void ALowResolutionDrawsTheMapWithAQuarterOfThePixelsInTheSamePlace(MainCamera.Mode mode, bool isSmaller)
    {
        Camera camera = m_Camera.cacheCamera;
        m_Camera.SetMode(mode, true);
        Step();
        Vector3 place = new(2, 1, 9);
        Vector3 seen = camera.WorldToScreen(place);
        UserData.instance.isLowResolution = true;
        try
        {
            Step();
            // Half of 540 on each side makes a quarter of the pixels. Battle with Flight has no
            // target and counts as 0, while Flight alone does get one at low resolution.
            Assert.Equal(isSmaller ? 270 : 0, camera.Target?.Width ?? 0);
            // Screen positions must stay in window pixels and not shrink with the target, or taps
            // and labels would miss their places.
            Assert.Equal(seen, camera.WorldToScreen(place));
        }
        finally
        {
            // The user data is a shared instance, so the setting is put back even when an
            // assertion fails.
            UserData.instance.isLowResolution = false;
        }
    }

    [Fact]
    public void WhoDrawsIntoThePicturesHearsOfNewOnes()
    {
        List<string> calls = [];
        RenderTextureManager manager = RenderTextureManager.instance!;
        RenderTextureManager.AddChangeTargetBuffers((_, set) => calls.Add($"a {set}"));
        RenderTextureManager.AddChangeTargetBuffers((_, set) => calls.Add($"b {set}"));
        Step(3);
        // Three frames bring one call per listener: they hear of a change, not of every frame.
        Assert.Equal(["a True", "b True"], calls);

        RenderTexture old = manager.GetRenderTexture(RenderTextureManager.Kind.Main);
        Host.Screen.Resize(new Vector2(1082, 1923));
        Step();
        // All listeners are told to let go of the old buffers before any hears of the new ones.
        Assert.Equal(["a True", "b True", "a False", "b False", "a True", "b True"], calls);
        Assert.True(old.IsDestroyed);
        RenderTexture mask = manager.GetRenderTexture(RenderTextureManager.Kind.Mask);
        // The mask has a quarter of the window's width and height, rounded down: 1082 / 4 is 270.5
        // and becomes 270.
        Assert.Equal((270, 480), (mask.Width, mask.Height));
    }
}
