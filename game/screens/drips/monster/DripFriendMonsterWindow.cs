/*
 * Puts the monster's name, looked up by its text id, into the message; without a LocalizeManager
 * the name stays empty.
 */
using App.Data;
using App.UI;
using Engine;

namespace App.Sequence.MonsterDrip;

/// <summary>Names the monster that has joined.</summary>
public sealed class DripFriendMonsterWindow : Component
{
    [Authored] private Text m_TextMessage = null!;

    public void Setup(MonsterData monsterData)
    {
        string name = LocalizeManager.instance?.GetServerText(monsterData.nameTextId) ?? "";
        m_TextMessage.Content = TextTag.Replace(m_TextMessage, Texts.Get("MONSTER_DRIP_FRIEND_RESULT", name));
    }
}
