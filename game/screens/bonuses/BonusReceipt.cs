using App.Network.Entity.BlockBonus;
using App.Work;

namespace App.Sequence;

/// <summary>Takes over what a bonus or a reward has made of the player.</summary>
internal static class BonusReceipt
{
    public static void Reflect(BlockBonusReward? reward, PlayerUpdates? updates, bool lvUp)
    {
        if (updates is not null)
        {
            Reflect(updates.hp, updates.mp, updates.gold, updates.vmp, updates.lvExp, reward?.lvExp ?? 0, lvUp);
        }
    }

    /// <param name="hp">Here and below: what the player has now.</param>
    /// <param name="addedLvExp">So much of <paramref name="lvExp"/> is new.</param>
    /// <param name="lvUp">It has raised the level.</param>
    public static void Reflect(int hp, int mp, int gold, int vmp, int lvExp, int addedLvExp, bool lvUp)
    {
        if (GameWork.instance is not { } work)
        {
            return;
        }

        if (work.playerWork is { } player)
        {
            player.currentHp = hp;
            player.currentMp = mp;
        }

        work.gold = gold;
        work.vmp = vmp;
        work.SetPlayerLvExp(lvExp, lvUp);
        work.SetLvupInformation(lvExp - addedLvExp, lvExp, lvUp);
    }
}
