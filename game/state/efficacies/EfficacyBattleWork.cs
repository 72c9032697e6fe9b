using App.Data;

namespace App.Work;

/// <summary>An effect that lasts for some turns of a battle.</summary>
public sealed class EfficacyBattleWork : EfficacyWork
{
    private int m_Turn;
    private State m_State;

    /// <summary>The turn in which it is applied doesn't count.</summary>
    public EfficacyBattleWork(BattleEfficacyData data, EfficacyDefine define)
        : this(data, define, data.efficacyTurn + 1)
    {
    }

    /// <summary>Takes up the effect of an interrupted battle with the turns that it had left.</summary>
    public EfficacyBattleWork(BattleEfficacyData data, EfficacyDefine define, int turn)
        : base(data.id, data.nameTextId, data.descriptionTextId, define)
    {
        targetId = data.efficacyTargetId;
        coefficient = data.efficacyCoefficient;
        accuracy = data.efficacyAddAccuracy;
        m_Turn = turn;
    }

    public enum State
    {
        None,
        Initialized,
        Finished,
    }

    public override int targetId { get; }

    public override EfficacyUpdateTrigger updateTrigger => EfficacyUpdateTrigger.Turn;

    public override float coefficient { get; }

    public override int accuracy { get; }

    public override int GetTurn() => m_Turn;

    public override bool ExecuteTurn(int deltaTurn, EfficacyTarget target, bool force)
    {
        if (m_State == State.None)
        {
            m_State = BeginEfficacy(target, force) ? State.Initialized : State.Finished;
        }

        if (m_State == State.Finished)
        {
            return true;
        }

        m_Turn -= deltaTurn;
        if (m_Turn > 0)
        {
            return false;
        }

        EndEfficacy();
        m_State = State.Finished;
        return true;
    }
}
