/*
 * Ties the present box's model and view together: Bootstrap sends the first request, IsReady holds
 * the view back until it is answered, and Setup then connects the two.
 */
using System.Collections.Generic;
using App.Sequence.PurchaseShop;

namespace App.Sequence.PresentBox;

/// <summary>What the player was sent, to be received one by one or all at once.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;

    /// <summary>
    /// Needs the model that OnCreate fetches, so OnCreate has to come first.
    /// </summary>
    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward) => m_Model.Setup();

    public void OnGoToPurchseShop() => GoTo("PurchaseShop", true, new Dictionary<string, object?> { ["objective"] = Objective.WalkStone });

    protected override void OnCreate() => m_Model = GetComponent<Model>()!;

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(View view)
    {
        view.Setup(m_Model);
        view.onClickBack = Back;
        view.onGoToPurchaseShop = OnGoToPurchseShop;
        WaitsFor(m_Model.requests);
    }
}
