/*
 * Joins the bag's model, controller and view and leads to other screens. OnCreate finds the two
 * components, Bootstrap asks for the first page, and IsReady holds the screen back until it has
 * come. Setup then wires the callbacks, so the view's first Refresh finds the list already filled.
 */
using System.Collections.Generic;
using App.Work;

namespace App.Sequence.ItemBox;

/// <summary>The bag: what the player has, and the place where it is used.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward) => m_Model.Setup();

    public override void Close()
    {
        base.Close();
        // The ids are those the icons reported as shown; without a view the list is empty and no
        // request is sent.
        m_Model.DropNewPostItems(view?.showedNewItemIds ?? []);
    }

    protected override void OnCreate()
    {
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(View view)
    {
        WaitsFor(m_Model.requests);
        m_Controller.onGoToEquipment = () => GoTo("EquipmentCustomization", true);
        m_Controller.onGoToSellShop = OnGoToSellShop;
        m_Controller.Setup(m_Model, view);
        view.onClickBack = Back;
        view.onClickPocket = () => GoTo("PocketRegistration", true);
        view.Setup(m_Model);
    }

    /// <summary>From there back is the map: what was sold is no longer here.</summary>
    private void OnGoToSellShop(ItemWork itemWork) =>
        GoTo("ItemShop", false, new Dictionary<string, object?> { ["PlaceFunctionId"] = ItemShop.Constants.SELL_SHOP_PLACE_FUNCTION_ID, ["SellItemWork"] = itemWork });
}
