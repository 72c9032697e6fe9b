/*
 * Runs the equipment screen: an overview of all slots, and a panel in which the slots of one group
 * are filled from a list. Setup must come first, as everything else reads the model; OpenSelector
 * then gives the panel's icons their slots and chooses one. Each choice goes through Select, which
 * marks the icon and loads the list for its kind. After each lasting change SetupPlayerWork
 * calculates the player's values, keeps them in m_Values and redraws the icons. Trying something
 * on leaves m_Values alone, so that CompareValues can show the difference.
 */
using System;
using System.Globalization;
using System.Linq;
using App.Sequence.Inventory;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;
using Fwk.Scene;

namespace App.Sequence.EquipmentCustomization;

/// <summary>All slots at a glance under the player's own figure; and a panel over it that fills those of one group.</summary>
public sealed partial class View : ScreenView, DragAndDropView.IDroppedObject
{
    [Authored] private TweenWindow m_Top = null!;
    [Authored] private SlotIcon[] m_TopIcons = [];

    /// <summary>Highest HP and MP, attack, defence: here and below.</summary>
    [Authored] private Text[] m_TopValues = [];
    [Authored] private GameObject m_RootNoSlotWeapon = null!;
    [Authored] private GameObject m_RootNoSlotShield = null!;
    [Authored] private Localize m_LocalizeTitle = null!;
    [Authored] private TweenWindow m_Selector = null!;

    /// <summary>The main one first.</summary>
    [Authored] private SlotIcon[] m_SelectorIcons = [];
    /// <summary>
    /// In the order of GetValues, which gives four values; this array and m_TopValues both need an
    /// entry for each.
    /// </summary>
    [Authored] private ParameterChange[] m_SelectorValues = [];
    [Authored] private GameObject m_NoSlot = null!;
    [Authored] private Selectable m_ButtonChange = null!;
    [Authored] private Localize m_LocalizeChange = null!;
    [Authored] private Image m_ImageChange = null!;
    [Authored] private SpriteSetting m_KindSpriteSetting = null!;
    [Authored] private ItemPages m_ItemPages = null!;

    private Model m_Model = null!;

    /// <summary>The slot for which the player chooses.</summary>
    private SlotIcon m_Selected = null!;
    /// <summary>
    /// The values with what is really worn. Only SetupPlayerWork sets them, so during a trial they
    /// are the base of the comparison.
    /// </summary>
    private int[] m_Values = [];

    /// <summary>
    /// Called with the slot of an icon in the overview when it is clicked; View itself doesn't open
    /// the panel.
    /// </summary>
    public Action<Slot>? onClickIcon { private get; set; }

    public void Setup(Model model)
    {
        m_Model = model;
        // A click in the list only tries the item on. It is put on by dragging or from the window
        // of a long tap.
        m_ItemPages.onClick = cell => Preview(cell, true);
        m_ItemPages.onLongTap = OnBeginLongTapIcon;
        m_ItemPages.onPageChanged = page => m_Pages[(int)m_Kind] = page;
        SetupPlayerWork();
        m_Selector.GameObject.SetActive(false);
        m_Top.Open();
    }

    /// <summary>Brings the panel for a slot's group. Where the slot can't be used, the nearest one of its group is chosen.</summary>
    public void OpenSelector(Slot slot)
    {
        // Pairs the first icon with the main slot and the next three with those beside it, in the
        // order of Slot.GetAll.
        foreach ((SlotIcon icon, Slot shown) in m_SelectorIcons.Zip(Slot.GetAll(slot.group)))
        {
            icon.slot = shown;
        }

        // Must run between the new slots and FindUsable: it loads each icon's item, by which
        // FindUsable tells whether a slot is free.
        SetupPlayerWork();
        Select(FindUsable(slot));
        m_Top.Close();
        m_Selector.Open();
        SoundSetting.PlaySound(SoundSetting.Type.Open);
    }

    public void CloseSelector()
    {
        // The server has been told of the slots: neither what is in the player's hand nor a quick touch changes them any more.
        m_ItemPages.GetComponent<DragAndDropView>()!.Cancel();
        // Measures the player again, which also clears the arrows that a trial left in the panel.
        SetupPlayerWork();
        m_LocalizeTitle.id = "EQUIPMENT_CAPTION";
        m_Selector.Close(HoldTouches());
        m_Top.Open();
        SoundSetting.PlaySound(SoundSetting.Type.Close);
    }

    public void OnClickHelp() => HelpWindow.Show(HelpWindow.HelpType.EquipmentCustomization, null, null);

    /// <summary>From the main slot to those beside it, or back.</summary>
    public void OnClickChange() => Select(m_Selected == m_SelectorIcons[0] ? m_SelectorIcons[1] : m_SelectorIcons[0]);

    protected override void OnCreate()
    {
        foreach (SlotIcon icon in m_TopIcons)
        {
            TouchReceiver touches = icon.GetComponent<TouchReceiver>()!;
            // The slot is read at the time of the click, not when the listener is added.
            touches.onClick.AddListener(_ => onClickIcon.Call(icon.slot));
            touches.onBeginLongTap.AddListener(OnBeginLongTapIcon);
        }

        // The slots pass their drags to the same view that serves the list, so both kinds of drag
        // end in EndDragging.
        DragAndDropView dragging = m_ItemPages.GetComponent<DragAndDropView>()!;
        foreach (SlotIcon icon in m_SelectorIcons)
        {
            TouchReceiver touches = icon.GetComponent<TouchReceiver>()!;
            touches.onClick.AddListener(_ => OnClickEquippedIcon(icon));
            touches.onBeginLongTap.AddListener(OnBeginLongTapIcon);
            touches.onBeginDrag.AddListener(dragging.OnBeginDragIcon);
            touches.onDrag.AddListener(dragging.OnDragIcon);
            touches.onEndDrag.AddListener(dragging.OnEndDragIcon);
        }
    }

    protected override void OnDestroy() => BackKey.instance?.Remove(GameObject);

    private static string Write(int value) => value.ToString(CultureInfo.InvariantCulture);

    private SlotIcon FindUsable(Slot slot)
    {
        // With a weapon of two holes, a request for its third orb slot leaves the first two. If
        // only the first holds an orb, the second is chosen, being free; if both do, the first.
        // With no holes nothing is left, and the main slot is taken.
        SlotIcon[] sameKind = [.. m_SelectorIcons.Where(icon => icon.slot.kind == slot.kind && m_Model.IsUsable(icon.slot))];
        return sameKind.FirstOrDefault(icon => icon.slot == slot)
            ?? sameKind.FirstOrDefault(static icon => icon.itemWork is null)
            ?? sameKind.FirstOrDefault()
            ?? m_SelectorIcons[0];
    }

    private void OnClickEquippedIcon(SlotIcon icon)
    {
        // A slot with a cross ignores the click, without a sound.
        if (m_Model.IsUsable(icon.slot))
        {
            Select(icon);
            SoundSetting.PlaySound(SoundSetting.Type.Decide);
        }
    }

    /// <summary>Shows what the player wears, and how strong that makes him.</summary>
    private void SetupPlayerWork()
    {
        // The values are read right after this, so they have to be calculated from what is worn
        // now.
        m_Model.playerWork.CalculateEfficacyAndParameter();
        m_Values = GetValues();
        for (int i = 0; i < m_Values.Length; i++)
        {
            m_TopValues[i].Content = Write(m_Values[i]);
        }

        // Outside a trial both sides are equal, so this shows the plain values without arrows.
        CompareValues();
        Array.ForEach(m_TopIcons, icon => icon.Setup(m_Model));
        Array.ForEach(m_SelectorIcons, icon => icon.Setup(m_Model));
        m_RootNoSlotWeapon.SetActive(!HasOthers(EquipmentGroup.Weapon));
        m_RootNoSlotShield.SetActive(!HasOthers(EquipmentGroup.Shield));
    }

    /// <summary>With what the player had when he began to try things on.</summary>
    private void CompareValues()
    {
        int[] values = GetValues();
        for (int i = 0; i < values.Length; i++)
        {
            m_SelectorValues[i].Setup(m_Values[i], values[i]);
        }
    }

    private int[] GetValues()
    {
        PlayerWork player = m_Model.playerWork;
        return [player.maxHpWithoutOverride, player.maxMpWithoutOverride, player.attackUI, player.defence];
    }

    /// <summary>
    /// Holes are filled from index 0 on, so the first slot is usable exactly when there is at least
    /// one hole.
    /// </summary>
    private bool HasOthers(EquipmentGroup group) => m_Model.IsUsable(Slot.GetOther(group, 0));

    /// <summary>The list shows what fits there.</summary>
    private void Select(SlotIcon icon)
    {
        // SetupList reads the slot from here, so it has to be set first.
        m_Selected = icon;
        Array.ForEach(m_SelectorIcons, other => other.isSelected = other == icon);
        SetupList();
        // Takes away the difference that an earlier trial left on show.
        CompareValues();
    }

    private void SetupList()
    {
        Slot slot = m_Selected.slot;
        // The button leads to the other kind of the group: from a weapon to its first orb, from
        // any orb back to the weapon.
        Slot pair = slot.isMain ? Slot.GetOther(slot.group, 0) : Slot.GetMain(slot.group);
        // Only a weapon or shield without holes, or a missing one, closes the way. Main slots and
        // accessories can always be used, so the way back stays open.
        bool isClosed = !m_Model.IsUsable(pair);
        m_LocalizeTitle.id = $"EQUIPMENT_{slot.kind.ToString().ToUpperInvariant()}_CAPTION";
        // The name of the kind is part of the text's id: with the weapon chosen it is
        // SYSTEM_BUTTON_TO_ORB. Renaming a member of EquipmentKind would therefore break the
        // lookup.
        m_LocalizeChange.id = $"SYSTEM_BUTTON_TO_{pair.kind.ToString().ToUpperInvariant()}";
        m_KindSpriteSetting.SetSprite(m_ImageChange, (int)pair.kind);
        m_ButtonChange.Interactable = !isClosed;
        m_NoSlot.SetActive(isClosed);
        SetupContents(slot.kind);
    }
}
