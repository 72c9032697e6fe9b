namespace App.Sequence.Battle;

public sealed partial class MonsterAi
{
    /// <summary>What the monster knows of either side.</summary>
    public interface Parameter
    {
        /// <param name="index">0 for the normal attack, then one for each command.</param>
        int GetUsedCount(int index);

        void ResetUsedCount();

        int currentHp { get; }

        int maxHp { get; }
    }
}
