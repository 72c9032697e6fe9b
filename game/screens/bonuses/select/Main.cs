using System.Collections;
using System.Collections.Generic;
using App.Work;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.SelectBlockBonus;

/// <summary>All of a neighborhood is open: the player takes one of three rewards.</summary>
public sealed class Main : SequenceBase
{
    private Model m_Model = null!;
    private View? m_View;
    private Controller m_Controller = null!;
    private bool m_Initialized;
    private bool m_Finalized;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward)
    {
        if (parameters?.GetValueOrDefault("blockBonusInfo") is NotReceivedBlockBonusWork work)
        {
            m_Model.Setup(work);
        }
    }

    public override bool IsInitialized() => m_Initialized;

    public override bool IsFinalized() => m_Finalized;

    public override void Open() => m_View!.Open();

    public override void Close() => m_View!.Close();

    protected override void OnCreate()
    {
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override void OnStart() => StartRoutine(Initialize());

    protected override void OnDestroy()
    {
        Utilities.SafeDestroy(ref m_View);
        m_Controller.AddLog();
    }

    private IEnumerator Initialize()
    {
        yield return View.Create(view => m_View = view);
        if (!m_Model.ready)
        {
            // Nothing to choose from: only the way back is left.
            m_Model.Setup(new NotReceivedBlockBonusWork("", "", 0, 0, 0));
        }

        m_View!.onFinishLongestTween = () => m_Finalized = true;
        m_View.Setup(m_Model);
        m_Controller.onGoToHome = Back;
        m_Controller.Setup(m_Model, m_View);
        m_Initialized = true;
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

        SequenceManager.instance?.Back();
    }
}
