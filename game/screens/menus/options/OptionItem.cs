using Engine;

namespace App.Sequence.OptionSetting;

/// <summary>A row among the settings: its title, and the control that it is about.</summary>
public sealed class OptionItem : Component
{
    [Authored] private Text? m_Title;
    [Authored] private GameObject m_ItemObject = null!;

    /// <summary>Empty where none shows.</summary>
    public string title { get => m_Title?.Content ?? ""; set => m_Title?.Content = value; }

    public T? GetItem<T>()
        where T : Component => m_ItemObject.GetComponent<T>();
}
