/*
 * Asks the server for the regular bonus and keeps its answer. Setup posts the request; the
 * callback has Reflect update the player through BonusReceipt, store the reward and fill the
 * history. Until then, or if no bonus came, the reward getters give 0 and the history is empty.
 */
using System.Collections.Generic;
using App.Network.Entity.BlockBonus;
using App.Network.Service.My;
using App.Work;
using Engine;

namespace App.Sequence.ReceiveBlockBonus;

/// <summary>The bonus that was received, and those before it.</summary>
public sealed class Model : Component
{
    private readonly List<RegularBonusHistoryWork> m_BlockBonusHistoryWorkList = [];

    /// <summary>The server has answered.</summary>
    public bool ready { get; private set; }

    public IReadOnlyList<RegularBonusHistoryWork> blockBonusHistoryWorkList => m_BlockBonusHistoryWorkList;

    /// <summary>Nothing when none was waiting.</summary>
    public BlockBonusRewardWork? blockBonusRewardWork { get; private set; }

    public int rewardGold => blockBonusRewardWork?.gold ?? 0;

    public int rewardVmp => blockBonusRewardWork?.vmp ?? 0;

    public int rewardLvExp => blockBonusRewardWork?.lvExp ?? 0;

    public void Setup() => new MyRegularBlockBonuses().Post(answer =>
    {
        // A missing answer and an answer without a bonus end alike: nothing is stored, but the
        // screen may go on.
        if (answer?.regularBonus is { } bonus)
        {
            Reflect(bonus);
        }

        // Comes after Reflect, so that whoever waits for it finds the history complete.
        ready = true;
    });

    private void Reflect(RegularBlockBonusReceived bonus)
    {
        BonusReceipt.Reflect(bonus.reward, bonus.playerUpdates, bonus.lvUp);
        blockBonusRewardWork = new BlockBonusRewardWork(bonus.reward?.vmp ?? 0, bonus.reward?.gold ?? 0, bonus.reward?.lvExp ?? 0);
        foreach (RegularBonusHistory past in bonus.regularBonusHistory ?? [])
        {
            m_BlockBonusHistoryWorkList.Add(new RegularBonusHistoryWork(past.vmp, past.gold, past.lvExp, past.date));
        }
    }
}
