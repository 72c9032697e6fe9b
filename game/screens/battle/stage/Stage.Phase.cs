namespace App.Sequence.Battle;

public sealed partial class Stage
{
    private enum Phase
    {
        /// <summary>Nobody strikes.</summary>
        None = 0,
        AcceptingShot = 1,

        /// <summary>A shot is under way.</summary>
        UpdateShot = 2,
    }
}
