using System;
using App.UI;
using Engine;
using Fwk.Core;

namespace App.Sequence.MenuShop;

/// <summary>An icon for each shop in town, and a button to sell.</summary>
public sealed class View : ScreenView
{
    /// <summary>All shops lie somewhere in it.</summary>
    [Authored] private GameObject m_ObjShopIconList = null!;

    /// <summary>Gets the place of the shop.</summary>
    public Action<int>? onClickIcon { private get; set; }

    public Action? onClickSell { private get; set; }

    public void Setup(Model model)
    {
        foreach (MenuShopIcon icon in m_ObjShopIconList.GetComponentsInChildren<MenuShopIcon>(true))
        {
            if (model.GetPlaceFunctionWork(icon.blockPlaceId) is { } work)
            {
                icon.Setup(work, model.isOpenable(work.id));
                icon.onClick = OnClickIcon;
            }
            else
            {
                icon.interactable = false;
            }
        }
    }

    public void OnClickIcon(int placeFunctionId) => onClickIcon.Call(placeFunctionId);

    public void OnClickSell() => onClickSell.Call();

    public void OnClickHelp() => HelpWindow.Show(HelpWindow.HelpType.MenuShop, null, null);
}
