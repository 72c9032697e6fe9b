using System;
using App.ActionData;
using App.Data;
using App.General;

namespace App.Sound;

/// <summary>What it sounds like when the player uses an item.</summary>
public static class SoundItemSetting
{
    public static void PlayItemSound(int itemId)
    {
        if (Database.instance?.GetItemData(itemId) is { } item)
        {
            PlayPlayerActionSound(item.actionId);
        }
    }

    /// <summary>Plays all sounds of one of the player's actions at once.</summary>
    public static void PlayPlayerActionSound(string actionId)
    {
        ActionEntity[] actions = ResidentObject.instance?.playerActionDataContent?.actionEntities ?? [];
        foreach (SoundEventEntity sound in Array.Find(actions, action => action.name == actionId)?.soundEventEntities ?? [])
        {
            SoundManager.instance.Play(sound.soundId);
        }
    }
}
