using System;
using System.Collections;
using Engine;
using Fwk.Core;

namespace Fwk.Scene;

/// <summary>Makes the views of screens from their templates.</summary>
public static class ViewLoader
{
    /// <summary>Steps for the screen's own routine. They fail, and the screen with them, when there is no such view; when the screen goes first, none is made.</summary>
    public static IEnumerator Create<T>(string path, string rootName, Action<T> onCreate)
        where T : Component
    {
        GameObject? template = null;
        bool isAnswered = false;
        bool isAbandoned = false;
        Resource.Resource.Load<GameObject>(path, asset =>
        {
            template = asset;
            isAnswered = true;
            if (isAbandoned)
            {
                Resource.Resource.Unload(asset);
            }
        });

        try
        {
            yield return Wait.Until(() => isAnswered);
            onCreate(Utilities.InstantiateUI<T>(template, rootName) ?? throw new InvalidOperationException($"There is no view {path}."));
        }
        finally
        {
            isAbandoned = true;
            Resource.Resource.Unload(template);
        }
    }
}
