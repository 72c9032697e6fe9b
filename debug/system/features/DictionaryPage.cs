using App.Work;
using Fwk.DebugSystem.DebugMenu;

namespace App.General;

/// <summary>The menu's page in the monster book, which is filled anew with the next visit. Its setting stays for the run.</summary>
internal sealed class DictionaryPage : IFeaturePage
{
    private const string Group = "仲間";

    public string screen => "MonsterDictionary";

    public void AddDebugMenu(Manager menu) =>
        menu.AddToggle(Group, "全開放", static value => MonsterDexWork.isForceFriend = value, MonsterDexWork.isForceFriend, initialCall: false);

    public void RemoveDebugMenu(Manager menu) => menu.Remove(Group);
}
