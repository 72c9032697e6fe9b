/*
 * Shows an item with a question and passes the answer to callbacks; using the item is left to the
 * caller. The static methods load the window from its prefab and then run the same setup that a
 * screen can call on a window of its own. Both public setups end in the private Setup and differ
 * only in m_LimitMode, which picks one of the two use buttons. Either button and the back key lead
 * to Decide, which runs the callback of the choice and then m_OnClose.
 */
using System;
using System.Globalization;
using App.General;
using App.Sound;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.UI;

/// <summary>Asks whether to use an item, once or as often as it helps.</summary>
public sealed class ItemWindow : Dialog
{
    [Authored] private GameObject m_UseItemButton = null!;
    [Authored] private GameObject m_UseItemToLimitButton = null!;
    [Authored] private GameObject m_NoButton = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageSlot = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private Text m_TextMessage = null!;
    [Authored] private Text m_TextValue = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;

    /// <summary>
    /// Read by ShowButtons whenever the window is activated, so it has to be set before Open.
    /// </summary>
    private bool m_LimitMode;
    private Action? m_OnClickUse;
    private Action? m_OnClickNo;
    private Action? m_OnClose;

    /// <param name="itemWork">What to use.</param>
    /// <param name="message">The question.</param>
    /// <param name="onClickUse">Runs at the press.</param>
    /// <param name="onClickNo">The same, also for the back key.</param>
    /// <param name="onClose">Runs after either, when the window begins to close.</param>
    public static void ShowUseItem(ItemWork itemWork, string message, Action? onClickUse, Action? onClickNo, Action? onClose) =>
        Load(window => window.SetupUseItem(itemWork, message, onClickUse, onClickNo, onClose));

    /// <inheritdoc cref="ShowUseItem"/>
    public static void ShowUseItemToLimit(ItemWork itemWork, string message, Action? onClickUse, Action? onClickNo, Action? onClose) =>
        Load(window => window.SetupUseItemToLimit(itemWork, message, onClickUse, onClickNo, onClose));

    /// <summary>For a window that a screen has made by itself.</summary>
    public void SetupUseItem(ItemWork itemWork, string message, Action? onClickUseItem, Action? onClickNo, Action? onClose) =>
        Setup(itemWork, message, false, onClickUseItem, onClickNo, onClose);

    /// <inheritdoc cref="SetupUseItem"/>
    public void SetupUseItemToLimit(ItemWork itemWork, string message, Action? onClickUseItemToLimit, Action? onClickNo, Action? onClose) =>
        Setup(itemWork, message, true, onClickUseItemToLimit, onClickNo, onClose);

    public void OnClickUse() => Decide(m_OnClickUse);

    /// <summary>
    /// Reached from the back key too, through the handler that Setup pushes.
    /// </summary>
    public void OnClickNo() => Decide(m_OnClickNo);

    protected override void Activate() => ShowButtons(true);

    /// <summary>
    /// Takes away all three buttons at once, whatever the mode, so that none can be pressed while
    /// the window is inactive.
    /// </summary>
    protected override void Deactivate() => ShowButtons(false);

    /// <summary>
    /// The setup runs on the loaded window, not at the time of this call, so whatever the callbacks
    /// capture has to stay valid until then.
    /// </summary>
    private static void Load(Action<ItemWindow> setup) => Dialogs.LoadHoldingBackKey("Prefabs/UI/ItemWindow", UIRoot.Foreground, setup);

    private void Decide(Action? action) => TryAction(() =>
    {
        try
        {
            action.Call();
        }
        finally
        {
            // In a finally block, so that the caller hears of the closing even when the callback
            // of the choice throws. The exception still goes on from here.
            m_OnClose.Call();
        }
    });

    private void ShowButtons(bool isOpen)
    {
        // While open, the normal mode shows use and no, the limit mode shows use to limit and no.
        m_UseItemButton.SetActive(isOpen && !m_LimitMode);
        m_UseItemToLimitButton.SetActive(isOpen && m_LimitMode);
        m_NoButton.SetActive(isOpen);
    }

    /// <summary>
    /// Stores the mode and callbacks first and opens last, because the buttons and the back key
    /// depend on them as soon as the window is open.
    /// </summary>
    private void Setup(ItemWork item, string message, bool limitMode, Action? onClickUse, Action? onClickNo, Action? onClose)
    {
        (m_LimitMode, m_OnClickUse, m_OnClickNo, m_OnClose) = (limitMode, onClickUse, onClickNo, onClose);
        ItemUtilities.SetOrbSlots(m_ImageSlot, item.orbSlot);
        m_ItemIconSpriteSettingBackground.SetSprite(m_ImageBackground, item.iconType);
        m_TextName.Content = TextTag.Replace(m_TextName, item.name);
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, item.description);
        m_TextMessage.Content = TextTag.Replace(m_TextMessage, message);
        // With 3 pieces and room for 20 it reads 3/20.
        m_TextValue.Content = string.Create(CultureInfo.InvariantCulture, $"{item.count}/{item.limitCount}");
        // Goes through Owns because a LoadedPicture holds a texture handle, which it gives back
        // when disposed. Until the texture comes, both the picture and m_ImageIcon are off.
        Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems)).Show(item.textureName, m_ImageIcon);
        // Back counts as no, so it runs onClickNo and then onClose. Without a BackKey instance the
        // window still opens, and only its buttons answer.
        BackKey.instance?.Push(GameObject, _ => OnClickNo());
        SoundManager.instance.Play("SE_POPUP_MESSAGE");
        Open();
    }
}
