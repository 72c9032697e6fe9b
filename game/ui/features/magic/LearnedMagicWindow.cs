/*
 * Fills a window with the name, description, rank and icon of a learned spell, then opens it with
 * a sound and a later fanfare. Setup finds the command by the id in the PlayerMagic and takes its
 * texts from the LocalizeManager. Closing goes through OnClickClose, and the caller's callback
 * runs only from OnClosed.
 */
using System;
using System.Globalization;
using App.Data;
using Engine;
using Fwk.Core;

namespace App.UI;

/// <summary>Presents a spell that the player has just learned.</summary>
public sealed class LearnedMagicWindow : KeptWindow
{
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private Text m_TextMessage = null!;
    [Authored] private Text m_TextRank = null!;
    [Authored] private Text m_TextButton = null!;
    [Authored] private MagicIconSpriteSetting m_MagicIconSpriteSettingBackground = null!;

    /// <summary>
    /// Replaced by each Setup and kept until OnClosed calls it.
    /// </summary>
    private Action? m_OnClose;

    /// <param name="magic">The level with which it was learned.</param>
    /// <param name="isMaster">There is nothing to come after it.</param>
    /// <param name="onClose">Runs when the window is gone.</param>
    public void Setup(PlayerMagic magic, bool isMaster, Action? onClose)
    {
        m_OnClose = onClose;
        Command? command = Database.instance?.GetCommand(magic.commandId);
        LocalizeManager? texts = LocalizeManager.instance;
        // A missing command asks for text 0, and a missing manager or text gives an empty name, so
        // the window opens all the same.
        string name = texts?.GetServerText(command?.nameId ?? 0) ?? "";
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, texts?.GetServerText(command?.descriptionId ?? 0) ?? "");
        m_TextMessage.Content = TextTag.Replace(m_TextMessage, Texts.Get("MAGIC_LEVEL_UP_LEARNED", name));
        // Changes only the label; the button does the same in both cases.
        m_TextButton.Content = Texts.Get(isMaster ? "SYSTEM_BUTTON_CLOSE" : "SYSTEM_BUTTON_NEXT");
        m_TextRank.Content = magic.rank.ToString(CultureInfo.InvariantCulture);
        m_MagicIconSpriteSettingBackground.SetIconSprite(m_ImageIcon, magic.type);
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        Open(OnClickClose);
        StartRoutine(this.CallAfterWaitForSeconds(0.3f, SoundSetting.PlaySound, SoundSetting.Type.Fanfare));
    }

    public void OnClickClose() => Decide(null);

    protected override void OnClosed()
    {
        // Comes first, so that the callback finds the base class done with its closing.
        base.OnClosed();
        m_OnClose.Call();
    }
}
