using System.Numerics;

namespace App.Field.Objects.MonsterAI;

/// <summary>Lets a monster wander: it walks until it is tired, then it rests.</summary>
public sealed class Agent
{
    private readonly MonsterObjectController m_Controller;
    private readonly AgentParameter m_Parameter = new();
    private readonly AgentWorkingMemory m_WorkingMemory;
    private readonly AgentDecisionMaking m_DecisionMaking;
    private readonly AgentMotionMaking m_MotionMaking;

    /// <param name="controller">The monster.</param>
    /// <param name="cityBlockUniqId">The block on which it stays; empty for none.</param>
    /// <param name="moveRadius">How far it strays without one.</param>
    public Agent(MonsterObjectController controller, string cityBlockUniqId, float moveRadius)
    {
        m_Controller = controller;
        m_WorkingMemory = new AgentWorkingMemory(cityBlockUniqId, moveRadius);
        m_WorkingMemory.SetCenter(controller.position);
        m_DecisionMaking = new AgentDecisionMaking(m_Parameter);
        m_MotionMaking = new AgentMotionMaking(controller, m_Parameter, m_WorkingMemory);
    }

    /// <summary>A step of what a monster does.</summary>
    public enum Mark
    {
        Idle,
        MoveToLocation,
        SearchLocation,
    }

    /// <summary>It is being fought, and does nothing of its own.</summary>
    public bool isBattle { private get; set; }

    public void Update(float deltaTime)
    {
        if (isBattle || !m_Controller.IsRunning || !m_Controller.IsViewEnabled())
        {
            return;
        }

        m_Parameter.Update(deltaTime);
        if (m_MotionMaking.isIdle)
        {
            m_DecisionMaking.FinishPlan();
            m_DecisionMaking.CalculateMarks();
            m_MotionMaking.Setup(m_DecisionMaking.marks);
        }

        m_MotionMaking.Update(deltaTime);
    }

    /// <summary>The origin has moved: it strays about where it stands now, and still goes where it was about to.</summary>
    public void ResetCenter(Vector3 worldShift)
    {
        m_WorkingMemory.SetCenter(m_Controller.position);
        m_WorkingMemory.ShiftTarget(worldShift);
    }
}
