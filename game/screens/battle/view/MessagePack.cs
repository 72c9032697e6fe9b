namespace App.Sequence.Battle;

/// <summary>One line that a fight tells the player.</summary>
/// <param name="message">May have text tags, also those of the two names.</param>
/// <param name="abnormalAttackerName">Whose doing it is.</param>
/// <param name="abnormalTargetName">Who has to bear it.</param>
public sealed record MessagePack(string message, string abnormalAttackerName, string abnormalTargetName);
