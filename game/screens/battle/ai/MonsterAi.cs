using System;
using System.Linq;
using App.Data;
using Fwk.Math;

namespace App.Sequence.Battle;

/// <summary>Decides what a monster does next: it goes through the rows of its table, from one choice to the next.</summary>
public sealed partial class MonsterAi
{
    private const int Nothing = -1;

    private readonly AiRow[] m_AiRowArray;
    private readonly Parameter m_Myself;
    private readonly Parameter m_Other;
    private int m_RowIndex;

    /// <param name="id">Of its table.</param>
    /// <param name="myself">The monster.</param>
    /// <param name="other">The player.</param>
    public MonsterAi(int id, Parameter myself, Parameter other)
    {
        MonsterBattleAi[] rows = [.. Database.instance?.GetMonsterBattleAiCategoryDictionary(id)?.Values ?? Enumerable.Empty<MonsterBattleAi>()];
        m_AiRowArray = Array.ConvertAll(
            rows, row => new AiRow(row, Math.Max(Array.FindIndex(rows, other => other.category1 == row.jump), 0)));
        (m_Myself, m_Other) = (myself, other);
    }

    /// <summary>The row with which it goes on. Before the first one comes the last.</summary>
    public int rowIndex
    {
        get => m_RowIndex;
        set
        {
            int count = Math.Max(m_AiRowArray.Length, 1);
            m_RowIndex = ((value % count) + count) % count;
        }
    }

    /// <summary>The row that chose last.</summary>
    public int rowId { get; private set; }

    public int commandIndex { get; private set; } = Nothing;

    public int idleMotionIndex { get; private set; }

    public int idleLoopCount { get; private set; }

    /// <summary>Goes on to the next choice.</summary>
    /// <param name="commandIndex">What the monster does; -1 when its table leads to no choice.</param>
    /// <param name="idleMotionIndex">How it stands there before that.</param>
    /// <param name="idleLoopCount">And how long.</param>
    public void Update(out int commandIndex, out int idleMotionIndex, out int idleLoopCount)
    {
        this.commandIndex = Nothing;

        // After a jump nothing counts but the row: who has met each of them twice goes round in a circle.
        for (int steps = m_AiRowArray.Length * 2; steps > 0 && this.commandIndex == Nothing; steps--)
        {
            int current = m_RowIndex;
            Evaluate(m_AiRowArray[current]);
            if (m_RowIndex == current)
            {
                rowIndex++;
            }
        }

        (commandIndex, idleMotionIndex, idleLoopCount) = (this.commandIndex, this.idleMotionIndex, this.idleLoopCount);
    }

    private static bool Compare(int a, Condition2 condition, int b) => condition switch
    {
        Condition2.Less => a < b,
        Condition2.Greater => a > b,
        Condition2.LessEqual => a <= b,
        Condition2.GreaterEqual => a >= b,
        Condition2.Equal => a == b,
        Condition2.NotEqual => a != b,
        _ => false,
    };

    private static bool CompareHp(Parameter side, AiRow row) =>
        Compare(side.currentHp, row.condition2, (int)MathF.Round(row.value + (side.maxHp * row.coefficient)));

    private void Evaluate(AiRow row)
    {
        bool isJump;
        switch (row.condition1)
        {
            case Condition1.Jump:
                isJump = true;
                break;
            case Condition1.HpMyself:
                isJump = CompareHp(m_Myself, row);
                break;
            case Condition1.HpOther:
                isJump = CompareHp(m_Other, row);
                break;
            case >= Condition1.Attack and <= Condition1.Command4:
                isJump = Compare(m_Myself.GetUsedCount(row.condition1 - Condition1.Attack), row.condition2, row.value);
                break;
            default:
                rowId = row.rowId;
                commandIndex = RandomPickup.GetRandomIndex(row.commandRateArray);
                (idleMotionIndex, idleLoopCount) = (row.idleMotionIndex, row.idleLoopCount);
                return;
        }

        if (isJump)
        {
            m_Myself.ResetUsedCount();
            m_RowIndex = row.jumpRowIndex;
        }
    }
}
