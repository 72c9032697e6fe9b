/*
 * Lets the player try on, put on, exchange and take off equipment by touch. BeginDragging and
 * EndDragging frame a drag, which may start at a cell of the list or at a slot, and GetSlot tells
 * the two apart: it finds nothing for a cell of the list. The model decides whether a change is
 * allowed; after one that is, SetupPlayerWork has to run before Select, because the comparison
 * needs the new values as its base.
 */
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.EquipmentCustomization;

public sealed partial class View
{
    public bool BeginDragging(out int index, GameObject go, PointerEventData eventData)
    {
        index = 0;
        if (GetItem(go) is null)
        {
            return false;
        }

        // An item from the list shows its effect while it is dragged, without a sound. One that
        // comes from a slot is worn already.
        if (GetSlot(go) is null)
        {
            Preview(go, false);
        }

        return true;
    }

    public void Dragging(GameObject go, PointerEventData eventData)
    {
    }

    public DragAndDropView.DroppedResult EndDragging(GameObject dragging, GameObject go, PointerEventData eventData)
    {
        if (eventData.PointerEnter is not { } place || dragging.GetComponent<DraggableItemIcon>()?.itemWork is not { } item)
        {
            return DragAndDropView.DroppedResult.None;
        }

        SlotIcon? source = GetSlot(go);
        SlotIcon? target = GetSlot(place);
        // A worn item dropped anywhere on the list is taken off.
        bool isTakenOff = source is not null && place.Transform.IsChildOf(m_ItemPages.Transform);
        // From list to list both are null and thus equal, so that ends here as well as a drop on
        // the same slot.
        if (source == target || (target is null && !isTakenOff))
        {
            return DragAndDropView.DroppedResult.None;
        }

        // Without a target there must be a source here, as the check above lets only taking off
        // through. A source and a target exchange their items, and only an item from the list
        // needs a piece in the bag.
        bool isDone = target is null ? m_Model.Change(source!.slot, null)
            : source is null ? m_Model.Change(target.slot, item)
            : m_Model.Swap(source.slot, target.slot);
        if (!isDone)
        {
            SoundSetting.PlaySound(SoundSetting.Type.Fail);
            return DragAndDropView.DroppedResult.Failure;
        }

        SetupPlayerWork();
        // After an exchange the slot where the drag began is chosen; for an item from the list it
        // is the slot that received it.
        Select(source ?? target!);
        return DragAndDropView.DroppedResult.Success;
    }

    private static ItemWork? GetItem(GameObject go) => go.GetComponentInChildren<IItemIcon>()?.itemWork;

    private static SlotIcon? GetSlot(GameObject go) => go.GetComponentInParent<SlotIcon>();

    /// <summary>Shows how strong an item would make the player; one that the game doesn't know is as good as none.</summary>
    private void Preview(GameObject cell, bool fireSound)
    {
        if (cell.GetComponentInChildren<IItemIcon>() is not { } icon)
        {
            return;
        }

        // CompareValues runs while the item is worn for the trial, so it reads the tried values
        // against m_Values, which still holds the real ones. Try then puts everything back.
        if (m_Model.Try(m_Selected.slot, icon.itemWork, CompareValues))
        {
            m_ItemPages.Refresh(icon.itemWork?.itemId ?? 0);
        }

        if (fireSound)
        {
            SoundSetting.PlaySound(SoundSetting.Type.Decide);
        }
    }

    /// <summary>Tells of an item. What isn't worn yet can be put on from there.</summary>
    private void OnBeginLongTapIcon(GameObject go)
    {
        if (GetItem(go) is not { } item)
        {
            return;
        }

        // The button is offered only for an item from the list that no slot of any group holds.
        bool mayEquip = GetSlot(go) is null && !m_Model.IsEquipped(item);
        ItemDetail.Show(item, null, mayEquip ? Texts.Get("SYSTEM_BUTTON_EQUIP_SET") : "", mayEquip ? () => Equip(item) : null, HoldTouches());
    }

    private void Equip(ItemWork item)
    {
        if (m_Model.Change(m_Selected.slot, item))
        {
            SetupPlayerWork();
            // Chooses the same slot again, so that the list is built anew with the item now worn
            // there.
            Select(m_Selected);
        }
        else
        {
            SoundSetting.PlaySound(SoundSetting.Type.Fail);
        }
    }
}
