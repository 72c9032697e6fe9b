/*
 * Defines the steps of a wandering monster: resting, looking for a place and walking there. A
 * state is set up by Begin, is done once Execute returns true, and leaves its result in End.
 * SSearchLocation puts a target into the working memory that SMoveToLocation reads in Begin, so
 * the search has to end before the walk begins.
 */
using Engine;

namespace App.Field.Objects.MonsterAI;

// What a monster can do.
public sealed partial class AgentMotionMaking
{
    private abstract class StateBase
    {
        public abstract void Begin();

        /// <returns>Whether it is done.</returns>
        public abstract bool Execute(float deltaTime);

        public virtual void End()
        {
        }
    }

    private abstract class SBTimer : StateBase
    {
        private float m_ElapsedTime;
        private float m_ThresholdTime;

        public override void Begin() => (m_ElapsedTime, m_ThresholdTime) = (0, GetThresholdTime());

        /// <summary>
        /// Time is added before the comparison, so a threshold of 0 is done on the first call, as
        /// when SetAppeal1 finds no body.
        /// </summary>
        public override bool Execute(float deltaTime) => (m_ElapsedTime += deltaTime) >= m_ThresholdTime;

        /// <summary>How many seconds it takes.</summary>
        protected abstract float GetThresholdTime();
    }

    /// <summary>The longer it rests, the fresher it is.</summary>
    private sealed class SIdle(AgentParameter parameter) : SBTimer
    {
        private const float BaseTime = 4;
        private const float RangeTime = 4;
        private const float BaseRecovery = 0.4f;
        private const float RangeRecovery = 1;

        private float m_RecoveryRatio;

        /// <summary>
        /// One random ratio sets both rest and recovery: 0.5 gives 6 seconds and takes 0.9 off the
        /// tiredness.
        /// </summary>
        public override void End() => parameter.tirednessRatio -= BaseRecovery + (RangeRecovery * m_RecoveryRatio);

        protected override float GetThresholdTime()
        {
            m_RecoveryRatio = EngineHost.Current.Random.Range(0f, 1);
            return BaseTime + (RangeTime * m_RecoveryRatio);
        }
    }

    /// <summary>It shows itself off before it goes on.</summary>
    private sealed class SSearchLocation(MonsterObjectController controller, AgentWorkingMemory workingMemory) : SBTimer
    {
        public override void End() => workingMemory.LookForPositionByRandom(controller.position, controller.radius);

        protected override float GetThresholdTime() => controller.SetAppeal1();
    }

    private sealed class SMoveToLocation(MonsterObjectController controller, AgentWorkingMemory workingMemory) : StateBase
    {
        public override void Begin()
        {
            controller.CalculateIdealRotation(workingMemory.GetTargetPosition());
            controller.SetMove(workingMemory.GetTargetPosition());
        }

        /// <summary>
        /// No timer here; the step lasts as long as the controller reports that it moves.
        /// </summary>
        public override bool Execute(float deltaTime) => !controller.isMoving;
    }
}
