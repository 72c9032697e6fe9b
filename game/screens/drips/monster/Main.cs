using App.Sequence.Drips;

namespace App.Sequence.MonsterDrip;

/// <summary>Turns what beaten monsters have left into things, and now and then into a friend.</summary>
public sealed class Main : DripMain<View>;
