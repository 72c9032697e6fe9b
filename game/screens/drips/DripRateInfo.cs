using App.Work;

namespace App.Sequence.Drips;

/// <summary>A product of a drip.</summary>
/// <param name="availableItem">What it is.</param>
/// <param name="rateRank">How unlikely it is among the others: 0 is the rarest.</param>
/// <param name="rate">1 for certain.</param>
public sealed record DripRateInfo(DripWork.AvailableItem availableItem, int rateRank, float rate);
