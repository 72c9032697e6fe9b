using System.Collections.Generic;

namespace Engine;

/// <summary>The outermost objects that live and end together.</summary>
public sealed class Scene
{
    private readonly List<GameObject> m_Roots = [];

    internal Scene(string name)
    {
        Name = name;
    }

    public string Name { get; }

    public IReadOnlyList<GameObject> Roots => m_Roots;

    internal void Add(GameObject root)
    {
        root.OwnScene?.Remove(root);
        root.OwnScene = this;
        m_Roots.Add(root);
    }

    internal void Remove(GameObject root)
    {
        m_Roots.Remove(root);
        root.OwnScene = null;
    }

    /// <summary>Ends all of it at once, also what is made while it ends, unless that goes on for ever.</summary>
    internal void End()
    {
        for (int i = 0; i < 10 && m_Roots.Count > 0; i++)
        {
            GameObject[] roots = [.. m_Roots];
            m_Roots.Clear();
            for (int k = roots.Length - 1; k >= 0; k--)
            {
                roots[k].OwnScene = null;
                roots[k].Destroy();
            }

            ObjectLife.RunDestroys();
        }
    }
}
