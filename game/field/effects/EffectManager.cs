using System;
using System.Collections.Generic;
using System.Numerics;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Resource;

namespace App.Field.Effects;

/// <summary>
/// Shows effects by their names. Each is loaded once and copied as often as needed; a copy that has ended waits for the next time. Callers hold the
/// object of a running effect in a variable, which is filled when it begins and emptied when it is told to end.
/// </summary>
public sealed partial class EffectManager : SingletonBehaviour<EffectManager>, IPool
{
    private const string ResourceDirectory = "Prefabs/Effects/";

    private readonly Dictionary<string, EffectPool> m_EffectPoolDictionary = new(32);
    private readonly Dictionary<int, Camera> m_CameraDictionary = [];

    /// <summary>Calls back when the effect can be shown; at once when it was loaded before. One that doesn't exist is loaded too, and never shows.</summary>
    public void Load(string name, Action? onFinish)
    {
        if (m_EffectPoolDictionary.ContainsKey(name))
        {
            onFinish.Call();
            return;
        }

        Resource.Load<GameObject>(ResourceDirectory + name, prefab =>
        {
            if (IsDestroyed)
            {
                Resource.Unload(prefab);
                return;
            }

            if (m_EffectPoolDictionary.TryAdd(name, new EffectPool(prefab)) && prefab is null)
            {
                Log.Warning($"There is no effect '{name}'.");
            }

            onFinish.Call();
        });
    }

    /// <summary>Calls back when all of them can be shown.</summary>
    public void Load(IReadOnlyList<string> nameList, Action? onFinish)
    {
        int missing = nameList.Count;
        if (missing == 0)
        {
            onFinish.Call();
        }

        foreach (string name in nameList)
        {
            Load(name, () =>
            {
                if (--missing == 0)
                {
                    onFinish.Call();
                }
            });
        }
    }

    /// <summary>A copy that isn't set up yet; none of what was never loaded.</summary>
    public EffectPlayer? Play(string name) => m_EffectPoolDictionary.GetValueOrDefault(name)?.Get();

    /// <summary>The camera that effects of a layer face.</summary>
    public Camera? GetCamera(int layer) => m_CameraDictionary.GetValueOrDefault(layer) ?? MainCamera.instance?.cacheCamera;

    /// <summary>The first one for a layer stays.</summary>
    public void AddCamera(int layer, Camera camera) => m_CameraDictionary.TryAdd(layer, camera);

    public void RemoveCamera(int layer) => m_CameraDictionary.Remove(layer);

    /// <param name="go">The effect's object; any other is left alone.</param>
    /// <param name="force">At once, instead of when its last piece has landed.</param>
    public void Stop(GameObject go, bool force) => go.GetComponent<EffectPlayer>()?.Teardown(force);

    /// <summary>Destroys what waits. What shows goes on.</summary>
    public void DestroyUnused()
    {
        foreach (EffectPool pool in m_EffectPoolDictionary.Values)
        {
            pool.DestroyUnused();
        }
    }

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnDestroySingleton()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        foreach (EffectPool pool in m_EffectPoolDictionary.Values)
        {
            pool.Destroy();
        }

        m_EffectPoolDictionary.Clear();
        m_CameraDictionary.Clear();
    }

    private void OnResetPosition(Vector3 worldShift)
    {
        foreach (EffectPool pool in m_EffectPoolDictionary.Values)
        {
            pool.Shift(worldShift);
        }
    }

    private void Create(ref GameObject? go, string name, Action<EffectPlayer> setup)
    {
        EffectPlayer? player = name.Length == 0 ? null : Play(name);
        if (player is not null)
        {
            setup(player);
        }

        go = player?.GameObject;
    }
}
