using System;
using System.Numerics;
using App.Field.Effects;
using App.Work;
using Engine;

namespace App.Sequence.Battle;

/// <summary>Shows the effects of a fight by what they mean, and ends those that last.</summary>
public sealed partial class EffectWork
{
    private readonly int m_LayerOfScreenEffect = Layers.Find("ScreenEffect");
    private readonly int m_LayerOfTouchEffect = Layers.Find("TouchEffect");

    /// <summary>The player's, and the monster's.</summary>
    private readonly GameObject?[] m_EffectObjectArrayOfAbnormal = new GameObject?[2];
    private GameObject? m_EffectObjectOfGuard;
    private GameObject? m_EffectObjectOfMagicChargeLoop;

    /// <summary>What shows there lies before the player's eyes.</summary>
    public int layerOfScreenEffect => m_LayerOfScreenEffect;

    /// <summary>Shows what has hold of a fighter, in place of what had before; nothing, or several at once, only end that.</summary>
    /// <param name="flag">What has hold of it.</param>
    /// <param name="index">0 for the player, whose whole view shows it; 1 for the monster.</param>
    /// <param name="parent">Where it hangs on the monster.</param>
    public void CreateEffectOfAbnormal(AbnormalFlag flag, int index, Transform? parent)
    {
        DestroyEffectOfAbnormal(index, false);
        if (GetEffectNamesOfAbnormal(flag) is not { } names)
        {
            return;
        }

        ref GameObject? slot = ref m_EffectObjectArrayOfAbnormal[index];
        if (index == 0)
        {
            EffectManager.CreateEffect(ref slot, names.Player, Vector3.Zero, m_LayerOfScreenEffect);
        }
        else
        {
            EffectManager.CreateEffect(ref slot, parent, names.Monster);
        }
    }

    public void DestroyEffectOfAbnormal(bool force)
    {
        DestroyEffectOfAbnormal(0, force);
        DestroyEffectOfAbnormal(1, force);
    }

    public void DestroyEffectOfAbnormal(int index, bool force) => EffectManager.DestroyEffect(ref m_EffectObjectArrayOfAbnormal[index], force);

    /// <summary>The shield is up, and goes where the finger goes.</summary>
    public void CreateEffectOfGuardStart(EffectPlayer.IUpdater updater) =>
        EffectManager.CreateEffect(ref m_EffectObjectOfGuard, EffectNameOfGuardStart, updater, m_LayerOfScreenEffect);

    public void DestroyEffectOfGuardStart() => EffectManager.DestroyEffect(ref m_EffectObjectOfGuard, true);

    public void CreateEffectOfGuardFinish(Vector3 position) => EffectManager.CreateEffectOneShot(EffectNameOfGuardFinish, position, m_LayerOfScreenEffect);

    /// <summary>A blow met the shield.</summary>
    public void CreateEffectOfGuardSuccess(Vector3 position) => EffectManager.CreateEffectOneShot(EffectNameOfGuardSuccess, position, m_LayerOfScreenEffect);

    /// <summary>Magic gathers around its icon.</summary>
    /// <param name="rank">From 1 to 4.</param>
    /// <param name="updater">Where the icon is.</param>
    public void CreateEffectOfMagicChargeLoop(int rank, EffectPlayer.IUpdater updater) => EffectManager.CreateEffect(
        ref m_EffectObjectOfMagicChargeLoop, EffectNameArrayOfMagicChargePercent[Math.Clamp(rank, 1, 4) - 1], updater, m_LayerOfTouchEffect);

    public void DestroyEffectOfMagicChargeLoop() => EffectManager.DestroyEffect(ref m_EffectObjectOfMagicChargeLoop, true);

    public void CreateEffectOfMagicChargeFinish(Vector3 position) =>
        EffectManager.CreateEffectOneShot(EffectNameOfMagicChargeFinish, position, m_LayerOfTouchEffect);

    /// <summary>The player gets up again.</summary>
    public void CreateEffectOfContinue() => EffectManager.CreateEffectOneShot(EffectNameOfContinue, Vector3.Zero, m_LayerOfScreenEffect);
}
