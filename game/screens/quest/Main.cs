using System.Collections.Generic;
using App.Sequence.PurchaseShop;

namespace App.Sequence.Quest;

/// <summary>What the player can do next, and what it pays.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;

    /// <summary>The server knows which quests the player has seen.</summary>
    private bool m_Finialized;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward) => m_Model.Setup(QuestType.Daily);

    public override bool IsFinalized() => base.IsFinalized() && m_Finialized;

    public override void Close()
    {
        base.Close();
        m_Model.DropNew(() => m_Finialized = true);
    }

    /// <summary>The way back from there leads here.</summary>
    public void OnGoToPurchseShop() => GoTo("PurchaseShop", true, new Dictionary<string, object?> { ["objective"] = Objective.WalkStone });

    protected override void OnCreate()
    {
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(View view)
    {
        WaitsFor(m_Model.connectNotifier);
        view.Setup(m_Model);
        view.onClickBack = Back;
        view.onGoToPurchaseShop = OnGoToPurchseShop;
        m_Controller.Setup(m_Model, view);
    }
}
