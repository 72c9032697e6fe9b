/*
 * Puts one ToggleGroup component on its own object and joins each toggle to it, so that AddToggle
 * is all a caller needs.
 */
using System;
using Engine;

namespace Fwk.DebugSystem.DebugMenu;

/// <summary>Toggles of which one at most is on, all in one colour.</summary>
public sealed class RootToggleGroup : ItemGroup<ItemToggle>
{
    private readonly ToggleGroup m_ToggleGroup;
    private readonly Color m_Color;

    internal RootToggleGroup(Manager manager, Transform parent, string displayName, Color color)
        : base(manager, displayName, parent)
    {
        // AddToggle hands this same group to each toggle, so it has to exist before the first one
        // is added.
        m_ToggleGroup = gameObject.AddComponent<ToggleGroup>();
        m_Color = color;
    }

    public void AddToggle(string displayName, Action<bool> onClick, bool initialValue, bool initialCall) =>
        Add(new ItemToggle(manager, gameObject.Transform, displayName, onClick, initialValue, initialCall)).Join(m_ToggleGroup, m_Color);
}
