using System;
using System.Numerics;
using Engine;
using Fwk.Core;

namespace App.UI;

public sealed partial class PlayerStatusWindow
{
    /// <summary>A flash: how long it takes to come and to go, and its colours by effect.</summary>
    public sealed class CrossFadeSetting
    {
        [Authored] public float FadeinTime;
        [Authored] public float FadeoutTime;
        [Authored] public Color[] ColorArray = [];
    }

    /// <summary>The grid of icons, row by row.</summary>
    public sealed class EfficacyIconSetting
    {
        [Authored] private Image m_Image = null!;
        [Authored] private Transform m_Root = null!;

        /// <summary>From one column to the next, and from one row to the next.</summary>
        [Authored] private Vector2 m_Distance;

        /// <summary>Icons in a row.</summary>
        [Authored] private int m_Flap = 1;

        /// <summary>How much higher the ground is than its rows.</summary>
        [Authored] private float m_Margin;
        [Authored] private GameObject m_Prefab = null!;

        internal EfficacyIcon Create(int index)
        {
            EfficacyIcon icon = Utilities.Instantiate<EfficacyIcon>(m_Prefab, m_Root)!;
            icon.SetSize(EfficacyIcon.Size.M);
            icon.Transform.LocalPosition = new Vector3(m_Distance.X * (index % m_Flap), m_Distance.Y * (index / m_Flap), 0);
            return icon;
        }

        /// <summary>Makes the ground as high as so many icons need.</summary>
        internal void Fit(int count)
        {
            m_Image.Enabled = count > 0;
            if (count > 0)
            {
                RectTransform rect = m_Image.RectTransform;
                rect.SizeDelta = new Vector2(rect.SizeDelta.X, m_Margin + (MathF.Abs(m_Distance.Y) * (((count - 1) / m_Flap) + 1)));
            }
        }
    }
}
