using App.Development;
using Engine;

namespace App.Sequence.Development.DebugSetting;

/// <summary>A row with a list to choose from.</summary>
public sealed class SystemDropdown : Component
{
    [Authored] private Dropdown m_Dropdown = null!;

    public int value => m_Dropdown.Value;

    public void Setup(string[] options) => m_Dropdown.AddOptions(options);

    /// <summary>For a switch that makes the list needless.</summary>
    public void OnValueChangedInteractable(bool value) => m_Dropdown.Interactable = !value;
}
