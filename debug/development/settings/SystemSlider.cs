using System.Globalization;
using Engine;

namespace App.Sequence.Development.DebugSetting;

/// <summary>A row with a slider, and in figures how it stands.</summary>
public sealed class SystemSlider : Component
{
    [Authored] private Text m_TextValue = null!;
    [Authored] private Slider m_Slider = null!;

    public float value => m_Slider.Value;

    /// <summary>For a switch without which it is needless.</summary>
    public void OnValueChangedInteractable(bool value) => m_Slider.Interactable = value;

    protected override void OnEnable()
    {
        m_Slider.OnValueChanged.AddListener(Show);
        Show(value);
    }

    protected override void OnDisable() => m_Slider.OnValueChanged.RemoveListener(Show);

    private void Show(float value) => m_TextValue.Content = value.ToString(CultureInfo.InvariantCulture);
}
