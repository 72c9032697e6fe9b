/*
 * Reports how a fight ended and carries the server's answer into the game's state. Win, Lose,
 * EscapePlayer and EscapeMonster each choose between no server, the service for rank bosses and
 * the one for ordinary fights. Fill adds what the reports have in common, and Unless guards the
 * way back. The answer then reaches the Reflect overload for its type, which updates the shared
 * game state before it calls onFinish. Offline fights skip all of this and only wait briefly
 * before the callback.
 */
using System;
using App.Data;
using App.Field;
using App.Field.Maps;
using App.Network.Entity.Battle;
using App.Network.Entity.FieldEfficacy;
using App.Network.Entity.Reward;
using App.Network.Service.My;
using App.Work;
using Fwk.Core;
using BossEndResult = App.Network.Entity.RankBossBattle.BattleEndResult;
using BossWinResult = App.Network.Entity.RankBossBattle.BattleWinResult;
using PlayerUpdates = App.Network.Entity.RankBossBattle.PlayerUpdates;

namespace App.Sequence.Battle;

// How the fight has ended: the server hears of it, and its answer becomes the game's state.
public sealed partial class Model
{
    /// <summary>A fight that the server doesn't know takes as long to report.</summary>
    private const float OfflineSeconds = 0.1f;

    /// <summary>
    /// An empty battle id is the only sign of a fight unknown to the server; Continue relies on it
    /// as well.
    /// </summary>
    private bool isOffline => m_BattleId.Length == 0;

    /// <param name="onFinish">Told the experience, gold and points that it has brought.</param>
    /// <param name="onGetTreasureBox">Told the chest's slot and look; without a slot there was no room for it.</param>
    public void Win(Action<int, int, int>? onFinish, Action<string, int>? onGetTreasureBox)
    {
        if (isOffline)
        {
            // An offline win brings zero experience, gold and points, and onGetTreasureBox isn't
            // called.
            StartRoutine(this.CallAfterWaitForSeconds(OfflineSeconds, onFinish, 0, 0, 0));
            return;
        }

        // The location's x goes out as latitude and its y as longitude; swapping them would report
        // another place. Fill adds the magic points and the used items.
        WinningWithTapLocation end = Fill(new WinningWithTapLocation { abnormal = GetAbnormalResult(), lat = m_Location.x, lng = m_Location.y });
        if (m_IsBoss)
        {
            new MyRankBossBattles().WinPost(m_BattleId, end, Unless<BossWinResult>(answer => Reflect(answer, onFinish, onGetTreasureBox)));
            // Runs as soon as the report is sent, without waiting for the answer.
            Game.SetRankBossDefeatInformation(monsterWork.monsterId);
        }
        else
        {
            new MyBattles().WinPost(m_BattleId, end, Unless<BattleWinResult>(answer => Reflect(answer, onFinish, onGetTreasureBox)));
        }
    }

    public void Lose(Action? onFinish)
    {
        if (isOffline)
        {
            FinishOffline(onFinish);
            return;
        }

        // Unlike an escape, a defeat sets neither hit points nor an abnormal state in the report,
        // only what Fill adds.
        Losing end = Fill(new Losing());
        if (m_IsBoss)
        {
            new MyRankBossBattles().LosePost(m_BattleId, end, Unless<BossEndResult>(answer => Reflect(answer, onFinish)));
        }
        else
        {
            new MyBattles().LosePost(m_BattleId, end, Unless<BattleEndResult>(answer => Reflect(answer, onFinish)));
        }

        // Requested after every reported defeat, whereas GetAbnormalResult requests it only when
        // the state is new.
        Game.SetUpdateRequestOfAbnormal();
    }

    /// <summary>The player has run away.</summary>
    public void EscapePlayer(Action? onFinish)
    {
        if (isOffline)
        {
            FinishOffline(onFinish);
        }
        else if (m_IsBoss)
        {
            new MyRankBossBattles().EscapePlayer(m_BattleId, GetEscaping(), Unless<BossEndResult>(answer => Reflect(answer, onFinish)));
        }
        else
        {
            new MyBattles().EscapePlayer(m_BattleId, GetEscaping(), Unless<BattleEndResult>(answer => Reflect(answer, onFinish)));
        }
    }

    /// <summary>The monster has. Of a rank's boss the server hears the same as if the player had: it would keep the fight, and lead back into it.</summary>
    public void EscapeMonster(Action? onFinish)
    {
        // An offline fight takes this way too, because EscapePlayer already handles the wait.
        if (isOffline || m_IsBoss)
        {
            EscapePlayer(onFinish);
        }
        else
        {
            new MyBattles().EscapeMonster(m_BattleId, GetEscaping(), Unless<BattleEndResult>(answer => Reflect(answer, onFinish)));
        }
    }

    private void FinishOffline(Action? onFinish) => StartRoutine(this.CallAfterWaitForSeconds(OfflineSeconds, onFinish));

    /// <summary>Whoever has gone back to the title doesn't hear the answer any more.</summary>
    private Action<T> Unless<T>(Action<T> reflect) => answer =>
    {
        // Checked when the answer arrives, not when the report is sent, since the model can be
        // destroyed in between. Neither the game's state nor the callback is touched then.
        if (!IsDestroyed)
        {
            reflect(answer);
        }
    };

    private Escaping GetEscaping() => Fill(new Escaping { hp = playerUnit.currentHp, abnormal = GetAbnormalResult() });

    /// <summary>
    /// Returns the same object under its own type, so that a report can be created and filled in
    /// one expression.
    /// </summary>
    private T Fill<T>(T end)
        where T : Ending
    {
        (end.mp, end.usedPocketItems) = (playerUnit.currentMp, GetUsedPocketItems());
        return end;
    }

    /// <summary>What the player carries out of the fight; no record says that he is well.</summary>
    private AbnormalResult? GetAbnormalResult()
    {
        int id = playerWork.abnormalWork.dataId;
        // Asking for the report also has this side effect, so GetAbnormalResult should be called
        // once per report.
        if (id != 0 && playerUnit.abnormalIsNew)
        {
            Game.SetUpdateRequestOfAbnormal();
        }

        // With id 3 and a new state the report says 3 and true; with an old one, 3 and false; with
        // id 0 it is null.
        return id == 0 ? null : new AbnormalResult { id = id, isNew = playerUnit.abnormalIsNew };
    }

    private void Reflect(BattleWinResult answer, Action<int, int, int>? onFinish, Action<string, int>? onGetTreasureBox)
    {
        TapResults.SetPlayerUpdates(answer.playerUpdates, answer.fieldEfficacies, answer.rankUpRange, answer.lvUp);
        ReflectPockets(answer.remainingPocketItems);
        TapResults.SetBadgeCount(answer.badge?.count);

        // The block of a guardian opens, and may hide a chest as well.
        ReflectTreasureBox(answer.treasureBoxInfo, null);
        // Only this chest, from the fight's own reward, is announced through the callback. The one
        // above passes null, so it changes the game's state without being shown as the fight's
        // prize.
        ReflectTreasureBox(answer.battleReward?.treasureBoxInfo, onGetTreasureBox);
        if (answer.walkStone is { } walkStone)
        {
            Game.ReflectWalkStone(walkStone);
        }

        if (answer.blockBonus is { } bonus)
        {
            Game.SetBlockBonusInformation(bonus.blockId, bonus.blockName, bonus.bonusVmp, bonus.bonusGold, bonus.bonusLvExp);
        }

        TapResults.SetBlockPercents(answer.blockPercents);
        if (answer.blockState is { } state)
        {
            CityBlockManager.SetStateChangeByBattleResult(state);
        }

        if (answer.criterionBoxReward is { } criterionBoxReward)
        {
            Game.AddCriterionBoxReward(criterionBoxReward);
        }

        TapResults.SetPoppedBoss(answer.poppedBoss);
        CityBlockManager.instance?.SetBattleDateTime(m_BlockId);
        // The updates above come first, so that onFinish finds them done; the next encounter is
        // handed over only after it.
        Finish(answer.battleReward, onFinish);
        MonsterEncounter.instance?.OnEncount(answer.encount, false);
    }

    private void Reflect(BossWinResult answer, Action<int, int, int>? onFinish, Action<string, int>? onGetTreasureBox)
    {
        TapResults.SetPlayerUpdates(answer.playerUpdates, answer.fieldEfficacies, answer.rankUpRange, answer.lvUp);
        ReflectPockets(answer.remainingPocketItems);
        TapResults.SetBadgeCount(answer.badge?.count);
        ReflectTreasureBox(answer.battleReward?.treasureBoxInfo, onGetTreasureBox);
        if (answer.walkStone is { } walkStone)
        {
            Game.ReflectWalkStone(walkStone);
        }

        // Applies only to a monster created by resuming a fight, and only while a boss is
        // registered on the map. The id removed is the boss's, not that of the monster fought.
        if (monsterWork.createType == MonsterWork.CreateType.BattleResume && RankBossMonsterEncounter.instance?.rankBossMonsterSortWork is { } boss)
        {
            // The fight was cut off once: its monster stood in for the boss, who is still on the map.
            MonsterEncounter.instance?.RemoveMonsterWorkByMonsterUniqId(boss.monsterUniqId, false, false);
        }

        TapResults.SetPoppedBoss(answer.poppedBoss);
        Finish(answer.battleReward, onFinish);
    }

    private void Reflect(BattleEndResult answer, Action? onFinish)
    {
        // Hands the parts common to both kinds of ending to the overload below, which leaves the
        // callback to its callers. Here the encounter is passed on before onFinish, whereas a win
        // does it afterwards.
        Reflect(answer.playerUpdates, answer.fieldEfficacies, answer.remainingPocketItems, answer.badge);
        MonsterEncounter.instance?.OnEncount(answer.encount, false);
        onFinish.Call();
    }

    private void Reflect(BossEndResult answer, Action? onFinish)
    {
        Reflect(answer.playerUpdates, answer.fieldEfficacies, answer.remainingPocketItems, answer.badge);
        onFinish.Call();
    }

    private void Reflect(PlayerUpdates? updates, FieldEfficacy[] fieldEfficacies, RemainingPocketItem[] pockets, BadgeResult? badge)
    {
        TapResults.SetPlayerUpdates(updates, fieldEfficacies);
        ReflectPockets(pockets);
        TapResults.SetBadgeCount(badge?.count);
    }

    private void ReflectPockets(RemainingPocketItem[] pockets)
    {
        foreach (RemainingPocketItem pocket in pockets)
        {
            // The server counts slots from 1 and the array from 0: slot 1 goes to index 0.
            // GetUsedPocketItems adds the 1 on the way out, so both must change together.
            playerWork.SetPocket(pocket.slot - 1, pocket.id, pocket.count);
        }
    }

    /// <summary>
    /// An answer without a reward still ends the fight, with 0, 0 and 0.
    /// </summary>
    private static void Finish(BattleReward? reward, Action<int, int, int>? onFinish) => onFinish.Call(reward?.exp ?? 0, reward?.gold ?? 0, reward?.vmp ?? 0);

    private static void ReflectTreasureBox(TreasureBoxInfo? info, Action<string, int>? onGetTreasureBox)
    {
        // A destroyed chest is reported with an empty slot and look 0. Otherwise the slot, its
        // chest, the chest's data and its type must all be found; if one is missing, nothing is
        // stored and the callback isn't called.
        if (info is { isDestroyedTreasureBox: true })
        {
            Game.SetTreasureBoxSlotInformation(true);
            onGetTreasureBox.Call("", 0);
        }
        else if (info?.treasureBoxSlot is { treasureBox: { } treasureBox } slot
            && Database.instance?.GetTreasureBox(treasureBox.treasureBoxId) is { } data
            && Database.instance.GetTreasureBoxType(data.treasureBoxType) is { } type)
        {
            // When it can be opened is told by its slot.
            Game.SetUpdateRequestOfTreasureBoxSlot();
            // The game keeps the id of the chest's type, while the callback below gets the type's
            // prefab id; the two numbers aren't interchangeable.
            Game.SetTreasureBoxInformation(slot.id, type.id);
            onGetTreasureBox.Call(slot.id, type.prefabId);
        }
    }
}
