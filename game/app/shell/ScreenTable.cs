using System.Collections.Generic;

namespace App.General;

/// <summary>Which scene each screen stands in, and its group: only a change between groups fades.</summary>
internal static class ScreenTable
{
    private const string kDefault = "Default";
    private const string kMap = "Map";
    private const string kViewer = "Viewer";

    private static readonly SequenceSetting s_Unknown = new(kDefault, Group.None);

    private static readonly Dictionary<string, SequenceSetting> SequenceSettingDictionary = new()
    {
        ["Logo"] = new(kDefault, Group.Logo),
        ["Loading"] = new(kDefault, Group.Loading),
        ["Title"] = new(kMap, Group.Map),
        ["PlayerCreation"] = new(kMap, Group.First),
        ["AugmentedRealityMode"] = new(kMap, Group.Map),
        ["Battle"] = new(kMap, Group.Map),
        ["BGMSelection"] = new(kMap, Group.Map),
        ["EquipmentCustomization"] = new(kMap, Group.Map),
        ["Home"] = new(kMap, Group.Map),
        ["ItemBox"] = new(kMap, Group.Map),
        ["ItemDrip"] = new(kMap, Group.Map),
        ["ItemShop"] = new(kMap, Group.Map),
        ["MagicCustomization"] = new(kMap, Group.Map),
        ["MenuShop"] = new(kMap, Group.Map),
        ["MonsterDictionary"] = new(kMap, Group.Map),
        ["MonsterDrip"] = new(kMap, Group.Map),
        ["OptionSetting"] = new(kMap, Group.Map),
        ["PlayerStatus"] = new(kMap, Group.Map),
        ["PocketRegistration"] = new(kMap, Group.Map),
        ["PresentBox"] = new(kMap, Group.Map),
        ["Prologue"] = new(kMap, Group.Map),
        ["PurchaseShop"] = new(kMap, Group.Map),
        ["Quest"] = new(kMap, Group.Map),
        ["ReceiveBlockBonus"] = new(kMap, Group.Map),
        ["SelectBlockBonus"] = new(kMap, Group.Map),
        ["SkinSelection"] = new(kMap, Group.Map),
        ["Startup"] = new(kMap, Group.Map),
        ["TreasureBox"] = new(kMap, Group.Map),
        ["TreasureBoxOpening"] = new(kMap, Group.Map),

        // These two names have a place among the screens, but no screen: nothing asks for them.
        ["Notice"] = new(kMap, Group.Map),
        ["GorumoTreasureBoxOpening"] = new(kMap, Group.Map),

        ["ApiTest"] = new(kMap, Group.Map),
        ["BattleTest"] = new(kMap, Group.Map),
        ["PackedFileTest"] = new(kMap, Group.Map),
        ["GpsTest"] = new(kMap, Group.Map),
        ["SoundTest"] = new(kMap, Group.Map),
        ["TestTimeline"] = new(kMap, Group.Map),
        ["ActionViewer"] = new(kMap, Group.Map),
        ["EffectViewer"] = new(kViewer, Group.Viewer),
        ["ItemViewer"] = new(kViewer, Group.Viewer),
        ["MonsterViewer"] = new(kViewer, Group.Viewer),
        ["PlaceViewer"] = new(kViewer, Group.Viewer),
        ["PropsViewer"] = new(kViewer, Group.Viewer),
        ["Viewer2D"] = new(kViewer, Group.Viewer),
    };

    internal enum Group
    {
        None,
        First,
        Loading,
        Logo,
        Map,
        Viewer,
    }

    public static SequenceSetting Get(string sequenceName) => SequenceSettingDictionary.GetValueOrDefault(sequenceName, s_Unknown);

    internal sealed record SequenceSetting(string sceneName, Group group);
}
