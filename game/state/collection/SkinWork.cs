/*
 * Builds a read-only picture of one skin from its master record, resolving text ids, picture
 * names, music and makers once in the constructor. The three tracks come from separate lookups,
 * but the music designer is taken from the field track alone. Two instances count as equal when
 * their skin ids match, whatever isNew says, so a rebuilt instance can stand in for an earlier one
 * in comparisons and as a key.
 */
using System.Globalization;
using App.Data;

namespace App.Work;

/// <summary>A look that the player can wear, with the music that comes with it.</summary>
public sealed class SkinWork
{
    public readonly int skinId;
    public readonly int prefabId;
    public readonly int bodyGroupId;
    public readonly int colorGroupId;
    public readonly bool isInitial;
    public readonly string skinIdStr;
    public readonly string name;
    public readonly string characterDesignerName;
    public readonly string characterDesignerKana;
    public readonly string musicDesignerName;
    public readonly string musicDesignerKana;
    public readonly int faceColorId;
    public readonly string faceColorTextureName;
    public readonly string faceTextureName;
    public readonly string skinColorTextureName;
    public readonly string skinTextureName;
    public readonly string fieldBgmId;
    public readonly string battleBgmId;
    public readonly string bossBattleBgmId;

    /// <summary>What the master data lack of music and makers stays empty.</summary>
    public SkinWork(Skin skin, bool isNew)
    {
        Database? database = Database.instance;
        // Kept in a local because it feeds both the music designer and fieldBgmId; it is null when
        // there is no database or no such track.
        SoundBgmSwitch? fieldBgm = database?.GetSoundBgmSwitch(skin.bgmFieldId);
        skinId = skin.id;
        prefabId = skin.prefabId;
        bodyGroupId = skin.bodyGroupId;
        colorGroupId = skin.colorGroupId;
        isInitial = skin.initialSkin;
        skinIdStr = skin.id.ToString(CultureInfo.InvariantCulture);
        name = WorkText.Get(skin.nameTextId);
        (characterDesignerName, characterDesignerKana) = Designer(skin.creatorId);
        (musicDesignerName, musicDesignerKana) = Designer(fieldBgm?.creatorId ?? 0);
        faceColorId = skin.iconFaceColorId;
        // D2 pads to at least two digits, so 7 gives ColorIcon_07 and 123 gives ColorIcon_123.
        faceColorTextureName = string.Create(CultureInfo.InvariantCulture, $"ColorIcon_{faceColorId:D2}");
        faceTextureName = WorkText.Picture("FaceIcon", skin.iconFaceId);
        skinColorTextureName = WorkText.Picture("CharaIcon", skin.iconColorId);
        skinTextureName = WorkText.Picture("SkinIcon", skin.iconSkinId);
        fieldBgmId = fieldBgm?.soundId ?? string.Empty;
        battleBgmId = database?.GetSoundBgmSwitch(skin.bgmBattleld)?.soundId ?? string.Empty;
        bossBattleBgmId = database?.GetSoundBgmSwitch(skin.bgmBossBattleld)?.soundId ?? string.Empty;
        this.isNew = isNew;
    }

    /// <summary>The player has not seen it yet.</summary>
    public bool isNew { get; set; }

    public override bool Equals(object? obj) => obj is SkinWork other && other.skinId == skinId;

    /// <summary>
    /// Must stay in step with Equals; it rests on a readonly field, so changing isNew cannot lose a
    /// key in a table.
    /// </summary>
    public override int GetHashCode() => skinId;

    /// <summary>
    /// A missing track arrives here as id 0. Without a creator record for the id, both parts are
    /// empty strings, never null.
    /// </summary>
    private static (string Name, string Kana) Designer(int creatorId) => Database.instance?.GetCreatorData(creatorId) is { } creator
        ? (WorkText.Get(creator.creatorTextId), WorkText.Get(creator.creatorKanaTextId))
        : (string.Empty, string.Empty);
}
