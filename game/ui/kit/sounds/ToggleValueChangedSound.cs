/*
 * Listens to a toggle from start to destruction and plays one of two sounds, by the state the
 * toggle has just taken.
 */
using Engine;

namespace App.UI;

/// <summary>Plays a sound when a toggle goes on or off.</summary>
public sealed class ToggleValueChangedSound : Component
{
    [Authored] private Toggle? m_Toggle;
    [Authored] private bool m_PlayOn = true;
    [Authored] private SoundSetting.Type m_TypeOn = SoundSetting.Type.Decide;
    [Authored] private bool m_PlayOff = true;
    [Authored] private SoundSetting.Type m_TypeOff = SoundSetting.Type.Decide;

    public bool playOn { get => m_PlayOn; set => m_PlayOn = value; }

    public bool playOff { get => m_PlayOff; set => m_PlayOff = value; }

    protected override void OnStart()
    {
        // The toggle on the same object serves only where none was authored.
        m_Toggle ??= GetComponent<Toggle>();
        m_Toggle?.OnValueChanged.AddListener(OnValueChanged);
    }

    protected override void OnDestroy() => m_Toggle?.OnValueChanged.RemoveListener(OnValueChanged);

    private void OnValueChanged(bool isOn)
    {
        // The new state chooses the flag as well as the sound, so either direction can be muted
        // without touching the other.
        if (isOn ? m_PlayOn : m_PlayOff)
        {
            SoundSetting.PlaySound(isOn ? m_TypeOn : m_TypeOff);
        }
    }
}
