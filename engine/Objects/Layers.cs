using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>The layers by name: what an object is for a camera, a light or a touch.</summary>
public static class Layers
{
    private static readonly string[] s_Names =
    [
        "Default", "UI", "UI3D", "Transparent_All", "Transparent_FieldOnly", "MonsterLight", "CharacterLight", "Shadow", "Prop",
        "MonsterDictionary", "BattleInputCollision", "ScreenEffect", "TouchEffect", "Timeline", "TreasureBoxEffect",
        "Monster", "MonsterVisible", "PropSheet", "PlayerMask", "Debug",
    ];

    public static IReadOnlyList<string> Names => s_Names;

    /// <summary>-1 when there is no such layer.</summary>
    public static int Find(string name) => Array.IndexOf(s_Names, name);

    /// <summary>One bit for each; names that don't exist are left out.</summary>
    public static int MaskOf(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (string name in names)
        {
            mask |= Find(name) is >= 0 and int layer ? 1 << layer : 0;
        }

        return mask;
    }
}
