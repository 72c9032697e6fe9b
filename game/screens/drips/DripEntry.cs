namespace App.Sequence.Drips;

/// <summary>A drip as the server lists it.</summary>
/// <param name="id">Which one.</param>
/// <param name="count">So much the player has gathered for it.</param>
/// <param name="isNew">The player has not seen it yet.</param>
public readonly record struct DripEntry(int id, int count, bool isNew);
