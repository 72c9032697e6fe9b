/*
 * Shows the model's drips in pages of cells and lets the player drag one onto the machine. Setup
 * must come first: it takes the model, connects the listeners and creates the DripProduction that
 * the other methods use. BeginDragging hides the list and fills the machine; EndDragging either
 * hands a payable drip to onDraggedDripItem or brings the list back. PlayDrip runs the machine and
 * reports through onEndDrip. After a successful drop the list stays hidden until EndDripTween is
 * called from outside.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using App.Sound;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.Drips;

/// <summary>Pages of drips below the machine. The player drags one onto it; then the machine has the whole screen.</summary>
public abstract class DripView : ScreenView, DragAndDropView.IDroppedObject
{
    /// <summary>
    /// The pages of the WrapContent need this many cells. With fewer, some drips would not appear;
    /// with more, the same drip would stand on two pages.
    /// </summary>
    private const int ItemCountInPage = 12;
    private const float ShortWindowShowSec = 3;
    private const float FadeTime = 0.3f;

    /// <summary>They hide the list while something is on its way into the machine, until it has come out.</summary>
    [Authored] private TweenAnimation[] m_DripTweens = [];

    /// <summary>It hides the head of the screen while the machine works.</summary>
    [Authored] private TweenAnimation m_BarTween = null!;

    /// <summary>It uncovers the stage when the view has come. Without it the stage would hide the map at one stroke.</summary>
    [Authored] private TweenAnimation m_CurtainTween = null!;
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private WrapContent m_WrapContent = null!;
    [Authored] private DragPageScrollRect m_DragPageScrollRect = null!;
    [Authored] private PageDots m_PageDots = null!;
    [Authored] private Button m_BtnBack = null!;
    [Authored] private Button m_BtnHelp = null!;
    [Authored] private Button m_BtnNextPage = null!;
    [Authored] private Button m_BtnPrevPage = null!;
    [Authored] private GameObject m_EmptyMessage = null!;
    [Authored] private DripDetailWindow m_DetailWindow = null!;
    [Authored] private DripSummaryCard m_DripSummaryCard = null!;
    [Authored] private GameObject m_DragTargetForDrip = null!;

    /// <summary>Takes all touches while the machine works: one of them ends that.</summary>
    [Authored] private GameObject m_TimelineSkipper = null!;
    [Authored] private DripProduction m_ProductionPrefab = null!;

    /// <summary>
    /// Null until Setup has run, which is why Close and OnDestroy check it.
    /// </summary>
    private DripProduction m_Production = null!;
    /// <summary>
    /// Remembers which way the bar went last, so that its tween isn't played twice in the same
    /// direction.
    /// </summary>
    private bool m_IsBarHidden;

    public Action<DripWork>? onDraggedDripItem { private get; set; }

    /// <summary>The player wants another one of the same.</summary>
    public Action? onOneMoreDrip { private get; set; }

    /// <summary>All that a drip has brought was shown.</summary>
    public Action<DripWork>? onEndDrip { private get; set; }

    protected DripModel model { get; private set; } = null!;

    protected abstract HelpWindow.HelpType helpType { get; }

    /// <summary>
    /// Rounds up: 12 drips give (12 + 11) / 12 = 1 page, 13 give 2, and an empty list gives 0.
    /// </summary>
    private int pageCount => (model.currentDripItemCount + ItemCountInPage - 1) / ItemCountInPage;

    public void Setup(DripModel dripModel)
    {
        model = dripModel;
        m_BtnBack.OnClick.AddListener(OnClickBack);
        m_BtnHelp.OnClick.AddListener(() => HelpWindow.Show(helpType, null, null));
        m_BtnNextPage.OnClick.AddListener(() => m_DragPageScrollRect.MovePage(1));
        m_BtnPrevPage.OnClick.AddListener(() => m_DragPageScrollRect.MovePage(-1));
        m_DragPageScrollRect.onPageChanged.AddListener(OnPageChanged);
        // The listeners are added before Refresh below, so that pages it sets up can already be
        // filled.
        m_WrapContent.onInitializeItem.AddListener(OnInitializeItem);
        m_WrapContent.onInitializeItemList.AddListener(OnInitializeItemList);
        Utilities.AddPointerClickListener(m_TimelineSkipper, _ => m_Production.SkipToResult());
        m_Production = GameObject.Instantiate(m_ProductionPrefab);
        // The stage would cover the map at once, so its cameras stay off until RaiseCurtain.
        m_Production.isShown = false;
        Refresh();
        // The place exists before its work does. With an empty list, or while the first drip is
        // missing, the machine is left unfilled.
        if (model.currentDripItemCount > 0 && model.GetDripWork(0).work is { } first)
        {
            m_Production.ShowProducts(first);
        }
    }

    public override void Open()
    {
        base.Open();
        StartRoutine(RaiseCurtain());
    }

    public override void Close()
    {
        m_CurtainTween.Stop();
        m_Production?.isShown = false;
        base.Close();
    }

    /// <summary>Shows the list as it is now, on the same page if there is still one.</summary>
    public virtual void Refresh()
    {
        // One page has ends; of several, the first comes again after the last.
        bool infinity = pageCount > 1;
        m_EmptyMessage.SetActive(pageCount == 0);
        m_BtnNextPage.GameObject.SetActive(infinity);
        m_BtnPrevPage.GameObject.SetActive(infinity);
        m_ScrollRect.Movement = infinity ? ScrollMovement.Unrestricted : ScrollMovement.Elastic;
        m_DragPageScrollRect.infinity = infinity;
        // With one page or none there is nowhere to stay, so it goes back to page 0.
        m_DragPageScrollRect.RefreshPage(infinity ? m_DragPageScrollRect.currentPageNumber : 0, pageCount);
        m_WrapContent.autoActivateItem = !infinity;
        m_WrapContent.Resize(pageCount);
        m_WrapContent.Enabled = true;
    }

    /// <summary>Brings the list back.</summary>
    public void EndDripTween()
    {
        Array.ForEach(m_DripTweens, static tween => tween.Begin(true));
        // A failed drag comes here too, without the bar having been hidden. Then only the list has
        // to return.
        if (m_IsBarHidden)
        {
            m_IsBarHidden = false;
            m_BarTween.Begin(true);
        }
    }

    /// <summary>The machine works, and shows what comes out.</summary>
    public void PlayDrip(DripWork work, DripResultWork result)
    {
        if (!m_IsBarHidden)
        {
            m_IsBarHidden = true;
            m_BarTween.Begin(false);
        }

        m_TimelineSkipper.SetActive(true);
        // Post has set the count of this same work to what remains, so CanDrip tells here whether
        // another one can be paid for.
        m_Production.Play(work, result, GetResultMessage(result.itemWork?.name ?? ""), model.CanDrip(work), onOneMoreDrip, () =>
        {
            m_TimelineSkipper.SetActive(false);
            onEndDrip.Call(work);
        });
    }

    bool DragAndDropView.IDroppedObject.BeginDragging(out int index, GameObject go, PointerEventData eventData)
    {
        index = 0;
        // A cell whose drip hasn't come yet, or that has none, can't be dragged.
        if (go.GetComponentInChildren<DripIcon>()?.work is not { } work)
        {
            return false;
        }

        // From here on the list is hidden, so EndDragging must bring it back unless the drip is
        // accepted.
        Array.ForEach(m_DripTweens, static tween => tween.Begin(false));
        m_DripSummaryCard.GameObject.SetActive(true);
        m_DripSummaryCard.Setup(work);
        m_Production.ShowProducts(work);
        return true;
    }

    void DragAndDropView.IDroppedObject.Dragging(GameObject go, PointerEventData eventData)
    {
    }

    DragAndDropView.DroppedResult DragAndDropView.IDroppedObject.EndDragging(GameObject dragging, GameObject go, PointerEventData eventData)
    {
        m_DripSummaryCard.GameObject.SetActive(false);
        // Null when it was dropped beside the target. That fails with the sound alone; the message
        // about a shortage is for a drip that did hit the target but can't be paid for.
        DripWork? work = eventData.PointerEnter == m_DragTargetForDrip ? dragging.GetComponent<DraggableDripIcon>()?.work : null;
        if (work is not null && model.CanDrip(work))
        {
            SoundManager.instance.Play("SE_DRIP_TARGET");
            onDraggedDripItem.Call(work);
            return DragAndDropView.DroppedResult.Success;
        }

        SoundManager.instance.Play("SE_FAIL");
        EndDripTween();
        if (work is not null)
        {
            AutoCloseMessageBox.Show(GetShortageMessage(work), ShortWindowShowSec, parameter: AutoCloseMessageBox.WARNING_PARAMETER);
        }

        return DragAndDropView.DroppedResult.Failure;
    }

    /// <param name="name">What has come out.</param>
    protected abstract string GetResultMessage(string name);

    /// <summary>Why the player can't pay for a drip.</summary>
    protected abstract string GetShortageMessage(DripWork work);

    /// <summary>
    /// The production was created without this view as its parent, so it has to be destroyed
    /// separately.
    /// </summary>
    protected override void OnDestroy() => m_Production?.GameObject.Destroy();

    private IEnumerator RaiseCurtain()
    {
        yield return Wait.Seconds(FadeTime);
        // The player may have left during the wait. Switching the cameras on now would undo what
        // Close did.
        if (!isClosing)
        {
            m_Production.isShown = true;
            m_CurtainTween.Begin(false);
        }
    }

    private void OnPageChanged(int newPageNumber)
    {
        int page = m_DragPageScrollRect.NormalizePageNumber(newPageNumber);
        m_PageDots.Show(page, pageCount);
        // The model wants a position in the list from 0 to below 1: page 2 of 5 gives 0.4. An
        // empty list gives 0, as the division would yield no number.
        model.LoadData(pageCount == 0 ? 0 : (float)page / pageCount, null);
    }

    /// <summary>A page shows another part of the list.</summary>
    private void OnInitializeItem(RectTransform item, int wrapIndex, int realIndex)
    {
        ListPage page = item.GetComponent<ListPage>()!;
        // When the pages go round, realIndex can lie outside the list, so it is normalized first.
        // Page 2 begins at drip 24; with 30 drips its first 6 cells are filled and the others show
        // their empty side.
        int first = m_DragPageScrollRect.NormalizePageNumber(realIndex) * ItemCountInPage;
        for (int i = 0; i < page.listItemCount; i++)
        {
            ListItem cell = page.GetListItem<ListItem>(i)!;
            bool isFilled = first + i < model.currentDripItemCount;
            cell.active!.SetActive(isFilled);
            cell.deactive!.SetActive(!isFilled);
            if (isFilled)
            {
                // The drip itself may still be loading. The icon gets its place now and waits for
                // the work.
                cell.active.GetComponent<DripIcon>()!.Setup(model.GetDripWork(first + i), model);
            }
        }
    }

    private void OnInitializeItemList(List<RectTransform> items)
    {
        // The cells receive the touches that start on them, so their drags are passed on to the
        // pager; otherwise the pages couldn't be moved from there. Inactive cells are included
        // because they may be filled later.
        foreach (TouchReceiver touches in items.SelectMany(static item => item.GameObject.GetComponentsInChildren<TouchReceiver>(true)))
        {
            touches.onBeginDrag.AddListener(m_DragPageScrollRect.OnBeginDrag);
            touches.onDrag.AddListener(m_DragPageScrollRect.OnDrag);
            touches.onEndDrag.AddListener(m_DragPageScrollRect.OnEndDrag);
            touches.onBeginLongTap.AddListener(OnBeginLongTapIcon);
        }
    }

    private void OnBeginLongTapIcon(GameObject cell)
    {
        if (cell.GetComponentInChildren<DripIcon>()?.work is { } work)
        {
            m_DetailWindow.Setup(work);
        }
    }
}
