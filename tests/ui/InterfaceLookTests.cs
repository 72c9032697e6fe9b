/*
 * Lays out two sample screens with Page, lets the window draw them and captures the result. Places
 * are written for a canvas of 1080 by 1920 units. Pieces are added from back to front, since later
 * ones cover earlier ones. Each test then steps the host, finishes the sprites, steps again and
 * calls Draw, in that order. The assertions check only picture size, one pixel, the draw count and
 * errors, so a misplaced piece does not fail a test.
 */
using Engine;
using Engine.Native;
using Xunit;

namespace Tests;

/// <summary>Draws the interface's pieces as the look has them; the pictures under artifacts/ are for people to compare.</summary>
public sealed class InterfaceLookTests : WindowTest
{
    private const string Ink = "#24324A";
    private const string SecondText = "#5F6B7E";
    private const string OnInk = "#F7F3E8";

    /// <summary>
    /// The sizes share a ratio of about 9 to 16, that of the layout, and scale it by 0.5, 0.533 and
    /// 0.38.
    /// </summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(576, 1024)]
    [InlineData(411, 731)]
    public void ThePiecesOfTheLook(int width, int height)
    {
        Resize(width, height);
        Page page = new(Host, DataFolder);
        Sprite gold = page.Draw("Gold", "viewBox=\"0 0 96 96\"", """
            <circle fill="#CF9122" cx="48" cy="52" r="37"/><circle fill="#F4B740" cx="48" cy="45" r="37"/><circle fill="#FCE6B6" cx="48" cy="45" r="25"/>
            <path fill="#CF9122" d="M48 27l5.500 11.500 12.500 1.600-9.200 8.700 2.400 12.400L48 55.100l-11.200 6.100 2.400-12.400L30 40.100l12.500-1.600Z"/>
            """);
        Sprite heart = page.Draw("Heart", "viewBox=\"0 0 96 96\"", "<path fill=\"#EB6B56\" d=\"M48 84C24 66 8 52 8 34A20 20 0 0 1 48 26 20 20 0 0 1 88 34C88 52 72 66 48 84Z\"/>");
        Sprite back = page.Draw("Back", "viewBox=\"0 0 96 96\"", "<path fill=\"none\" stroke=\"#24324A\" stroke-width=\"11\" stroke-linecap=\"round\" stroke-linejoin=\"round\" d=\"M58 20 30 48 58 76\"/>");

        page.AddImage(0, 0, 1080, 152, Ink);
        // A radius of half the side turns the square into a circle; likewise a radius of 36 makes
        // the bar of height 72 below a pill.
        page.AddImage(56, 28, 96, 96, "#FFFDF6", page.Round(48));
        // White as the tint leaves the drawing's own colours unchanged.
        page.AddImage(72, 44, 64, 64, "#FFFFFF", back);
        page.AddText(184, 40, 560, 72, "見た目のきまり", 52, OnInk, Alignment.Left, lettering: true);
        page.AddImage(800, 40, 232, 72, "#FFFDF6", page.Round(36));
        page.AddImage(812, 50, 52, 52, "#FFFFFF", gold);
        page.AddText(880, 40, 124, 72, "12,480", 36, align: Alignment.Right, lettering: true);

        page.AddText(48, 456, 700, 90, "歩くほど、街がひらく。", 60, align: Alignment.Left, lettering: true);
        page.AddText(632, 462, 400, 80, "題 52　見出し 44　ボタン 42\n本文 38　小 30　最小 26", 26, SecondText, Alignment.Right);

        // Five buttons of 184 with gaps of 16 fill the 984 units between side margins of 48.
        page.AddButton(48, 560, 184, "#4FB58A", "#35916B", "はい");
        page.AddButton(248, 560, 184, "#FFFDF6", "#D8CFB9", "いいえ");
        page.AddButton(448, 560, 184, "#F4B740", "#CF9122", "受け取る");
        page.AddButton(648, 560, 184, "#EB6B56", "#C44A39", "捨てる");
        page.AddButton(848, 560, 184, "#7A5BA8", "#5B4185", "遠隔", OnInk);

        page.AddImage(48, 966, 984, 416, "#FFFDF6", page.Round(48));
        page.AddImage(80, 990, 920, 144, "#F7F3E8", page.Round(32));
        page.AddImage(104, 1014, 96, 96, "#F9D0C7", page.Round(24));
        page.AddImage(116, 1026, 72, 72, "#FFFFFF", heart);
        page.AddText(228, 1006, 500, 60, "きずぐすり", 40, align: Alignment.Left, lettering: true);
        page.AddText(228, 1070, 500, 44, "HPが50回復する", 30, SecondText, Alignment.Left);
        page.AddText(768, 990, 200, 144, "×12", 44, align: Alignment.Right, lettering: true);
        // Has to wrap within 920 units while mixing Latin and Japanese text, styles, a larger size
        // and a colour.
        page.AddText(80, 1150, 920, 200, "The quick brown fox jumps over the lazy dog, <b>bold</b>, <i>slanted</i>, <size=44>large</size> and <color=#EB6B56>coral</color>. ひらがなと漢字が「混ざる」行は、行頭に句読点が来ないように折り返す。", 30, align: Alignment.TopLeft);

        page.AddImage(48, 1420, 984, 344, "#838B97", page.Round(48));
        page.AddText(80, 1440, 920, 140, "タイトル画面に戻りますか？", 44);
        page.AddText(80, 1560, 920, 140, "通信できませんでした。\n電波のよい場所で、\nもう一度お試しください。", 44);

        // A new size reaches the window's picture with the next one that is shown.
        Step();
        Window.Present();
        // Finishing the sprites before the last steps lets the captured frame be built from
        // complete drawings.
        Host.Sprites.Finish();
        Step(2);
        // The size is part of the name, so the three cases do not overwrite each other's pictures.
        Picture picture = Draw($"look-{width}x{height}");

        Assert.Equal((width, height), (picture.Width, picture.Height));
        // Rows count from the bottom, so this pixel lies in the dark bar along the top edge, 152
        // units high, and not on the lighter page background.
        Assert.Equal(Page.Read(Ink), picture[5, picture.Height - 5]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheDialogsOfTheLook()
    {
        Page page = new(Host, DataFolder);
        // The border fits the shape as left, top, right, bottom: 76 for the cut corner at the
        // upper right, 56 for the round ones. That leaves 140 - 56 - 76 = 8 units to stretch, so
        // the slant keeps its angle at any size.
        Sprite folded = page.Draw("Folded", "width=\"140\" height=\"140\" data-border=\"56 76 76 56\"", "<path fill=\"#FFF\" d=\"M56 0H64L140 76V84a56 56 0 0 1-56 56H56a56 56 0 0 1-56-56V56a56 56 0 0 1 56-56Z\"/>");
        // Has no upper or lower border, so it must be shown at its own height of 120 to keep the
        // slant.
        Sprite band = page.Draw("Band", "width=\"140\" height=\"120\" data-border=\"56 0 76 0\"", "<path fill=\"#FFF\" d=\"M56 0H64L140 76V120H0V56a56 56 0 0 1 56-56Z\"/>");
        Sprite fold = page.Draw("Fold", "width=\"76\" height=\"76\"", "<path fill=\"#FFF\" d=\"M0 0 76 76H25.8Q0 76 0 50.2Z\"/>");
        page.AddImage(0, 0, 1080, 1920, "#24324A8C");

        // The shadow is the dialog's shape again, 24 units lower and added first so that the
        // dialog covers it.
        page.AddImage(96, 314, 888, 512, "#24324A33", folded);
        page.AddImage(96, 290, 888, 512, OnInk, folded);
        page.AddImage(96, 290, 888, 120, Ink, band);
        // Fills the cut corner exactly: 96 + 888 - 76 = 908.
        page.AddImage(908, 290, 76, 76, "#FCE6B6", fold);
        page.AddText(96, 294, 888, 120, "お知らせ", 48, OnInk, lettering: true);
        page.AddText(96, 470, 888, 100, "タイトル画面に戻りますか？", 44);
        page.AddButton(144, 634, 384, "#FFFDF6", "#D8CFB9", "いいえ");
        page.AddButton(552, 634, 384, "#4FB58A", "#35916B", "はい");

        page.AddImage(96, 950, 888, 732, "#24324A33", folded);
        page.AddImage(96, 926, 888, 732, OnInk, folded);
        page.AddImage(908, 926, 76, 76, "#EB6B56", fold);
        page.AddText(96, 1160, 888, 210, "通信できませんでした。\n電波のよい場所で、\nもう一度お試しください。", 44);
        page.AddImage(360, 1382, 360, 64, "#DDE5E8", page.Round(32));
        page.AddText(360, 1382, 360, 64, "エラーコード 2031", 30, SecondText);
        page.AddButton(264, 1490, 552, "#4FB58A", "#35916B", "もう一度ためす");

        Step();
        Host.Sprites.Finish();
        Step(2);
        Draw("look-dialogs");

        // Panels, drawings and text must all go out in a single draw; whatever splits the batch
        // fails here.
        Assert.Equal(1, Window.DrawCount);
        Assert.Empty(Errors);
    }
}
