/*
 * Keeps two sets of lights in the world and swaps both whenever Create is called. It owns the
 * instances, not the prefabs in the settings, so Destroy has to be called at the end.
 */
using App.General;
using Engine;
using Fwk.Core;

namespace App.Field.Environments;

/// <summary>The lights on people and monsters, and those on everything else.</summary>
public sealed class LightSetting
{
    [Authored] private Setting m_Daytime = new();
    [Authored] private Setting m_Nighttime = new();

    private GameObject? m_CharacterLights;
    private GameObject? m_DefaultLights;

    public void Create(EnvironmentType type)
    {
        // Without this the former lights would stay and add to the new ones.
        Destroy();
        // Anything but Daytime gets the night's lights, None included.
        Setting setting = type == EnvironmentType.Daytime ? m_Daytime : m_Nighttime;
        // As children of the main camera these turn with the view, while the default lights stand
        // free in the world.
        m_CharacterLights = Utilities.Instantiate(setting.characterLights, MainCamera.instance?.cacheTransform);
        m_DefaultLights = Utilities.Instantiate(setting.defaultLights, null);
    }

    public void Destroy()
    {
        Utilities.SafeDestroy(ref m_CharacterLights);
        Utilities.SafeDestroy(ref m_DefaultLights);
    }

    public sealed class Setting
    {
        [Authored] private GameObject? m_CharacterLights;
        [Authored] private GameObject? m_DefaultLights;

        public GameObject? characterLights => m_CharacterLights;

        public GameObject? defaultLights => m_DefaultLights;
    }
}
