/*
 * Builds one page with rows of number images, gradient bars, spaced texts and clipped texts, then
 * draws it once. Most of the result is for the eye; the asserts at the end hold only two colours
 * of a bar, the number of draws and the absence of errors. The digit sprites come from the helper
 * below, which puts them together from strokes.
 */
using System.Linq;
using Engine;
using Engine.Native;
using Fwk.Graphics.UI;
using Xunit;

namespace Tests;

/// <summary>Draws the image widgets and text tools side by side, for people to look at.</summary>
public sealed class WidgetLookTests : WindowTest
{
    [Fact]
    public void ThePictureOfAllWidgets()
    {
        Page page = new(Host, DataFolder);
        Sprite[] digits = [.. Enumerable.Range(0, 10).Select(digit => page.Draw($"Digit{digit}", "width=\"64\" height=\"96\"", Segments(digit)))];
        Sprite minus = page.Draw("Minus", "width=\"48\" height=\"96\"", "<rect x=\"4\" y=\"42\" width=\"40\" height=\"12\" rx=\"6\" fill=\"#FFF\"/>");
        // The row number picks the case as well as the height: row 1 is negative and red, row 2
        // fills its eight digits with zeros.
        foreach ((int row, NumbersImage.Anchor anchor) in new[] { NumbersImage.Anchor.MiddleLeft, NumbersImage.Anchor.MiddleCenter, NumbersImage.Anchor.MiddleRight }.Index())
        {
            page.AddImage(48, 48 + (row * 140), 984, 120, "#FFFDF6", page.Round(40));
            NumbersImage number = page.Add<NumbersImage>(80, 48 + (row * 140), 920, 120, row == 1 ? "#C44A39" : "#24324A").Author(
                ("m_Anchor", anchor), ("m_Space", 8), ("m_FillZero", row == 2), ("m_MinusSprite", minus));
            (number.numberSprites, number.digit, number.value) = (digits, 8, row == 1 ? -1234 : 567890);
        }

        // Only the middle follows all stops, so a bar has no borders above and below.
        Sprite bar = page.Draw("Bar", "width=\"120\" height=\"112\" data-border=\"56 0 56 0\"", "<rect width=\"120\" height=\"112\" rx=\"56\" fill=\"#FFF\"/>");
        // Stops are parted by '|', and a stop is a ratio, a space and a colour. The rows include
        // stops that don't reach the ends and a single stop.
        foreach ((int row, string stops) in new[] { "0 #4FB58A|1 #F4B740", "0.25 #EB6B56|0.75 #5AB2E0", "0 #EB6B56|0.33 #F4B740|0.66 #4FB58A|1 #5AB2E0", "0.5 #7A5BA8" }.Index())
        {
            page.Add<GradationImage>(48, 500 + (row * 140), 984, 112).Author(
                ("m_Sprite", bar),
                ("m_Gradations", stops.Split('|').Select(stop => new GradationImage.Gradation().Author(
                    ("m_Ratio", float.Parse(stop.Split(' ')[0], System.Globalization.CultureInfo.InvariantCulture)), ("m_Color", Page.Read(stop.Split(' ')[1])))).ToArray()));
        }

        foreach ((int row, float spacing) in new[] { 0f, 20, -10 }.Index())
        {
            Text text = page.AddText(48, 1080 + (row * 150), 984, 140, "歩くほど、<color=#EB6B56>街</color>がひらく。\nThe city opens as you walk.", 44);
            text.GameObject.AddComponent<TextLetterSpacing>().Author(("m_UseRichText", true), ("m_Spacing", spacing));
        }

        // The same words go into three widths, so the clipping can be compared. The text object is
        // made empty first because ClipString needs it to fit the words.
        foreach ((int row, float width) in new[] { 700f, 420, 330 }.Index())
        {
            page.AddImage(48, 1560 + (row * 90), width, 72, "#FFFDF6", page.Round(24));
            Text text = page.AddText(48, 1560 + (row * 90), width, 72, "", 44);
            text.Content = TextClip.ClipString(text, "けやき通り商店街のひろば", "...");
        }

        // Finish stands between two steps so that the widgets have had a frame before it and get
        // another after it, ahead of the drawing.
        Step();
        Host.Sprites.Finish();
        Step();
        Picture picture = Draw("widgets");

        // The second gauge is coral up to a quarter of its middle and sky from three quarters on.
        int middle = picture.Height - ((500 + 140 + 56) / 2);
        // Pixels are half canvas units here: 60 is canvas 120, which is 72 into a bar 984 wide, or
        // about 0.07. The 480 of the next check lies at about 0.93, beyond the last stop.
        Assert.Equal(Page.Read("#EB6B56"), picture[60, middle]);
        Assert.Equal(Page.Read("#5AB2E0"), picture[480, middle]);
        Assert.Equal(1, Window.DrawCount);
        Assert.Empty(Errors);
    }

    /// <summary>A digit of straight strokes.</summary>
    private static string Segments(int digit)
    {
        (int X, int Y, int Width, int Height)[] strokes = [(8, 6, 48, 12), (44, 6, 12, 48), (44, 42, 12, 48), (8, 78, 48, 12), (8, 42, 12, 48), (8, 6, 12, 48), (8, 42, 48, 12)];
        int[] lit = [0x3F, 0x06, 0x5B, 0x4F, 0x66, 0x6D, 0x7D, 0x07, 0x7F, 0x6F];
        // Bit i of the digit's mask keeps stroke i, so the order of the strokes and the masks
        // belong together. For 1 the mask 0x06 has bits 1 and 2, which keep the two upright
        // strokes at x 44.
        return string.Concat(strokes.Where((_, i) => (lit[digit] & (1 << i)) != 0).Select(stroke =>
            $"<rect x=\"{stroke.X}\" y=\"{stroke.Y}\" width=\"{stroke.Width}\" height=\"{stroke.Height}\" rx=\"6\" fill=\"#FFF\"/>"));
    }
}
