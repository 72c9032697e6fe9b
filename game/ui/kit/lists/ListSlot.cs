using System.Collections.Generic;
using Engine;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>A cell that shows one of several kinds of slot; each kind is made when it is first shown.</summary>
public sealed class ListSlot : Component, ListPage.IListItem
{
    [Authored] private List<GameObject> m_SlotPrefabs = [];

    private GameObject?[] m_Instances = [];
    private int m_CurrentActiveIndex = -1;

    public TouchReceiver? touchReceiver { get; set; }

    /// <summary>The slot that shows now.</summary>
    public GameObject? active { get; set; }

    public string name { set => Name = value; }

    public Transform transform => Transform;

    /// <summary>Gives the slot that shows from now on.</summary>
    public GameObject? ChangeActiveSlot(int index)
    {
        if (index == m_CurrentActiveIndex)
        {
            return active;
        }

        GameObject slot = m_Instances[index] ??= GameObject.Instantiate(m_SlotPrefabs[index], Transform);
        active?.SetActive(false);
        slot.SetActive(true);
        m_CurrentActiveIndex = index;
        return active = slot;
    }

    protected override void OnCreate()
    {
        touchReceiver = GetComponent<TouchReceiver>();
        m_Instances = new GameObject?[m_SlotPrefabs.Count];
        ChangeActiveSlot(0);
    }
}
