/*
 * Leads from the menu to the item shop screen: an icon passes its place number on, while selling
 * leaves the number out, and the item shop takes its absence as the selling side.
 */
using System.Collections.Generic;

namespace App.Sequence.MenuShop;

/// <summary>The way into the shops in town, and to who buys the player's things.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;

    /// <summary>
    /// ViaMenuShop counts by being there at all; its value isn't read.
    /// </summary>
    public void GoToPlaceShop(int functionId) => GoTo("ItemShop", true, new Dictionary<string, object?> { ["PlaceFunctionId"] = functionId, ["ViaMenuShop"] = 1 });

    public void GoToSellList() => GoTo("ItemShop", true, new Dictionary<string, object?> { ["ViaMenuShop"] = 1 });

    protected override void OnCreate() => m_Model = GetComponent<Model>()!;

    protected override void Setup(View view)
    {
        view.Setup(m_Model);
        view.onClickBack = Back;
        view.onClickIcon = GoToPlaceShop;
        view.onClickSell = GoToSellList;
    }
}
