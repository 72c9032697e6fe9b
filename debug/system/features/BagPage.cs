using App.Sequence.ItemBox;
using Fwk.DebugSystem.DebugMenu;

namespace App.General;

/// <summary>The menu's page in the bag. Its setting stays for the run.</summary>
internal sealed class BagPage : IFeaturePage
{
    private const string Group = "カバン";

    public string screen => "ItemBox";

    public void AddDebugMenu(Manager menu) =>
        menu.AddToggle(Group, "長押しでまとめて使う", static value => Controller.m_UseItemAtOnce = value, Controller.m_UseItemAtOnce, initialCall: false);

    public void RemoveDebugMenu(Manager menu) => menu.Remove(Group);
}
