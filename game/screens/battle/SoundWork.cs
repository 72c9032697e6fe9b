/*
 * Turns what happens in a fight into sound ids and plays them through SoundManager. The lookups
 * give an id for a blow's attribute, and PlaySound is the one way by which the sounds here are
 * started. Only the hum of gathering magic has state: its handle is kept in the instance, so that
 * StopSoundOfMagicCharge can end it.
 */
using System;
using System.Collections.Generic;
using App.Sound;
using App.Work;
using Fwk.Audio;

namespace App.Sequence.Battle;

/// <summary>Plays the sounds of a fight by what they mean.</summary>
public sealed class SoundWork
{
    /// <summary>
    /// Like the loops below, indexed by rank less 1, so both arrays have to keep four entries.
    /// </summary>
    private static readonly string[] SoundNameArrayOfMagicCharged = ["SE_MAGIC_CHARGED_0", "SE_MAGIC_CHARGED_1", "SE_MAGIC_CHARGED_2", "SE_MAGIC_CHARGED_3"];

    private static readonly string[] SoundNameArrayOfMagicChargingLoop =
        ["SE_MAGIC_CHARGING_0_LP", "SE_MAGIC_CHARGING_1_LP", "SE_MAGIC_CHARGING_2_LP", "SE_MAGIC_CHARGING_3_LP"];

    /// <summary>
    /// Soil shares its sound with Beat, and Wind with Slash. An attribute without a row gets an
    /// empty id, for which PlaySound plays nothing.
    /// </summary>
    private static readonly Dictionary<AttributeType, string> SoundNameDictionaryOfDamageAttribute = new()
    {
        [AttributeType.Beat] = "SE_DAMAGE_BEAT",
        [AttributeType.Slash] = "SE_DAMAGE_SLASH",
        [AttributeType.Explosion] = "SE_DAMAGE_EXPLOSION",
        [AttributeType.Pierce] = "SE_DAMAGE_THRUST",
        [AttributeType.Fire] = "SE_DAMAGE_FIRE",
        [AttributeType.Cold] = "SE_DAMAGE_COLD",
        [AttributeType.Thunder] = "SE_DAMAGE_THUNDER",
        [AttributeType.Dark] = "SE_DAMAGE_DARK",
        [AttributeType.Light] = "SE_DAMAGE_LIGHT",
        [AttributeType.Soil] = "SE_DAMAGE_BEAT",
        [AttributeType.Wind] = "SE_DAMAGE_SLASH",
    };

    private IKitAudioHandle? m_AudioHandleOfMagicCharge;

    public static string GetSoundNameOfMonsterDamage(AttributeType attributeType) => SoundNameDictionaryOfDamageAttribute.GetValueOrDefault(attributeType, "");

    public static string GetSoundNameOfPlayerDamage(AttributeType attributeType) => GetSoundNameOfMonsterDamage(attributeType);

    /// <summary>The same for all.</summary>
    public static string GetSoundNameOfPlayerCriticalDamage(AttributeType attributeType) => "SE_CRITICAL_HIT";

    /// <summary>
    /// Gives null for an empty id or while there is no SoundManager, so callers may pass on a
    /// lookup's result unchecked.
    /// </summary>
    public static IKitAudioHandle? PlaySound(string soundId) => soundId.Length > 0 ? SoundManager.instance?.Play(soundId) : null;

    /// <summary>
    /// Takes the handle by reference to clear it for the caller: a second call finds null and does
    /// nothing.
    /// </summary>
    public static void StopSound(ref IKitAudioHandle? handle)
    {
        handle?.Stop();
        handle = null;
    }

    public static void PlaySoundOfAbnormal() => PlaySound("SE_ABNORMAL_COMMON");

    public static void PlaySoundOfAttackMissPlayer() => PlaySound("SE_ATTACK_MISS");

    public static void PlaySoundOfAttackMissMonster() => PlaySound("SE_ATTACK_MISS_ENEMY");

    public static void PlaySoundOfDotDamage() => PlaySound("SE_DAMAGE_PAIN");

    public static void PlaySoundOfForceKill() => PlaySound("SE_TILT_BREAK");

    public static void PlaySoundOfGuardSuccess() => PlaySound("SE_SHIELD_GUARD");

    /// <summary>Tells that magic has reached a rank, from 1 to 4, and hums on until it is stopped.</summary>
    public void PlaySoundOfMagicCharge(int rank)
    {
        // Ranks out of range take the nearest: 0 gives index 0, and 7 gives index 3, as 4 does.
        int index = Math.Clamp(rank, 1, 4) - 1;
        PlaySound(SoundNameArrayOfMagicCharged[index]);
        // The field holds one handle only, so a hum still playing has to be stopped before the
        // next rank is told.
        m_AudioHandleOfMagicCharge = PlaySound(SoundNameArrayOfMagicChargingLoop[index]);
    }

    public void StopSoundOfMagicCharge() => StopSound(ref m_AudioHandleOfMagicCharge);
}
