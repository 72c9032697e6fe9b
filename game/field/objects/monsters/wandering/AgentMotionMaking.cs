/*
 * Runs a queue of marks as a state machine that takes one step per Update: begin, execute or end.
 * Setup only swaps the queue, so a state already running finishes before the first new mark
 * begins. Update takes the marks out of the very queue it was given, so the caller's object is
 * emptied.
 */
using System.Collections.Generic;
using Mark = App.Field.Objects.MonsterAI.Agent.Mark;

namespace App.Field.Objects.MonsterAI;

/// <summary>Does the steps of a plan, one after the other. Each begins, goes on and ends in frames of its own.</summary>
public sealed partial class AgentMotionMaking
{
    private readonly Dictionary<Mark, StateBase> m_StateDictionary;
    private Queue<Mark>? m_Marks;
    private State m_StateId;
    private StateBase? m_State;

    public AgentMotionMaking(MonsterObjectController controller, AgentParameter parameter, AgentWorkingMemory workingMemory)
    {
        // A mark needs an entry here before a plan may hold it, since the lookup in Update throws
        // otherwise.
        m_StateDictionary = new Dictionary<Mark, StateBase>
        {
            [Mark.Idle] = new SIdle(parameter),
            [Mark.MoveToLocation] = new SMoveToLocation(controller, workingMemory),
            [Mark.SearchLocation] = new SSearchLocation(controller, workingMemory),
        };
    }

    private enum State
    {
        Execute,
        End,
    }

    public bool isIdle => m_Marks is null && m_State is null;

    public void Setup(Queue<Mark> marks) => m_Marks = marks;

    public void Update(float deltaTime)
    {
        if (m_State is null)
        {
            if (m_Marks?.TryDequeue(out Mark mark) == true)
            {
                m_State = m_StateDictionary[mark];
                m_State.Begin();
                m_StateId = State.Execute;
            }

            // Dropping the emptied queue lets isIdle turn true once the last state has ended.
            m_Marks = m_Marks is { Count: > 0 } ? m_Marks : null;
        }
        else if (m_StateId == State.End)
        {
            m_State.End();
            m_State = null;
        }
        else if (m_State.Execute(deltaTime))
        {
            m_StateId = State.End;
        }
    }
}
