/*
 * Gives the list control a count and a function that fills the row of an index, and passes the OK
 * tap to the callback set from outside.
 */
using System;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Sequence.ReceiveBlockBonus;

/// <summary>A list of bonuses, the latest first.</summary>
public sealed class View : ScreenView
{
    [Authored] private WrapContent m_WrapContent = null!;

    public Action? onClickOK { private get; set; }

    public void Setup(Model model) => m_WrapContent.Show<BlockBonusListItem>(
        model.blockBonusHistoryWorkList.Count, (item, index) => item.Setup(model.blockBonusHistoryWorkList[index]));

    public void OnClickOK() => onClickOK.Call();
}
