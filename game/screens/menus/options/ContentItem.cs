using System.Collections.Generic;
using System.Linq;
using Engine;

namespace App.Sequence.OptionSetting;

/// <summary>Settings that stand together. Each can be had by the name of its row.</summary>
public sealed class ContentItem : Component
{
    [Authored] private Text? m_Title;
    [Authored] private GameObject m_ParentOption = null!;

    /// <summary>Empty where none shows.</summary>
    public string title { get => m_Title?.Content ?? ""; set => m_Title?.Content = value; }

    private Dictionary<string, OptionItem> optionItems => field ??= m_ParentOption.GetComponentsInChildren<OptionItem>(true).ToDictionary(static item => item.Name);

    public OptionItem? GetOption(string optionName) => optionItems.GetValueOrDefault(optionName);

    public T? GetOption<T>(string optionName)
        where T : Component => GetOption(optionName)?.GetItem<T>();
}
