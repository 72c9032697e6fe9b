/*
 * Decides what a tap or a long press on an item of the bag leads to. Setup connects the view's
 * callbacks to the model and to the handlers here. A tap on an item usable on the map runs through
 * OfferUse, perhaps a warning, then UseItem and one of the two result handlers; other items lead
 * to the windows for equipping, selling or details. The player's status panel opens with the use
 * window, and the ways out of it have to close it again.
 */
using System;
using App.Network;
using App.Sound;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.ItemBox;

/// <summary>Says what a touched item is good for, and uses it.</summary>
public sealed class Controller : Component
{
    private Model m_Model = null!;
    private View m_View = null!;

    /// <summary>For developers: a long touch uses all that is in the bag.</summary>
    public static bool m_UseItemAtOnce { get; set; }

    public Action? onGoToEquipment { private get; set; }

    public Action<ItemWork>? onGoToSellShop { private get; set; }

    public void Setup(Model model, View view)
    {
        (m_Model, m_View) = (model, view);
        view.onClickIcon = OnClickIcon;
        view.onLongPressIcon = OnLongPressIcon;
        // Refresh is handed over as a callback, so the model decides when the filtered list is
        // ready; sorting is done when ChangeSort returns.
        view.onChangeFilter = (filter, sort) => model.ChangeFilter(filter, sort, view.Refresh);
        view.onChangeSort = sort =>
        {
            model.ChangeSort(sort);
            view.Refresh();
        };
        // Last, when model and view are both set.
        Enabled = true;
    }

    /// <summary>
    /// Stays off until Setup has supplied the model and the view.
    /// </summary>
    protected override void OnCreate() => Enabled = false;

    private void OnClickIcon(ItemWork itemWork)
    {
        // Taps are dropped while a request is running, so a second use can't start before the
        // first is answered.
        if (m_Model.requests.connecting)
        {
            return;
        }

        // Checked first, so a usable item never reaches the branches below. If its count is 0, the
        // tap does nothing at all, not even show details.
        if (itemWork.isMapEnable)
        {
            if (itemWork.count > 0)
            {
                OfferUse(itemWork);
            }
        }
        else if (Model.IsEuqipItem(itemWork))
        {
            m_View.ShowItemEquipWindow(itemWork, () => onGoToEquipment.Call());
        }
        else if (Model.IsCashItem(itemWork))
        {
            m_View.ShowItemSellWindow(itemWork, () => onGoToSellShop.Call(itemWork));
        }
        else
        {
            m_View.ShowItemDetailWindow(itemWork);
        }
    }

    /// <summary>What would do nothing is only told of. What is in force already can be renewed by one who knows that; health that is full needs no warning.</summary>
    private void OfferUse(ItemWork itemWork)
    {
        PlayerCondition.Effect effect = new PlayerCondition(GameWork.instance, GameWork.instance?.playerWork, true).CanUseItem(itemWork);
        bool isField = Model.IsFieldEfficacyItem(itemWork);
        // A field item is offered even if the check finds no effect; only other items stop here.
        if (effect == PlayerCondition.Effect.None && !isField)
        {
            m_View.ShowItemDetailWindow(itemWork);
            return;
        }

        // From here on the panel is open, which is why ClosePlayerStatusWindow is passed to the
        // windows that follow.
        m_View.ShowPlayerStatusWindow();
        // A field item with one duplicate name and an effect other than All gets the warning
        // first. With an empty list, or with All, it is used straight away.
        bool renews = isField && effect != PlayerCondition.Effect.All && Model.GetDuplicationEfficacyNameList(itemWork).Count > 0;
        m_View.ShowItemUseWindow(itemWork, renews ? () => ConfirmEfficancyItem(itemWork) : () => UseItem(itemWork), m_View.ClosePlayerStatusWindow);
    }

    private void OnLongPressIcon(ItemWork itemWork)
    {
        if (m_Model.requests.connecting)
        {
            return;
        }

        if (!m_UseItemAtOnce)
        {
            // The normal case: a long press shows details even for items that a tap would offer to
            // use.
            m_View.ShowItemDetailWindow(itemWork);
        }
        else if (itemWork.isMapEnable && itemWork.bagCount > 0)
        {
            m_View.ShowPlayerStatusWindow();
            // Guarded by bagCount, where the tap looks at count; bagCount is also what
            // UseItemToTheLimit measures by.
            m_View.ShowItemUseToLimitWindow(itemWork, () => UseItemToTheLimit(itemWork), m_View.ClosePlayerStatusWindow);
        }
    }

    /// <summary>
    /// Agreeing goes on to the same UseItem as without a warning.
    /// </summary>
    private void ConfirmEfficancyItem(ItemWork itemWork) =>
        m_View.ShowEfficancyWarningWindow(itemWork, () => UseItem(itemWork), m_View.ClosePlayerStatusWindow);

    private void UseItem(ItemWork itemWork) =>
        m_Model.UseItem(itemWork, () => OnSuccessUsedItem(itemWork, 1), code => OnFaildToUseItem(code, itemWork));

    private void UseItemToTheLimit(ItemWork itemWork)
    {
        // Has to be read before the request, because the number used is the difference afterwards:
        // 5 before and 2 left make 3.
        int prevItemCount = itemWork.bagCount;
        m_Model.DebugUseItemToTheLimit(itemWork, () => OnSuccessUsedItem(itemWork, prevItemCount - itemWork.bagCount));
    }

    private void OnSuccessUsedItem(ItemWork itemWork, int useItemCount)
    {
        SoundItemSetting.PlayItemSound(itemWork.itemId);
        // Only the result for magic books shows how many were used; the other window doesn't take
        // the number.
        if (itemWork.kind1 == ItemKind1.Magicbook)
        {
            m_View.ShowResultOfUsedMagicBook(itemWork, useItemCount, m_View.ClosePlayerStatusWindow);
        }
        else
        {
            m_View.ShowResultUsingItem(itemWork, m_View.ClosePlayerStatusWindow);
        }

        // Doesn't wait for the result window's callback, so the list is brought up to date right
        // away.
        m_View.ReflectInventory();
    }

    /// <summary>
    /// The code picks the message: two have their own, a group shares a rule for its text id, and
    /// the rest get a general one that names the item.
    /// </summary>
    private void OnFaildToUseItem(string errorCode, ItemWork itemWork)
    {
        switch (errorCode)
        {
            case NetworkError.BAD_REQUEST_MAX_INVENTORY_COUNT:
                m_View.ShowFailedItem("ITEM_BOX_ADD_SLOT_FAIL");
                break;
            case NetworkError.BAD_REQUEST_MAX_TREASURE_BOX_SLOT:
                m_View.ShowFailedToExtendTreasureSlot();
                break;
            case NetworkError.BAD_REQUEST_MAX_CURRENT_HP:
            case NetworkError.BAD_REQUEST_MAX_CURRENT_MP:
            case NetworkError.BAD_REQUEST_OUT_OF_STATUS_ABNORMAL:
            case NetworkError.BAD_REQUEST_MAX_PERMANENT_ATTACK:
            case NetworkError.BAD_REQUEST_MAX_PERMANENT_DEFENCE:
            case NetworkError.BAD_REQUEST_MAX_PERMANENT_HP:
            case NetworkError.BAD_REQUEST_MAX_PERMANENT_MP:
            case NetworkError.BAD_REQUEST_MAX_MAGIC_LV:
            case NetworkError.BAD_REQUEST_INVALID_ALL_EFFICACY_ACTIVATED_ERROR:
                // The text id is built from the code, so a code added to this group needs a text
                // under "ERROR_" plus that code.
                m_View.ShowFailedItem("ERROR_" + errorCode);
                break;
            default:
                m_View.ShowFailedToUseItem(itemWork);
                break;
        }

        // The messages above take no closing callback, so the panel is closed here for all of
        // them.
        m_View.ClosePlayerStatusWindow();
    }
}
