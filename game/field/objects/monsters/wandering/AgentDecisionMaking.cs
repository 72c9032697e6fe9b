using System.Collections.Generic;
using Mark = App.Field.Objects.MonsterAI.Agent.Mark;

namespace App.Field.Objects.MonsterAI;

/// <summary>Chooses what a monster does next, by how tired it is.</summary>
public sealed class AgentDecisionMaking(AgentParameter parameter)
{
    private readonly Queue<Mark> m_Marks = new(2);
    private GoalType? m_ExecPlan;

    /// <summary>What a monster can be after.</summary>
    public enum GoalType
    {
        Idle,
        Move,
    }

    /// <summary>The steps of the plan, in order.</summary>
    public Queue<Mark> marks => m_Marks;

    public void FinishPlan() => m_ExecPlan = null;

    /// <returns>Whether the plan is another one now.</returns>
    public bool CalculateMarks()
    {
        GoalType best = EvaluatePlan(GoalType.Move) >= EvaluatePlan(GoalType.Idle) ? GoalType.Move : GoalType.Idle;
        if (best == m_ExecPlan)
        {
            return false;
        }

        m_ExecPlan = best;
        m_Marks.Clear();
        if (best == GoalType.Move)
        {
            m_Marks.Enqueue(Mark.SearchLocation);
            m_Marks.Enqueue(Mark.MoveToLocation);
        }
        else
        {
            m_Marks.Enqueue(Mark.Idle);
        }

        return true;
    }

    private float EvaluatePlan(GoalType plan) => plan == GoalType.Move ? 1 - parameter.tirednessRatio : parameter.tirednessRatio;
}
