/*
 * Checks that a frame is drawn when something visible has changed and left out when nothing has.
 * The main test builds a scene with one of each thing that can change, lets it come to rest, then
 * makes one change at a time. After each, IsDrawn must say yes for the next frame, and Settle must
 * find that the drawing stops again. Both go through Step and Present, so each question costs a
 * whole frame.
 */
using System;
using System.Numerics;
using Engine;
using SDL;
using Xunit;

namespace Tests;

/// <summary>A frame that would show what the last one did costs next to nothing, and no change is ever missed by it.</summary>
public sealed class StillPictureTests : WindowTest
{
    [Fact]
    public void OnlyWhatLooksDifferentIsDrawn()
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        camera.Layers = ~Layers.MaskOf("UI");
        Texture print = new(1, 1);
        print.SetPixels([0, 0, 255, 255]);
        Material material = new(Shader.Plain);
        material.SetTexture("_MainTex", print);
        Mesh mesh = new() { IsDynamic = true };
        mesh.SetVertices([new(-1, -1, 9), new(-1, 1, 9), new(1, 1, 9)]);
        mesh.SetTriangles([0, 1, 2]);
        MeshRenderer sheet = new GameObject("Sheet").AddComponent<MeshRenderer>();
        (sheet.Mesh, sheet.Material) = (mesh, material);

        Canvas canvas = new GameObject("Canvas", isRect: true).AddComponent<Canvas>();
        // The second camera draws after the first and clears nothing, so the canvas lies over the
        // sheet and changes to either can be seen.
        canvas.Camera = new GameObject("Front").AddComponent<Camera>();
        (canvas.Camera.Order, canvas.Camera.Clear) = (1, CameraClear.Nothing);
        Text text = new GameObject("Text", canvas.Transform, isRect: true).AddComponent<Text>();
        text.Content = "12";
        RenderTexture picture = new(4, 4);
        new GameObject("Picture", canvas.Transform, isRect: true).AddComponent<RawImage>().Texture = picture;
        Camera painter = new GameObject("Painter").AddComponent<Camera>();
        painter.SetTarget(picture);
        // Switched off, this camera fills the picture only when Render is called, which is one of
        // the changes below.
        painter.Enabled = false;
        Light light = new GameObject("Light").AddComponent<Light>();
        Material copy = new(Shader.Plain);

        (string Name, Action Make)[] changes =
        [
            ("a move", () => sheet.Transform.Position = Vector3.UnitX),
            ("a colour", () => sheet.SetColor("_Color", new Color(1, 0, 0))),
            ("a corner", () => mesh.SetVertices([new(-1, -1, 9), new(-1, 1, 9), new(1, 2, 9)])),
            ("pixels", () => print.SetPixels([0, 255, 0, 255])),
            ("another texture", () => material.SetTexture("_MainTex", null)),
            ("the view", () => camera.Transform.Position = Vector3.UnitY),
            ("the background", () => camera.Background = new Color(0, 1, 0)),
            ("the light", () => light.Color = new Color(0.5f, 0.5f, 0.5f)),
            ("the haze", () => Host.Surroundings.Haze = new Color(0.5f, 0.5f, 0.5f)),
            ("a text", () => text.Content = "13"),
            ("a place on the canvas", () => text.RectTransform.AnchoredPosition = new Vector2(20, 0)),
            ("a picture on demand", painter.Render),
            ("a copy", () => camera.Commands.AddBlit(print, null, copy)),
            ("a value of that copy", () => copy.SetColor("_Color", new Color(1, 1, 0))),
            ("a camera that goes", () => camera.Enabled = false),
            ("a window that was covered", Uncover),
        ];
        Settle("the beginning");
        // Changes stay in place for those after them, so their order counts: new pixels must come
        // while the material still has that texture, and a value of the copy needs the copy to be
        // there.
        foreach ((string name, Action make) in changes)
        {
            make();
            Assert.True(IsDrawn(), $"{name} doesn't show");
            Settle(name);
        }
    }

    /// <summary>As while one screen has gone and the next isn't there.</summary>
    [Fact]
    public void AFrameThatNobodyShallSeeIsLeftOut()
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        Settle("the beginning");
        camera.Background = new Color(1, 0, 0);
        Host.KeepPicture();
        // The new background is waiting, yet this frame is left out. KeepPicture holds for one
        // frame only, and the next one must still bring the change.
        Assert.False(IsDrawn());
        Assert.True(IsDrawn());
        Settle("that");
    }

    private unsafe void Uncover()
    {
        SDL_Event happened = default;
        happened.type = (uint)SDL_EventType.SDL_EVENT_WINDOW_EXPOSED;
        // SDL copies the event into its queue, so a local variable is enough. Nothing in the scene
        // changes here; the event alone has to cause the drawing.
        SDL3.SDL_PushEvent(&happened);
        Window.HandleEvents(TimeSpan.Zero);
    }

    private void Settle(string after)
    {
        // Up to five frames may still be drawn while a change works its way through, so their
        // answers are ignored. The sixth must be still.
        for (int i = 0; i < 5; i++)
        {
            IsDrawn();
        }

        Assert.False(IsDrawn(), $"Drawn for ever after {after}");
    }

    private bool IsDrawn()
    {
        Step();
        // Asked after the step that may draw and before Present hands the picture over, so that
        // the answer belongs to this frame.
        bool isDrawn = Window.Painter.HasNewFrame;
        Window.Present();
        return isDrawn;
    }
}
