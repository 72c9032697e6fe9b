namespace App.Sequence.Battle;

public sealed partial class MonsterAi
{
    /// <summary>What a row does: all but the first lead elsewhere, if what they look at is so.</summary>
    public enum Condition1
    {
        None = 0,
        Jump = 1,
        HpMyself = 2,
        HpOther = 3,
        Attack = 4,
        Command1 = 5,
        Command2 = 6,
        Command3 = 7,
        Command4 = 8,
    }
}
