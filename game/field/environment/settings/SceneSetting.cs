/*
 * Writes the colours of day or night into the engine's shared surroundings and to the main camera.
 * It creates nothing, so a later Setup simply overwrites the earlier one and there is nothing to
 * destroy.
 */
using App.General;
using Engine;

namespace App.Field.Environments;

/// <summary>The light that comes from everywhere, the haze, and the bare ground.</summary>
public sealed class SceneSetting
{
    [Authored] private Setting m_Daytime = new();
    [Authored] private Setting m_Nighttime = new();

    public void Setup(EnvironmentType type)
    {
        // None counts as night here, so a caller has to turn it into the field's type first, as
        // ResetSceneSetting does.
        Setting setting = type == EnvironmentType.Daytime ? m_Daytime : m_Nighttime;
        Surroundings surroundings = EngineHost.Current.Surroundings;
        surroundings.Ambient = setting.ambientLight;
        surroundings.Haze = setting.fogColor;
        // Without a main camera the ground colours are dropped, though ambient light and haze are
        // still set.
        MainCamera.instance?.SetGround(setting.landColor, setting.seaColor);
    }

    public sealed class Setting
    {
        [Authored] private Color m_AmbientLight;
        [Authored] private Color m_FogColor;
        [Authored] private Color m_LandColor;
        [Authored] private Color m_SeaColor;

        public Color ambientLight => m_AmbientLight;

        /// <summary>Its opacity is the most that it hides.</summary>
        public Color fogColor => m_FogColor;

        public Color landColor => m_LandColor;

        public Color seaColor => m_SeaColor;
    }
}
