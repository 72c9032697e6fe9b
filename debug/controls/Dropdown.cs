using System.Collections.Generic;
using Engine;
using Fwk.Graphics;

namespace App.Development;

/// <summary>Shows one of several texts. A touch opens the list of all, over everything else; another one chooses.</summary>
public sealed class Dropdown : Pressable
{
    [Authored] private Text m_TextValue = null!;

    /// <summary>Covers the screen, so that a touch beside the list closes it.</summary>
    [Authored] private GameObject m_ListPrefab = null!;
    [Authored] private Event<int> m_OnValueChanged = new();

    private readonly List<string> m_Options = [];
    private DropdownList? m_List;
    private int m_Value;

    public Event<int> OnValueChanged => m_OnValueChanged;

    /// <summary>The place of the chosen text in the list; setting it tells the listeners, if it changes anything.</summary>
    public int Value
    {
        get => m_Value;
        set
        {
            if (value != m_Value && value >= 0 && value < m_Options.Count)
            {
                m_Value = value;
                ShowValue();
                m_OnValueChanged.Invoke(value);
            }
        }
    }

    public void AddOptions(IEnumerable<string> options)
    {
        m_Options.AddRange(options);
        ShowValue();
    }

    /// <summary>Begins anew with the first text of another list.</summary>
    public void SetOptions(IEnumerable<string> options)
    {
        Close();
        m_Options.Clear();
        m_Value = 0;
        AddOptions(options);
    }

    /// <summary>Gives one of the texts another wording.</summary>
    public void SetOption(int index, string option)
    {
        m_Options[index] = option;
        ShowValue();
    }

    protected override void OnPress()
    {
        if (m_Options.Count > 0 && m_List.IsNull())
        {
            m_List = GameObject.Instantiate(m_ListPrefab, UIRoot.instance!.FindRoot(UIRoot.System)!.Transform).GetComponent<DropdownList>()!;
            m_List.Show(m_Options, m_Value, chosen =>
            {
                Close();
                Value = chosen;
            });
        }
    }

    protected override void OnDisable()
    {
        Close();
        base.OnDisable();
    }

    private void Close()
    {
        if (!m_List.IsNull())
        {
            m_List.GameObject.Destroy();
            m_List = null;
        }
    }

    private void ShowValue() => m_TextValue.Content = m_Value < m_Options.Count ? m_Options[m_Value] : "";
}
