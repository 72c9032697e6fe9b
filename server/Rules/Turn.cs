using System;
using Server.Players;
using Server.World;

namespace Server.Rules;

/// <summary>One request of a player at its moment. Every rule works on it: it knows who, when, and what luck brings.</summary>
public sealed class Turn(Rulebook rules, Player player, int now, Random luck)
{
    public Rulebook Rules { get; } = rules;

    public MasterTables Tables => Rules.Tables;

    public Numbers Numbers => Rules.Numbers;

    public Player Player { get; } = player;

    /// <summary>Seconds since 1970.</summary>
    public int Now { get; } = now;

    /// <summary>The day that began this morning.</summary>
    public int Today { get; } = rules.DayOf(now);

    public Random Luck { get; } = luck;

    /// <summary>The language that names are told in.</summary>
    public bool IsJapanese { get; init; }

    /// <summary>Where the player stands, as far as that is known.</summary>
    public Spot? Place { get; init; }

    /// <summary>When the player was found there, in milliseconds since 1970.</summary>
    public long PlaceTime { get; init; }

    /// <summary>For something that the player gets, such as a chest or a monster's ticket.</summary>
    public string NewId() => $"{Luck.NextInt64(1L << 60):x}";

    /// <summary>What every request brings with it: a new day may have begun, an effect may have ended, and the player has come some way.</summary>
    public Turn Begin()
    {
        Clocks.Check(this);
        Mornings.Greet(this);
        Strength.Limit(this);
        Walks.Step(this);
        return this;
    }

    /// <summary>Whether something happens that does so many times in a hundred.</summary>
    public bool IsLucky(double percent) => Luck.NextDouble() * 100 < percent;
}
