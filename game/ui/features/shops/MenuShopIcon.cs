/*
 * Shows one shop of the menu and reports taps on it by its authored place id. Setup keeps the work
 * item, works out the level from it through GetLevel, and sets the texts and the open or closed
 * look from both. The interactable property is a second switch over the same icon and name, so
 * whichever of the two runs last decides whether they are seen.
 */
using System;
using App.Data;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>A shop of the menu: its level, or that it isn't open yet.</summary>
public sealed class MenuShopIcon : Component
{
    [Authored] private int m_BlockPlaceId;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextLv = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private Selectable m_PlaceShopButton = null!;
    [Authored] private CanvasGroup m_CanvasGroup = null!;
    [Authored] private SpriteDictionarySetting m_SpriteDictionarySettingIcon = null!;

    public PlaceFunctionWork? work { get; private set; }

    /// <summary>Gets the place.</summary>
    public Action<int>? onClick { get; set; }

    public int blockPlaceId => m_BlockPlaceId;

    public bool interactable
    {
        // Reads the canvas group alone; what Setup does to the icon, the name or the button
        // doesn't show here.
        get => m_CanvasGroup.Interactable;
        set
        {
            m_CanvasGroup.Interactable = value;
            m_ImageIcon.Enabled = value;
            m_TextLv.Enabled = value;
            m_TextName.Enabled = value;
        }
    }

    public void Setup(PlaceFunctionWork work, bool isActive)
    {
        // Must come before GetLevel, which reads this property and not the parameter.
        this.work = work;
        int level = GetLevel();
        LocalizeManager? texts = LocalizeManager.instance;
        string? text = level != 0 ? texts?.GetClientText("SYSTEM_SHOP_LV") + level : texts?.GetClientText(isActive ? "MENU_SHOP_NEW" : "MENU_SHOP_NONE");
        m_TextName.Content = TextTag.Replace(m_TextName, work.name);
        m_TextLv.Content = TextTag.Replace(m_TextLv, text ?? "");
        // A level above 0 opens the shop even when isActive is false.
        bool isOpen = isActive || level > 0;
        m_ImageIcon.Enabled = isOpen;
        m_TextName.Enabled = isOpen;
        m_PlaceShopButton.Interactable = isOpen;
        if (isOpen && Database.instance?.GetBlockPlaceData(work.id) is { } place)
        {
            m_SpriteDictionarySettingIcon.SetSprite(m_ImageIcon, place.spriteIndexActive);
        }
    }

    /// <summary>The highest that the place's experience reaches; 0 before the first.</summary>
    public int GetLevel()
    {
        int level = 0;
        foreach ((_, ShopPlace shop) in work?.shopPlaceDictionary ?? [])
        {
            // Takes the maximum, so the dictionary's order doesn't matter: with level 1 at 100 and
            // level 2 at 300, an experience of 250 gives 1.
            level = shop.placeExp <= work!.exp ? Math.Max(level, shop.placeLv) : level;
        }

        return level;
    }

    public void OnClick() => onClick.Call(m_BlockPlaceId);
}
