/*
 * Turns a kind of interface sound into the string id that the sound manager plays. The enum's
 * numbers are positions in the id table, so the two must be changed together. PlaySound asks GetId
 * first and hands on only an id that was found.
 */
using System;
using App.Sound;

namespace App.UI;

/// <summary>The sounds of the interface by kind.</summary>
public static class SoundSetting
{
    /// <summary>By the number of their kind.</summary>
    private static readonly string[] s_Ids =
    [
        "SE_DECIDE",
        "SE_DECIDE_2",
        "SE_CANCEL",
        "SE_MENU_OPEN",
        "SE_MENU_CLOSE",
        "SE_FAIL",
        "SE_GAUGE",
        "SE_ICON_DRAG",
        "SE_ICON_DROP",
        "SE_ICON_SET",
        "SE_MONEY",
        "SE_POCKET_FULL",
        "SE_ZOOM_IN",
        "SE_ZOOM_OUT",
        "SE_BATTLE_ENCOUNT",
        "SE_SYSTEM_OPTION",
        "SE_POPUP_MESSAGE",
        "SE_BATTLE_POCKET_OPEN",
        "SE_BATTLE_POCKET_CLOSE",
        "SE_SUB_FANFARE",
        "SE_INFO_LOG",
        "SE_SUB_MENU_OPEN",
        "SE_SUB_MENU_CLOSE",
    ];

    /// <summary>
    /// A new kind needs its id at the same position in s_Ids: Money is 10 and finds "SE_MONEY", the
    /// eleventh entry.
    /// </summary>
    public enum Type
    {
        Decide = 0,
        Decide2 = 1,
        Cancel = 2,
        Open = 3,
        Close = 4,
        Fail = 5,
        Gauge = 6,
        IconDrag = 7,
        IconDrop = 8,
        IconSet = 9,
        Money = 10,
        PocketFull = 11,
        ZoomIn = 12,
        ZoomOut = 13,
        Battle = 14,
        Option = 15,
        Popup = 16,
        PocketOpen = 17,
        PocketClose = 18,
        Fanfare = 19,
        Info = 20,
        SubMenuOpen = 21,
        SubMenuClose = 22,
    }

    /// <summary>The id of a kind's sound; none for a kind that doesn't exist.</summary>
    public static string? GetId(Type type) => Enum.IsDefined(type) ? s_Ids[(int)type] : null;

    public static void PlaySound(Type type)
    {
        // An undefined number, such as 23 cast to Type, gives null and stays silent.
        if (GetId(type) is { } id)
        {
            SoundManager.instance.Play(id);
        }
    }
}
