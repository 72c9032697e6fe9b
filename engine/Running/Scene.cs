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

    internal void DestroyAll()
    {
        for (int i = m_Roots.Count - 1; i >= 0; i--)
        {
            m_Roots[i].Destroy();
        }
    }
}
