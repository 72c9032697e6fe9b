/*
 * Shows how both sides stand: the player's window, the monster's name, HP and weak points, and the
 * plate that names an attack. The setters read m_Model when they are called and follow no later
 * change, so they have to be called again after one. SetMonsterWeakPointIcon also leaves its count
 * in m_MonsterWeakPointCount, where the monster's efficacy icons begin. Both command plates are
 * hidden before one is shown, so the two sides' attacks aren't named at once.
 */
using System.Numerics;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.Battle;

// How both sides are.
public sealed partial class View
{
    [Authored] private CommandSetting m_PlayerCommandSetting = null!;
    [Authored] private CommandSetting m_MonsterCommandSetting = null!;
    [Authored] private MonsterStatusSetting m_MonsterStatusSetting = null!;
    [Authored] private WeakPointIconSetting m_WeakPointIconSetting = null!;

    /// <summary>
    /// Written by SetMonsterWeakPointIcon, and read as the offset of the monster's efficacy icons.
    /// </summary>
    private int m_MonsterWeakPointCount;

    public void SetPlayerStatus()
    {
        PlayerUnit unit = m_Model.playerUnit;
        PlayerWork player = m_Model.playerWork;
        // HP and MP come from the unit, which carries the state of the fight; name and level come
        // from the player's work.
        m_PlayerStatusWindow.Setup(player.name, player.lvExp, unit.currentHp, unit.maxHp, unit.currentMp, unit.maxMp);
    }

    /// <summary>
    /// The slider gets a share, not points: 30 of 120 HP gives 0.25. Without the cast the
    /// whole-number division would give 0 for anything below full HP.
    /// </summary>
    public void SetMonsterStatus() => m_MonsterStatusSetting.Set(m_Model.monsterUnit.actorWork.name, (float)m_Model.monsterUnit.currentHp / m_Model.monsterUnit.maxHp);

    /// <summary>What the monster can't stand.</summary>
    public void SetMonsterWeakPointIcon()
    {
        m_MonsterWeakPointCount = 0;
        foreach (AttributeType type in Constants.AttributeTypeWeakPointOrderArray)
        {
            // Only a defence below zero makes a weak point; at exactly 0 the type gets no icon.
            // The order of the array decides the order of the icons.
            if (m_Model.monsterUnit.actorWork.GetAttributeDefence(type) < 0)
            {
                // The count is raised after its use, so the first weak point gets index 0, the
                // second index 1, and the total remains at the end.
                m_WeakPointIconSetting.Create(type, m_MonsterWeakPointCount++);
            }
        }
    }

    public void SetPlayerStatusDamageEffect() => m_PlayerStatusWindow.CrossFadeShadowColor(PlayerStatusWindow.ShadowColorEffect.Damage);

    public void SetPlayerStatusHpRecoveryEffect() => m_PlayerStatusWindow.CrossFadeBackgroundColor(PlayerStatusWindow.BackgroundColorEffect.HpRecovery);

    public void SetPlayerStatusMpRecoveryEffect() => m_PlayerStatusWindow.CrossFadeBackgroundColor(PlayerStatusWindow.BackgroundColorEffect.MpRecovery);

    /// <summary>Names the attack that is being made.</summary>
    /// <param name="player">It is the player's.</param>
    /// <param name="message">Its name, which may have text tags.</param>
    /// <param name="color">Of the name.</param>
    public void ActivateCommand(bool player, string message, Color color)
    {
        // Takes both plates away first, since the other side's may still be up from the attack
        // before.
        HideCommands();
        (player ? m_PlayerCommandSetting : m_MonsterCommandSetting).Show(message, color);
    }

    /// <summary>
    /// Ends the blinking of the player's MP along with the plates, whichever side's attack was
    /// named.
    /// </summary>
    public void DeactivateCommand()
    {
        m_PlayerStatusWindow.DeactivateMpBlink();
        HideCommands();
    }

    private void HideCommands()
    {
        m_PlayerCommandSetting.Hide();
        m_MonsterCommandSetting.Hide();
    }

    /// <summary>The plate with the name of an attack.</summary>
    public sealed class CommandSetting
    {
        [Authored] private GameObject m_Root = null!;
        [Authored] private Text m_TextMessage = null!;

        internal void Show(string message, Color color)
        {
            // The text and its colour are set before the plate appears, so it doesn't come up with
            // the last attack's name.
            m_TextMessage.Content = TextTag.Replace(m_TextMessage, message);
            m_TextMessage.Color = color;
            m_Root.SetActive(true);
        }

        internal void Hide() => m_Root.SetActive(false);
    }

    public sealed class MonsterStatusSetting
    {
        [Authored] private Slider m_SliderHp = null!;
        [Authored] private Text m_TextName = null!;

        internal void Set(string name, float hp)
        {
            m_TextName.Content = TextTag.Replace(m_TextName, name);
            m_SliderHp.Value = hp;
        }
    }

    public sealed class WeakPointIconSetting
    {
        [Authored] private Transform m_Root = null!;

        /// <summary>From one icon to the next.</summary>
        [Authored] private float m_Distance;
        [Authored] private GameObject m_Prefab = null!;

        internal void Create(AttributeType type, int index)
        {
            AttributeIcon icon = Utilities.Instantiate<AttributeIcon>(m_Prefab, m_Root)!;
            // Index 0 sits at the root itself; with a distance of 40, index 2 sits at 80.
            icon.Transform.LocalPosition = new Vector3(m_Distance * index, 0, 0);
            icon.Setup(type);
        }
    }
}
