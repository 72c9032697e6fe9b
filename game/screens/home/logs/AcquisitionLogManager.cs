/*
 * Turns gains and losses into lines for the NoticeLogManager and keeps the three counters up to
 * date. An Add call for gold, points or walk stones builds its text, queues the line with an icon,
 * reports the kind of value through OnValueAdded and then rewrites the counter from GameWork.
 * OnValueAdded either leaves the counters to the listeners or opens the matching one through a
 * time event. OnUpdate drives both the lines and the time events, so neither advances without it.
 */
using System;
using System.Numerics;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;

namespace App.UI;

/// <summary>Tells in short lines what the player gains and spends, and has the counters of gold, points and walk stones, which come up with it.</summary>
public sealed partial class AcquisitionLogManager : SingletonBehaviour<AcquisitionLogManager>
{
    /// <summary>Of the icons of places.</summary>
    public static readonly Vector3 IconDefaultScale = new(0.5f, 0.5f, 0.5f);

    /// <summary>
    /// Wraps the number of a loss to colour it; the name before it keeps the normal colour.
    /// </summary>
    private const string BeginColorTag = "<color=#FF7C6CFF>";
    private const string EndColorTag = "</color>";

    [Authored] private NoticeLogManager m_NoticeLogManager = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;
    [Authored] private SpriteColorScaleDictionarySetting m_SpriteColorScaleDictionarySettingAcquisitionLogIcon = null!;
    [Authored] private SpriteDictionarySetting m_SpriteDictionarySettingPlaceIcon = null!;
    [Authored] private SpriteScaleDictionarySetting m_SpriteScaleDictionarySettingTreasureBoxIcon = null!;
    [Authored] private MenuItemTweener m_MenuItemTweener = null!;
    [Authored] private Status m_Status = null!;

    private readonly TimeEvents m_TimeEvents = new();
    /// <summary>
    /// While this is null the manager opens the counters itself; a single listener is enough to
    /// turn that off.
    /// </summary>
    private Action<ItemType>? m_OnValueAdded;

    /// <summary>
    /// The numbers differ from those of Type, where gold is 0 and not 1, so one must not be cast to
    /// the other. OnValueAdded translates between them.
    /// </summary>
    public enum ItemType
    {
        None = 0,
        Gold = 1,
        Item = 2,
        Vmp = 3,
        WalkStone = 4,
    }

    /// <summary>The counters.</summary>
    public enum Type
    {
        /// <summary>
        /// These values are indexes into the array of MenuItemTweener and must stay in step with
        /// its order.
        /// </summary>
        StatusGold = 0,
        StatusVmp = 1,
        StatusWalkStone = 2,
    }

    /// <summary>
    /// The values are the keys under which the icon setting is asked for sprite, colour and scale,
    /// so renumbering them means changing that setting too.
    /// </summary>
    public enum IconId
    {
        Gold = 0,
        Vmp = 1,
        Hp = 2,
        Mp = 3,
        WalkStone = 4,
    }

    /// <summary>Whoever listens decides which counter comes up; with nobody each does by itself.</summary>
    public static void AddListener(Action<ItemType> call)
    {
        // Without a manager the call does nothing and is not remembered, so a listener must be
        // added after the manager exists.
        if (instance is { } manager)
        {
            manager.m_OnValueAdded += call;
        }
    }

    public static void RemoveListener(Action<ItemType> call)
    {
        if (instance is { } manager)
        {
            manager.m_OnValueAdded -= call;
        }
    }

    /// <inheritdoc cref="NoticeLogManager.Lift"/>
    public void Lift(float height) => m_NoticeLogManager.Lift(height);

    /// <summary>
    /// Recoveries of this kind have no counter and tell no listener; they just add a line. The
    /// IconType picks the background behind the icon.
    /// </summary>
    public void AddHp(int value) => AddRecovery("LOG_RECOVERY_HP", value, IconType.Tool, IconId.Hp);

    public void AddMp(int value) => AddRecovery("LOG_RECOVERY_MP", value, IconType.Field, IconId.Mp);

    public void AddGold(int value)
    {
        // The value goes into the line alone. The counter is read from GameWork, so the new total
        // must be stored there before this call, or the counter shows the old one.
        AddValue("SYSTEM_GOLD", value, false, IconId.Gold, ItemType.Gold);
        SetGold();
    }

    public void AddVmp(int value)
    {
        AddValue("SYSTEM_VMP_S", value, false, IconId.Vmp, ItemType.Vmp);
        SetVmp();
    }

    public void AddWalkStone(long value)
    {
        AddValue("SYSTEM_GEM", value, false, IconId.WalkStone, ItemType.WalkStone);
        SetWalkStone();
    }

    /// <param name="value">Here and below: what was spent, as a negative number.</param>
    public void AddMinusGold(int value)
    {
        // True selects the coloured text of a loss. The minus sign comes from the number itself,
        // so a positive value would be shown without one.
        AddValue("SYSTEM_GOLD", value, true, IconId.Gold, ItemType.Gold);
        SetGold();
    }

    /// <inheritdoc cref="AddMinusGold"/>
    public void AddMinusVmp(int value)
    {
        AddValue("SYSTEM_VMP_S", value, true, IconId.Vmp, ItemType.Vmp);
        SetVmp();
    }

    /// <inheritdoc cref="AddMinusGold"/>
    public void AddMinusWalkStone(long value)
    {
        AddValue("SYSTEM_GEM", value, true, IconId.WalkStone, ItemType.WalkStone);
        SetWalkStone();
    }

    public void AddItem(string name, int value, string textureName, IconType iconType)
    {
        m_ItemIconSpriteSettingBackground.GetSprite(out Sprite? background, iconType);
        m_NoticeLogManager.EnqueueItem(MakeGain(name, value), textureName, background, true);
        // Items have no counter: listeners hear of them, but without a listener nothing opens.
        OnValueAdded(ItemType.Item);
    }

    /// <param name="nameTextId">The place's name.</param>
    /// <param name="expN">What it has of the next level.</param>
    /// <param name="expD">What the next level needs.</param>
    /// <param name="prefabId">The number of its icon.</param>
    public void AddPlaceExp(int nameTextId, int expN, int expD, int prefabId) =>
        AddPlace(LogText.Make("LOG_PLACE_SHOP_FIND", LogText.GetName(nameTextId), LogText.Write(expN), LogText.Write(expD)), prefabId);

    /// <inheritdoc cref="AddPlaceExp"/>
    public void AddPlaceLv(int nameTextId, int lv, int prefabId) => AddPlace(LogText.Make("LOG_PLACE_SHOP_LVUP", LogText.GetName(nameTextId), LogText.Write(lv)), prefabId);

    public void AddTreasureBox(int treasureBoxTypeId, int textId)
    {
        // The type chooses picture and scale, while textId gives the name in the line.
        m_SpriteScaleDictionarySettingTreasureBoxIcon.GetSprite(out Sprite? sprite, out Vector3 scale, treasureBoxTypeId);
        m_NoticeLogManager.EnqueueSprite(LogText.Make("LOG_TREASURE_CHEST_GET", LogText.GetName(textId)), sprite, Color.White, scale, true);
    }

    /// <summary>
    /// Shows 0 as long as there is no GameWork.
    /// </summary>
    public void SetGold() => m_Status.UpdateGold(GameWork.instance?.gold ?? 0);

    public void SetVmp() => m_Status.UpdateVmp(GameWork.instance?.vmp ?? 0);

    public void SetWalkStone() => m_Status.UpdateWalkStone(GameWork.instance?.walkStone ?? 0);

    public void OpenStatusGold() => AddTimeEvent("Gold", Type.StatusGold);

    public void OpenStatusVmp() => AddTimeEvent("Vmp", Type.StatusVmp);

    public void OpenStatusWalkStone() => AddTimeEvent("WalkStone", Type.StatusWalkStone);

    /// <summary>Opens and closes a counter.</summary>
    public TweenAnimation GetTweener(Type type) => m_MenuItemTweener.GetTweener(type);

    protected override void OnCreateSingleton()
    {
        // Must come before any counter opens, since GetTweener reads the array filled here.
        m_MenuItemTweener.Initialize();
        m_Status.Initialize();
    }

    protected override void OnDestroySingleton()
    {
        // Listeners are dropped with the manager; those who still want to hear must add themselves
        // to the next one.
        m_OnValueAdded = null;
        m_TimeEvents.Clear();
    }

    protected override void OnUpdate()
    {
        m_NoticeLogManager.Update(Time.Delta);
        m_TimeEvents.Update(Time.Delta);
    }

    /// <summary>
    /// Builds the name, a space, the client's text for the times sign and the number, with nothing
    /// between the last two.
    /// </summary>
    private static string MakeGain(string name, long value) => $"{name} {LogText.Make("SYSTEM_ICON_SIGN_TIMES_LOG")}{LogText.Write(value)}";

    /// <summary>
    /// For -250 gives the name, a space and "-250" in colour, without the times sign.
    /// </summary>
    private static string MakeLoss(string name, long value) => $"{name} {BeginColorTag}{LogText.Write(value)}{EndColorTag}";

    private void AddRecovery(string textId, int value, IconType ground, IconId iconId)
    {
        m_ItemIconSpriteSettingBackground.GetSprite(out Sprite? background, ground);
        // Colour and scale of the setting are ignored here, because EnqueueIcon takes just the two
        // sprites.
        m_SpriteColorScaleDictionarySettingAcquisitionLogIcon.GetSprite(out Sprite? sprite, out _, out _, (int)iconId);
        m_NoticeLogManager.EnqueueIcon(LogText.Make(textId, LogText.Write(value)), background, sprite, true);
    }

    private void AddValue(string nameId, long value, bool minus, IconId iconId, ItemType itemType)
    {
        // The line is queued before the listeners are told, so a listener that adds a line of its
        // own gets it behind this one.
        string name = LogText.Make(nameId);
        m_SpriteColorScaleDictionarySettingAcquisitionLogIcon.GetSprite(out Sprite? sprite, out Color color, out Vector3 scale, (int)iconId);
        m_NoticeLogManager.EnqueueSprite(minus ? MakeLoss(name, value) : MakeGain(name, value), sprite, color, scale, true);
        OnValueAdded(itemType);
    }

    private void AddPlace(string message, int prefabId)
    {
        m_SpriteDictionarySettingPlaceIcon.GetSprite(out Sprite? sprite, prefabId);
        m_NoticeLogManager.EnqueueSprite(message, sprite, Color.White, IconDefaultScale, true);
    }

    private void OnValueAdded(ItemType itemType)
    {
        // Listeners take over completely: the return keeps the manager from opening a counter as
        // well.
        if (m_OnValueAdded is not null)
        {
            m_OnValueAdded(itemType);
            return;
        }

        // None and Item match no case and open nothing.
        switch (itemType)
        {
            case ItemType.Gold:
                OpenStatusGold();
                break;
            case ItemType.Vmp:
                OpenStatusVmp();
                break;
            case ItemType.WalkStone:
                OpenStatusWalkStone();
                break;
        }
    }

    /// <summary>
    /// The name is the key of the event, and each counter has its own, so the three do not share
    /// one.
    /// </summary>
    private void AddTimeEvent(string name, Type type) => m_TimeEvents.Add(name, new TimeEvent(GetTweener(type), null, null));
}
