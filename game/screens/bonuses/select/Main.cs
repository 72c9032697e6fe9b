using System.Collections.Generic;
using App.Work;

namespace App.Sequence.SelectBlockBonus;

/// <summary>All of a neighborhood is open: the player takes one of three rewards.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward)
    {
        if (parameters?.GetValueOrDefault("blockBonusInfo") is NotReceivedBlockBonusWork work)
        {
            m_Model.Setup(work);
        }
    }

    protected override void OnCreate()
    {
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override void Setup(View view)
    {
        if (!m_Model.ready)
        {
            // Nothing to choose from: only the way back is left.
            m_Model.Setup(new NotReceivedBlockBonusWork("", "", 0, 0, 0));
        }

        view.Setup(m_Model);
        m_Controller.onGoToHome = Back;
        m_Controller.Setup(m_Model, view);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_Controller.AddLog();
    }

    /// <summary>Home shows the next bonus, if there is one.</summary>
    private void Back(NotReceivedBlockBonusWork? work)
    {
        if (work is not null)
        {
            GameWork.instance?.SetBlockBonusInformation(work.blockId, work.blockName, work.bonusVmp, work.bonusGold, work.bonusLvExp);
        }
        else
        {
            // An answer that was under way before the choice may have told of the same bonus once more.
            GameWork.instance?.ClearBlockBonusInformation();
        }

        Back();
    }
}
