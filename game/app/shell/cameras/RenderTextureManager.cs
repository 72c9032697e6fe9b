using System;
using Engine;
using Fwk.Core;

namespace App.General;

/// <summary>Owns the pictures that the cameras of the field draw into, as large as the screen, and tells the cameras when it makes them anew.</summary>
public sealed class RenderTextureManager : SingletonBehaviour<RenderTextureManager>
{
    private const int kSmallDivisor = 4;

    private readonly RenderTexture?[] m_RenderTextureSet = new RenderTexture?[Enum.GetValues<Kind>().Length];
    private int m_ScreenWidth;
    private int m_ScreenHeight;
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

    public RenderTexture GetRenderTexture(Kind kind)
    {
        if (m_RenderTextureSet[(int)kind].IsNull())
        {
            UpdateRenderTexture();
        }

        return m_RenderTextureSet[(int)kind]!;
    }

    /// <summary>Makes all pictures anew when the screen has another size.</summary>
    public void UpdateRenderTexture()
    {
        (int width, int height) = ((int)EngineHost.Current.Screen.Size.X, (int)EngineHost.Current.Screen.Size.Y);
        if (width == m_ScreenWidth && height == m_ScreenHeight)
        {
            return;
        }

        // First, so that a listener which asks for a picture doesn't begin again.
        (m_ScreenWidth, m_ScreenHeight) = (width, height);
        m_OnChangeTargetBuffers?.Invoke(this, false);
        (int smallWidth, int smallHeight) = (Math.Max(width / kSmallDivisor, 1), Math.Max(height / kSmallDivisor, 1));
        Remake(Kind.Main, new RenderTexture(width, height));
        Remake(Kind.Prop, new RenderTexture(width, height) { IsPointSampled = true });
        Remake(Kind.CrossFadeBuff, new RenderTexture(width, height) { IsPointSampled = true });
        Remake(Kind.DepthFull, new RenderTexture(width, height, TextureFormat.Depth));
        Remake(Kind.Mask, new RenderTexture(smallWidth, smallHeight, TextureFormat.Alpha));
        Remake(Kind.DepthSmall, new RenderTexture(smallWidth, smallHeight, TextureFormat.Depth));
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

    private void Remake(Kind kind, RenderTexture texture)
    {
        m_RenderTextureSet[(int)kind]?.Destroy();
        m_RenderTextureSet[(int)kind] = texture;
    }
}
