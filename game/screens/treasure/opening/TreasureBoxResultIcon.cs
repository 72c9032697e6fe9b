/*
 * Fills one icon of the result list with an item or a common thing such as walk stones. Each Setup
 * clears the icon, and unless there is no item it then readies the tweens and puts in texts and
 * pictures. The caller waits for isReady before switching the icon on, as an item's picture may
 * come later, and can then use maxAnimationTime to wait until it lies still. ChangeGorumoItem
 * swaps the content afterwards without touching the tweens.
 */
using System;
using App.Data;
using App.General;
using App.Sequence.TreasureBox;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.TreasureBoxOpening;

/// <summary>One thing that was in a box, and how many of it. It is set up once, while it is still switched off.</summary>
public sealed class TreasureBoxResultIcon : Component, ListPage.IListItem
{
    /// <summary>What is new takes longer to its place by this share.</summary>
    [Authored] private float m_AnimationSpeedWhenSlow = 0.5f;
    [Authored] private GameObject m_IsNewImage = null!;

    /// <summary>All of the picture: its rarity moves it.</summary>
    [Authored] private GameObject m_Icon = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Image m_ImageOrbSlot = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_QuantityText = null!;
    [Authored] private Transform m_IconParent = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;
    [Authored] private TreasureBoxItemRaritySetting m_TreasureBoxItemRaritySetting = null!;
    [Authored] private SpriteSetting m_CommonItemSprites = null!;
    [Authored] private SpriteSetting m_CommonItemBackgrounds = null!;

    private LoadedPicture? m_Picture;
    /// <summary>
    /// The rarity object now in use; SetRarity needs it to clear away the last one.
    /// </summary>
    private GameObject? m_Rarity;

    public string name { set => Name = value; }

    public Transform transform => Transform;

    /// <summary>Its picture is in place.</summary>
    public bool isReady { get; private set; }

    /// <summary>Seconds until it lies still.</summary>
    public float maxAnimationTime { get; private set; }

    /// <summary>Something whose number isn't told.</summary>
    public void Setup(ItemData? itemData, bool isSlowAnimation) => Setup(itemData, 0, isSlowAnimation, isSlowAnimation);

    /// <summary>
    /// With no item it is ready at once: the icon stays cleared, the tweens are left alone and
    /// maxAnimationTime keeps its value, so the caller doesn't wait for a picture that never comes.
    /// </summary>
    public void Setup(ItemData? itemData, int count, bool isNew, bool isSlowAnimation)
    {
        Clear();
        if (itemData is null)
        {
            isReady = true;
            return;
        }

        SetupTweens(isSlowAnimation);
        m_IsNewImage.SetActive(isNew);
        SetItem(itemData, count);
    }

    public void Setup(CommonItemIconKind kind, int value)
    {
        Clear();
        SetupTweens(false);
        CommonItemUtilities.SetupIcon(kind, m_ImageIcon, m_ImageBackground, m_CommonItemSprites, m_CommonItemBackgrounds);
        CommonItemUtilities.TryGetName(kind, out string rewardName);
        SetTexts(rewardName, value);
        // No LoadedPicture is used here, so there is nothing to wait for.
        isReady = true;
    }

    /// <summary>Turns into something else, where it lies.</summary>
    public void ChangeGorumoItem(OpenResult.Item item)
    {
        // isReady isn't taken back here, so it doesn't tell when the second picture has come.
        m_IsNewImage.SetActive(item.isNew);
        SetItem(item.itemData, item.count);
    }

    private void SetItem(ItemData itemData, int count)
    {
        SetTexts(LocalizeManager.instance?.GetServerText(itemData.nameTextId) ?? "", count);
        SetOrbSlot(itemData.orbSlot);
        // The rarity brings the parent under which the whole picture hangs.
        SetRarity(itemData.rarity);
        SetupItemIcon(itemData);
    }

    private void Clear()
    {
        m_ImageOrbSlot.GameObject.SetActive(false);
        m_IsNewImage.SetActive(false);
        // Both kinds of picture are off, so the template's own don't show while the right one is
        // being found.
        m_RawImageIcon.Enabled = m_ImageIcon.Enabled = false;
    }

    private void SetupTweens(bool isSlowAnimation)
    {
        maxAnimationTime = 0;
        // True takes in the objects that are switched off, as this icon still is. The rarity
        // object is made only later, in SetRarity, so its tweens are neither slowed nor counted.
        foreach (TweenAnimation tween in GameObject.GetComponentsInChildren<TweenAnimation>(true))
        {
            if (isSlowAnimation)
            {
                // With a share of 0.5 a tween of 1 second takes 1.5. It multiplies the present
                // time, so a second pass would make it 2.25.
                tween.SetAnimationTime(tween.animationTime * (1 + m_AnimationSpeedWhenSlow));
            }

            // Taken after the slowing, so that a caller who waits this long sees the slowed tween
            // to its end.
            maxAnimationTime = Math.Max(maxAnimationTime, tween.animationTime);
            tween.Initialize();
        }
    }

    private void SetTexts(string what, int count)
    {
        m_TextName.Content = TextTag.Replace(m_TextName, what);
        m_QuantityText.Content = TextTag.Replace(m_QuantityText, ItemUtilities.GetCountText(count));
    }

    private void SetOrbSlot(int numSlotOrb)
    {
        // An item without slots hides the picture for them.
        m_ImageOrbSlot.GameObject.SetActive(numSlotOrb > 0);
        ItemUtilities.SetOrbSlots(m_ImageOrbSlot, numSlotOrb);
    }

    private void SetRarity(int rarity)
    {
        GameObject? last = m_Rarity;
        m_Rarity = GameObject.Instantiate(m_TreasureBoxItemRaritySetting.GetRarityAnimationPrefab(rarity), m_IconParent);
        if (m_Rarity.Transform.Find("IconParent") is { } parent)
        {
            // The picture must move out before the last rarity object is destroyed, since it may
            // hang under that and would go with it. If the new one has no IconParent, the picture
            // stays where it is and the last one is kept. Its local position counts from the new
            // parent.
            m_Icon.Transform.SetParent(parent, keepWorld: false);
            last?.Destroy();
        }
    }

    private void SetupItemIcon(ItemData itemData)
    {
        m_ItemIconSpriteSettingBackground.SetSprite(m_ImageBackground, (IconType)itemData.iconType);
        // Made at the first item and used again by ChangeGorumoItem, so one object looks after the
        // picture.
        m_Picture ??= Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems));
        // The number is filled up to nine digits: 1234 gives ItemIcon_000001234. An index of 0
        // asks for no picture.
        m_Picture.Show(itemData.spriteIndex == 0 ? "" : $"ItemIcon_{itemData.spriteIndex:D9}", m_ImageIcon, () => isReady = true);
    }
}
