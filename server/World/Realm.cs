namespace Server.World;

/// <summary>Land that holds others, from a section of blocks to the whole country.</summary>
/// <param name="Level">2 for a section, 3 for a municipality, 4 for a prefecture, 5 for the country.</param>
public readonly record struct Realm(string Id, int Level, Name Name);
