/*
 * Builds the lines about effects, treasure boxes, slots, places, monsters and shortages, and
 * queues them in its own NoticeLogManager. The public methods mostly pick a text id and an icon
 * and pass them to a few private helpers, which fill in the values and look up the sprite. Callers
 * choose the unit of a remaining time by choosing the method; the number is written as given and
 * never converted. OnUpdate must run for the queued lines to advance. Unlike the acquisition log,
 * it has no counters and no listeners.
 */
using System;
using System.Numerics;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>Tells in short lines what happens around the player. Each operation adds one line.</summary>
public sealed class InformationLogManager : SingletonBehaviour<InformationLogManager>
{
    /// <summary>Of the icons of places.</summary>
    public static readonly Vector3 IconDefaultScale = new(0.5f, 0.5f, 0.5f);

    [Authored] private NoticeLogManager m_NoticeLogManager = null!;
    [Authored] private SpriteColorScaleDictionarySetting m_SpriteColorScaleDictionarySettingInformationLogIcon = null!;
    [Authored] private SpriteDictionarySetting m_SpriteDictionarySettingPlaceIcon = null!;
    [Authored] private SpriteScaleDictionarySetting m_SpriteScaleDictionarySettingTreasureBoxIcon = null!;

    /// <summary>
    /// Keys into this class's own icon setting. They do not match AcquisitionLogManager.IconId,
    /// where Vmp is 1 and not 4, so the two must not be mixed.
    /// </summary>
    public enum IconId
    {
        PaintPercent = 0,
        PresentBox = 1,
        Quest = 2,
        TreasureBoxSlot = 3,
        Vmp = 4,
    }

    /// <summary>
    /// The message must be finished text and not a text id, since nothing is looked up here. The
    /// icon brings its own colour and scale from the setting.
    /// </summary>
    public void AddMessage(string message, IconId iconId, bool sound)
    {
        m_SpriteColorScaleDictionarySettingInformationLogIcon.GetSprite(out Sprite? sprite, out Color color, out Vector3 scale, (int)iconId);
        m_NoticeLogManager.EnqueueSprite(message, sprite, color, scale, sound);
    }

    public void AddDestroyedItem() => AddMessage(LogText.Make("LOG_REVOCATION_ITEMS"), IconId.PresentBox, true);

    /// <summary>
    /// The name fills [VALUE:0] and the count [VALUE:1]; the client text relies on this order.
    /// </summary>
    public void AddPresentBox(string name, int count) => AddMessage(LogText.Make("LOG_PRESENT_BOX_SEND_ITEMS", name, LogText.Write(count)), IconId.PresentBox, true);

    public void AddEfficacyAfterDays(EfficacyIconType efficacyIconType, string name, int days) => AddEfficacy(efficacyIconType, "LOG_PLAYER_EFFICACY_LOST_TIME_D", name, days);

    public void AddEfficacyAfterHours(EfficacyIconType efficacyIconType, string name, int hours) => AddEfficacy(efficacyIconType, "LOG_PLAYER_EFFICACY_LOST_TIME_H", name, hours);

    public void AddEfficacyAfterMinutes(EfficacyIconType efficacyIconType, string name, int minutes) =>
        AddEfficacy(efficacyIconType, "LOG_PLAYER_EFFICACY_LOST_TIME_M", name, minutes);

    /// <summary>
    /// Here the name is [VALUE:0], as there is no time to write, whereas in the lines with a
    /// remaining time it is [VALUE:1].
    /// </summary>
    public void AddEfficacyFinish(EfficacyIconType efficacyIconType, string name) =>
        m_NoticeLogManager.EnqueueEfficacy(LogText.Make("LOG_PLAYER_EFFICACY_LOST", name), efficacyIconType, true);

    /// <summary>
    /// The picture is given by texture name and not by a sprite from a setting, so it takes a queue
    /// method of its own.
    /// </summary>
    public void AddMonster(string textureName) => m_NoticeLogManager.EnqueueMonster(LogText.Make("LOG_APPEAR_BLOCK_GUARDIAN"), textureName, true);

    /// <summary>
    /// A line of text alone, without an icon.
    /// </summary>
    public void AddMonsterNotFound() => m_NoticeLogManager.EnqueueText(LogText.Make("ERROR_NO_MONSTER_DATA"), true);

    /// <param name="nameTextId">The place's name.</param>
    /// <param name="prefabId">The number of its icon.</param>
    public void AddPlaceShopItem(int nameTextId, int prefabId)
    {
        // This setting yields a sprite but neither colour nor scale, hence the fixed white and the
        // default scale.
        m_SpriteDictionarySettingPlaceIcon.GetSprite(out Sprite? sprite, prefabId);
        m_NoticeLogManager.EnqueueSprite(LogText.Make("LOG_PLACE_SHOP_ADD_ITEMS", LogText.GetName(nameTextId)), sprite, Color.White, IconDefaultScale, true);
    }

    public void AddTreasureBoxCanBeOpenAfterDays(int treasureBoxTypeId, int days) => AddTreasureBox(treasureBoxTypeId, "LOG_TREASURE_CHEST_OPEN_TIME_D", days);

    public void AddTreasureBoxCanBeOpenAfterHours(int treasureBoxTypeId, int hours) => AddTreasureBox(treasureBoxTypeId, "LOG_TREASURE_CHEST_OPEN_TIME_H", hours);

    public void AddTreasureBoxCanBeOpenAfterMinutes(int treasureBoxTypeId, int minutes) => AddTreasureBox(treasureBoxTypeId, "LOG_TREASURE_CHEST_OPEN_TIME_M", minutes);

    /// <summary>The one line that can be tapped.</summary>
    public void AddTreasureBoxCanBeOpened(int treasureBoxTypeId, Action? onClick) => AddTreasureBox(treasureBoxTypeId, LogText.Make("LOG_TREASURE_CHEST_OPEN"), onClick);

    public void AddTreasureBoxDisappearAfterDays(int treasureBoxTypeId, int days) => AddTreasureBox(treasureBoxTypeId, "LOG_TREASURE_CHEST_LOST_TIME_D", days);

    public void AddTreasureBoxDisappearAfterHours(int treasureBoxTypeId, int hours) => AddTreasureBox(treasureBoxTypeId, "LOG_TREASURE_CHEST_LOST_TIME_H", hours);

    public void AddTreasureBoxDisappearAfterMinutes(int treasureBoxTypeId, int minutes) => AddTreasureBox(treasureBoxTypeId, "LOG_TREASURE_CHEST_LOST_TIME_M", minutes);

    /// <summary>
    /// Finished text and a null action select the overload that takes a message, so the line can't
    /// be tapped.
    /// </summary>
    public void AddTreasureBoxHasDisappeared(int treasureBoxTypeId) => AddTreasureBox(treasureBoxTypeId, LogText.Make("LOG_TREASURE_CHEST_LOST"), null);

    public void AddTreasureBoxSlotIsFull() => AddMessage(LogText.Make("LOG_TREASURE_CHEST_OVER"), IconId.TreasureBoxSlot, true);

    public void AddTreasureBoxSlotDisappearAfterDays(int days) => AddTreasureBoxSlot("LOG_TREASURE_SLOT_LOST_TIME_D", days);

    public void AddTreasureBoxSlotDisappearAfterHours(int hours) => AddTreasureBoxSlot("LOG_TREASURE_SLOT_LOST_TIME_H", hours);

    public void AddTreasureBoxSlotDisappearAfterMinutes(int minutes) => AddTreasureBoxSlot("LOG_TREASURE_SLOT_LOST_TIME_M", minutes);

    public void AddTreasureBoxSlotHasDisappeared() => AddMessage(LogText.Make("LOG_TREASURE_SLOT_LOST"), IconId.TreasureBoxSlot, true);

    /// <summary>
    /// The number is written bare; a percent sign has to come from the client text.
    /// </summary>
    public void AddBlockPercents(string name, int percent) => AddMessage(LogText.Make("LOG_BLOCK_OPENING_RATE", name, LogText.Write(percent)), IconId.PaintPercent, true);

    /// <summary>
    /// The four shortage lines go through AddShortage, which makes them silent.
    /// </summary>
    public void AddRemoteShortageVmp() => AddShortage("LOG_REMOTE_TAP_SHORTAGE_VMP");

    public void AddRemoteShortageWalkStone() => AddShortage("LOG_REMOTE_TAP_SHORTAGE_STONE");

    public void AddResetShortageVmp() => AddShortage("LOG_RESET_TAP_SHORTAGE_VMP");

    public void AddResetShortageWalkStone() => AddShortage("LOG_RESET_TAP_SHORTAGE_STONE");

    /// <inheritdoc cref="NoticeLogManager.Lift"/>
    public void Lift(float height) => m_NoticeLogManager.Lift(height);

    protected override void OnUpdate() => m_NoticeLogManager.Update(Time.Delta);

    /// <summary>
    /// Time comes first and name second: 3 days of an effect put "3" in place of [VALUE:0] and the
    /// name in place of [VALUE:1].
    /// </summary>
    private void AddEfficacy(EfficacyIconType iconType, string textId, string name, int time) =>
        m_NoticeLogManager.EnqueueEfficacy(LogText.Make(textId, LogText.Write(time), name), iconType, true);

    /// <summary>
    /// The type of the third argument tells the two overloads apart: with a number the string is a
    /// text id to look up, with an action or null it is the finished message. A text id passed with
    /// null would itself appear as the line.
    /// </summary>
    private void AddTreasureBox(int typeId, string textId, int time) => AddTreasureBox(typeId, LogText.Make(textId, LogText.Write(time)), null);

    private void AddTreasureBox(int typeId, string message, Action? onClick)
    {
        // Picture and scale both depend on the type of the box; the colour is always white.
        m_SpriteScaleDictionarySettingTreasureBoxIcon.GetSprite(out Sprite? sprite, out Vector3 scale, typeId);
        m_NoticeLogManager.EnqueueSprite(message, sprite, Color.White, scale, onClick, true);
    }

    /// <summary>
    /// Slots share one fixed icon, so no type is needed, unlike for the boxes.
    /// </summary>
    private void AddTreasureBoxSlot(string textId, int time) => AddMessage(LogText.Make(textId, LogText.Write(time)), IconId.TreasureBoxSlot, true);

    /// <summary>
    /// Uses the Vmp icon for walk stones too, and passes false for the sound.
    /// </summary>
    private void AddShortage(string textId) => AddMessage(LogText.Make(textId), IconId.Vmp, false);
}
