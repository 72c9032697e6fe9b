using System;
using App.Sound;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>The items at hand in a fight.</summary>
public sealed class Pocket : LinkMenu
{
    [Authored] private GameObject m_Sealed = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private PocketIcon[] m_PocketIconArray = [];

    /// <summary>Uses an item on what it was dropped on; false when that can't be.</summary>
    public Func<ItemWork, bool>? onUseItem { get; set; }

    /// <param name="pockets">The player's; empty ones have no item.</param>
    public void Setup(ItemWork?[] pockets)
    {
        for (int i = 0; i < m_PocketIconArray.Length; i++)
        {
            m_PocketIconArray[i].Setup(pockets[i], PocketIcon.DisplayType.Count);
        }
    }

    /// <summary>Who sleeps reaches for nothing.</summary>
    public new void SetSealed(bool value)
    {
        m_Sealed.SetActive(value);
        base.SetSealed(value);
    }

    public override DragAndDropView.DroppedResult EndDragging(GameObject dragging, GameObject go, PointerEventData eventData)
    {
        if (!IsOverDropArea(eventData) || dragging.GetComponent<DraggableItemIcon>()?.originalItemIcon is not PocketIcon { itemWork: { } item } icon)
        {
            return DragAndDropView.DroppedResult.None;
        }

        if (onUseItem?.Invoke(item) != true)
        {
            SoundManager.instance.Play("SE_FAIL");
            return DragAndDropView.DroppedResult.Failure;
        }

        icon.Refresh();
        return DragAndDropView.DroppedResult.Success;
    }

    protected override bool Select(GameObject icon)
    {
        ItemWork? item = icon.GetComponent<PocketIcon>()?.itemWork;
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, item?.description ?? "");
        return item is { pocketCount: > 0 };
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Sealed.SetActive(false);
    }
}
