using System;
using System.Numerics;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.General;

/// <summary>
/// Owns the pictures that the cameras of the field draw into, and tells the cameras when it makes them anew.
/// They are as large as the screen, or half as large for a player who wants a low resolution.
/// </summary>
public sealed class RenderTextureManager : SingletonBehaviour<RenderTextureManager>
{
    private const float LowDensity = 0.5f;
    private const float SmallDensity = 0.25f;

    private readonly RenderTexture?[] m_RenderTextureSet = new RenderTexture?[Enum.GetValues<Kind>().Length];
    private Vector2 m_ScreenSize;
    private float m_Density;
    private bool m_Initialized;

    private event Action<RenderTextureManager, bool>? m_OnChangeTargetBuffers;

    public enum Kind
    {
        Main,

        /// <summary>The main picture with the props over it, and then all that is see-through: the whole.</summary>
        Prop,

        /// <summary>Where props must not hide the player.</summary>
        Mask,

        CrossFadeBuff,
        DepthFull,
        DepthSmall,
    }

    /// <summary>The listener gets true when there are pictures to draw into, at once if there are any, and false before they go.</summary>
    public static void AddChangeTargetBuffers(Action<RenderTextureManager, bool> listener)
    {
        if (instance is { } manager)
        {
            if (manager.m_Initialized)
            {
                listener(manager, true);
            }

            manager.m_OnChangeTargetBuffers += listener;
        }
    }

    public static void RemoveOnChangeTargetBuffers(Action<RenderTextureManager, bool> listener)
    {
        if (instance is { } manager)
        {
            manager.m_OnChangeTargetBuffers -= listener;
        }
    }

    /// <summary>The map is drawn with fewer pixels, the interface as sharp as ever.</summary>
    public static bool isLowResolution => UserData.instance.isLowResolution;

    public RenderTexture GetRenderTexture(Kind kind)
    {
        if (m_RenderTextureSet[(int)kind].IsNull())
        {
            UpdateRenderTexture();
        }

        return m_RenderTextureSet[(int)kind]!;
    }

    /// <summary>Makes all pictures anew when the screen has another size, or the player wants another resolution.</summary>
    public void UpdateRenderTexture()
    {
        Vector2 screen = EngineHost.Current.Screen.Size;
        float density = isLowResolution ? LowDensity : 1;
        if (screen == m_ScreenSize && density == m_Density)
        {
            return;
        }

        // First, so that a listener which asks for a picture doesn't begin again.
        (m_ScreenSize, m_Density) = (screen, density);
        m_OnChangeTargetBuffers?.Invoke(this, false);
        Remake(Kind.Main, density);
        Remake(Kind.Prop, density, isPointSampled: !isLowResolution);
        Remake(Kind.CrossFadeBuff, density, isPointSampled: !isLowResolution);
        Remake(Kind.DepthFull, density, TextureFormat.Depth);
        Remake(Kind.Mask, SmallDensity, TextureFormat.Alpha);
        Remake(Kind.DepthSmall, SmallDensity, TextureFormat.Depth);
        m_OnChangeTargetBuffers?.Invoke(this, true);
        m_Initialized = true;
    }

    protected override void OnUpdate() => UpdateRenderTexture();

    protected override void OnDestroySingleton()
    {
        m_OnChangeTargetBuffers?.Invoke(this, false);
        m_OnChangeTargetBuffers = null;
        foreach (RenderTexture? texture in m_RenderTextureSet)
        {
            texture?.Destroy();
        }
    }

    private void Remake(Kind kind, float density, TextureFormat format = TextureFormat.Rgba, bool isPointSampled = false)
    {
        (int width, int height) = ((int)(m_ScreenSize.X * density), (int)(m_ScreenSize.Y * density));
        m_RenderTextureSet[(int)kind]?.Destroy();
        m_RenderTextureSet[(int)kind] = new RenderTexture(Math.Max(width, 1), Math.Max(height, 1), format) { Density = density, IsPointSampled = isPointSampled };
    }
}
