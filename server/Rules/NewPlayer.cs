/*
 * Builds a beginner straight from the rules' constants and the first level's row, after CheckName
 * has accepted the name.
 */
using System;
using System.Globalization;
using System.Linq;
using MasterData;
using Server.Players;

namespace Server.Rules;

/// <summary>Who begins, and with what.</summary>
public static class NewPlayer
{
    public static Player Make(Rulebook rules, int id, string name, int look, int now)
    {
        CheckName(rules, name);
        Numbers numbers = rules.Numbers;
        // HP and MP start at this row's maximum, so the player begins with both full.
        playerLevelRecord level = rules.Tables.Levels[0];
        return new Player
        {
            Id = id,
            Uuid = Guid.NewGuid().ToString("N"),
            Name = name,
            Look = look,
            Gold = numbers["new player", "gold"],
            Points = numbers["new player", "points"],
            BagSize = numbers["new player", "bag"],
            Hp = level.MaxHp,
            Mp = level.MaxMp,
        };
    }

    /// <summary>Letters as people count them.</summary>
    public static void CheckName(Rulebook rules, string name)
    {
        // Counts text elements, not chars: an e followed by a combining accent is two chars but
        // one letter.
        int length = new StringInfo(name).LengthInTextElements;
        if (string.IsNullOrWhiteSpace(name) || length > rules.Numbers["limit", "letters of a name"] || name.Any(char.IsControl))
        {
            throw new Refusal(Code.InvalidName);
        }
    }
}
