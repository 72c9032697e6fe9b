using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Reflection;
using App.Work;
using Engine;

namespace Tests;

/// <summary>All that the running game knows of its player, each number by its way through the fields: nobody has to remember a new one.</summary>
internal static class GameState
{
    private const int Deepest = 12;

    /// <summary>
    /// What a restart may change: results that were shown, alarms that have rung, what waits, the last step of a way, what the player has come across on his
    /// way, and lists that their screen asks for. What buffers hold is in the totals. Of a state that has ended the words stay.
    /// </summary>
    private static readonly string[] s_Fleeting =
    [
        ".<battleId>", ".m_BadgeCount", ".<totalMoveDistance>", ".<blockPaintPercentVersion>", ".m_LvupInformation", ".m_RankupInformation", ".m_AbnormalSchedule",
        ".m_EfficacySchedule", ".m_TreasureBoxSchedule", ".m_BlockPaintWorkDictionary", ".m_MonsterWorkDictionary", ".m_BattleInformation", ".m_SkinWorkDictionary", ".m_PlayerWork.m_AbnormalWork",
    ];

    /// <summary>What isn't the same any more.</summary>
    public static IEnumerable<string> Compare(SortedDictionary<string, string> before, SortedDictionary<string, string> after) => before.Keys.Union(after.Keys)
        .Where(name => before.GetValueOrDefault(name) != after.GetValueOrDefault(name) && !Array.Exists(s_Fleeting, name.StartsWith) && !name.Contains("Buffer.", StringComparison.Ordinal) && !name.Contains("<isUpdate>", StringComparison.Ordinal))
        .Select(name => $"{name}: {before.GetValueOrDefault(name)}, and {after.GetValueOrDefault(name)} after a restart");

    public static SortedDictionary<string, string> Read()
    {
        SortedDictionary<string, string> state = new(StringComparer.Ordinal);
        Add(state, "", GameWork.instance!, 0);
        return state;
    }

    private static void Add(SortedDictionary<string, string> state, string name, object? value, int depth)
    {
        switch (value)
        {
            case EfficacyTarget:
                break;
            case null:
                state[name] = "none";
                break;
            case string or Enum or IFormattable:
                state[name] = System.Convert.ToString(value, CultureInfo.InvariantCulture)!;
                break;
            case bool flag:
                state[name] = flag ? "yes" : "no";
                break;
            case Delegate:
                break;
            case IDictionary dictionary:
                foreach (DictionaryEntry entry in dictionary)
                {
                    Add(state, $"{name}[{entry.Key}]", entry.Value, depth + 1);
                }

                break;
            case IEnumerable list:
                foreach ((int index, object? entry) in list.Cast<object?>().Index())
                {
                    Add(state, $"{name}[{index}]", entry, depth + 1);
                }

                break;
            default:
                if (depth < Deepest && value.GetType().Namespace == typeof(GameWork).Namespace)
                {
                    AddFields(state, name, value, depth);
                }

                break;
        }
    }

    private static void AddFields(SortedDictionary<string, string> state, string name, object value, int depth)
    {
        for (Type? type = value.GetType(); type is not null && !type.IsAssignableFrom(typeof(Component)); type = type.BaseType)
        {
            foreach (FieldInfo field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                Add(state, $"{name}.{field.Name}", field.GetValue(value), depth + 1);
            }
        }
    }
}
