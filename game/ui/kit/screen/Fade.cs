using Engine;
using Fwk.Core;

namespace Fwk.Graphics;

/// <summary>The one cover over the whole screen, faded in and out between screens.</summary>
public sealed class Fade : SingletonBehaviour<Fade>
{
    [Authored] private Image m_Image = null!;
    [Authored] private Color m_FadeColor = Color.White;
    [Authored] private float m_FadeTime = 0.3f;
    [Authored] private bool m_FadeInStart;
    private float m_CurrentTime;
    private float m_Sign;

    /// <summary>It runs only while it fades.</summary>
    public bool isPlaying => IsRunning;

    /// <summary>A new colour shows from the next frame of a fade on.</summary>
    public Color fadeColor
    {
        get => m_FadeColor;
        set => m_FadeColor = value;
    }

    /// <summary>Whether the cover, as long as it shows, takes the touches.</summary>
    public bool isRaycastTarget
    {
        get => m_Image.RaycastTarget;
        set => m_Image.RaycastTarget = value;
    }

    /// <summary>Uncovers the screen.</summary>
    public void In() => Play(-1);

    /// <summary>Covers the screen.</summary>
    public void Out() => Play(1);

    protected override void OnCreateSingleton()
    {
        Enabled = false;
        m_CurrentTime = m_FadeInStart ? 0 : m_FadeTime;
        SetAlpha(m_FadeInStart ? 0 : 1);
    }

    protected override void OnUpdate()
    {
        m_CurrentTime = float.Clamp(m_CurrentTime + (Time.Delta * m_Sign), 0, m_FadeTime);
        SetAlpha(m_CurrentTime / m_FadeTime);
        Enabled = m_CurrentTime > 0 && m_CurrentTime < m_FadeTime;
    }

    /// <summary>Goes on from where the cover stands, so that a turn half way takes half the time.</summary>
    private void Play(float sign)
    {
        m_Sign = sign;
        Enabled = true;
    }

    private void SetAlpha(float alpha)
    {
        m_Image.Color = m_FadeColor.WithAlpha(float.Clamp(alpha, 0, 1));
        m_Image.Enabled = alpha > 0;
    }
}
