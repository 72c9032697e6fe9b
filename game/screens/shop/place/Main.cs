/*
 * Runs the screen of one shop, or of the buyer if no place number is given. Bootstrap reads the
 * parameters and starts the model's requests, and IsReady stays false until the first page and the
 * size of the bag are known. Setup then joins model, view and controller.
 */
using System.Collections.Generic;
using App.Sequence.PurchaseShop;
using App.UI;
using App.Work;
using Fwk.Scene;

namespace App.Sequence.ItemShop;

/// <summary>A shop in town that sells to the player, or the one that buys the player's things.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;
    private bool m_ViaMenuShop;
    private ItemWork? m_OpenTargetItemWork;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward)
    {
        parameters ??= [];
        m_ViaMenuShop = parameters.ContainsKey("ViaMenuShop");
        m_OpenTargetItemWork = parameters.GetValueOrDefault("SellItemWork") as ItemWork;
        // A number that is missing or no int falls back to the selling side.
        m_Model.Setup(parameters.GetValueOrDefault("PlaceFunctionId") as int? ?? Constants.SELL_SHOP_PLACE_FUNCTION_ID);
    }

    public override void Open()
    {
        if (!m_ViaMenuShop)
        {
            // Close undoes this under the same flag, so the flag must not change in between.
            RaycastGuard.instance?.In();
        }

        base.Open();
    }

    public override void Close()
    {
        base.Close();
        if (!m_ViaMenuShop)
        {
            RaycastGuard.instance?.Out();
        }

        // Without a view the list is empty, and the model then sends nothing.
        m_Model.DropNewPostItems(view?.showedNewItemIds ?? []);
    }

    protected override void OnCreate() => (m_Model, m_Controller) = (GetComponent<Model>()!, GetComponent<Controller>()!);

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(View view)
    {
        WaitsFor(m_Model.connectNotifier);
        view.Setup(m_Model);
        view.onClickBack = Back;
        m_Controller.Setup(m_Model, view);
        m_Controller.onGoToPurchaseShop = () => GoTo("PurchaseShop", true, new Dictionary<string, object?> { ["objective"] = Objective.WalkStone });
        m_Controller.onSoldList = GoHome;
        if (m_OpenTargetItemWork is { } item)
        {
            // Needs the controller's Setup first. The window opens only in grid mode; otherwise
            // the controller passes over the call.
            m_Controller.ForceDisplayItemDetailWindow(item);
        }
    }

    /// <summary>There is nothing left to go back to.</summary>
    private void GoHome()
    {
        BackKey.instance?.Clear();
        GoTo("Home", false, new Dictionary<string, object?> { ["Backward"] = true });
    }
}
