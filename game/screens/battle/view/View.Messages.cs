using System;
using System.Collections.Generic;
using App.UI;
using App.UI.TextTagInternal;
using Fwk.Core;

namespace App.Sequence.Battle;

// What a fight tells the player, and the names in it.
public sealed partial class View
{
    private const string TagOfAbnormalAttacker = "ABNORMAL_ATTACKER_NAME";
    private const string TagOfAbnormalTarget = "ABNORMAL_TARGET_NAME";
    private const string TagOfMonster = "BATTLE_MONSTER_NAME";

    private string m_AbnormalAttackerName = "";
    private string m_AbnormalTargetName = "";
    private string m_BattleMonsterName = "";

    /// <summary>Shows one line after the other, until the queue is empty.</summary>
    /// <param name="messagePackQueue">May grow meanwhile.</param>
    /// <param name="intervalTime">Seconds for each line.</param>
    /// <param name="onClose">Runs when the last one is gone.</param>
    /// <param name="smallSize">Shows them in a box that leaves the scene in sight.</param>
    public void ShowMessage(Queue<MessagePack> messagePackQueue, float intervalTime, Action? onClose, bool smallSize)
    {
        if (Dequeue() is not { } message)
        {
            onClose.Call();
        }
        else if (smallSize)
        {
            AutoCloseMessageBox.ShowSmall(message, intervalTime, onClose, Dequeue);
        }
        else
        {
            AutoCloseMessageBox.Show(message, intervalTime, onClose, Dequeue);
        }

        string? Dequeue()
        {
            if (!messagePackQueue.TryDequeue(out MessagePack? pack))
            {
                return null;
            }

            (m_AbnormalAttackerName, m_AbnormalTargetName) = (pack.abnormalAttackerName, pack.abnormalTargetName);
            return pack.message;
        }
    }

    /// <summary>A name that a player typed must not be read as a tag.</summary>
    private static void RegisterName(string tag, Func<string> getName) => TextTag.RegisterApplicationTag(tag, (TextTagData _, out string name) =>
    {
        name = PlainText.Shield(getName());
        return true;
    });

    private void RegisterNames()
    {
        RegisterName(TagOfAbnormalAttacker, () => m_AbnormalAttackerName);
        RegisterName(TagOfAbnormalTarget, () => m_AbnormalTargetName);
        RegisterName(TagOfMonster, () => m_BattleMonsterName);
    }

    private static void UnregisterNames()
    {
        TextTag.UnregigsterApplicationTag(TagOfAbnormalAttacker);
        TextTag.UnregigsterApplicationTag(TagOfAbnormalTarget);
        TextTag.UnregigsterApplicationTag(TagOfMonster);
    }
}
