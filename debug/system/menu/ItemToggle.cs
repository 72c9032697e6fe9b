/*
 * Sets up a copy of the toggle template that reports its changes to the caller's action.
 */
using System;
using Engine;

namespace Fwk.DebugSystem.DebugMenu;

public sealed class ItemToggle : ItemControl
{
    internal ItemToggle(Manager manager, Transform parent, string displayName, Action<bool> onClick, bool initialValue, bool initialCall)
        : base(manager.toggleTemplate, parent, displayName)
    {
        Get<Text>().Content = displayName;
        Toggle toggle = Get<Toggle>();
        // Set silently and before the listener is added, so the start value reaches onClick only
        // through initialCall.
        toggle.SetWithoutEvent(initialValue);
        toggle.OnValueChanged.AddListener(onClick);
        if (initialCall)
        {
            onClick(initialValue);
        }
    }

    internal void Join(ToggleGroup group, Color color)
    {
        Get<Toggle>().Group = group;
        Get<Text>().Color = color;
        Get<Image>().Color = color;
    }
}
