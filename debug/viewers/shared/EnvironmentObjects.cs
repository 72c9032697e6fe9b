using System;
using System.Collections.Generic;
using Engine;

namespace App.Sequence.Viewer;

/// <summary>The skies of day and night. A hidden one is no longer found by its name, so that those found before are remembered.</summary>
internal sealed class EnvironmentObjects
{
    private static readonly string[] s_Names = ["Nighttime(Clone)", "Daytime(Clone)"];

    private readonly Dictionary<string, GameObject> m_Cached = [];

    public void ForEach(Action<GameObject> action)
    {
        foreach (string name in s_Names)
        {
            if (GameObject.Find(name) is { } found)
            {
                m_Cached[name] = found;
            }

            if (m_Cached.TryGetValue(name, out GameObject? sky) && !sky.IsDestroyed)
            {
                action(sky);
            }
        }
    }
}
