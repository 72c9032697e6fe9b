using System.Collections.Generic;

namespace Engine;

/// <summary>Keeps at most one of its toggles on.</summary>
public sealed class ToggleGroup : Component
{
    [Authored] private bool m_AllowsNone;

    private readonly List<Toggle> m_Toggles = [];

    /// <summary>A tap on the one that is on switches it off.</summary>
    public bool AllowsNone { get => m_AllowsNone; set => m_AllowsNone = value; }

    /// <summary>The one that is on, or none.</summary>
    public Toggle? Active => m_Toggles.Find(static toggle => toggle.IsOn);

    internal void Add(Toggle toggle)
    {
        m_Toggles.Add(toggle);
        if (toggle.IsOn)
        {
            SwitchOffOthers(toggle, true);
        }
    }

    internal void Remove(Toggle toggle) => m_Toggles.Remove(toggle);

    internal bool IsOnlyOne(Toggle toggle) => m_Toggles.Contains(toggle) && m_Toggles.TrueForAll(other => other == toggle || !other.IsOn);

    internal void SwitchOffOthers(Toggle chosen, bool tells)
    {
        // Listeners may switch toggles off and on, and so change the list.
        foreach (Toggle toggle in m_Toggles.ToArray())
        {
            if (toggle != chosen && chosen.IsOn)
            {
                toggle.Set(false, tells);
            }
        }
    }
}
