/*
 * Checks the choices of MonsterAi on small hand-made tables, without a fight. Row turns a short
 * text into a table row, HandMadeTables loads the rows, and two Side objects stand for the monster
 * and the player.
 */
using System.Linq;
using App.Sequence.Battle;
using MasterData;
using Xunit;

namespace Tests;

/// <summary>How a monster goes through the rows of its table.</summary>
public sealed class MonsterAiTests : EngineTest
{
    /// <summary>
    /// The health lies right on the borders. The "half" and "strong" rows share the coefficient
    /// 0.5, and at 50 of 100 the first jumps while the second doesn't; 10 of 100 is low enough for
    /// "weak" with 0.1.
    /// </summary>
    private readonly Side m_Monster = new() { currentHp = 50, maxHp = 100 };
    private readonly Side m_Player = new() { currentHp = 10, maxHp = 100 };

    /// <summary>Each digit is a row that chooses that command, ">3" jumps to the third row, other signs look at something first.</summary>
    [Theory]
    [InlineData("0 1 2", "012012")]
    [InlineData("0 >3 1 2", "012012")]
    [InlineData("0 1 >9", "010101")]
    [InlineData("half>3 0 1", "1111")]
    [InlineData("strong>3 0 1", "010101")]
    [InlineData("weak>3 0 1", "1111")]
    [InlineData("0 often>4 0 1 2", "0012012001")]
    [InlineData("none", "555")]
    [InlineData(">2 >1", "---")]
    [InlineData(">1", "---")]
    [InlineData("", "---")]
    public void ItsTableLeadsFromChoiceToChoice(string table, string expected)
    {
        HandMadeTables.Load(Host, new MonsterBattleAi { MonsterBattleAiRecord = { table.Split(' ').Where(row => row.Length > 0).Select(Row) } });
        MonsterAi ai = new(7, m_Monster, m_Player);
        // One update is made for each expected sign. With "0 often>4 0 1 2" the third 0 makes the
        // jump to the fourth row due, so a 1 follows it.
        Assert.Equal(expected, string.Concat(expected.Select(_ =>
        {
            ai.Update(out int command, out int motion, out int loops);
            if (command >= 0)
            {
                // The test does the counting that conditions rely on. The remainder keeps command
                // 5, which "none" leads to, inside the five counts.
                m_Monster.Counts[command % 5]++;
                Assert.Equal((ai.rowId, 2), (motion, loops));
            }

            return command < 0 ? "-" : command.ToString();
        })));
    }

    [Fact]
    public void ItGoesOnWhereItWasLeft()
    {
        HandMadeTables.Load(Host, new MonsterBattleAi { MonsterBattleAiRecord = { Row("0", 0), Row("1", 1), Row("2", 2) } });
        // In a table of three rows, -1 wraps to the last one, index 2; once its command is chosen,
        // the index wraps to 0.
        MonsterAi ai = new(7, m_Monster, m_Player) { rowIndex = -1 };
        Assert.Equal(2, ai.rowIndex);
        ai.Update(out int command, out _, out _);
        Assert.Equal((2, 0), (command, ai.rowIndex));
    }

    private static monsterBattleAiRecord Row(string text, int index)
    {
        monsterBattleAiRecord row = new() { Id = index + 1, Category0 = 7, Category1 = index + 1, BattleIdle = index + 1, BattleIdleLoopCount = 2 };
        string[] parts = text.Split('>');
        if (parts.Length == 2)
        {
            row.Jump = parts[1][0] - '0';
            (row.Condition1, row.Condition2, row.Value, row.Coefficient) = parts[0] switch
            {
                "half" => (2, 3, 0, 0.5f),
                "strong" => (2, 2, 0, 0.5f),
                "weak" => (3, 1, 1, 0.1f),
                "often" => (4, 4, 3, 0),
                _ => (1, 0, 0, 0f),
            };
        }
        else
        {
            // For "none" this is 'n' - '0' = 62, which matches no rate, so all three stay 0.
            int command = text[0] - '0';
            (row.CommandRate0, row.CommandRate1, row.CommandRate2) = (Rate(0), Rate(1), Rate(2));

            int Rate(int i) => i == command ? 50 : 0;
        }

        return row;
    }

    private sealed class Side : MonsterAi.Parameter
    {
        public int[] Counts { get; } = new int[5];

        public int currentHp { get; init; }

        public int maxHp { get; init; }

        public int GetUsedCount(int index) => Counts[index];

        public void ResetUsedCount() => System.Array.Clear(Counts);
    }
}
