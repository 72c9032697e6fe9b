using Fwk.DebugSystem.DebugMenu;

namespace App.General;

/// <summary>What the menu has only while a certain screen is there.</summary>
internal interface IFeaturePage
{
    string screen { get; }

    void AddDebugMenu(Manager menu);

    void RemoveDebugMenu(Manager menu);
}
