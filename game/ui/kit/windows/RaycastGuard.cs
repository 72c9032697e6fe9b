using System;
using Engine;
using Fwk.Core;

namespace App.UI;

/// <summary>Keeps all touches from the map behind the screens while it is raised. It counts nobody: the latest request holds.</summary>
public sealed class RaycastGuard : SingletonBehaviour<RaycastGuard>
{
    [Authored] private Image m_Image = null!;
    [Authored] private float m_FadeTime = 0.2f;
    private float m_Alpha;
    private float m_CurrentTime;
    private State m_State;

    private enum State
    {
        None = 0,
        In = 1,
        Out = 2,
        PlayIn = 3,
        PlayOut = 4,
    }

    public bool isIn => m_State == State.In;

    public bool isOut => m_State == State.Out;

    public bool isPlayIn => m_State == State.PlayIn;

    public bool isPlayOut => m_State == State.PlayOut;

    public void In() => Play(State.PlayIn);

    public void Out() => Play(State.PlayOut);

    protected override void OnCreateSingleton()
    {
        m_Alpha = m_Image.Color.A;
        SetRatio(0);
        Enabled = false;
    }

    protected override void OnUpdate()
    {
        float end = isPlayIn ? m_FadeTime : 0;
        m_CurrentTime = isPlayIn ? MathF.Min(m_CurrentTime + Time.Delta, end) : MathF.Max(m_CurrentTime - Time.Delta, end);
        SetRatio(m_FadeTime > 0 ? m_CurrentTime / m_FadeTime : isPlayIn ? 1 : 0);
        if (m_CurrentTime == end)
        {
            m_State = isPlayIn ? State.In : State.Out;
            Enabled = false;
        }
    }

    private void Play(State state)
    {
        m_State = state;
        Enabled = true;
    }

    private void SetRatio(float ratio)
    {
        float alpha = Math.Clamp(m_Alpha * ratio, 0, 1);
        m_Image.Color = m_Image.Color with { A = alpha };
        m_Image.Enabled = alpha > 0;
    }
}
