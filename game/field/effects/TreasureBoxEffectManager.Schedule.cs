/*
 * Takes each box through its phases, one step per update. UpdateSchedule itself handles appearing,
 * the release of the box and the end, which need no target; the rest goes to Move, which counts
 * the time down and moves the light. A box that the player doesn't get ends when it is released,
 * while the other goes on as an effect that bounces, shoots off and is drawn to the target. What a
 * box needs between updates lives in its Schedule, and the answer true makes OnUpdate drop it from
 * the list.
 */
using System.Numerics;
using App.Field.Objects;
using App.Sound;
using Engine;

namespace App.Field.Effects;

// What becomes of a box, phase by phase.
public sealed partial class TreasureBoxEffectManager
{
    /// <summary>
    /// BoxInitialize has to stay first: a new Schedule doesn't set its phase, so it starts with the
    /// zero value.
    /// </summary>
    private enum Phase
    {
        BoxInitialize,
        BoxUpdate,
        BoxFinalize,
        EffectInitialize,
        EffectFree,
        EffectUpper,
        EffectMoveToPlayer,
        EffectLast,
        EffectFinalize,
    }

    /// <returns>Whether it has ended.</returns>
    private bool UpdateSchedule(Schedule schedule, float deltaTime)
    {
        switch (schedule.phase)
        {
            case Phase.BoxInitialize:
                TreasureBoxObjectManager.instance?.Activate(schedule.uniqId, schedule.modelId, false, schedule.position, schedule.lookAtPosition, true);
                SoundManager.instance.Play(FindAcquisition(schedule.modelId).Sound);
                schedule.Go(Phase.BoxUpdate, TimeBoxUpdate);
                return false;
            case Phase.BoxFinalize:
                TreasureBoxObjectManager.instance?.Release(schedule.uniqId);
                if (!schedule.got)
                {
                    EffectManager.CreateEffectOneShot(EffectNameOfDisappear, schedule.position);
                    SoundManager.instance.Play(SoundNameOfDisappear, schedule.position, true);
                }

                // A box that isn't got leaves the list by the answer below, so this phase matters
                // only for one that is.
                schedule.phase = Phase.EffectInitialize;
                return !schedule.got;
            case Phase.EffectFinalize:
                EffectManager.DestroyEffect(ref schedule.effect, true);
                return true;
            default:
                // Without a target no time is counted either: a box or light stops where it is and
                // goes on once a target is set again.
                if (m_TargetPosition is { } target)
                {
                    Move(schedule, target, deltaTime);
                }

                return false;
        }
    }

    private void Move(Schedule schedule, Vector3 target, float deltaTime)
    {
        RandomSource random = EngineHost.Current.Random;
        schedule.time -= deltaTime;
        switch (schedule.phase)
        {
            // While time is left no case matches, and the box just stands there.
            case Phase.BoxUpdate when schedule.time < 0:
                schedule.phase = Phase.BoxFinalize;
                break;
            case Phase.EffectInitialize:
                // The schedule goes along as the updater, which gives the effect access to the
                // position that the later phases change.
                EffectManager.CreateEffect(ref schedule.effect, FindAcquisition(schedule.modelId).Effect, schedule, -1);
                SoundManager.instance.Play(SoundNameOfMoving);
                schedule.velocity = new Vector3(0, random.Range(1f, 2), 0);
                schedule.Go(Phase.EffectFree, random.Range(TimeEffectFree / 2, TimeEffectFree));
                break;
            case Phase.EffectFree:
                BouncingFlight.Bounce(ref schedule.velocity, ref schedule.position, deltaTime);
                if (schedule.time < 0)
                {
                    schedule.velocity = BouncingFlight.Shoot(random);
                    schedule.Go(Phase.EffectUpper, random.Range(0, TimeEffectUpper));
                }

                break;
            case Phase.EffectUpper:
                schedule.position += schedule.velocity * deltaTime;
                if (schedule.time < 0)
                {
                    schedule.Go(Phase.EffectMoveToPlayer, TimeEffectMoveToPlayer);
                }

                break;
            // The guard keeps the weight below from turning negative. Once time has run out the
            // unguarded case after this one takes over, so the two must keep their order.
            case Phase.EffectMoveToPlayer when schedule.time >= 0:
                // The weight falls from 1 to 0: with 0.6 of 1.2 seconds left, the light lands
                // halfway between its free flight and the target. The result is where the next
                // frame starts, so the pull adds up.
                schedule.position = Vector3.Lerp(target, schedule.position + (schedule.velocity * deltaTime), schedule.time / TimeEffectMoveToPlayer);
                // Since check is tested first, the listener isn't called again for this box after
                // it has answered true. Without a listener the answer is null, which isn't true,
                // and check stays set.
                schedule.check = schedule.check && m_OnUpdate?.Invoke(schedule.position) != true;
                break;
            case Phase.EffectMoveToPlayer:
                schedule.position = target;
                schedule.Go(Phase.EffectLast, TimeEffectLast);
                break;
            case Phase.EffectLast:
                // Set anew each frame, so the light sticks to a target that moves. When the time
                // is over, the next update destroys the effect.
                schedule.position = target;
                schedule.phase = schedule.time < 0 ? Phase.EffectFinalize : Phase.EffectLast;
                break;
        }
    }

    private sealed class Schedule(string uniqId, int modelId, Vector3 position, Vector3 lookAtPosition, bool got) : EffectPlayer.IUpdater
    {
        public readonly string uniqId = uniqId;
        public readonly int modelId = modelId;

        /// <summary>The player gets it.</summary>
        public readonly bool got = got;
        /// <summary>
        /// Both places can change from outside the phases: OnResetPosition shifts them when the
        /// map's origin moves.
        /// </summary>
        public Vector3 position = position;
        public Vector3 lookAtPosition = lookAtPosition;
        public Vector3 velocity;
        public Phase phase;

        /// <summary>Seconds until the next phase.</summary>
        public float time;

        /// <summary>The listener still wants to hear of it.</summary>
        public bool check = true;
        public GameObject? effect;

        Vector3 EffectPlayer.IUpdater.position => position;

        Quaternion EffectPlayer.IUpdater.rotation => Quaternion.Identity;

        Vector3 EffectPlayer.IUpdater.scale => Vector3.One;

        public void Go(Phase next, float seconds) => (phase, time) = (next, seconds);
    }
}
