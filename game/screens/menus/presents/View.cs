/*
 * Fills a scrolling list of presents from the model and passes on the player's wishes to sort or
 * receive them. Setup hands over the model and has to come first, since the list, the sort window
 * and the receive clicks read it. Receiving goes through the model to OnReceived, which shows the
 * outcome in a window and then has the model fetch the boxes again, with ShowList as the callback.
 * ShowList reads its values afresh from the model, so it serves the first filling, a new sort and
 * a refresh alike.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Sequence.PresentBox;

/// <summary>The list of presents, and the windows that tell what became of them.</summary>
public sealed class View : ScreenView
{
    /// <summary>
    /// The position in this table is the index that the sort window hands back, and the texts go to
    /// that window in the same order. Each Sort value that the model can hold needs an entry,
    /// because ShowList dereferences the one it finds.
    /// </summary>
    private static readonly SortSetting[] m_SortSettings =
    [
        new("SYSTEM_SORT_ARRIVAL", Sort.New),
        new("SYSTEM_SORT_GEM_PRIO", Sort.Walkstone),
        new("SYSTEM_SORT_KEY_PRIO", Sort.TreasureBoxKey),
        new("SYSTEM_SORT_ITEM_PRIO", Sort.Item),
    ];

    [Authored] private Text m_TextSort = null!;
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private GameObject m_ListEmpty = null!;
    [Authored] private WrapContent m_WrapContent = null!;
    [Authored] private Button m_ButtonAllReceive = null!;
    [Authored] private Text m_TextPresentBoxCount = null!;
    [Authored] private ReceiveMultipleWindow m_ReceiveMultipleWindow = null!;
    [Authored] private ReceiveSingleWindow m_ReceiveSingleWindow = null!;
    [Authored] private ItemBoxExpansionProduction m_ItemBoxExpansionProduction = null!;
    [Authored] private GameObject m_SortFilterPrefab = null!;

    private Model m_Model = null!;
    /// <summary>
    /// Null until the sort window is first opened. OnDestroy hands it to SafeDestroy, so that the
    /// window doesn't outlast this screen.
    /// </summary>
    private SortFilter? m_SortFilter;

    public Action? onGoToPurchaseShop { private get; set; }

    public void Setup(Model model)
    {
        m_Model = model;
        ShowList();
    }

    public override void OnClickBack()
    {
        m_ScrollRect.StopMovement();
        base.OnClickBack();
    }

    public void OnClickHelp() => HelpWindow.Show(HelpWindow.HelpType.PresentBox, null, null);

    public void OnClickAllReceive() => m_Model.ReceivePresents(OnReceived);

    /// <summary>
    /// Wraps the one id in a list and ends in the same OnReceived as receiving all. ShowList gives
    /// this method to the rows as their click handler.
    /// </summary>
    public void OnClickReceive(string id) => m_Model.ReceivePresents([id], OnReceived);

    public void OnClickSort()
    {
        m_SortFilter = SortFilter.Open([m_SortFilterPrefab], m_SortSettings.Length);
        m_SortFilter.Setup(
            Array.ConvertAll(m_SortSettings, static setting => setting.textId),
            Array.FindIndex(m_SortSettings, setting => setting.sort == m_Model.sort),
            index => m_Model.ChangeSort(m_SortSettings[index].sort, ShowList));
    }

    protected override void OnDestroy() => Utilities.SafeDestroy(ref m_SortFilter);

    /// <summary>What the single window says.</summary>
    private static string GetDescription(PresentWork work) => work.isReceived ? Texts.Get("PRESENT_GET_SINGLE") : work.failureReason switch
    {
        ReceiveFailureReason.None => Texts.Get("ERROR_PRESENT_ALREADY_RECEIVED"),
        ReceiveFailureReason.Expire => Texts.Get("ERROR_PRESENT_EXPIRE"),
        ReceiveFailureReason.Inventory => Texts.Get("ERROR_PRESENT_BOX_OVER"),
        ReceiveFailureReason.OverPossession => Texts.Get("ERROR_PRESENT_STACK_OVER"),
        ReceiveFailureReason.OverKey => Texts.Get("ERROR_PRESENT_STACK_OVER_KEY"),
        ReceiveFailureReason.FailGrant => Texts.Get("ERROR_PRESENT_STACK_OVER_GEM"),
        _ => "",
    };

    private void ShowList()
    {
        // This one number drives the counter, the button, the empty notice and the rows, so they
        // can't disagree. At 0 the button is off and the notice shows.
        int count = m_Model.maxPresentBoxCount;
        m_TextSort.Content = Texts.Get(Array.Find(m_SortSettings, setting => setting.sort == m_Model.sort)!.textId);
        m_TextPresentBoxCount.Content = count.ToString(CultureInfo.InvariantCulture);
        m_ButtonAllReceive.Interactable = count > 0;
        m_ListEmpty.SetActive(count == 0);
        m_WrapContent.Show<ListItemArrived>(count, (row, index) => row.Setup(m_Model.GetPresentWork(index), OnClickReceive));
    }

    /// <summary>Tells of them, and asks for what is left.</summary>
    private void OnReceived(List<PresentWork> works)
    {
        ReceivePresents(works);
        // Follows at once, without waiting for a window to be closed. An empty answer opens no
        // window, but the list is still refreshed.
        m_Model.ConnectPresentBoxes(ShowList);
    }

    private void ReceivePresents(List<PresentWork> works)
    {
        // The number of presents answered for decides, not the number received. Of three with one
        // received, the multiple window shows a single row and leaves out the other two; with none
        // received a message takes its place.
        if (works.Count > 1)
        {
            List<PresentWork> received = works.FindAll(static work => work.isReceived);
            if (received.Count > 0)
            {
                m_ReceiveMultipleWindow.Show(received);
            }
            else
            {
                MessageBox.Show(Texts.Get("ERROR_PRESENT_RECEIVE_NONE"), Texts.Get("SYSTEM_DIALOG_INFORMATION"), parameter: MessageBox.WARNING_PARAMETER);
            }
        }
        else if (works.Count == 1)
        {
            // A full bag is the one failure that the player can mend here, so only it offers Yes
            // and No. ExpandItemBox is passed in either mode, but in Close mode the Yes button
            // that would run it is hidden.
            bool isFull = works[0].failureReason == ReceiveFailureReason.Inventory;
            m_ReceiveSingleWindow.Show(
                works[0],
                GetDescription(works[0]),
                isFull ? ReceiveSingleWindow.SelectionMode.YesNo : ReceiveSingleWindow.SelectionMode.Close,
                ExpandItemBox);
        }
    }

    private void ExpandItemBox() => m_ItemBoxExpansionProduction.Open(
        null,
        reason =>
        {
            // Too few walkstones lead on to the shop; other reasons are passed over here.
            if (reason == ItemBoxExpansionProduction.FailureReason.ShortWalkstone)
            {
                onGoToPurchaseShop.Call();
            }
        },
        static capacity => GameWork.instance?.maxInventoryCount = capacity);

    /// <summary>A choice of the sort window.</summary>
    private sealed record SortSetting(string textId, Sort sort);
}
