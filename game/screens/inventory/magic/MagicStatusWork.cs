using App.Work;

namespace App.Sequence.MagicCustomization;

/// <summary>A type of magic, and whether the player has learned any of it. Experience can't tell: the first spell needs none.</summary>
public sealed record MagicStatusWork(MagicWork magicWork, bool isLearned);
