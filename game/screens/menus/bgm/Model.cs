/*
 * Keeps a working copy of the three chosen sound ids beside UserData, and the list of pieces made
 * from the master data. Setup fills both; ChangeBGM alters only the copy, which IsCurrent reads.
 * Main asks IsDirty at the end and calls Save to write the copy back.
 */
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.Sound;
using App.Work;
using Engine;

namespace App.Sequence.BGMSelection;

/// <summary>All pieces of music, and which of them plays where. What is chosen is kept when the screen goes.</summary>
public sealed class Model : Component
{
    private readonly List<BGMWork> m_BGMList = [];

    public string fieldBGMSoundId { get; private set; } = "";

    public string battleBGMSoundId { get; private set; } = "";

    public string bossBGMSoundId { get; private set; } = "";

    /// <summary>In the order of the master data.</summary>
    public IReadOnlyList<BGMWork> bgmWorkList => m_BGMList;

    public void Setup()
    {
        Load();
        BuildUpDictionary();
    }

    /// <summary>
    /// Replaces the copy with the settings, so choices not yet saved are lost when it runs again.
    /// </summary>
    public void Load()
    {
        UserData settings = UserData.instance;
        (fieldBGMSoundId, battleBGMSoundId, bossBGMSoundId) = (settings.fieldBGMSoundId, settings.battleBGMSoundId, settings.bossBGMSoundId);
    }

    public void BuildUpDictionary()
    {
        // Without this a second Setup would list each piece twice.
        m_BGMList.Clear();
        // Without a database or its dictionary the list is simply empty.
        m_BGMList.AddRange((Database.instance?.soundBgmSwitchDictionary?.Values ?? Enumerable.Empty<SoundBgmSwitch>()).Select(static sound => new BGMWork(sound)));
    }

    /// <summary>
    /// Compares values, not taps: changing the field's music from A to B and back to A leaves it
    /// false.
    /// </summary>
    public bool IsDirty()
    {
        UserData settings = UserData.instance;
        return (fieldBGMSoundId, battleBGMSoundId, bossBGMSoundId) != (settings.fieldBGMSoundId, settings.battleBGMSoundId, settings.bossBGMSoundId);
    }

    public void Save()
    {
        UserData settings = UserData.instance;
        (settings.fieldBGMSoundId, settings.battleBGMSoundId, settings.bossBGMSoundId) = (fieldBGMSoundId, battleBGMSoundId, bossBGMSoundId);
        settings.Save();
    }

    /// <summary>
    /// Any use but Battle and Boss counts as the field, just as in ChangeBGM. The two must agree,
    /// or the piece marked isn't the one chosen.
    /// </summary>
    public bool IsCurrent(BGMWork work, BGMWork.BGMType use) => work.soundId == use switch
    {
        BGMWork.BGMType.Battle => battleBGMSoundId,
        BGMWork.BGMType.Boss => bossBGMSoundId,
        _ => fieldBGMSoundId,
    };

    /// <param name="work">The piece.</param>
    /// <param name="use">Where it plays from now on: many pieces fit several places.</param>
    public void ChangeBGM(BGMWork work, BGMWork.BGMType use)
    {
        switch (use)
        {
            case BGMWork.BGMType.Battle:
                battleBGMSoundId = work.soundId;
                break;
            case BGMWork.BGMType.Boss:
                bossBGMSoundId = work.soundId;
                break;
            default:
                fieldBGMSoundId = work.soundId;
                break;
        }
    }

    public void PlayBGM(string soundId) => SoundManager.instance.Play(soundId);
}
