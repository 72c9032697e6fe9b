using System.Collections.Generic;
using System.Numerics;
using App.Field.Effects;
using App.Field.Objects.MonsterAI;
using App.General;
using App.Sound;
using App.Work;
using Engine;

namespace App.Field.Objects;

/// <summary>Owns the monsters of the field, and lets them wander.</summary>
public sealed class MonsterObjectManager : FieldObjectManager<MonsterObjectManager, MonsterObjectController>
{
    private const string EffectNameOfAppear = "500100201";
    private const string EffectNameOfDisappear = "500100202";
    private const string EffectNameOfBossAppear = "500100203";
    private const string SoundNameOfAppear = "SE_APPEAR_MONS";
    private const string SoundNameOfDisappear = "SE_DISAPPEAR_MONS";
    private const string SoundNameOfBossAppear = "SE_APPEAR_RANK_BOSS";

    private readonly Dictionary<string, Agent> m_AgentDictionary = new(16);

    /// <summary>Have to be there when a rank boss appears.</summary>
    public static IReadOnlyList<string> effectNameList { get; } = [EffectNameOfBossAppear];

    /// <summary>Brings a known monster onto the map.</summary>
    public void Activate(string uniqId, Vector3 position)
    {
        if (GameWork.instance?.GetMonsterWork(uniqId) is { } work)
        {
            Activate(work, position, true);
        }
    }

    public void Activate(MonsterWork work, Vector3 position, bool withEffect) => Activate(
        work.uniqId,
        work.cityBlockUniqId,
        work.data.moveSpeed,
        work.data.moveRange,
        work.data.modelSize,
        work.data.displayPriorityNum,
        work.searchCategory,
        position,
        withEffect);

    /// <param name="uniqId">The monster.</param>
    /// <param name="cityBlockUniqId">Where it lives.</param>
    /// <param name="moveSpeed">Metres a second.</param>
    /// <param name="moveRadius">How far it strays.</param>
    /// <param name="modelSize">How large it is.</param>
    /// <param name="priority">Who shows where several stand in one place.</param>
    /// <param name="searchCategory">What it was found by.</param>
    /// <param name="position">In the game's space.</param>
    /// <param name="withEffect">It appears now.</param>
    public void Activate(
        string uniqId,
        string cityBlockUniqId,
        float moveSpeed,
        float moveRadius,
        int modelSize,
        int priority,
        MonsterSearchCategory searchCategory,
        Vector3 position,
        bool withEffect)
    {
        MonsterObjectController monster = CreateIfNotExist(out _, uniqId);
        monster.Initialize(uniqId, modelSize, priority, searchCategory == MonsterSearchCategory.RankBoss, moveSpeed, position);
        Show(monster);
        if (withEffect && displayMode == DisplayMode.Display3D)
        {
            CreateAppearEffect3d(monster);
        }

        m_AgentDictionary[uniqId] = new Agent(monster, cityBlockUniqId, moveRadius);
    }

    public override bool Release(string uniqId) => ReleaseWithEffect(uniqId, false, false);

    /// <returns>Whether it was there.</returns>
    public bool ReleaseWithEffect(string uniqId, bool withEffect, bool withSound)
    {
        if (withEffect && displayMode == DisplayMode.Display3D && Get(uniqId) is { } monster)
        {
            CreateDisappearEffect3d(monster, withSound);
        }

        m_AgentDictionary.Remove(uniqId);
        return base.Release(uniqId);
    }

    /// <summary>What lies on the ground under a monster.</summary>
    public void SetEffectVisible(string uniqId, bool value) => Get(uniqId)?.CreateEffects(value ? displayMode : DisplayMode.Off);

    /// <summary>A monster is being fought, and no longer does as it likes.</summary>
    public void SetBattleMode(string uniqId, bool value)
    {
        MainCamera.instance?.SetMode(MainCamera.Mode.Battle, value);
        Get(uniqId)?.EndForceHide();
        if (m_AgentDictionary.TryGetValue(uniqId, out Agent? agent))
        {
            agent.isBattle = value;
        }
    }

    public void CreateAppearEffect3d(MonsterObjectController monster)
    {
        EffectManager.CreateEffectOneShot(monster.isBoss ? EffectNameOfBossAppear : EffectNameOfAppear, monster.position, monster.effectScale3d);
        SoundManager.instance.Play(monster.isBoss ? SoundNameOfBossAppear : SoundNameOfAppear, monster.Transform, true);
    }

    public void CreateDisappearEffect3d(MonsterObjectController monster, bool withSound)
    {
        EffectManager.CreateEffectOneShot(EffectNameOfDisappear, monster.position, monster.effectScale3d);
        if (withSound)
        {
            SoundManager.instance.Play(SoundNameOfDisappear, monster.Transform, true);
        }
    }

    public override int GetDeactiveBlockCapacity() => 8;

    public override string GetName() => "MonsterObject";

    protected override void OnUpdate()
    {
        foreach (Agent agent in m_AgentDictionary.Values)
        {
            agent.Update(Time.Delta);
        }
    }

    protected override void OnResetPosition(Vector3 worldShift)
    {
        base.OnResetPosition(worldShift);
        foreach (Agent agent in m_AgentDictionary.Values)
        {
            agent.ResetCenter(worldShift);
        }
    }
}
