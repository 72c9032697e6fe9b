using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using Engine;
using Fwk.Core;

namespace Fwk.Graphics.UI;

/// <summary>Shows a list of any length with only as many items as fit the view and one more: what leaves it at one end comes back at the other.</summary>
[ExecutionOrder(100)]
public sealed class WrapContent : Component
{
    /// <summary>An item this near to the place where it would change ends stays.</summary>
    private const float Tolerance = 0.0001f;

    [Authored] private RectTransform m_Template = null!;
    [Authored] private RectTransform m_Viewport = null!;
    [Authored] private Direction m_Direction;
    [Authored] private int m_MaxNumberOfItems;
    [Authored] private bool m_AutoActivateItem = true;
    [Authored] private bool m_Infinity;
    [Authored] private Event<RectTransform, int, int> m_OnInitializeItem = new();
    [Authored] private Event<List<RectTransform>> m_OnInitializeItemList = new();

    private RectTransform m_RectTransform = null!;
    private List<RectTransform>? m_ItemList;
    private float m_ItemSize;

    /// <summary>Where the first entry lies: at the template's place.</summary>
    private float m_Start;
    private bool m_Initialized;
    private Action<RectTransform, int>? m_Setup;

    public enum Direction
    {
        Horizontal,
        Vertical,
    }

    /// <summary>Entries of the list; any number when negative.</summary>
    public int maxNumberOfItems => m_MaxNumberOfItems;

    /// <summary>Along the list; 0 before there are items.</summary>
    public float itemSize => m_ItemSize;

    /// <summary>Items outside the list are hidden; counts from each item's next placement on.</summary>
    public bool autoActivateItem { get => m_AutoActivateItem; set => m_AutoActivateItem = value; }

    /// <summary>An item shows another entry now: the item, its number among the items, and the entry's number.</summary>
    public Event<RectTransform, int, int> onInitializeItem => m_OnInitializeItem;

    /// <summary>The items were made, which happens in the first frame that this component sees.</summary>
    public Event<List<RectTransform>> onInitializeItemList => m_OnInitializeItemList;

    public List<RectTransform>? itemList => m_ItemList;

    private int Axis => (int)m_Direction;

    /// <summary>Numbers grow to the right and downwards.</summary>
    private float Sign => m_Direction == Direction.Horizontal ? 1 : -1;

    /// <summary>Reports every item again.</summary>
    public void Refresh()
    {
        for (int i = 0; m_Initialized && i < m_ItemList!.Count; i++)
        {
            Report(m_ItemList[i], i, GetRealIndex(m_ItemList[i]));
        }
    }

    /// <summary>Shows a list from now on.</summary>
    /// <param name="count">How many entries it has.</param>
    /// <param name="setup">Fills an item, by its component of that type, with the entry of a number.</param>
    public void Show<T>(int count, Action<T, int> setup)
        where T : class
    {
        m_Setup = (item, index) =>
        {
            if (item.GetComponent<T>() is { } row)
            {
                setup(row, index);
            }
        };
        Resize(count);
        Enabled = true;
    }

    public void Resize(int value) => Resize(value, m_Infinity);

    /// <param name="value">Entries of the list.</param>
    /// <param name="infinity">It has no ends: the content is as long as its items.</param>
    public void Resize(int value, bool infinity)
    {
        m_MaxNumberOfItems = value;
        m_Infinity = infinity;
        if (m_Initialized)
        {
            FitContent(m_ItemList!.Count);
            Refresh();
        }
    }

    protected override void OnCreate()
    {
        m_RectTransform = (RectTransform)Transform;
        if (!Utilities.IsPrefab(m_Template.GameObject))
        {
            m_Template.GameObject.SetActive(false);
        }
    }

    protected override void OnUpdate()
    {
        if (!m_Initialized)
        {
            CreateItems();
        }

        Recycle();
    }

    /// <summary>Springs and jumps move the content only after the updates.</summary>
    protected override void OnLateUpdate()
    {
        if (m_Initialized)
        {
            Recycle();
        }
    }

    protected override void OnDestroy()
    {
        for (int i = (m_ItemList?.Count ?? 0) - 1; i >= 0; i--)
        {
            m_ItemList![i].GameObject.Destroy();
        }

        m_ItemList = null;
        m_Initialized = false;
    }

    private void CreateItems()
    {
        m_ItemSize = m_Template.Rect.Size[Axis];
        if (m_ItemSize <= 0)
        {
            throw new InvalidOperationException($"The template {m_Template.Name} has no length along the list.");
        }

        int count = (int)MathF.Ceiling(m_Viewport.Rect.Size[Axis] / m_ItemSize) + 1;
        FitContent(count);
        m_Start = Sign * m_Template.AnchoredPosition[Axis];
        m_ItemList = new List<RectTransform>(count);
        for (int i = 0; i < count; i++)
        {
            GameObject item = GameObject.Instantiate(m_Template.GameObject, m_RectTransform);
            item.Name = i.ToString("D2", CultureInfo.InvariantCulture);
            item.SetActive(true);
            Place((RectTransform)item.Transform, i, i);
            m_ItemList.Add((RectTransform)item.Transform);
        }

        m_OnInitializeItemList.Invoke(m_ItemList);
        m_Initialized = true;
    }

    /// <summary>Brings each item that is further than half of all items from the middle of the view to where it is next seen.</summary>
    private void Recycle()
    {
        float center = Sign * (m_Viewport.Rect.Center - m_RectTransform.AnchoredPosition)[Axis];
        int count = m_ItemList!.Count;
        float total = m_ItemSize * count;
        for (int i = 0; i < count; i++)
        {
            float position = Sign * m_ItemList[i].AnchoredPosition[Axis];
            float distance = position + (m_ItemSize / 2) - center;
            float excess = MathF.Abs(distance) - (total / 2);
            if (excess >= Tolerance)
            {
                // A jump may pass any number of entries: the item only hears of the one it ends at.
                int rounds = int.Max((int)MathF.Ceiling((excess - Tolerance) / total), 1);
                Place(m_ItemList[i], i, GetRealIndex(m_ItemList[i]) - (MathF.Sign(distance) * rounds * count));
            }
        }
    }

    private void FitContent(int itemCount)
    {
        Vector2 size = m_RectTransform.SizeDelta;
        size[Axis] = m_ItemSize * (m_Infinity || m_MaxNumberOfItems < 0 ? itemCount : m_MaxNumberOfItems);
        m_RectTransform.SizeDelta = size;
    }

    /// <summary>The entry whose place the item has.</summary>
    private int GetRealIndex(RectTransform item) => (int)MathF.Round(((Sign * item.AnchoredPosition[Axis]) - m_Start) / m_ItemSize);

    private void Place(RectTransform item, int wrapIndex, int realIndex)
    {
        Vector2 position = item.AnchoredPosition;
        position[Axis] = Sign * (m_Start + (realIndex * m_ItemSize));
        item.AnchoredPosition = position;
        Report(item, wrapIndex, realIndex);
    }

    private void Report(RectTransform item, int wrapIndex, int realIndex)
    {
        bool isInList = m_MaxNumberOfItems < 0 || (realIndex >= 0 && realIndex < m_MaxNumberOfItems);
        item.GameObject.SetActive(!m_AutoActivateItem || isInList);
        if (isInList && m_Setup is not null)
        {
            // One that can't be shown must not keep the others from showing.
            Guard.Call(m_Setup, item, realIndex, this);
        }

        m_OnInitializeItem.Invoke(item, wrapIndex, realIndex);
    }
}
