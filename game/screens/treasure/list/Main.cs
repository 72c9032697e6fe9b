/*
 * Ties the chest list's model, view and controller together and keeps its place between visits.
 * Bootstrap reads the saved parameters into the model and the fields, Setup hands those fields to
 * the view, and Backup writes the current state back under the same keys. OnCreate must have run
 * before Bootstrap, which already uses the model. The controller reports when a chest's results or
 * the shop should be shown, and the screen change is made here.
 */
using System.Collections.Generic;
using App.Sequence.PurchaseShop;
using App.Work;

namespace App.Sequence.TreasureBox;

/// <summary>The player's chests: those in hand, whose time runs, and those on ice.</summary>
public sealed class Main : ScreenMain<View>
{
    private const string FILTER = "Filter";
    private const string LOCKED_DISPLAY_TYPE = "LockedDisplayType";
    private const string UNLOCKING_DISPLAY_TYPE = "UnlockingDisplayType";
    private const string LOCKED_PAGE_NUMBER = "LockedPageNumber";
    private const string UNLOCKED_SCROLL_POSITION = "UnLockedScrollPosition";
    private const string OPEN_TARGET = "OpenTargetTreasureBoxID";

    private Model m_Model = null!;
    private Controller m_Controller = null!;
    /// <summary>
    /// This field and the next three only carry what Bootstrap has read over to Setup; Backup asks
    /// the view instead.
    /// </summary>
    private int m_LockedScrollListPageNumber;
    private float m_UnLockedScrollListScrollPosition;
    private View.UnlockingDisplayType m_ViewUnlockedDisplayType;
    private View.LockedDisplayType m_ViewLockedDisplayType;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward)
    {
        // Without parameters the tab comes from UserData, and the display fields keep their
        // defaults.
        if (parameters is null)
        {
            m_Model.Setup((SortFilter.Filter)UserData.instance.treasureBoxListTabMode);
            return;
        }

        SortFilter.Filter filter = Read(parameters, FILTER, SortFilter.Filter.Locked);
        m_ViewLockedDisplayType = Read(parameters, LOCKED_DISPLAY_TYPE, default(View.LockedDisplayType));
        m_ViewUnlockedDisplayType = Read(parameters, UNLOCKING_DISPLAY_TYPE, default(View.UnlockingDisplayType));
        // A position counts only for the tab that is shown. With the unlocked tab saved, a stored
        // page 3 is dropped and the locked list starts at 0.
        m_LockedScrollListPageNumber = filter == SortFilter.Filter.Locked ? Read(parameters, LOCKED_PAGE_NUMBER, 0) : 0;
        m_UnLockedScrollListScrollPosition = filter == SortFilter.Filter.Unlocked ? Read(parameters, UNLOCKED_SCROLL_POSITION, 0f) : 0;
        m_Model.Setup(filter, Read(parameters, OPEN_TARGET, ""));
    }

    public override void Backup(ref Dictionary<string, object?>? parameters)
    {
        parameters ??= [];
        // Without a view there is nothing newer to save, so display values already in the
        // dictionary stay.
        if (view is { } shown)
        {
            parameters[LOCKED_DISPLAY_TYPE] = shown.lockedDisplayType;
            parameters[UNLOCKING_DISPLAY_TYPE] = shown.unlockingDisplayType;
            parameters[LOCKED_PAGE_NUMBER] = shown.lockedScrollListPageNumber;
            parameters[UNLOCKED_SCROLL_POSITION] = shown.unLockedScrollListScrollPosition;
        }

        parameters[FILTER] = m_Model.filter;

        // They are those that the screen was asked with: a chest that has moved then must not move again.
        parameters.Remove(OPEN_TARGET);
        // An empty id leaves the key out, and the next Bootstrap then reads "".
        if (m_Controller.openTargetTreausreBoxID.Length > 0)
        {
            parameters[OPEN_TARGET] = m_Controller.openTargetTreausreBoxID;
        }
    }

    protected override void OnCreate() => (m_Model, m_Controller) = (GetComponent<Model>()!, GetComponent<Controller>()!);

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(View view)
    {
        view.Setup(m_Model, m_ViewUnlockedDisplayType, m_ViewLockedDisplayType, m_LockedScrollListPageNumber, m_UnLockedScrollListScrollPosition);
        view.onClickBack = OnClickBack;
        // Takes its first state from the model's filter, so the model must have been set up by
        // then.
        m_Controller.Setup(m_Model, view);
        m_Controller.onGoToTreasureBoxOpening = GoToTreasureBoxOpening;
        m_Controller.onGoToPurchaseShop = GoToPurchaseShop;
        WaitsFor(m_Model.connectNotifier);

        // The way back to the map asks before this screen closes.
        m_Model.SetUpdateRequest();
    }

    /// <summary>
    /// A missing key, a null and a value of another type all give the fallback. The type must match
    /// exactly: a boxed int read as float isn't converted.
    /// </summary>
    private static T Read<T>(Dictionary<string, object?> parameters, string name, T otherwise) => parameters.GetValueOrDefault(name) is T value ? value : otherwise;

    private void OnClickBack()
    {
        // Refuses while a request runs or a chest is being moved.
        if (m_Controller.isBackable)
        {
            Back();
        }
    }

    private void GoToTreasureBoxOpening(IReadOnlyList<OpenResult> results) => GoTo("TreasureBoxOpening", true, new() { ["Results"] = results });

    /// <summary>
    /// The slot id goes along only when a place is wanted. It is empty when the player came by the
    /// button for adding one, and so for no particular chest.
    /// </summary>
    private void GoToPurchaseShop(Objective objective) => GoTo("PurchaseShop", true, objective == Objective.WalkStone
        ? new() { ["objective"] = objective }
        : new() { ["objective"] = objective, [OPEN_TARGET] = m_Controller.openTargetTreausreBoxID });
}
