/*
 * Checks a Fade that works through the alpha of its Image: In leads to clear and Out to covered,
 * within 0.3 for the whole way, and isPlaying tells whether it is still under way.
 */
using Engine;
using Fwk.Graphics;
using Xunit;

namespace Tests;

public sealed class FadeTests : EngineTest
{
    private readonly Image m_Image;
    private readonly Fade m_Fade;

    public FadeTests()
    {
        m_Image = new GameObject("Cover", isRect: true).AddComponent<Image>();
        m_Fade = new GameObject("Fade").AddAuthored<Fade>(("m_Image", m_Image), ("m_FadeTime", 0.3f));
    }

    [Fact]
    public void BeginsCoveredAndClearsWithinItsTime()
    {
        Assert.Equal(Color.White, m_Image.Color);
        m_Fade.In();

        Host.Step(0.15f);
        Assert.True(m_Fade.isPlaying);
        Assert.Equal(0.5f, m_Image.Color.A, 3);

        Host.Step(0.2f);
        Assert.False(m_Fade.isPlaying);
        Assert.False(m_Image.Enabled);
    }

    [Fact]
    public void ATurnHalfWayTakesTheOtherHalfOnly()
    {
        m_Fade.In();
        Host.Step(0.15f);
        // Out sets off from the alpha reached, 0.5, and needs only 0.15; a whole fade of 0.3 would
        // still be playing after the 0.16 below.
        m_Fade.Out();
        Host.Step(0.16f);

        Assert.False(m_Fade.isPlaying);
        Assert.Equal(1, m_Image.Color.A);
    }

    [Fact]
    public void AFadeThatHasNothingToDoLastsOneFrameAndStandsStillWithGameTime()
    {
        m_Fade.Out();
        Assert.True(m_Fade.isPlaying);
        Step();
        Assert.False(m_Fade.isPlaying);

        Time.Scale = 0;
        m_Fade.In();
        Step(3);
        Assert.Equal(1, m_Image.Color.A);
    }
}
