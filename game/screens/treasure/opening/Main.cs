/*
 * Takes the opened chests from the screen's parameters, waits for the model and then sets the view
 * and the controller going. Bootstrap fills the model either from ready results or from the reward
 * of a gift box, and IsReady holds back until the model has finished its update. With nothing to
 * show, Open leaves again at once.
 */
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.Sequence.TreasureBox;
using App.UI;
using App.Work;

namespace App.Sequence.TreasureBoxOpening;

/// <summary>Opens chests one after the other, and shows what was in them.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;
    private bool m_FromHome;

    /// <summary>
    /// A box that the database doesn't know, or no database, gives type 0, and missing items give
    /// an empty list.
    /// </summary>
    public static OpenResult ToOpenResult(GameWork.CriterionBoxInformation.Reward reward) => new(
        Database.instance?.GetCriterionBox(reward.id)?.treasureBoxType ?? 0,
        reward.freeWalkStoneCount,
        reward.treasureBoxKeyCount,
        (reward.items ?? []).Select(static item => new OpenResult.Item(item.id, item.count, item.destroyedCount, item.isNew, item.isPresentBox)));

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward)
    {
        m_FromHome = parameters?.GetValueOrDefault("FromHome") is true;
        // Results win if both are given. Without parameters the first test holds, but there is no
        // reward, so the other branch sets up an empty list.
        if (parameters?.ContainsKey("Results") != true && parameters?.GetValueOrDefault("CriterionReward") is GameWork.CriterionBoxInformation.Reward reward)
        {
            m_Model.Setup([ToOpenResult(reward)], isCriterionBox: true, checkNewFlags: true);
        }
        else
        {
            m_Model.Setup(parameters?.GetValueOrDefault("Results") as IReadOnlyList<OpenResult> ?? [], isCriterionBox: false, checkNewFlags: false);
        }
    }

    public override void Open()
    {
        // In here and Out in Close must stay paired; both go by the flag that Bootstrap has set.
        if (m_FromHome)
        {
            RaycastGuard.instance?.In();
        }

        base.Open();
        if (m_Model.results.Count == 0)
        {
            // Nothing would ever show the way out.
            Back();
        }
    }

    public override void Close()
    {
        base.Close();
        if (m_FromHome)
        {
            RaycastGuard.instance?.Out();
        }
    }

    protected override void OnCreate() => (m_Model, m_Controller) = (GetComponent<Model>()!, GetComponent<Controller>()!);

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(View view)
    {
        Owns(new HeldFeeds());
        view.onClickBack = Back;
        view.Setup(m_Model);
        // Comes last, because the controller starts showing chests at once and the view needs its
        // model for that.
        m_Controller.Setup(m_Model, view);
    }
}
