namespace App.Sequence.Battle;

public sealed partial class Stage
{
    /// <summary>What a stroke has met besides the body.</summary>
    internal enum DamageCollision
    {
        None = 0,

        /// <summary>A place that is hard.</summary>
        Down = 1,

        /// <summary>A weak spot.</summary>
        Up = 2,
    }
}
