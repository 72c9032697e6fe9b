/*
 * Opens a window with the name, texts, parameters, attributes and pictures of one item. The
 * shorter Show methods lead to the longest, which loads the prefab and hands the window to Setup.
 * Setup stores the callbacks, fills the window through ShowItem and ShowIllustration, registers
 * the back key and opens it last, so that it is complete when it appears. A button press passes
 * its stored callback to TryAction, while the close callback runs from OnClosed.
 */
using System;
using System.Numerics;
using App.General;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.UI;

/// <summary>Tells all about an item, over whatever screen it is asked on.</summary>
public sealed partial class ItemDetail : Dialog
{
    [Authored] private GameObject m_ActionButton = null!;
    [Authored] private GameObject m_Background = null!;
    [Authored] private GameObject m_RootParameter = null!;
    [Authored] private GameObject m_RootButtons = null!;
    [Authored] private GameObject m_RootItemEffect = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageSlot = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private RawImage m_RawImageDetailIcon = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private Text m_TextParameter = null!;
    [Authored] private Text m_TextValue = null!;
    [Authored] private Text m_TextActionName = null!;
    [Authored] private AttributeIconList m_AttributeIconList = null!;

    /// <summary>Flies around the large picture.</summary>
    [Authored] private GameObject m_ItemEffectPrefab = null!;

    /// <summary>
    /// Setup stores these three; each may be null, and a null close callback is the default.
    /// </summary>
    private Action? m_OnClickOK;
    private Action? m_OnClickAction;
    private Action? m_OnClose;

    public static void Show(ItemWork itemWork, Action? onClickOK) => Show(itemWork, onClickOK, DEFAULT_PARAMTER);

    /// <summary>
    /// The empty label and the null action leave the second button hidden.
    /// </summary>
    public static void Show(ItemWork itemWork, Action? onClickOK, Parameter parameter) => Show(itemWork, onClickOK, "", null, null, parameter);

    /// <param name="itemWork">What to tell of.</param>
    /// <param name="onClickOK">Runs at the press, or at the back key.</param>
    /// <param name="actionName">The label of a second button; none when it is empty.</param>
    /// <param name="onAction">What that one does.</param>
    /// <param name="onClose">Runs when the window is gone.</param>
    /// <param name="parameter"><see cref="DEFAULT_PARAMTER"/> when it is left out.</param>
    public static void Show(ItemWork itemWork, Action? onClickOK, string actionName, Action? onAction, Action? onClose = null, Parameter? parameter = null) =>
        Dialogs.LoadHoldingBackKey<ItemDetail>(
            "Prefabs/UI/ItemDetail", UIRoot.Foreground, window => window.Setup(itemWork, onClickOK, actionName, onAction, onClose, parameter ?? DEFAULT_PARAMTER));

    /// <summary>
    /// The OK button and the back key both end here, so they behave alike.
    /// </summary>
    public void OnClickOK() => TryAction(m_OnClickOK);

    public void OnClickAction() => TryAction(m_OnClickAction);

    /// <summary>
    /// Switches the root of the buttons as a whole; whether the action button shows within it was
    /// decided in Setup.
    /// </summary>
    protected override void Activate() => m_RootButtons.SetActive(true);

    protected override void Deactivate() => m_RootButtons.SetActive(false);

    /// <summary>
    /// Separate from the button callbacks: it is not tied to which button was pressed.
    /// </summary>
    protected override void OnClosed() => m_OnClose.Call();

    private void Setup(ItemWork itemWork, Action? onClickOK, string actionName, Action? onAction, Action? onClose, Parameter parameter)
    {
        (m_OnClickOK, m_OnClickAction, m_OnClose) = (onClickOK, onAction, onClose);
        m_Background.SetActive(parameter.block);
        // Takes both a label and an action: a label without an action would give a button that
        // does nothing, and an action without a label a blank one.
        m_ActionButton.SetActive(actionName.Length > 0 && onAction is not null);
        m_TextActionName.Content = actionName;
        ShowItem(itemWork);
        ShowIllustration(itemWork, parameter);
        // Without a back key instance this step is skipped and the window still opens.
        BackKey.instance?.Push(GameObject, _ => OnClickOK());
        // The hook gets a window that is filled but not yet open, and it runs before the opening
        // sound. FANFARE_PARAMETER uses it to start its delayed sound.
        Guard.Call(() => parameter.onBeginOpen.Call(this), this);
        SoundSetting.PlaySound(parameter.openSoundType);
        Open();
    }

    private void ShowItem(ItemWork item)
    {
        ItemUtilities.SetOrbSlots(m_ImageSlot, item.orbSlot);
        m_ItemIconSpriteSettingBackground.SetSprite(m_ImageBackground, item.iconType);
        m_TextName.Content = TextTag.Replace(m_TextName, item.name);
        m_TextValue.Content = TextTag.Replace(m_TextValue, ItemUtilities.GetCountText(item.count));
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, item.description);
        // An item with no parameter text hides the whole block, not just the text.
        m_RootParameter.SetActive(item.parameter.Length > 0);
        m_TextParameter.Content = TextTag.Replace(m_TextParameter, item.parameter);
        // Null empties the list, so an item that is no main equipment shows no attribute icons
        // even if it has attributes.
        m_AttributeIconList.Setup(ItemUtilities.IsMainEquipment(item.kind1) ? item : null);
        Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems)).Show(item.textureName, m_ImageIcon);
    }

    private void ShowIllustration(ItemWork item, Parameter parameter)
    {
        // Hiding the root is not all: the return below also keeps the large picture from being
        // loaded. The paper effect is skipped with it, so visibleIllustEffect counts only while
        // visibleIllust is true.
        m_RootItemEffect.SetActive(parameter.visibleIllust);
        if (!parameter.visibleIllust)
        {
            return;
        }

        Owns(new LoadedPicture(m_RawImageDetailIcon, TextureLoader.TextureKind.IconItemImages)).Show(item.detailedTextureName);
        if (parameter.visibleIllustEffect)
        {
            GameObject effect = GameObject.Instantiate(m_ItemEffectPrefab, m_RawImageDetailIcon.Transform);
            // The effect and its children take the window's layer, whatever layer the prefab was
            // made with.
            effect.SetLayer(GameObject.Layer, withChildren: true);
            // Puts the effect at the origin of the picture it hangs on, whatever offset the prefab
            // carries.
            effect.Transform.LocalPosition = Vector3.Zero;
        }
    }
}
