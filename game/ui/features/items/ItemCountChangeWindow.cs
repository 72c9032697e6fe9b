/*
 * Lets the player choose how many pieces of an item the pocket shall hold, or displays the present
 * number with the choice locked. Both Show methods load the window, store their callbacks and run
 * Setup, which sets the mode, the starting value and the limit before it opens. The plus, minus,
 * min and max buttons go through SetValue, which keeps the number in range and has Refresh update
 * the text and buttons. The chosen number leaves the window only through the Yes callback.
 */
using System;
using System.Globalization;
using App.General;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.UI;

/// <summary>Asks how many pieces of an item go into a pocket, or only shows how many are in it.</summary>
public sealed class ItemCountChangeWindow : Dialog
{
    [Authored] private Selectable m_ButtonPlus = null!;
    [Authored] private Selectable m_ButtonMinus = null!;
    [Authored] private Selectable m_ButtonMax = null!;
    [Authored] private Selectable m_ButtonMin = null!;
    [Authored] private GameObject m_CloseButton = null!;
    [Authored] private GameObject m_YesButton = null!;
    [Authored] private GameObject m_NoButton = null!;
    [Authored] private GameObject m_Background = null!;
    [Authored] private GameObject m_WarningMessage = null!;
    [Authored] private Image m_ImageIconBackground = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private Text m_TextValue = null!;

    private bool m_SelectionMode;
    private int m_Value;
    private int m_MaxValue;
    /// <summary>
    /// Set when the window only shows the number; the two callbacks below are set when it asks for
    /// one.
    /// </summary>
    private Action? m_OnClickClose;
    private Action<int>? m_OnClickYes;
    private Action? m_OnClickNo;

    /// <summary>Only shows it.</summary>
    public static void Show(ItemWork itemWork, Action? onClickClose, bool block = true) => Load(window =>
    {
        window.m_OnClickClose = onClickClose;
        window.Setup(itemWork, false, block);
    });

    /// <param name="itemWork">What goes into the pocket.</param>
    /// <param name="onClickYes">Gets how many.</param>
    /// <param name="onClickNo">Runs when it stays as it is.</param>
    /// <param name="block">Keeps touches from what lies behind.</param>
    public static void Show(ItemWork itemWork, Action<int>? onClickYes, Action? onClickNo, bool block = true) => Load(window =>
    {
        (window.m_OnClickYes, window.m_OnClickNo) = (onClickYes, onClickNo);
        window.Setup(itemWork, true, block);
    });

    /// <summary>
    /// May ask for one too many, as SetValue clamps it; the same goes for minus at zero.
    /// </summary>
    public void OnClickPlus() => SetValue(m_Value + 1);

    public void OnClickMinus() => SetValue(m_Value - 1);

    public void OnClickMin() => SetValue(0);

    public void OnClickMax() => SetValue(m_MaxValue);

    public void OnClickClose() => TryAction(m_OnClickClose);

    /// <summary>
    /// Hands over the total that the pocket shall hold, not the difference from before.
    /// </summary>
    public void OnClickYes() => TryAction(() => m_OnClickYes.Call(m_Value));

    public void OnClickNo() => TryAction(m_OnClickNo);

    protected override void Activate() => ShowButtons(true);

    protected override void Deactivate() => ShowButtons(false);

    private static void Load(Action<ItemCountChangeWindow> setup) =>
        Dialogs.LoadHoldingBackKey("Prefabs/UI/ItemCountChangeWindow", UIRoot.Foreground, setup);

    private void ShowButtons(bool isOpen)
    {
        // Close stands alone when only showing, Yes and No when choosing; none of the three is
        // visible while the window is not open.
        m_CloseButton.SetActive(isOpen && !m_SelectionMode);
        m_YesButton.SetActive(isOpen && m_SelectionMode);
        m_NoButton.SetActive(isOpen && m_SelectionMode);
    }

    private void Setup(ItemWork item, bool selectionMode, bool block)
    {
        m_SelectionMode = selectionMode;
        m_Value = item.pocketCount;
        // All pieces in bag and pocket could go in, up to the pocket's limit: with 5 in the bag
        // and 3 in the pocket, a limit of 10 gives 8 and a limit of 6 gives 6.
        m_MaxValue = Math.Min(item.bagCount + item.pocketCount, item.pocketLimitCount);
        m_Background.SetActive(block);
        m_WarningMessage.SetActive(!selectionMode);
        m_ItemIconSpriteSettingBackground.SetSprite(m_ImageIconBackground, item.iconType);
        m_TextName.Content = TextTag.Replace(m_TextName, item.name);
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, item.description);
        // Needs the mode, value and maximum from above, since the state of the buttons depends on
        // all three.
        Refresh();
        Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems, dependsOnSequence: false)).Show(item.textureName);
        // The back key does the same as No when choosing and as Close when only showing, so it
        // never confirms a number.
        BackKey.instance?.Push(GameObject, _ => TryAction(selectionMode ? m_OnClickNo : m_OnClickClose));
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        Open();
    }

    private void SetValue(int value)
    {
        // Math.Clamp throws when its upper bound lies below the lower one, so a negative maximum
        // is raised to 0.
        value = Math.Clamp(value, 0, Math.Max(m_MaxValue, 0));
        // At either end the clamped value equals the old one, and neither the sound nor the
        // refresh runs.
        if (value != m_Value)
        {
            m_Value = value;
            SoundSetting.PlaySound(SoundSetting.Type.Gauge);
            Refresh();
        }
    }

    private void Refresh()
    {
        // A pocket that starts above the maximum, say 8 with a maximum of 6, has plus and max
        // disabled; minus then asks for 7 and is clamped to 6.
        m_ButtonPlus.Interactable = m_ButtonMax.Interactable = m_SelectionMode && m_Value < m_MaxValue;
        m_ButtonMinus.Interactable = m_ButtonMin.Interactable = m_SelectionMode && m_Value > 0;
        m_TextValue.Content = m_Value.ToString(CultureInfo.InvariantCulture);
    }
}
