using System;
using System.Collections.Generic;
using System.Numerics;
using App.ActionData;
using Engine;

namespace App.Field.Effects;

// What others call, whether there is a manager or not: without one nothing shows, and nothing calls back.
public sealed partial class EffectManager
{
    /// <summary>Leaves an effect in the layers of its template.</summary>
    private const int OwnLayers = -1;

    /// <inheritdoc cref="Load(string, Action?)"/>
    public static void LoadEffect(string name, Action? onFinish) => instance?.Load(name, onFinish);

    /// <inheritdoc cref="Load(IReadOnlyList{string}, Action?)"/>
    public static void LoadEffect(IReadOnlyList<string> nameList, Action? onFinish) => instance?.Load(nameList, onFinish);

    public static void CreateEffect(ref GameObject? go, Transform? parent, string name) => CreateEffect(ref go, parent, name, Vector3.Zero, Vector3.One);

    public static void CreateEffect(ref GameObject? go, Transform? parent, string name, Vector3 position, Vector3 scale) =>
        CreateEffect(ref go, parent, name, position, scale, OwnLayers, false);

    public static void CreateEffect(ref GameObject? go, Transform? parent, string name, Vector3 scale) =>
        CreateEffect(ref go, parent, name, Vector3.Zero, scale);

    public static void CreateEffect(ref GameObject? go, string name, Vector3 position, int layer) =>
        CreateEffect(ref go, null, name, position, Vector3.One, layer, false);

    public static void CreateEffect(ref GameObject? go, string name, Vector3 position, bool billboard) =>
        CreateEffect(ref go, null, name, position, Vector3.One, OwnLayers, billboard);

    /// <summary>Shows an effect that was loaded before; the variable holds it from then on, or nothing.</summary>
    /// <param name="go">The caller's variable. What it held before goes on without an owner.</param>
    /// <param name="parent">On what it hangs.</param>
    /// <param name="name">Which effect.</param>
    /// <param name="position">From its parent.</param>
    /// <param name="scale">On its parent.</param>
    /// <param name="layer">Below 0 it stays in the layers of its template.</param>
    /// <param name="billboard">It turns to the camera as it begins.</param>
    public static void CreateEffect(ref GameObject? go, Transform? parent, string name, Vector3 position, Vector3 scale, int layer, bool billboard)
    {
        go = null;
        instance?.Create(ref go, name, player => player.Setup(parent, position, scale, instance?.GetCamera(layer), layer, billboard, false));
    }

    /// <summary>Shows what an action asks for, held at a node or flying to another.</summary>
    public static void CreateEffect(ref GameObject? go, EffectParameter? parameter, Transform? parent, Transform? movingEndPoint, int layer)
    {
        go = null;
        if (parameter is not null)
        {
            instance?.Create(ref go, parameter.name, player => player.Setup(parameter, parent, movingEndPoint, instance?.GetCamera(layer), layer));
        }
    }

    /// <summary>Shows an effect where its updater says, frame by frame.</summary>
    public static void CreateEffect(ref GameObject? go, string name, EffectPlayer.IUpdater updater, int layer)
    {
        go = null;
        instance?.Create(ref go, name, player => player.Setup(updater, layer));
    }

    public static void CreateEffectOneShot(string name, Vector3 position) => CreateEffectOneShot(name, position, Vector3.One);

    public static void CreateEffectOneShot(string name, Vector3 position, Vector3 scale) => CreateEffectOneShot(name, position, scale, OwnLayers);

    public static void CreateEffectOneShot(string name, Vector3 position, int layer) => CreateEffectOneShot(name, position, Vector3.One, layer);

    /// <summary>Loads an effect if need be, and shows it once, at a place of the world. It ends by itself.</summary>
    public static void CreateEffectOneShot(string name, Vector3 position, Vector3 scale, int layer)
    {
        if (instance is { } manager && name.Length > 0)
        {
            manager.Load(name, () => manager.Play(name)?.Setup(null, position, scale, manager.GetCamera(layer), layer, false, true));
        }
    }

    /// <summary>Ends the effect in a variable, and empties that.</summary>
    /// <param name="go">The caller's variable.</param>
    /// <param name="force">At once, instead of when its last piece has landed.</param>
    public static void DestroyEffect(ref GameObject? go, bool force)
    {
        if (instance is { } manager && !go.IsNull())
        {
            manager.Stop(go, force);
            go = null;
        }
    }

    public static void AddCameraIfInstanceExists(Camera camera) => instance?.AddCamera(camera.GameObject.Layer, camera);

    public static void RemoveCameraIfInstanceExists(Camera camera) => instance?.RemoveCamera(camera.GameObject.Layer);
}
