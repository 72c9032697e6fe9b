using System.Linq;
using Engine;
using Xunit;

namespace Tests;

public sealed class GlyphTests : EngineTest
{
    /// <summary>Between letters lies what an atlas held before it started anew; at their edges it would show as thin lines.</summary>
    [Fact]
    public void ALetterHasOnlyFreePixelsAroundIt()
    {
        Atlas atlas = Host.Glyphs.Atlas;
        Fill(2000, 200);
        atlas.StartAnew();

        // The next one lies over a gap.
        Fill(1000, 60);
        Fill(10, 5);
        Fill(1038, 40);
        float x = 0;
        GlyphImage image = Host.Glyphs.Find(new Letter { Glyph = Fonts.Shared.FindMainGlyph('\u753a'), Character = '\u753a' }, 40, ref x);
        Assert.InRange(image.X, 1000, 1001);
        Assert.All(Enumerable.Range(image.X - 1, image.Width + 2), column => Assert.Equal((0, 0), (At(column, image.Y - 1), At(column, image.Y + image.Height))));
        Assert.All(Enumerable.Range(image.Y - 1, image.Height + 2), row => Assert.Equal((0, 0), (At(image.X - 1, row), At(image.X + image.Width, row))));

        void Fill(int width, int height) => Assert.True(atlas.TryAdd(width, height, Enumerable.Repeat((byte)255, width * height).ToArray(), out _, out _));

        int At(int column, int row) => atlas.Texture.Pixels[(row * atlas.Texture.Width) + column];
    }
}
