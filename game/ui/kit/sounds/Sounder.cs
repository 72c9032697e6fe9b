using Engine;

namespace App.UI;

/// <summary>Plays a sound when a template's event asks for it.</summary>
public sealed class Sounder : Component
{
    [Authored] private SoundSetting.Type m_Type = SoundSetting.Type.Decide;

    public void OnPlaySound() => SoundSetting.PlaySound(m_Type);
}
