using System.Collections.Generic;
using App.Data;
using App.Work;
using Engine;

namespace App.Sequence.PlayerCreation;

/// <summary>Who can be chosen, and who is.</summary>
public sealed class Model : Component
{
    private readonly List<SkinWork> m_SkinWorkBodyGroupList = [];
    private readonly Dictionary<int, List<SkinWork>> m_SkinWorkColorGroupListDictionary = [];

    public int selectedSkinId { get; set; }

    /// <summary>The last name that was typed to the end.</summary>
    public string playerName { get; set; } = "";

    /// <summary>Halves of characters that take two, such as those of emoji, are refused; all else is for the server to judge.</summary>
    public static char ValidateInput(string text, int charIndex, char addedChar) => char.IsSurrogate(addedChar) ? '\0' : addedChar;

    /// <summary>The music that comes with a skin becomes the player's.</summary>
    public static void UpdateSaveData(SkinWork skin)
    {
        UserData settings = UserData.instance;
        settings.fieldBGMSoundId = skin.fieldBgmId;
        settings.battleBGMSoundId = skin.battleBgmId;
        settings.bossBGMSoundId = skin.bossBattleBgmId;
        settings.Save();
    }

    /// <summary>Everyone can begin as one of the initial skins, in any colour of its group.</summary>
    public void Setup()
    {
        foreach (Skin data in Database.instance!.skinDictionary!.Values)
        {
            SkinWork skin = new(data, false);
            if (skin.isInitial)
            {
                m_SkinWorkBodyGroupList.Add(skin);
            }

            if (!m_SkinWorkColorGroupListDictionary.TryGetValue(skin.colorGroupId, out List<SkinWork>? colors))
            {
                m_SkinWorkColorGroupListDictionary.Add(skin.colorGroupId, colors = []);
            }

            colors.Add(skin);
        }

        selectedSkinId = m_SkinWorkBodyGroupList[0].skinId;
    }

    public List<SkinWork> GetBodySkinWorkList() => m_SkinWorkBodyGroupList;

    public List<SkinWork>? GetColorSkinWorkList(int colorGroupId) => m_SkinWorkColorGroupListDictionary.GetValueOrDefault(colorGroupId);

    public SkinWork? GetSelectedSkinWork() => GameWork.instance!.skinWorkDictionary.GetValueOrDefault(selectedSkinId);
}
