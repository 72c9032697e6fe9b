namespace App.Sequence.Battle;

public sealed partial class Stage
{
    /// <summary>What the finger does that draws.</summary>
    private enum InputPhase
    {
        None = 0,

        /// <summary>It has come down.</summary>
        Pre = 1,

        /// <summary>It moves.</summary>
        Gesture = 2,

        /// <summary>It has moved, and stands still.</summary>
        Post = 3,
    }
}
