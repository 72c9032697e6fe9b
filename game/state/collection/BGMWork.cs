using System;
using App.Data;

namespace App.Work;

/// <summary>A piece of music that the player can choose.</summary>
public sealed class BGMWork
{
    public readonly int id;
    public readonly bool isCollaboration;
    public readonly string soundId;
    public readonly string name;
    public readonly string creatorName;
    public readonly string collaborationTextureName;
    public readonly string introductionUrl;
    public readonly BGMType bgmType;

    /// <summary>A maker whom the master data lack stays unnamed.</summary>
    public BGMWork(SoundBgmSwitch sound)
    {
        CreatorData? creator = Database.instance?.GetCreatorData(sound.creatorId);
        id = sound.id;
        isCollaboration = sound.creatorId != 0;
        soundId = sound.soundId;
        name = WorkText.Get(sound.nameTextId);
        creatorName = creator is null ? string.Empty : WorkText.Get(creator.creatorTextId);
        collaborationTextureName = "CollaboIcon_120010101";
        introductionUrl = creator?.introductionUrl ?? string.Empty;
        bgmType = (BGMType)sound.bgmFlag;
    }

    /// <summary>Where a piece can be played.</summary>
    [Flags]
    public enum BGMType
    {
        Field = 1,
        Battle = 2,
        Boss = 4,
    }

    /// <summary>Whether it can be played in all of these.</summary>
    public bool IsType(BGMType type) => (bgmType & type) == type;
}
