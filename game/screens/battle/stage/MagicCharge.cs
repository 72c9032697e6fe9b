/*
 * Turns the view's charge callbacks into effects and sound while the finger drags a magic icon.
 * The constructor does the wiring, so creating the object is enough, and from then on the view
 * drives it. Beginning makes a loop effect that follows the icon, charging restarts the sound at
 * the given rank, and the end removes both.
 */
using System.Numerics;
using App.Field.Effects;
using Engine;

namespace App.Sequence.Battle;

/// <summary>Magic gathers around the icon that the finger drags, and is heard.</summary>
internal sealed class MagicCharge
{
    private readonly EffectWork m_EffectWork;
    private readonly SoundWork m_SoundWork;

    public MagicCharge(EffectWork effectWork, SoundWork soundWork, View view)
    {
        (m_EffectWork, m_SoundWork) = (effectWork, soundWork);
        // Assigned, not added: a handler that the view held in any of these four before is
        // replaced.
        view.onBeginChargeMagicSelector = OnBegin;
        view.onChargeMagicSelector = OnCharge;
        view.onEndChargeMagicSelector = OnEnd;
        view.onFullChargeMagicSelector = ShowFull;
    }

    public void ShowFull() => m_EffectWork.CreateEffectOfMagicChargeFinish(Vector3.Zero);

    private void OnBegin(int rank, Transform icon)
    {
        // The old loop goes first, so a second beginning without an end between them still leaves
        // one loop.
        m_EffectWork.DestroyEffectOfMagicChargeLoop();
        m_EffectWork.CreateEffectOfMagicChargeLoop(rank, new DraggingIconWork(icon));
    }

    private void OnCharge(int rank)
    {
        m_SoundWork.StopSoundOfMagicCharge();
        m_SoundWork.PlaySoundOfMagicCharge(rank);
    }

    private void OnEnd()
    {
        m_EffectWork.DestroyEffectOfMagicChargeLoop();
        m_SoundWork.StopSoundOfMagicCharge();
    }

    /// <summary>Leads an effect after the icon.</summary>
    private sealed class DraggingIconWork(Transform icon) : EffectPlayer.IUpdater
    {
        public Vector3 position => icon.Position;

        public Quaternion rotation => Quaternion.Identity;

        public Vector3 scale => Vector3.One;
    }
}
