using App.Network.Entity.BlockBonus;
using App.Work;

namespace App.Sequence;

/// <summary>Takes over what a bonus has made of the player.</summary>
internal static class BonusReceipt
{
    public static void Reflect(BlockBonusReward? reward, PlayerUpdates? updates, bool lvUp)
    {
        if (GameWork.instance is not { } work || updates is null)
        {
            return;
        }

        if (work.playerWork is { } player)
        {
            player.currentHp = updates.hp;
            player.currentMp = updates.mp;
        }

        work.gold = updates.gold;
        work.vmp = updates.vmp;
        work.SetPlayerLvExp(updates.lvExp, lvUp);
        work.SetLvupInformation(updates.lvExp - (reward?.lvExp ?? 0), updates.lvExp, lvUp);
    }
}
