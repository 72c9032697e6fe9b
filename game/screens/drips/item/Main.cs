using App.Sequence.Drips;

namespace App.Sequence.ItemDrip;

/// <summary>Turns what was gathered on walks into things.</summary>
public sealed class Main : DripMain<View>;
