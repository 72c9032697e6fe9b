using System;
using Engine;
using Fwk.Core;

namespace App.General;

/// <summary>The camera of the field and the modes in which it draws. It has none yet.</summary>
public sealed class MainCamera : SingletonBehaviour<MainCamera>
{
    [Authored] private Camera m_MainCamera = null!;

    [Flags]
    public enum Mode
    {
        None = 0,
        AugmentedReality = 1,
        Battle = 2,
        Flight = 4,

        /// <summary>The map is drawn scaled down.</summary>
        Percent = 8,
        PlayerCreation = 16,
        RankBossAppearance = 32,
    }

    public Camera cacheCamera => m_MainCamera;

    public bool IsMode(Mode mode) => false;
}
