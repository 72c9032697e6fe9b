/*
 * Indexes the authored root objects by name once, when the singleton is created, so that FindRoot
 * answers from a dictionary and gives null for an unknown name.
 */
using System.Collections.Generic;
using Engine;
using Fwk.Core;

namespace Fwk.Graphics;

/// <summary>The named objects under which every screen, window and dialog is made.</summary>
public sealed class UIRoot : SingletonBehaviour<UIRoot>
{
    public const string Background = "Root Background";
    public const string Main = "Root Main";
    public const string Foreground = "Root Foreground";
    public const string System = "Root System";

    [Authored] private GameObject[] m_Roots = [];
    private readonly Dictionary<string, GameObject> m_Dictionary = [];

    public GameObject? FindRoot(string name) => m_Dictionary.GetValueOrDefault(name);

    protected override void OnCreateSingleton()
    {
        foreach (GameObject root in m_Roots)
        {
            // Add throws on a key it already holds, so the names in m_Roots must differ.
            m_Dictionary.Add(root.Name, root);
        }
    }

    protected override void OnDestroySingleton() => m_Dictionary.Clear();
}
