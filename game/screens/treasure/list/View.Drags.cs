using System;
using System.Collections.Generic;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.TreasureBox;

// A chest on ice is dragged to where it thaws, vanishes from its page, and flies to those in hand.
public sealed partial class View : DragAndDropView.IDroppedObject
{
    [Authored] private GameObject m_RootDragArea = null!;
    [Authored] private GameObject m_DragTargetForUnLock = null!;
    [Authored] private TreasureBoxTranslateFactory m_TreasureBoxTranslateFactory = null!;

    private readonly Queue<TreasureBoxIcon> m_TweenTreasureBoxIconQueue = [];

    /// <summary>The way is shown once a visit.</summary>
    private bool m_EnableTreasureBoxMoveAnimation = true;

    /// <summary>Why a chest that was dropped doesn't thaw.</summary>
    public enum DroppedFailStatus
    {
        /// <summary>There is no free place.</summary>
        CantMoveTreasureBox = 1,

        /// <summary>It is gone.</summary>
        ExtinctionTreasureBox = 2,
    }

    public Action<TreasureBoxSlotWork>? onSuccessDraggedTreasureBox { private get; set; }

    public Action<TreasureBoxSlotWork, DroppedFailStatus>? onFailDraggedTreasureBox { private get; set; }

    public bool BeginDragging(out int index, GameObject go, PointerEventData eventData)
    {
        index = 0;
        return go.GetComponent<TreasureBoxIcon>()?.content?.treasureBoxSlotWork?.boxWork is not null;
    }

    public void Dragging(GameObject go, PointerEventData eventData)
    {
    }

    /// <summary>The icon may show another chest by now: the stand-in knows the one that was picked up.</summary>
    public DragAndDropView.DroppedResult EndDragging(GameObject dragging, GameObject go, PointerEventData eventData)
    {
        if (eventData.PointerEnter != m_DragTargetForUnLock || m_Model.connecting || dragging.GetComponent<DraggableTreasureBoxIcon>()?.treasureBoxSlotWork is not { } slot)
        {
            SoundSetting.PlaySound(SoundSetting.Type.Fail);
            return DragAndDropView.DroppedResult.Failure;
        }

        bool isActive = m_Model.IsActiveSlot(slot);
        if (isActive && m_Model.canMoveTreasureBox)
        {
            onSuccessDraggedTreasureBox.Call(slot);
            return DragAndDropView.DroppedResult.Success;
        }

        onFailDraggedTreasureBox.Call(slot, isActive ? DroppedFailStatus.CantMoveTreasureBox : DroppedFailStatus.ExtinctionTreasureBox);
        return DragAndDropView.DroppedResult.Failure;
    }

    /// <summary>The chest shrinks away, and those after it on its page move up. One that no page shows is gone at once.</summary>
    public void StartExtinctionAnimation(TreasureBoxSlotWork slotWork, Action onFinish)
    {
        foreach (ListPage page in m_ListPageList)
        {
            RectTransform? free = null;
            for (int i = 0; i < page.listItemCount && page.GameObject.IsActive; i++)
            {
                TreasureBoxIcon icon = page.GetListItem<TreasureBoxIcon>(i)!;
                if (free is not null && icon.isVailidContent)
                {
                    icon.StartMoveLeftAnimation(free);
                }
                else if (free is null && icon.content?.treasureBoxSlotWork == slotWork)
                {
                    icon.StartExtinctionAnimation(onFinish);
                }
                else
                {
                    continue;
                }

                free = icon.rectTransform;
                m_TweenTreasureBoxIconQueue.Enqueue(icon);
            }

            if (free is not null)
            {
                return;
            }
        }

        onFinish();
    }

    public void SuccessMoveToThawedSlot(TreasureBoxSlotWork slotWork)
    {
        Refresh(true);
        if (m_EnableTreasureBoxMoveAnimation)
        {
            m_EnableTreasureBoxMoveAnimation = false;
            m_TreasureBoxTranslateFactory.CreateTranslateEffect(slotWork.boxWork);
        }
    }

    /// <summary>All icons stand in their own places again.</summary>
    private void ResetTweens()
    {
        while (m_TweenTreasureBoxIconQueue.TryDequeue(out TreasureBoxIcon? icon))
        {
            icon.Reset();
        }
    }
}
