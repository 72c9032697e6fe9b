using System;
using Engine;
using Fwk.Core;

namespace App.General;

/// <summary>Can hold the picture of the field and fade it out over the live one.</summary>
public sealed class CrossFadeCamera : SingletonBehaviour<CrossFadeCamera>
{
    [Authored] private Crossfade m_Crossfade = new();
    [Authored] private Shader m_ShaderScreenAlphaBlending = null!;

    private readonly Material m_Copy = new(Shader.Plain);
    private Material m_Material = null!;
    private Camera m_Camera = null!;
    private bool m_CrossFadeStartRequest;
    private float m_ElapsedTime;
    private float m_Duration;

    /// <summary>As long as authored.</summary>
    public void BeginCrossfade() => BeginCrossfade(m_Crossfade.duration, m_Crossfade.startRatio);

    /// <param name="duration">Seconds from full to nothing.</param>
    /// <param name="ratio">The share of it that has already passed when it begins.</param>
    public void BeginCrossfade(float duration, float ratio)
    {
        if (duration > 0)
        {
            m_CrossFadeStartRequest = true;
            m_ElapsedTime = duration * ratio;
            m_Duration = duration;
        }
    }

    public void EndCrossfade() => m_ElapsedTime = m_Duration = 0;

    protected override void OnCreateSingleton()
    {
        m_Camera = GetComponent<Camera>()!;
        m_Material = new Material(m_ShaderScreenAlphaBlending);
    }

    protected override void OnUpdate()
    {
        m_Camera.Commands.Clear();
        if (m_ElapsedTime >= m_Duration || RenderTextureManager.instance is not { } manager)
        {
            return;
        }

        RenderTexture snapshot = manager.GetRenderTexture(RenderTextureManager.Kind.CrossFadeBuff);
        if (m_CrossFadeStartRequest)
        {
            m_CrossFadeStartRequest = false;
            m_Camera.Commands.AddBlit(null, snapshot, m_Copy);
        }

        m_ElapsedTime += Time.Delta;
        m_Material.SetFloat(ShaderPropertyId.ratioId, MathF.Max(1 - (m_ElapsedTime / m_Duration), 0));
        m_Camera.Commands.AddBlit(snapshot, null, m_Material);
    }

    protected override void OnDestroySingleton()
    {
        m_Copy.Destroy();
        m_Material.Destroy();
    }

    public sealed class Crossfade
    {
        /// <summary>Seconds.</summary>
        [Authored] public float duration;

        /// <summary>The share of it that has passed when it begins.</summary>
        [Authored] public float startRatio;
    }
}
