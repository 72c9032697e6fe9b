/*
 * Holds one question and its two answers: the public Open words it for walk stones, the internal
 * one takes finished texts, and each press passes its stored callback to the inherited Decide.
 */
using System;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>Asks whether the bag is to grow, for walk stones or by an item.</summary>
public sealed class ItemBoxExpansionWindow : KeptWindow
{
    [Authored] private Text m_TextMessage = null!;
    [Authored] private Text m_TextExpansionCount = null!;

    private Action? m_OnClickYes;
    private Action? m_OnClickCancel;

    /// <summary>For walk stones, at the price of today.</summary>
    public void Open(Action? onClickYes, Action? onCancel)
    {
        WorkUtilities.GetExpansionItemBoxItem(out _, out int price, out int expansionCount);
        // The internal overload opens the window without a sound, so the popup sound belongs to
        // the walk stone question alone; for the item question ItemBoxExpansionProduction plays
        // one itself.
        Open(Texts.Get("ITEM_BOX_ADD_SLOT_CONFIRM", price, expansionCount), $"{Texts.Get("SYSTEM_ICON_SIGN_PLUS")}{expansionCount}", onClickYes, onCancel);
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
    }

    public void OnClickYes() => Decide(m_OnClickYes);

    public void OnClickCancel() => Decide(m_OnClickCancel);

    internal void Open(string message, string count, Action? onClickYes, Action? onCancel)
    {
        (m_OnClickYes, m_OnClickCancel) = (onClickYes, onCancel);
        m_TextMessage.Content = TextTag.Replace(m_TextMessage, message);
        m_TextExpansionCount.Content = count;
        Open(OnClickCancel);
    }
}
