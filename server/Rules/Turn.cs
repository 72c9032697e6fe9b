using System;
using Server.Players;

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

    public Random Luck { get; } = luck;
}
