/*
 * Lets the player fill the pockets by dragging items from the pages below, move them between
 * pockets, or drag them back out. Each change goes through the model or straight to an ItemWork,
 * and Refresh then draws pockets and pages again, as both show the same works. Nothing is sent
 * from here; Main does that on leaving. Anchors, icons and the model's pockets share one index.
 */
using System;
using App.Sequence.Inventory;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.PocketRegistration;

/// <summary>The pockets, and below them what can be dragged into them.</summary>
public sealed class View : ScreenView, DragAndDropView.IDroppedObject
{
    /// <summary>Each one's pocket lies in it.</summary>
    [Authored] private Transform[] m_TransformPocketArray = [];
    [Authored] private DragAndDropView m_DragAndDropView = null!;
    [Authored] private ItemPages m_ItemPages = null!;
    [Authored] private Selectable m_ButtonFull = null!;

    private Model m_Model = null!;
    private PocketIcon[] m_PocketIcons = [];

    /// <summary>The pockets are always full: nobody has to see to it.</summary>
    private bool m_AutoFull;

    public void Setup(Model model)
    {
        m_Model = model;
        m_ItemPages.onLongTap = OnBeginLongTapOfItemIcon;
        // The pages are counted here, so the model's first block must have come before;
        // Model.ready tells when.
        m_ItemPages.Setup(model.inventory, 0);
        SetupPocketWork();
    }

    public void OnClickFull()
    {
        m_Model.FullPockets();
        Refresh();
    }

    public void OnClickReset()
    {
        m_Model.ResetPockets();
        Refresh();
    }

    public void OnClickHelp() => HelpWindow.Show(HelpWindow.HelpType.PocketRegistration, null, null);

    public void OnValueChangedAutoFull(bool isOn)
    {
        m_AutoFull = isOn;
        if (isOn)
        {
            // Fills once, at the switch. After that, an item dragged from the list takes as many
            // pieces as there is room for, and a touched pocket offers no change of count.
            // Switching off leaves the counts as they are.
            m_Model.FullPockets();
        }

        Refresh();
    }

    public bool BeginDragging(out int index, GameObject go, PointerEventData eventData)
    {
        index = 0;
        return GetItem(go) is not null;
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

        int source = FindPocket(go);
        int target = FindPocket(place);
        // Dropped over the pages, an item from a pocket goes back to the bag. One from the list
        // has source -1 and isn't taken out of anything.
        bool isTakenOut = source >= 0 && place.Transform.IsChildOf(m_ItemPages.Transform);
        // From the list to no pocket, both are -1 and nothing happens; the same goes for a pocket
        // dropped on itself, or beside both pockets and pages.
        if (target == source || (target < 0 && !isTakenOut))
        {
            return DragAndDropView.DroppedResult.None;
        }

        // From the list to pocket 2, the pocket gets as many as it has room for; from pocket 0 to
        // 2, the count is kept; from pocket 0 to the pages, pocket 0 is emptied. The model refuses
        // what isn't an ItemToolWork.
        if (!(target >= 0 ? m_Model.SetPocket(target, item, source >= 0) : m_Model.SetPocket(source, null, false)))
        {
            return DragAndDropView.DroppedResult.Failure;
        }

        Refresh();
        return DragAndDropView.DroppedResult.Success;
    }

    protected override void OnCreate()
    {
        // ConvertAll keeps the order, so that icon i belongs to anchor i, which FindPocket counts
        // by.
        m_PocketIcons = Array.ConvertAll(m_TransformPocketArray, static anchor => anchor.GameObject.GetComponentInChildren<PocketIcon>()!);
        foreach (PocketIcon icon in m_PocketIcons)
        {
            TouchReceiver touches = icon.GetComponent<TouchReceiver>()!;
            touches.onClick.AddListener(_ => OnClickPocketIcon(icon));
            touches.onBeginDrag.AddListener(m_DragAndDropView.OnBeginDragIcon);
            touches.onDrag.AddListener(m_DragAndDropView.OnDragIcon);
            touches.onEndDrag.AddListener(m_DragAndDropView.OnEndDragIcon);
        }
    }

    private static ItemWork? GetItem(GameObject go) => go.GetComponentInChildren<IItemIcon>()?.itemWork;

    /// <summary>
    /// Gives -1 for whatever lies in no pocket, such as a cell of the pages.
    /// </summary>
    private int FindPocket(GameObject go) => Array.FindIndex(m_TransformPocketArray, go.Transform.IsChildOf);

    private void OnBeginLongTapOfItemIcon(GameObject cell)
    {
        if (GetItem(cell) is { } item)
        {
            ItemDetail.Show(item, null, "", null, HoldTouches());
        }
    }

    private void OnClickPocketIcon(PocketIcon icon)
    {
        if (icon.itemWork is not { } item)
        {
            return;
        }

        SoundSetting.PlaySound(SoundSetting.Type.Decide);
        Action release = HoldTouches();
        if (m_AutoFull)
        {
            // No action for a new count is given here, so the pocket stays full.
            ItemCountChangeWindow.Show(item, release);
        }
        else
        {
            ItemCountChangeWindow.Show(
                item,
                count =>
                {
                    release();
                    item.SetPocket(count);
                    Refresh();
                },
                release);
        }
    }

    private void Refresh()
    {
        SetupPocketWork();
        // The pages change too: what is in a pocket can't be chosen there, and becomes free again
        // once it is taken out.
        m_ItemPages.Refresh();
    }

    private void SetupPocketWork()
    {
        for (int i = 0; i < m_PocketIcons.Length; i++)
        {
            // The model needs at least as many pockets as there are icons, or this index runs past
            // the end.
            m_PocketIcons[i].Setup(m_Model.pocketWorkArray[i], PocketIcon.DisplayType.LimitCount);
        }

        m_ButtonFull.Interactable = !m_AutoFull && m_Model.canFillUpPockets;
    }
}
