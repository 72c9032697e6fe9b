using System;
using System.Collections.Generic;
using System.Numerics;
using App.Field.Effects;
using Engine;

namespace App.Field.Maps;

/// <summary>
/// Owns the city blocks of the map: makes them out of the tiles that the map hands in, keeps their states with the server as the player walks over them,
/// opens them, brings their harvests in or closes them again, and answers questions about them.
/// </summary>
public sealed partial class CityBlockManager : BlockManager<CityBlockManager, CityBlockBuilder>
{
    private const int kCapacity = 2048;

    /// <summary>How many states the server tells at once.</summary>
    private const int NumberOfBlocksRequestedAtOneTime = 128;

    private readonly Dictionary<string, Work> m_WorkDictionary = new(kCapacity);
    private readonly BlockSchedule m_HarvestSchedule;
    private readonly BlockSchedule m_VisitResetSchedule;

    /// <summary>Blocks that aren't loaded, but lie next to one that is.</summary>
    private readonly ListWork<string> m_StateGetListWork;

    /// <summary>Blocks that were just loaded.</summary>
    private readonly ListWork<string> m_StateUpdateListWork;

    private Action<CityBlockManager, string, Vector3>? m_OnPointerClick;
    private Action<CityBlockManager, string, Vector3>? m_OnPointerLongClick;
    private Action<string, bool>? m_OnFailureRemote;
    private Action<string, bool>? m_OnFailureReset;

    public CityBlockManager()
    {
        m_RemoteReach = new(Find, uniqId => m_StateGetListWork!.Add(uniqId), uniqId => m_SelectedUniqIdsRefresh.Add(uniqId));
        m_HarvestSchedule = new(OnHarvestable);
        m_VisitResetSchedule = new((uniqId, _) => OnVisitReset(uniqId));
        m_StateGetListWork = new(NumberOfBlocksRequestedAtOneTime, static (ids, _) => CityBlockUpdater.GetStates(ids, OnStateGet, null));
        m_StateUpdateListWork = new(NumberOfBlocksRequestedAtOneTime, static (ids, last) =>
            CityBlockUpdater.GetStates(ids, OnStateChanged, last ? EncounterMonsterOfCityBlocksForcibly : null));
    }

    /// <summary>How many blocks are loaded.</summary>
    public int workCount => m_WorkDictionary.Count;

    /// <summary>The listener gets the block and the point that was touched.</summary>
    public static void AddListenerOfPointerClick(Action<CityBlockManager, string, Vector3> call) => instance?.m_OnPointerClick += call;

    public static void RemoveListenerOfPointerClick(Action<CityBlockManager, string, Vector3> call) => instance?.m_OnPointerClick -= call;

    /// <inheritdoc cref="AddListenerOfPointerClick"/>
    public static void AddListenerOfPointerLongClick(Action<CityBlockManager, string, Vector3> call) => instance?.m_OnPointerLongClick += call;

    public static void RemoveListenerOfPointerLongClick(Action<CityBlockManager, string, Vector3> call) => instance?.m_OnPointerLongClick -= call;

    /// <summary>The player can't pay. The listener gets the block, and whether it is walk stones that are missing.</summary>
    public static void AddListenerOfFailureRemote(Action<string, bool> call) => instance?.m_OnFailureRemote += call;

    public static void RemoveListenerOfFailureRemote(Action<string, bool> call) => instance?.m_OnFailureRemote -= call;

    /// <inheritdoc cref="AddListenerOfFailureRemote"/>
    public static void AddListenerOfFailureReset(Action<string, bool> call) => instance?.m_OnFailureReset += call;

    public static void RemoveListenerOfFailureReset(Action<string, bool> call) => instance?.m_OnFailureReset -= call;

    public override int GetDeactiveBlockCapacity() => 256;

    public override string GetName() => "CityBlock";

    protected override void OnCreateSingleton()
    {
        m_DeactivateParent = new GameObject("Unused", Transform).Transform;
        m_DeactivateParent.GameObject.SetActive(false);
    }

    protected override void OnStart()
    {
        MapLocationObserver.AddListenerOfReset(OnResetPosition);
        EffectManager.LoadEffect(RangeFantasizeEffectName, null);
    }

    protected override void OnDestroySingleton()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        m_WorkDictionary.Clear();
        base.OnDestroySingleton();
    }

    private CityBlock? Find(string uniqId) => m_WorkDictionary.GetValueOrDefault(uniqId)?.block;

    private sealed class Work(CityBlock block)
    {
        public CityBlock block { get; } = block;

        /// <summary>How many tiles have some of it.</summary>
        public int referenceCounter { get; set; } = 1;
    }
}
