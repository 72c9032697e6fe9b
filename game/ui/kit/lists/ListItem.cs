using Engine;
using Fwk.Core;

namespace App.UI;

/// <summary>A cell with two looks, one for an entry and one for an empty place; its list shows the one that fits.</summary>
public sealed class ListItem : Component, ListPage.IListItem
{
    [Authored] private GameObject? m_ActivePrefab;
    [Authored] private GameObject? m_DeactivePrefab;

    private GameObject? m_Active;
    private GameObject? m_Deactive;

    public GameObject? active => m_Active;

    public GameObject? deactive => m_Deactive;

    public string name { set => Name = value; }

    public Transform transform => Transform;

    protected override void OnCreate()
    {
        m_Active = Utilities.Instantiate(m_ActivePrefab, Transform);
        m_Deactive = Utilities.Instantiate(m_DeactivePrefab, Transform);
    }

    protected override void OnDestroy()
    {
        Utilities.SafeDestroy(ref m_Active);
        Utilities.SafeDestroy(ref m_Deactive);
    }
}
