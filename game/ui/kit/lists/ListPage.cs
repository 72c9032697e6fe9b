using System.Globalization;
using System.Numerics;
using Engine;

namespace App.UI;

/// <summary>One page of a list: a grid of as many cells as fit.</summary>
public sealed class ListPage : Component
{
    [Authored] private Vector2 m_Margin;
    [Authored] private RectTransform m_Prefab = null!;

    private IListItem?[] m_ListItemArray = [];

    /// <summary>What a cell of a page or row is to its list.</summary>
    public interface IListItem
    {
        string name { set; }

        Transform transform { get; }
    }

    public int listItemCount => m_ListItemArray.Length;

    /// <summary>Cells count from the upper left, row by row.</summary>
    public T? GetListItem<T>(int index)
        where T : class => (T?)m_ListItemArray[index];

    /// <summary>A new cell at its number's place in the order of the tree.</summary>
    internal static RectTransform CreateCell(RectTransform template, Transform parent, int index, out IListItem? item)
    {
        GameObject cell = GameObject.Instantiate(template.GameObject, parent);
        cell.Name = string.Create(CultureInfo.InvariantCulture, $"ListItem {index:D2}");
        cell.SetActive(true);
        item = cell.GetComponent<IListItem>();
        return (RectTransform)cell.Transform;
    }

    protected override void OnCreate()
    {
        Vector2 size = ((RectTransform)Transform).Rect.Size;
        CellSpread columns = new(size.X, m_Prefab.Rect.Width, m_Margin.X);
        CellSpread rows = new(size.Y, m_Prefab.Rect.Height, m_Margin.Y);
        m_ListItemArray = new IListItem?[columns.Count * rows.Count];
        for (int i = 0; i < m_ListItemArray.Length; i++)
        {
            RectTransform cell = CreateCell(m_Prefab, Transform, i, out m_ListItemArray[i]);
            (int row, int column) = int.DivRem(i, columns.Count);
            cell.LocalPosition = new Vector3(
                CellSpread.GetLocalX(cell, columns.GetCenter(column)),
                CellSpread.GetLocalY(cell, rows.GetCenter(row)),
                0);
        }
    }
}
