namespace App.Sequence.Battle;

/// <summary>How a fight has ended, if it has.</summary>
public enum Result
{
    None = 0,
    Win = 1,
    Lose = 2,
    MonsterEscape = 3,
}
