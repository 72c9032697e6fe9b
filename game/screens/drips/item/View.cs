/*
 * Adds the gold and the texts for item drips to the shared view. The gold is written anew with
 * each Refresh, not when it changes.
 */
using System.Globalization;
using App.Sequence.Drips;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.ItemDrip;

/// <summary>Has the player's gold beside the name of the screen.</summary>
public sealed class View : DripView
{
    [Authored] private Text m_TextGold = null!;

    protected override HelpWindow.HelpType helpType => HelpWindow.HelpType.ItemDrip;

    public override void Refresh()
    {
        base.Refresh();
        m_TextGold.Content = (GameWork.instance?.gold ?? 0).ToString(CultureInfo.InvariantCulture);
    }

    protected override string GetResultMessage(string name) => Texts.Get("ITEM_DRIP_RESULT", name);

    /// <summary>
    /// Asked after CanDrip has failed, so at least one is lacking. The last case therefore means
    /// enough gold but too few pieces.
    /// </summary>
    protected override string GetShortageMessage(DripWork work) => Texts.Get((model.HasGoldForDrip(work), model.HasCountForDrip(work)) switch
    {
        (false, false) => "ITEM_DRIP_SHORTAGE_ITEM_GOLD",
        (false, true) => "ITEM_DRIP_SHORTAGE_GOLD",
        _ => "ITEM_DRIP_SHORTAGE_ITEM",
    });
}
