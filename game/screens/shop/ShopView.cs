using System;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence;

/// <summary>Base of the views of shops, where a bag may turn out to be too small.</summary>
public abstract class ShopView : ScreenView
{
    [Authored] private ItemBoxExpansionProduction m_ItemBoxExpansionProduction = null!;

    /// <param name="textId">What is wrong.</param>
    /// <param name="onYes">What the player can do about it, if there is anything.</param>
    public void ShowWarning(string textId, Action? onYes = null) => ShowWarningText(Texts.Get(textId), onYes);

    /// <param name="onShortWalkStone">The player would like to have more of them.</param>
    /// <param name="onExpanded">Runs when the player has read that the bag holds more.</param>
    public void OpenItemBoxExpansionProduction(Action onShortWalkStone, Action onExpanded) => m_ItemBoxExpansionProduction.Open(
        onExpanded,
        reason =>
        {
            if (reason == ItemBoxExpansionProduction.FailureReason.ShortWalkstone)
            {
                onShortWalkStone();
            }
        },
        static capacity => GameWork.instance?.maxInventoryCount = capacity);

    protected void ShowWarningText(string text, Action? onYes = null)
    {
        Action release = HoldTouches();
        string title = Texts.Get("SYSTEM_DIALOG_ATTENTION");
        if (onYes is null)
        {
            MessageBox.Show(text, title, null, _ => release(), MessageBox.WARNING_PARAMETER);
        }
        else
        {
            MessageBox.ShowYesNo(text, title, onYes, null, _ => release(), MessageBox.WARNING_PARAMETER);
        }
    }
}
