/*
 * Builds and removes the ground effects of a monster in either display mode. CreateEffects starts
 * afresh on each call, so it serves a change of mode as well as, with Off, plain removal. Both
 * effect fields are set in OnCreate, which has to run before anything here.
 */
using System.Globalization;
using System.Numerics;
using App.Data;
using App.Work;

namespace App.Field.Objects;

// What lies on the ground under a monster: a circle for a boss, and what an event has brought.
public sealed partial class MonsterObjectController
{
    private const string EffectNameOfBossCircle2d = "500100103";
    private const string EffectNameOfBossCircle3d = "500100204";
    private const float EffectScale2d = 2;

    /// <summary>The sizes of models are counted from 1 to this.</summary>
    private const int Sizes = 5;

    private AttachedEffect m_BossCircleEffect = null!;
    private AttachedEffect m_EventEffect = null!;

    public Vector3 effectScale2d => new(EffectScale2d);

    /// <summary>
    /// A size within the range is the scale itself, so 3 gives (3, 3, 3); 0 or 7 falls back to 1.
    /// </summary>
    public Vector3 effectScale3d => new(m_ModelSize is >= 1 and <= Sizes ? m_ModelSize : 1);

    public void CreateEffects(DisplayMode displayMode)
    {
        DestroyEffects();
        if (displayMode == DisplayMode.Off)
        {
            return;
        }

        if (m_IsBoss)
        {
            bool isNear = displayMode == DisplayMode.Display3D;
            m_BossCircleEffect.Create(isNear ? EffectNameOfBossCircle3d : EffectNameOfBossCircle2d, isNear ? effectScale3d : effectScale2d);
        }

        // Not only for bosses, and its size is the same in both display modes.
        if (GameWork.instance?.GetMonsterWork(m_UniqId) is { } work && Database.instance?.GetBlockMonsterEvent(work.monsterId) is { } happening)
        {
            m_EventEffect.Create(
                happening.effectId.ToString(CultureInfo.InvariantCulture),
                new Vector3(happening.effectSizeX, happening.effectSizeY, happening.effectSizeZ));
        }
    }

    public void DestroyEffects()
    {
        m_BossCircleEffect.Destroy();
        m_EventEffect.Destroy();
    }
}
