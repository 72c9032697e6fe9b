/*
 * Pays for going on after a defeat, and puts both fighters in order for it. Continue sends the
 * server a snapshot of the fight along with the chosen payment, and Reflect stores the remaining
 * counts from the answer before it reports success. Paying doesn't raise the player by itself:
 * that is the work of ReviveByRevivalItem or ReviveWalkStone, which both end in Revive.
 */
using System;
using System.Linq;
using App.Data;
using App.Network.Entity.Alternate;
using App.Network.Entity.Battle;
using App.Network.Service.My;
using App.Work;
using Fwk.Core;
using BossContinueResult = App.Network.Entity.RankBossBattle.BattleContinueResult;

namespace App.Sequence.Battle;

// The player gets up again after a defeat.
public sealed partial class Model
{
    /// <param name="useRecoveryItem">Rather than walk stones, if there is one.</param>
    /// <param name="onSuccess">It is paid.</param>
    /// <param name="onFailure">It can't be.</param>
    public void Continue(bool useRecoveryItem, Action? onSuccess, Action? onFailure)
    {
        // Without a battle id nothing is sent or charged: success is reported after the short
        // offline wait, and the item and stone counts stay as they are.
        if (isOffline)
        {
            FinishOffline(onSuccess);
            return;
        }

        // A fight that is cut off later goes on from here: what the revival ends isn't told.
        Continuing wish = new()
        {
            usedPocketItems = GetUsedPocketItems(),
            monsterResuming = new MonsterResuming
            {
                hp = monsterUnit.currentHp,
                abnormalDataId = monsterWork.abnormalWork.dataId,
                battleEfficacies = GetLasting(static work => work.targetId == EfficacyTargetType.Other && work.isDemerit),
                category = monsterUnit.aiRowIndex,
                commandTimes = [.. monsterUnit.commandUsedCountArray],
            },
            playerResuming = new PlayerResuming
            {
                battleEfficacies = GetLasting(static work => work.targetId == EfficacyTargetType.Myself && work.isMerit),
            },
            isAlternate = UseRevivalItemId(useRecoveryItem),
        };
        // Both services take the same wish and differ only in their answer type, so a new field in
        // the snapshot reaches both kinds of fight.
        if (m_IsBoss)
        {
            new MyRankBossBattles().Continue(
                m_BattleId, wish, Unless<BossContinueResult>(answer => Reflect(answer.alternateItem, answer.walkStone, onSuccess)), onFailure);
        }
        else
        {
            new MyBattles().Continue(
                m_BattleId, wish, Unless<BattleContinueResult>(answer => Reflect(answer.alternateItem, answer.walkStone, onSuccess)), onFailure);
        }
    }

    /// <summary>What going on costs.</summary>
    public long GetWalkStoneCountForContinue() => Database.instance?.GetWalkStoneCountForContinue() ?? 0;

    /// <summary>
    /// Taken from Setup at first, then renewed by Reflect once stones have been paid.
    /// </summary>
    public long GetWalkStoneCount() => m_WalkStoneCount;

    public ItemWork? GetRevivalItemWork() => m_RevivalItemWork;

    /// <summary>Whether the item pays, if it is asked to.</summary>
    public bool UseRevivalItemId(bool useRevivalItem) => useRevivalItem && m_RevivalItemWork is { bagCount: > 0 };

    /// <summary>
    /// Takes the server's remaining count as it is instead of subtracting one here; without an item
    /// there is nothing to update.
    /// </summary>
    public void SetRevivalItem(ConsumeAlternateItemResult result) => m_RevivalItemWork?.SetBag(result.remainingCount);

    public void ReviveByRevivalItem() => Revive();

    public void ReviveWalkStone() => Revive();

    /// <summary>The player leaves the fight as he is now.</summary>
    public void ReflectPlayerStatus() => (playerWork.currentHp, playerWork.currentMp) = (playerUnit.currentHp, playerUnit.currentMp);

    /// <summary>
    /// Besides raising the player, this clears efficacies on the monster's unit, so the fight
    /// doesn't go on with the same set as before the defeat.
    /// </summary>
    private void Revive()
    {
        playerUnit.Revive();
        monsterUnit.ClearBuffEfficacy();
        monsterUnit.ClearDemeritEfficacyOfOther();
    }

    /// <summary>Of what the player has cast.</summary>
    private EfficacyResuming[] GetLasting(Func<EfficacyWork, bool> fits) =>
        [.. playerUnit.efficacyWorkList
            .Where(work => work.GetTurn() > 0 && fits(work))
            .Select(static work => new EfficacyResuming { id = work.id, remainingTurn = work.GetTurn() })];

    /// <summary>
    /// Item and stones are handled independently: whichever the answer leaves out keeps its old
    /// count.
    /// </summary>
    private void Reflect(ConsumeAlternateItemResult? item, ConsumeWalkStoneResult? walkStone, Action? onSuccess)
    {
        if (item is not null)
        {
            SetRevivalItem(item);
        }

        if (walkStone?.remainingWalkStone is { } remaining)
        {
            Game.ReflectWalkStone(remaining);
            // Read back after the game has taken the new count, so that the model's copy agrees
            // with the game's.
            m_WalkStoneCount = Game.walkStone;
        }

        // Comes last, so that whoever is told already finds the new counts in the model.
        onSuccess.Call();
    }
}
