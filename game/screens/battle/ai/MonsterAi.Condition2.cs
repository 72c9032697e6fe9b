namespace App.Sequence.Battle;

public sealed partial class MonsterAi
{
    /// <summary>How a row compares what it looks at with its own value.</summary>
    public enum Condition2
    {
        None = 0,
        Less = 1,
        Greater = 2,
        LessEqual = 3,
        GreaterEqual = 4,
        Equal = 5,
        NotEqual = 6,
    }
}
