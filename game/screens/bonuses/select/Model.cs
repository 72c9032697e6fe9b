/*
 * Holds the bonus on offer and posts the player's choice. Before Setup stores a bonus, ready is
 * false and the getters give empty text and 0. Receive sends the block's id with the choice, has
 * BonusReceipt take over the player's new values and passes on the next bonus.
 */
using System;
using App.Network.Entity.BlockBonus;
using App.Network.Service.My;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.SelectBlockBonus;

/// <summary>The bonus from which the player chooses.</summary>
public sealed class Model : Component
{
    /// <summary>
    /// Receive doesn't replace it with the next bonus, so the controller can still log the amounts
    /// that were chosen from.
    /// </summary>
    private NotReceivedBlockBonusWork? m_BlockBonusWork;

    public bool ready => m_BlockBonusWork is not null;

    public string blockId => m_BlockBonusWork?.blockId ?? "";

    public string blockName => m_BlockBonusWork?.blockName ?? "";

    public int VMPValue => m_BlockBonusWork?.bonusVmp ?? 0;

    public int GoldValue => m_BlockBonusWork?.bonusGold ?? 0;

    public int ExpValue => m_BlockBonusWork?.bonusLvExp ?? 0;

    public void Setup(NotReceivedBlockBonusWork blockBonusWork) => m_BlockBonusWork = blockBonusWork;

    /// <param name="bonusType">The server's name of the choice.</param>
    /// <param name="onFinish">Takes the next bonus that waits, or nothing.</param>
    internal void Receive(string bonusType, Action<NotReceivedBlockBonusWork?> onFinish) =>
        new MyBlockBonuses().Post(new Receiving { blockId = blockId, bonusType = bonusType }, answer =>
        {
            // Comes before onFinish, so the player's new values are in place when the screen is
            // left.
            BonusReceipt.Reflect(answer.reward, answer.playerUpdates, answer.lvUp);
            onFinish.Call(answer.remainingBlockBonus is { } next
                ? new NotReceivedBlockBonusWork(next.blockName, next.blockId, next.bonusVmp, next.bonusGold, next.bonusLvExp)
                : null);
        });
}
