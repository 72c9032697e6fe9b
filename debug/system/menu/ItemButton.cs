/*
 * Copies the button template, writes the name on it and passes each click on to the caller's
 * action.
 */
using System;
using Engine;

namespace Fwk.DebugSystem.DebugMenu;

public sealed class ItemButton : ItemControl
{
    internal ItemButton(Manager manager, Transform parent, string displayName, Action onClick)
        : base(manager.buttonTemplate, parent, displayName)
    {
        Get<Text>().Content = displayName;
        Get<Button>().OnClick.AddListener(onClick);
    }
}
