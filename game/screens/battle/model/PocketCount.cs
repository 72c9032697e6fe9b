namespace App.Sequence.Battle;

/// <summary>How many pieces a pocket held when the fight began, and how many it holds now.</summary>
public readonly record struct PocketCount(int before, int now);
