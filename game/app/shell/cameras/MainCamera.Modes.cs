using System;
using Engine;
using Fwk.Core;

namespace App.General;

// Several modes may be on: the first that has a say decides how the field is drawn.
public sealed partial class MainCamera
{
    private static readonly int s_TransparentAll = Layers.MaskOf("Transparent_All");
    private static readonly int s_TransparentFieldOnly = Layers.MaskOf("Transparent_FieldOnly");

    /// <summary>The layers that the camera is authored with.</summary>
    private int m_CullingMaskDefault;
    private Mode m_Mode;
    private bool m_IsMainCameraOnly;

    [Flags]
    public enum Mode
    {
        None = 0,

        /// <summary>The picture of the device's camera lies behind.</summary>
        AugmentedReality = 1,
        Battle = 2,

        /// <summary>The map is seen from high above.</summary>
        Flight = 4,

        /// <summary>The map is drawn scaled down, and blocks show how much of them was visited.</summary>
        Percent = 8,
        PlayerCreation = 16,
        RankBossAppearance = 32,
    }

    public void SetMode(Mode mode, bool on)
    {
        m_Mode = on ? m_Mode | mode : m_Mode & ~mode;
        (bool clears, int layers, int transparentLayers, m_IsMainCameraOnly) = ChooseView();
        m_MainCamera.Clear = clears ? CameraClear.Color | CameraClear.Depth : CameraClear.Nothing;
        m_MainCamera.Layers = layers;
        m_MainCamera.Enabled = m_HidingCount == 0;
        m_TransparentCamera.SetCullingMask(transparentLayers);
        foreach (Component camera in (ReadOnlySpan<Component>)[m_PropCamera, m_MaskCamera, m_FinalCamera, m_TransparentCamera, m_CrossFadeCamera])
        {
            camera.GameObject.SetActive(!m_IsMainCameraOnly && m_HidingCount == 0);
        }

        if (RenderTextureManager.instance is { } manager)
        {
            OnChangeTargetBuffers(manager, true);
        }

        MaskMesh.SetCamera(m_IsMainCameraOnly ? null : m_MainCamera);
        if (GPSManager.instance is { } location)
        {
            location.gpsUpdateEnable = !IsMode(Mode.AugmentedReality | Mode.Battle | Mode.PlayerCreation | Mode.RankBossAppearance);
        }
    }

    /// <summary>Whether any of them is on.</summary>
    public bool IsMode(Mode mode) => (m_Mode & mode) != 0;

    public Mode GetMode() => m_Mode;

    private (bool Clears, int Layers, int TransparentLayers, bool IsMainCameraOnly) ChooseView()
    {
        int transparent = s_TransparentAll | s_TransparentFieldOnly;
        return IsMode(Mode.AugmentedReality) ? (false, Layers.MaskOf("MonsterLight", "CharacterLight"), transparent, true)
            : IsMode(Mode.PlayerCreation) ? (false, Layers.MaskOf("CharacterLight", "Shadow"), s_TransparentAll, false)
            : IsMode(Mode.RankBossAppearance) ? (false, Layers.MaskOf("MonsterLight", "Transparent_All", "Prop"), s_TransparentAll, false)
            : IsMode(Mode.Battle) ? (true, Layers.MaskOf("Transparent_All", "Prop") | (m_CullingMaskDefault & ~s_TransparentFieldOnly), transparent, true)
            : IsMode(Mode.Flight) ? (true, transparent | m_CullingMaskDefault, transparent, true)
            : (true, m_CullingMaskDefault, transparent, false);
    }
}
