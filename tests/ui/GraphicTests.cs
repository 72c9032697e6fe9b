/*
 * Checks how a UI graphic fades its colour and how it decides whether a touch hits it. The
 * constructor builds a canvas with one image of 200 by 200 units, and since xUnit makes a new
 * instance for each test, neither test sees what the other changed. One test moves time on with
 * Host.Step and reads RendererColor; the other asks Contains about screen points.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

public sealed class GraphicTests : EngineTest
{
    private readonly Image m_Image;

    public GraphicTests()
    {
        GameObject canvas = new("Canvas", isRect: true);
        canvas.AddComponent<Canvas>();
        m_Image = new GameObject("Image", canvas.Transform, isRect: true).AddComponent<Image>();
        m_Image.RectTransform.SizeDelta = new Vector2(200, 200);
    }

    [Fact]
    public void AFadeRunsInRealTimeAndEndsAtOnceWhenHidden()
    {
        // Scaled time stands still at zero, so the fade below can only advance by unscaled time.
        Time.Scale = 0;
        m_Image.CrossFadeColor(Color.Clear, 0.1f, withAlpha: false);
        Host.Step(0.05f);
        Assert.InRange(m_Image.RendererColor.R, 0.1f, 0.9f);
        // Clear has no alpha, yet withAlpha: false must leave the image's own at 1.
        Assert.Equal(1, m_Image.RendererColor.A);
        Host.Step(0.1f);
        Assert.Equal(new Color(0, 0, 0), m_Image.RendererColor);

        m_Image.CrossFadeColor(Color.White, 10);
        m_Image.GameObject.SetActive(false);
        Assert.Equal(Color.White, m_Image.RendererColor);
        m_Image.CrossFadeColor(Color.Clear, 10);
        Assert.Equal(Color.Clear, m_Image.RendererColor);

        m_Image.GameObject.SetActive(true);
        m_Image.CrossFadeColor(Color.White, 10);
        m_Image.Enabled = false;
        m_Image.Enabled = true;
        // Had the fade survived the switch, 0.1 of its 10 seconds would leave the colour close to
        // Clear.
        Host.Step(0.1f);
        Assert.Equal(Color.White, m_Image.RendererColor);
    }

    [Fact]
    public void FiltersOfWhatIsAroundItDecideAboutTouches()
    {
        Vector2 middle = Host.Screen.Size / 2;
        Assert.True(m_Image.Contains(middle));
        Assert.False(m_Image.Contains(middle + new Vector2(51, 0)));

        // The filter sits on the canvas, not the image, so the image must ask its parents as well.
        LeftHalf filter = m_Image.Canvas!.GameObject.AddComponent<LeftHalf>();
        Assert.False(m_Image.Contains(middle + new Vector2(1, 0)));
        Assert.True(m_Image.Contains(middle - new Vector2(1, 0)));
        filter.Enabled = false;
        Assert.True(m_Image.Contains(middle + new Vector2(1, 0)));

        m_Image.RaycastTarget = false;
        Assert.False(m_Image.Contains(middle));
    }

    private sealed class LeftHalf : Component, IRaycastFilter
    {
        public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) => screenPoint.X < EngineHost.Current.Screen.Size.X / 2;
    }
}
