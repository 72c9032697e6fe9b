using System;
using Engine;
using Fwk.Core;

namespace Fwk.Scene;

/// <summary>Brings up the scenes that the game ships.</summary>
public sealed class SceneLoader : SingletonBehaviour<SceneLoader>
{
    /// <summary>Reads the scene beside the frames, so that the change itself has only its objects to make.</summary>
    /// <param name="levelName">The scene's name.</param>
    /// <param name="isAdditive">Joins the present scene instead of taking its place.</param>
    /// <param name="onFinish">Its objects are there.</param>
    public void Load(string levelName, bool isAdditive, Action? onFinish)
    {
        EngineHost host = EngineHost.Current;
        host.Content.LoadAsync<GameObject[]>($"Scenes/{levelName}").OnCompleted(
            () => host.Scenes.Load(levelName, isAdditive).OnCompleted(() => onFinish.Call()));
    }
}
