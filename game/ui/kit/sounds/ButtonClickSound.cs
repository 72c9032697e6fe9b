/*
 * Listens to a button's clicks from start to destruction and plays the kind set at the moment of
 * the click.
 */
using Engine;

namespace App.UI;

/// <summary>Plays a sound at each click of a button.</summary>
public sealed class ButtonClickSound : Component
{
    [Authored] private Button? m_Button;
    [Authored] private SoundSetting.Type m_Type = SoundSetting.Type.Decide;

    public SoundSetting.Type type { get => m_Type; set => m_Type = value; }

    protected override void OnStart()
    {
        // An authored button goes first, then one on the same object; with neither, nothing is
        // subscribed.
        m_Button ??= GetComponent<Button>();
        m_Button?.OnClick.AddListener(OnClick);
    }

    protected override void OnDestroy() => m_Button?.OnClick.RemoveListener(OnClick);

    private void OnClick() => SoundSetting.PlaySound(m_Type);
}
