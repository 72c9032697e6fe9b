using System;
using System.Collections.Generic;
using App.Sequence.PurchaseShop;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.TreasureBox;

/// <summary>Turns taps and drags into windows and requests, one at a time.</summary>
public sealed partial class Controller : Component
{
    private Model m_Model = null!;
    private View m_View = null!;
    private State m_State = State.Init;

    /// <summary>The list is being loaded because something in it was lost.</summary>
    private bool m_Refresh;

    private enum State
    {
        None = 0,
        Init = 1,
        LockMode = 2,
        UnlockMode = 3,
        ShowTreasureBoxWindow = 4,
        ThawingTreasureBox = 5,
        ShowHelp = 6,

        /// <summary>A chest is being opened, or the player is on his way out.</summary>
        End = 7,
    }

    public Action<IReadOnlyList<OpenResult>>? onGoToTreasureBoxOpening { private get; set; }

    public Action<Objective>? onGoToPurchaseShop { private get; set; }

    /// <summary>The slot on ice for whose chest the player buys a place; empty when there is none.</summary>
    public string openTargetTreausreBoxID { get; private set; } = "";

    public bool isBackable => !m_Model.connecting && m_State != State.ThawingTreasureBox;

    private State TabState => m_Model.filter switch
    {
        SortFilter.Filter.Locked => State.LockMode,
        SortFilter.Filter.Unlocked => State.UnlockMode,
        _ => State.None,
    };

    /// <summary>Nothing lies over the list, and nothing is under way.</summary>
    private bool isListFree => !m_Model.connecting && m_State is State.LockMode or State.UnlockMode;

    public void Setup(Model model, View view)
    {
        (m_Model, m_View) = (model, view);
        model.onOpenableTreasureBox = OnOpenableTreasureBox;
        model.onExtinctionTreasureBox = OnExtinctionTreasureBox;
        view.onClickTreasureBox = OnClickTreasureBox;
        view.onClickGetAll = OnClickGetAll;
        view.onFilterChanged = OnFilterChanged;
        view.onClickAddSlot = () => GoToSlotShop("");
        view.onClickHelp = OnClickHelp;
        view.onSuccessDraggedTreasureBox = OnClickFreeThaw;
        view.onFailDraggedTreasureBox = OnFailDraggedTreasureBox;
        m_State = TabState;
    }

    private void OnClickTreasureBox(TreasureBoxSlotWork slot)
    {
        if (!isListFree)
        {
            return;
        }

        if (!m_Model.IsActiveSlot(slot))
        {
            ShowExtinctionSlot();
        }
        else if (slot.slotType == TreasureBoxSlotWork.SlotType.Frozen)
        {
            if (m_Model.canMoveTreasureBox)
            {
                ShowFreeThawWindow(slot);
            }
            else
            {
                ShowThawSlotByGemWindow(slot, true);
            }
        }
        else if (slot.boxWork is { enableOpen: true })
        {
            OpenTreasureBox(slot);
        }
        else if (slot.boxWork is not null)
        {
            ShowOpenWindow(slot);
        }
    }

    private bool OnFilterChanged(SortFilter.Filter filter)
    {
        if (!isListFree || filter == m_Model.filter)
        {
            return false;
        }

        m_Model.ChangeFilter(filter, () =>
        {
            m_State = TabState;
            m_View.Refresh(false);
        });
        return true;
    }

    private void OnClickHelp()
    {
        if (isListFree)
        {
            m_State = State.ShowHelp;
            HelpWindow.Show(HelpWindow.HelpType.TreasureBox, null, RestoreTab);
        }
    }

    private void OnExtinctionTreasureBox()
    {
        // A chest that is on its way loads the list anyway. Those that were lost together are told of one by one, and gone by then.
        if (!m_Refresh && m_State != State.ThawingTreasureBox && m_Model.isAnyLost)
        {
            m_Refresh = true;
            m_Model.RefreshPaging(() =>
            {
                m_Refresh = false;
                m_View.Refresh(true);
            });
        }
    }

    private void OnOpenableTreasureBox()
    {
        if (m_Model.ExistOpenableTreasureBox())
        {
            m_View.ShowGetAllButton();
        }
    }

    /// <param name="targetId">The slot on ice for whose chest it is; empty when it is for none.</param>
    private void GoToSlotShop(string targetId)
    {
        if (!m_Model.connecting && m_State is State.UnlockMode or State.ShowTreasureBoxWindow)
        {
            openTargetTreausreBoxID = targetId;
            OnGoToPurchaseShop(Objective.TreasureBoxSlot);
        }
    }

    private void OnGoToPurchaseShop(Objective objective)
    {
        if (m_State != State.End)
        {
            Leave(State.End);
            onGoToPurchaseShop.Call(objective);
        }
    }

    /// <summary>For as long as the tabs can't be changed.</summary>
    private void Leave(State next)
    {
        m_State = next;
        m_View.DeactiveFilterTab();
    }

    private void RestoreTab()
    {
        m_State = TabState;
        m_View.ActiveFilterTab();
    }

    /// <summary>The list was out of date.</summary>
    private void Reload(Action? onFinish = null) => m_Model.RefreshPaging(() =>
    {
        RestoreTab();
        m_View.Refresh(true);
        onFinish.Call();
    });

    private void ShowExtinctionSlot() => Reload(m_View.ShowWarningExtinctionSlot);
}
