using System.Collections.Generic;
using Engine;

namespace Fwk.Core;

public static class SceneObjectExtensions
{
    /// <summary>The components on the active objects below this one, in the order of the tree.</summary>
    public static T[] GetComponentsInChildrenWithoutSelf<T>(this GameObject target)
        where T : class
    {
        List<T> found = [];
        foreach (Transform child in target.Transform.Children)
        {
            child.GameObject.GetComponentsInChildren(found);
        }

        return [.. found];
    }
}
