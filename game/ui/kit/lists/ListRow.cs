/*
 * Fills the row on creation with copies of a template: CellSpread works out from the widths how
 * many fit and where their middles lie, and ListPage.CreateCell makes each one.
 */
using Engine;
using Fwk.Core;

namespace App.UI;

/// <summary>One row of a list: as many cells as fit beside each other.</summary>
public sealed class ListRow : Component
{
    [Authored] private float m_Margin;
    [Authored] private RectTransform m_TemplatePrefab = null!;

    private ListPage.IListItem?[] m_ListItemArray = [];

    public int listItemCount => m_ListItemArray.Length;

    /// <summary>Cells count from the left.</summary>
    public T? GetListItem<T>(int index)
        where T : class => (T?)m_ListItemArray[index];

    protected override void OnCreate()
    {
        // A template that is no prefab would show beside its copies; CreateCell turns each copy on
        // again.
        if (!Utilities.IsPrefab(m_TemplatePrefab.GameObject))
        {
            m_TemplatePrefab.GameObject.SetActive(false);
        }

        CellSpread columns = new(((RectTransform)Transform).Rect.Width, m_TemplatePrefab.Rect.Width, m_Margin);
        m_ListItemArray = new ListPage.IListItem?[columns.Count];
        for (int i = 0; i < m_ListItemArray.Length; i++)
        {
            RectTransform cell = ListPage.CreateCell(m_TemplatePrefab, Transform, i, out m_ListItemArray[i]);
            // Y and Z stay as the copy has them.
            cell.LocalPosition = cell.LocalPosition with { X = CellSpread.GetLocalX(cell, columns.GetCenter(i)) };
        }
    }
}
