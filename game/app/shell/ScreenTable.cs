/*
 * Maps a screen's name to the scene it stands in and the group it belongs to. The table is filled
 * once, when the type is initialised, and Get only reads it, handing out the same shared record
 * for the same name. Scene and group are separate answers: Title and PlayerCreation both stand in
 * Map, yet one is in Group.Map and the other in Group.First.
 */
using System.Collections.Generic;

namespace App.General;

/// <summary>Which scene each screen stands in, and its group: only a change between groups fades.</summary>
internal static class ScreenTable
{
    private const string Default = "Default";
    private const string MapScene = "Map";
    private const string ViewerScene = "Viewer";

    /// <summary>
    /// Stands in for names that the table lacks. No entry of the table uses Group.None, which tells
    /// this answer apart from Logo and Loading, although the scene is the same.
    /// </summary>
    private static readonly SequenceSetting s_Unknown = new(Default, Group.None);

    /// <summary>
    /// Filled through the indexer: a name written twice would not throw, the later line would win.
    /// Names match exactly, case included, so "home" would not find "Home".
    /// </summary>
    private static readonly Dictionary<string, SequenceSetting> SequenceSettingDictionary = new()
    {
        ["Logo"] = new(Default, Group.Logo),
        ["Loading"] = new(Default, Group.Loading),
        ["Title"] = new(MapScene, Group.Map),
        ["PlayerCreation"] = new(MapScene, Group.First),
        ["AugmentedRealityMode"] = new(MapScene, Group.Map),
        ["Battle"] = new(MapScene, Group.Map),
        ["BGMSelection"] = new(MapScene, Group.Map),
        ["EquipmentCustomization"] = new(MapScene, Group.Map),
        ["Home"] = new(MapScene, Group.Map),
        ["ItemBox"] = new(MapScene, Group.Map),
        ["ItemDrip"] = new(MapScene, Group.Map),
        ["ItemShop"] = new(MapScene, Group.Map),
        ["MagicCustomization"] = new(MapScene, Group.Map),
        ["MenuShop"] = new(MapScene, Group.Map),
        ["MonsterDictionary"] = new(MapScene, Group.Map),
        ["MonsterDrip"] = new(MapScene, Group.Map),
        ["OptionSetting"] = new(MapScene, Group.Map),
        ["PlayerStatus"] = new(MapScene, Group.Map),
        ["PocketRegistration"] = new(MapScene, Group.Map),
        ["PresentBox"] = new(MapScene, Group.Map),
        ["Prologue"] = new(MapScene, Group.Map),
        ["PurchaseShop"] = new(MapScene, Group.Map),
        ["Quest"] = new(MapScene, Group.Map),
        ["ReceiveBlockBonus"] = new(MapScene, Group.Map),
        ["SelectBlockBonus"] = new(MapScene, Group.Map),
        ["SkinSelection"] = new(MapScene, Group.Map),
        ["Startup"] = new(MapScene, Group.Map),
        ["TreasureBox"] = new(MapScene, Group.Map),
        ["TreasureBoxOpening"] = new(MapScene, Group.Map),

        // These two names have a place among the screens, but no screen: nothing asks for them.
        ["Notice"] = new(MapScene, Group.Map),
        ["GorumoTreasureBoxOpening"] = new(MapScene, Group.Map),

        ["ApiTest"] = new(MapScene, Group.Map),
        ["BattleTest"] = new(MapScene, Group.Map),
        ["PackedFileTest"] = new(MapScene, Group.Map),
        ["GpsTest"] = new(MapScene, Group.Map),
        ["SoundTest"] = new(MapScene, Group.Map),
        ["TestTimeline"] = new(MapScene, Group.Map),
        ["ActionViewer"] = new(MapScene, Group.Map),
        ["EffectViewer"] = new(ViewerScene, Group.Viewer),
        ["ItemViewer"] = new(ViewerScene, Group.Viewer),
        ["MonsterViewer"] = new(ViewerScene, Group.Viewer),
        ["PlaceViewer"] = new(ViewerScene, Group.Viewer),
        ["PropsViewer"] = new(ViewerScene, Group.Viewer),
        ["Viewer2D"] = new(ViewerScene, Group.Viewer),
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

    /// <summary>
    /// A missing name gives s_Unknown, not null or an exception; a null name throws, since a
    /// dictionary takes no null key.
    /// </summary>
    public static SequenceSetting Get(string sequenceName) => SequenceSettingDictionary.GetValueOrDefault(sequenceName, s_Unknown);

    /// <summary>
    /// Equality goes by value: the records of Title and Home are two objects, but compare equal.
    /// </summary>
    internal sealed record SequenceSetting(string sceneName, Group group);
}
