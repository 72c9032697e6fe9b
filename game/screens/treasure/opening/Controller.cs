/*
 * Leads the view through the opened chests, one at a time, and answers long taps on what they
 * held. Setup starts ShowResults, which waits for each chest before the next and hands the last
 * one to ShowEndResult. m_IsFinishShowingResults ties the two sides together: the routine takes it
 * back for each chest, and the long taps are dropped until it is set.
 */
using System.Collections;
using App.Sequence.TreasureBox;
using App.UI;
using Engine;

namespace App.Sequence.TreasureBoxOpening;

/// <summary>Goes through the opened chests. Behind a gift box the player's walk goes on.</summary>
public sealed class Controller : Component
{
    private readonly PlayerWalk m_Walk = new();
    private Model m_Model = null!;
    private View m_View = null!;

    /// <summary>All of the present chest shows: one may ask about its things.</summary>
    private bool m_IsFinishShowingResults;

    public void Setup(Model model, View view)
    {
        (m_Model, m_View) = (model, view);
        view.onLongTapIcon = OnLongTapIcon;
        view.onLongTapCommonItemIcon = OnLongTapCommonItemIcon;
        Enabled = true;
        StartRoutine(ShowResults());
        if (model.isCriterionBox)
        {
            m_Walk.Begin();
        }
    }

    /// <summary>
    /// Keeps OnUpdate from running before Setup has brought the model.
    /// </summary>
    protected override void OnCreate() => Enabled = false;

    protected override void OnUpdate()
    {
        if (m_Model.isCriterionBox && PlayerWalk.Character is { } character)
        {
            PlayerWalk.CheckCityBlock(character.position);
        }
    }

    /// <summary>
    /// Comes also where Begin was never called, as with ordinary chests, so End must bear that.
    /// </summary>
    protected override void OnDestroy() => m_Walk.End();

    private IEnumerator ShowResults()
    {
        for (int i = 0; i < m_Model.results.Count; i++)
        {
            OpenResult result = m_Model.results[i];
            m_IsFinishShowingResults = false;
            // Of three chests, 0 and 1 go through ShowResult and 2 through ShowEndResult; a single
            // chest goes straight to the end.
            if (i == m_Model.results.Count - 1)
            {
                m_View.ShowEndResult(result, () =>
                {
                    View.ShowLogs(result);
                    m_IsFinishShowingResults = true;
                });
                yield break;
            }

            // Declared inside the loop, so each chest has its own flag and a late callback can't
            // let the next one pass.
            bool isFinished = false;
            m_View.ShowResult(
                result,
                () =>
                {
                    View.ShowLogs(result);
                    isFinished = true;
                },
                () => m_IsFinishShowingResults = true);
            yield return Wait.Until(() => isFinished);
        }
    }

    private void OnLongTapIcon(OpenResult.Item item)
    {
        // An item of an unknown kind has no work and opens no window. GetItemWork also writes this
        // item's count into the shared work, so it is asked anew at each tap.
        if (m_IsFinishShowingResults && m_Model.GetItemWork(item) is { } work)
        {
            m_View.ShowItemDetailWindow(work, null);
        }
    }

    private void OnLongTapCommonItemIcon(CommonItemIconKind kind, int value)
    {
        if (m_IsFinishShowingResults)
        {
            m_View.ShowCommonItemDetailWindow(kind, value, null);
        }
    }
}
