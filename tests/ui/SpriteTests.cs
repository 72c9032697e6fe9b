/*
 * Checks how SVG drawings become pictures in the sprite atlas. A test writes a drawing to the data
 * folder, loads it as a sprite and asks for it at a scale with Find. The first request for a fresh
 * drawing gives nothing yet; after Finish and a Step the same request gives a place in the atlas,
 * whose pixels can be read.
 */
using System;
using System.IO;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

public sealed class SpriteTests : EngineTest
{
    /// <summary>
    /// Size and border are read from this text: the viewBox gives 96 by 48, and the border values 1
    /// 2 3 4 arrive as the vector (1, 4, 3, 2), with the second and fourth exchanged.
    /// </summary>
    private const string Square = "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 96 48\" data-border=\"1 2 3 4\"><rect width=\"96\" height=\"48\" fill=\"#0000FF\"/></svg>";

    [Fact]
    public void ASpriteIsDrawnOffTheFrameAndComesFromTheCacheTheNextTime()
    {
        string path = Write("Square", Square);
        Sprite first = Host.Sprites.Load(path);
        Assert.Equal(new Vector2(96, 48), first.Size);
        Assert.Equal(new Vector4(1, 4, 3, 2), first.Border);
        Assert.Null(Host.Sprites.Find(first, 0.5f, out bool isFinal));
        Assert.False(isFinal);

        Host.Sprites.Finish();
        Step();
        SpritePicture drawn = Host.Sprites.Find(first, 0.5f, out isFinal)!.Value;
        Assert.True(isFinal);
        Assert.Equal((48, 24), (drawn.Width, drawn.Height));
        // At scale 0.5 the picture is 48 by 24, so offset (47, 23) is its last pixel and shows
        // that the fill reaches the far corner.
        Assert.Equal([0, 0, 255, 255], PixelAt(Host.Sprites.Atlas.Texture, drawn.X + 47, drawn.Y + 23));

        using SpriteLoader next = new(Host);
        // The new loader has had no Finish or Step, so a final picture at its first request must
        // come from what the earlier drawing left in the cache.
        Assert.NotNull(next.Find(next.Load(path), 0.5f, out isFinal));
        Assert.True(isFinal);
    }

    [Fact]
    public void WhatADrawingLeavesOpenTakesAColour()
    {
        // The fill becomes currentColor and the root element gets a red color attribute. Red is
        // therefore the result until In supplies green.
        string open = Square.Replace("#0000FF", "currentColor", StringComparison.Ordinal).Replace("viewBox", "color=\"#FF0000\" viewBox", StringComparison.Ordinal);
        Sprite red = Host.Sprites.Load(Write("Open", open));
        Assert.Equal([255, 0, 0, 255], Draw(red));
        Assert.Equal([0, 255, 0, 255], Draw(red.In(new Color(0, 1, 0))));

        byte[] Draw(Sprite sprite)
        {
            // This first request starts the drawing and its result is ignored; the one after
            // Finish and Step gives the picture.
            Host.Sprites.Find(sprite, 0.5f, out _);
            Host.Sprites.Finish();
            Step();
            SpritePicture drawn = Host.Sprites.Find(sprite, 0.5f, out _)!.Value;
            return PixelAt(Host.Sprites.Atlas.Texture, drawn.X, drawn.Y);
        }
    }

    [Theory]
    [InlineData("Missing", null)]
    [InlineData("Broken", "<svg viewBox=\"0 0 96\"")]
    [InlineData("Sizeless", "<svg xmlns=\"http://www.w3.org/2000/svg\"/>")]
    public void ADrawingThatCannotBeReadIsLoggedAndHasAStandIn(string name, string? content)
    {
        // Null content means that no file is written at all, which is the missing case.
        Sprite sprite = Host.Sprites.Load(content is null ? Path.Combine(DataFolder, name) : Write(name, content));

        // A failed drawing is final at the first request, with no Finish or Step, and exactly one
        // error naming it is logged.
        Assert.NotNull(Host.Sprites.Find(sprite, 1, out bool isFinal));
        Assert.True(isFinal);
        Assert.Contains(name, Assert.Single(Errors), StringComparison.Ordinal);
    }

    /// <summary>
    /// Pixels lie row after row with four bytes each, so pixel (x, y) starts at byte (y * width +
    /// x) * 4.
    /// </summary>
    private static byte[] PixelAt(Texture texture, int x, int y) => texture.Pixels.Slice(((y * texture.Width) + x) * 4, 4).ToArray();

    private string Write(string name, string content)
    {
        string path = Path.Combine(Directory.CreateDirectory(DataFolder).FullName, name + ".svg");
        File.WriteAllText(path, content);
        return path;
    }
}
