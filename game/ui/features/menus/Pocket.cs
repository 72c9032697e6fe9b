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
    private bool m_IsFilled;

    /// <summary>Uses an item on what it was dropped on; false when that can't be.</summary>
    public Func<ItemWork, bool>? onUseItem { get; set; }

    /// <summary>Called again, it only changes what is another item by now.</summary>
    /// <param name="pockets">The player's; empty ones have no item.</param>
    public void Setup(ItemWork?[] pockets)
    {
        for (int i = 0; i < m_PocketIconArray.Length; i++)
        {
            if (!m_IsFilled || m_PocketIconArray[i].itemWork != pockets[i])
            {
                m_PocketIconArray[i].Setup(pockets[i], PocketIcon.DisplayType.Count);
            }
        }

        m_IsFilled = true;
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
