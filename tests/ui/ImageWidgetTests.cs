/*
 * Checks widgets that build their own meshes from sprites, and helpers that tint or resize images.
 * Numbers and gradations are populated into a VertexHelper, whose vertices come in fours, one quad
 * each; the tests read the quads back and compare places, widths and colours, so nothing is
 * rendered. The group and size tests look at properties of an Image instead. Private settings are
 * given to the widgets by field name through Author or AddAuthored.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Fwk.Graphics.UI;
using Xunit;

namespace Tests;

public sealed class ImageWidgetTests : InterfaceTest
{
    /// <summary>Each is known by its width: 10 to 19, the plus 30, the minus 31.</summary>
    private static readonly Sprite[] s_Digits = [.. Enumerable.Range(10, 10).Select(width => new Sprite { Size = new Vector2(width, 40) })];
    private static readonly Sprite s_Plus = new() { Size = new Vector2(30, 34) };
    private static readonly Sprite s_Minus = new() { Size = new Vector2(31, 34) };

    /// <summary>
    /// The digit count limits digits, not the sign: 12345 with 3 keeps the lowest three, while -42
    /// with 4 becomes a minus and 0042. Zero gets no plus even with a plus sprite. int.MinValue is
    /// included because its magnitude, 2147483648, does not fit in an int.
    /// </summary>
    [Theory]
    [InlineData(7, 3, false, true, true, "+7")]
    [InlineData(7, 3, true, false, false, "007")]
    [InlineData(12345, 3, false, false, false, "345")]
    [InlineData(-42, 4, true, true, true, "-0042")]
    [InlineData(42, 4, false, false, true, "42")]
    [InlineData(0, 2, false, true, true, "0")]
    [InlineData(100, 5, false, false, false, "100")]
    [InlineData(int.MinValue, 10, false, true, true, "-2147483648")]
    public void ANumberShowsByItsDigits(int value, int digit, bool fillZero, bool hasPlus, bool hasMinus, string expected)
    {
        NumbersImage image = MakeNumber(value, digit, ("m_FillZero", fillZero), ("m_PlusSprite", hasPlus ? s_Plus : null), ("m_MinusSprite", hasMinus ? s_Minus : null));

        // Turns widths back into signs: a quad 17 wide is '0' + 17 - 10, which is '7'. This works
        // only while sprites are drawn at their own width and no two share one.
        Assert.Equal(expected, string.Concat(Populate(image).Select(place => place.Width switch { 30 => '+', 31 => '-', float width => (char)('0' + width - 10) })));
    }

    /// <summary>
    /// The rectangle is 400 by 200 around its centre, so its edges lie at -200, 200, -100 and 100.
    /// The digits 1 and 2 with a space of 7 take 11 + 7 + 12 = 30 by 40. Lower right therefore
    /// starts at 200 - 30 = 170, and upper left has its bottom at 100 - 40 = 60.
    /// </summary>
    [Theory]
    [InlineData(NumbersImage.Anchor.UpperLeft, -200, 60)]
    [InlineData(NumbersImage.Anchor.MiddleCenter, -15, -20)]
    [InlineData(NumbersImage.Anchor.LowerRight, 170, -100)]
    public void ItStandsWhereItIsAnchored(NumbersImage.Anchor anchor, float left, float bottom)
    {
        NumbersImage image = MakeNumber(12, 2, ("m_Anchor", anchor), ("m_Space", 7));

        Assert.Equal(new Vector2(30, 40), image.CalculateDisplaySize());
        List<Rect> places = Populate(image);
        Assert.Equal([new Rect(left, bottom, 11, 40), new Rect(left + 18, bottom, 12, 40)], places);

        image.SetNativeSize();
        // The native size reserves 19, the width of the widest digit, for both places, though 12
        // itself takes only 30.
        Assert.Equal(new Vector2(19 + 19 + 7, 40), image.RectTransform.SizeDelta);
    }

    /// <summary>
    /// Outside the stops the colour stays flat: before 0.25 it is that of the first stop, after
    /// 0.75 that of the last. Stops at 0 and 1 leave no empty bands at the ends.
    /// </summary>
    [Theory]
    [InlineData("0.25 #FF0000, 0.75 #0000FF", "0-25 #FF0000 #FF0000, 25-75 #FF0000 #0000FF, 75-100 #0000FF #0000FF")]
    [InlineData("0.5 #FF0000", "0-50 #FF0000 #FF0000, 50-100 #FF0000 #FF0000")]
    [InlineData("0 #FF0000, 1 #0000FF", "0-100 #FF0000 #0000FF")]
    [InlineData("", "")]
    public void TheMiddleRunsThroughTheColoursOfItsStops(string stops, string expected)
    {
        Sprite sprite = new() { Size = new Vector2(60), Border = new Vector4(20) };
        // The invariant culture keeps "0.25" readable on machines that write decimals with a
        // comma. RemoveEmptyEntries makes a text without stops an empty array, not one blank entry
        // that float.Parse would reject.
        GradationImage image = Make("Gradation", 140, 100).GameObject.AddComponent<GradationImage>().Author(
            ("m_Sprite", sprite),
            ("m_Gradations", stops.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(stop => new GradationImage.Gradation().Author(
                ("m_Ratio", float.Parse(stop.Split(' ')[0], System.Globalization.CultureInfo.InvariantCulture)), ("m_Color", Page.Read(stop.Split(' ')[1])))).ToArray()));
        VertexHelper vertices = new();
        image.Populate(vertices, 1);

        List<string> middle = [];
        for (int i = 0; i < vertices.VertexCount; i += 4)
        {
            UIVertex low = vertices.Vertices[i];
            UIVertex high = vertices.Vertices[i + 2];
            // Borders of 20 in 140 by 100 leave a middle from -50 to 50 and from -30 to 30. Being
            // 100 wide, it gives percentages once 50 is added to x.
            if (low.Position.Y == -30 && low.Position.X >= -50 && high.Position.X <= 50)
            {
                middle.Add($"{low.Position.X + 50:0}-{high.Position.X + 50:0} {Describe(low.Color)} {Describe(high.Color)}");
            }
        }

        Assert.Equal(expected, string.Join(", ", middle));
        // The eight border pieces are there even when no stop fills the middle.
        Assert.Equal(8 + middle.Count, vertices.VertexCount / 4);

        // Too narrow for both borders: they meet.
        image.RectTransform.SizeDelta = new Vector2(30, 100);
        // The same helper is filled again, so vertices left from the first round would add other x
        // values. Borders of 20 and 20 shrink to 15 each in a width of 30.
        image.Populate(vertices, 1);
        Assert.Equal([-15f, 0, 15], vertices.Vertices.ToArray().Select(vertex => vertex.Position.X).Distinct().Order());
    }

    [Fact]
    public void AGroupIsTintedOnTopOfItsOwnColours()
    {
        Image image = MakeImage("Image", 100, 100).GetComponent<Image>()!;
        image.Color = new Color(1, 0.8f, 0.6f);
        // The image is listed twice on purpose: it must be tinted once, to 0.5, and not twice, to
        // 0.25.
        GraphicsGroup group = Canvas.GameObject.AddAuthored<GraphicsGroup>(("m_Graphics", new Graphic[] { image, image }));

        group.multiplyColor = new Color(0.5f, 0.5f, 0.5f);
        Step();
        Assert.Equal(new Color(0.5f, 0.4f, 0.3f), image.Color);
        group.multiplyColor = Color.White;
        Step();
        Assert.Equal(new Color(1, 0.8f, 0.6f), image.Color);

        // At rest it leaves others their say.
        image.Color = Color.Clear;
        Step();
        Assert.Equal(Color.Clear, image.Color);
    }

    [Fact]
    public void AnImageTakesTheSizeOfItsSpriteOrAMultiple()
    {
        Image image = MakeImage("Image", 100, 100).GetComponent<Image>()!;
        // Without a sprite there is no size to multiply, so the rectangle stays as it was.
        image.ExpandSizeDelta(2, 2);
        Assert.Equal(new Vector2(100), image.RectTransform.SizeDelta);

        image.Sprite = s_Plus;
        image.ExpandWidth(2);
        Assert.Equal(new Vector2(60, 34), image.RectTransform.SizeDelta);
        // Each call starts from the sprite's size, not the current one, so the doubled width falls
        // back to 30.
        image.ExpandHeight(2);
        Assert.Equal(new Vector2(30, 68), image.RectTransform.SizeDelta);
        image.FitSpriteSize();
        Assert.Equal(new Vector2(30, 34), image.RectTransform.SizeDelta);
    }

    private static string Describe(Color color) => $"#{(int)(color.R * 255):X2}{(int)(color.G * 255):X2}{(int)(color.B * 255):X2}";

    /// <summary>The rectangles of its signs from left to right.</summary>
    private static List<Rect> Populate(NumbersImage image)
    {
        VertexHelper vertices = new();
        image.Populate(vertices, 1);
        List<Rect> places = [];
        for (int i = 0; i < vertices.VertexCount; i += 4)
        {
            Vector3 low = vertices.Vertices[i].Position;
            Vector3 high = vertices.Vertices[i + 2].Position;
            // Quads arrive from the rightmost sign to the leftmost, so each goes in at the front.
            places.Insert(0, new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y));
        }

        return places;
    }

    private NumbersImage MakeNumber(int value, int digit, params (string, object?)[] settings)
    {
        NumbersImage image = Make("Number", 400, 200).GameObject.AddComponent<NumbersImage>().Author(settings);
        (image.numberSprites, image.value, image.digit) = (s_Digits, value, digit);
        return image;
    }
}
