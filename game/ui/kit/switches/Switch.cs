/*
 * Flips a stored state at each press and shows it by activating one object and deactivating the
 * other. Presses and setters meet in Set, which ignores a value that is already held.
 */
using Engine;

namespace App.UI;

/// <summary>Is on or off and shows it by one of two objects.</summary>
public sealed class Switch : Pressable
{
    [Authored] private Event<bool> m_OnValueChanged = new();
    [Authored] private bool m_IsOn;
    [Authored] private GameObject? m_OnObject;
    [Authored] private GameObject? m_OffObject;

    public Event<bool> onValueChanged => m_OnValueChanged;

    public bool isOn { get => m_IsOn; set => Set(value, true); }

    public void Set(bool value) => Set(value, true);

    public void Set(bool value, bool sendCallback)
    {
        if (m_IsOn == value)
        {
            return;
        }

        // State and objects change before the event, so a listener that reads isOn gets the new
        // value.
        m_IsOn = value;
        Show();
        if (sendCallback)
        {
            m_OnValueChanged.Invoke(value);
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Set does nothing for an equal value, so the authored state has to be shown here.
        Show();
    }

    protected override void OnPress() => Set(!m_IsOn, true);

    private void Show()
    {
        m_OnObject?.SetActive(m_IsOn);
        m_OffObject?.SetActive(!m_IsOn);
    }
}
