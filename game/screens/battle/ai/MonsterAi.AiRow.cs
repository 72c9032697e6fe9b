/*
 * Holds one database record in the form that MonsterAi evaluates, with its jump already resolved
 * to an array index.
 */
using App.Data;

namespace App.Sequence.Battle;

public sealed partial class MonsterAi
{
    /// <summary>A step of the monster's thinking.</summary>
    /// <param name="row">Its record.</param>
    /// <param name="jumpRowIndex">Where it leads.</param>
    public sealed class AiRow(MonsterBattleAi row, int jumpRowIndex)
    {
        public readonly int rowId = row.category1;
        public readonly Condition1 condition1 = (Condition1)row.condition1;
        public readonly Condition2 condition2 = (Condition2)row.condition2;
        public readonly int value = row.value;
        /// <summary>
        /// Share of the maximum HP that is added to value for HP conditions: value 10, coefficient
        /// 0.5 and 200 maximum HP compare against 110.
        /// </summary>
        public readonly float coefficient = row.coefficient;
        /// <summary>
        /// A position in the array of rows, not a rowId; MonsterAi passes 0 when no row matches the
        /// jump.
        /// </summary>
        public readonly int jumpRowIndex = jumpRowIndex;
        public readonly int[] commandRateArray = [row.commandRate0, row.commandRate1, row.commandRate2, row.commandRate3, row.commandRate4];
        public readonly int idleMotionIndex = row.battleIdle;
        public readonly int idleLoopCount = row.battleIdleLoopCount;
    }
}
