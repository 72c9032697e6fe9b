namespace Server.Players;

/// <summary>What the town gave for the blocks that were open.</summary>
public sealed record Thanks(int Time, int Points, int Gold, int Experience);
