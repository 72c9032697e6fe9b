/*
 * Passes each change of day and night on to the parts that make up the look, and ties their
 * lifetime to this component. Setup renews them all, while blocks and scene can also be set alone,
 * for the remote view or for a screen with its own light. Enabling and disabling reaches only the
 * effect and the sky, as the other parts have nothing to switch.
 */
using System.Numerics;
using Engine;

namespace App.Field.Environments;

/// <summary>All that makes up the looks of day and night.</summary>
public sealed class EnvironmentSettings : Component
{
    [Authored] private CityBlockSetting m_CityBlockSetting = new();
    [Authored] private EffectSetting m_EffectSetting = new();
    [Authored] private LightSetting m_LightSetting = new();
    [Authored] private SceneSetting m_SceneSetting = new();
    [Authored] private SkyDomeSetting m_SkyDomeSetting = new();
    [Authored] private TileBlockSetting m_TileBlockSetting = new();

    public void Setup(EnvironmentType type, bool remoteMode)
    {
        m_EffectSetting.Create();
        m_LightSetting.Create(type);
        m_SkyDomeSetting.Create(type);
        // Sets the scene to the field's own type, so a caller that wants another scene has to ask
        // for it after this.
        m_SceneSetting.Setup(type);
        SetupBlockSetting(type, remoteMode);
    }

    public void SetupBlockSetting(EnvironmentType type, bool remoteMode)
    {
        m_CityBlockSetting.Setup(type, remoteMode);
        m_TileBlockSetting.Setup(type, remoteMode);
    }

    public void SetupSceneSetting(EnvironmentType type) => m_SceneSetting.Setup(type);

    public void ActivateEffectSetting() => m_EffectSetting.Activate();

    public void DeactivateEffectSetting() => m_EffectSetting.Deactivate();

    /// <summary>Once the camera has its place.</summary>
    public void UpdateSkyDomeSetting() => m_SkyDomeSetting.Update();

    protected override void OnEnable()
    {
        m_EffectSetting.Activate();
        m_SkyDomeSetting.Activate();
    }

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnDisable()
    {
        m_SkyDomeSetting.Deactivate();
        m_EffectSetting.Deactivate();
    }

    protected override void OnDestroy()
    {
        // Pairs with OnStart, so that no shift reaches the effect after it is destroyed.
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        m_SkyDomeSetting.Destroy();
        m_LightSetting.Destroy();
        m_EffectSetting.Destroy();
    }

    /// <summary>
    /// Only the effect needs the shift; the sky is placed anew from the camera on each update.
    /// </summary>
    private void OnResetPosition(Vector3 worldShift) => m_EffectSetting.Shift(worldShift);
}
