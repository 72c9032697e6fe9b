/*
 * Turns a monster's data into texts and a picture, for a row of the list as well as for the chosen
 * monster beside it. Setup may be called again with another monster, and with null it blanks the
 * texts, as happens when a search finds nothing.
 */
using System.Globalization;
using App.Data;
using App.General;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.Development.BattleTest;

/// <summary>Who a monster is: picture, name, id, category, level.</summary>
public sealed class MonsterLabel : Component
{
    [Authored] private RawImage m_RawImageMonster = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextID = null!;
    [Authored] private Text m_TextCategory = null!;
    [Authored] private Text m_TextLv = null!;
    private LoadedPicture m_Picture = null!;

    public void Setup(MonsterData? monster)
    {
        m_Picture.Show(monster is null ? "" : WorkText.Picture("MonIcon", monster.prefabId));
        m_TextName.Content = monster is null ? "" : TextTag.Replace(null, WorkText.Get(monster.nameTextId));
        m_TextID.Content = monster?.id.ToString(CultureInfo.InvariantCulture) ?? "";
        m_TextLv.Content = monster is null ? "" : $"Lv {monster.battleLv}";
        // The category None is a real one and reads "雑魚"; "NONE" appears only for a number outside
        // the four named here.
        m_TextCategory.Content = monster is null ? "" : (MonsterDataCategory)monster.category switch
        {
            MonsterDataCategory.None => "雑魚",
            MonsterDataCategory.Place => "プレイス",
            MonsterDataCategory.Boss => "ボス",
            MonsterDataCategory.Unique => "ユニーク",
            _ => "NONE",
        };
    }

    /// <summary>
    /// Setup uses this picture without a check, so it must be called after OnCreate.
    /// </summary>
    protected override void OnCreate() => m_Picture = Owns(new LoadedPicture(m_RawImageMonster, TextureLoader.TextureKind.IconMonsters));
}
