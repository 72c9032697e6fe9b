using System;
using App.Network.Entity.Battle;
using App.Network.Entity.Player;
using App.Network.Service.My;
using App.Work;
using Fwk.Core;
using BossStarting = App.Network.Entity.RankBossBattle.Starting;

namespace App.General;

/// <summary>Refreshes the game state from the server.</summary>
/// <remarks>
/// Only what can fail for the player's own reasons takes a callback for that. Any other failure opens a dialog, which tries again or returns to the title.
/// </remarks>
public static class GameWorkUpdater
{
    private const sbyte Sex = 1;

    private static GameWork work => GameWork.instance!;

    /// <summary>Starts the battle that was chosen on the map; false when none was.</summary>
    /// <param name="onSuccess">The battle has begun.</param>
    /// <param name="onFailure">The monster is gone.</param>
    public static bool BattleStart(Action? onSuccess, Action? onFailure)
    {
        GameWork.BattleInformation information = work.GetBattleInformation();
        if (!information.isChosen)
        {
            return false;
        }

        if (work.GetUpdateRequest().player)
        {
            work.GetUpdateRequest().player = false;
            PutPlayer(Start, onFailure);
        }
        else
        {
            Start();
        }

        return true;

        void Start()
        {
            if (information.isBoss)
            {
                new MyRankBossBattles().Post(new BossStarting { playerRankBossMonsterId = information.ticket }, Begin, onFailure);
            }
            else
            {
                Starting starting = new() { blockId = information.blockId, ticket = information.ticket, inPlayerCircle = information.inPlayerCircle };
                new MyBattles().Post(starting, Begin, onFailure);
            }
        }

        void Begin(Battle battle)
        {
            work.battleId = battle.id;
            work.ReflectAbnormal(battle.abnormal);
            onSuccess.Call();
        }
    }

    /// <summary>Refreshes all that has been marked as out of date.</summary>
    /// <param name="onSuccess">All of it is fresh.</param>
    /// <param name="onFailure">The player could not be refreshed; all else is.</param>
    public static void GetPlayerPackage(Action? onSuccess, Action? onFailure) => new PlayerPackage(onSuccess, onFailure).Refresh();

    /// <summary>Tells the server the player's name and skin, and takes the player back.</summary>
    /// <param name="onSuccess">The player is fresh.</param>
    /// <param name="onFailure">The account has no player, or the name isn't allowed.</param>
    public static void PutPlayer(Action? onSuccess, Action? onFailure)
    {
        if (work.playerWork is { skinWork: { } skin } player)
        {
            PlayerUpdating updating = new() { id = player.uniqId, name = player.name, skinId = skin.skinId, sex = Sex };
            new MyPlayer().Put(updating, answer => Reflect(answer, onSuccess), onFailure);
        }
        else
        {
            GetPlayer(onSuccess, onFailure);
        }
    }

    /// <param name="onSuccess">The player is fresh.</param>
    /// <param name="onFailure">The account has no player.</param>
    public static void GetPlayer(Action? onSuccess, Action? onFailure) => new MyPlayer().Get(answer => Reflect(answer, onSuccess), onFailure);

    /// <param name="playerName">What the player is called.</param>
    /// <param name="skinId">What the player wears.</param>
    /// <param name="onSuccess">Takes the new player's id.</param>
    /// <param name="onFailure">The name isn't allowed.</param>
    public static void CreatePlayer(string playerName, int skinId, Action<string>? onSuccess, Action? onFailure) =>
        new MyPlayers().Post(
            new PlayerMaking { name = playerName, skinId = skinId, sex = Sex }, answer => onSuccess.Call(answer.player!.id), onFailure);

    public static void GetAbnormal(Action? onSuccess = null) => new MyAbnormal().Get(answer =>
    {
        work.ReflectAbnormal(answer.abnormal);
        onSuccess.Call();
    });

    public static void GetBadgeCount(Action? onSuccess = null) => new MyBadge().BadgeCountGet(MyBadge.Filter.All, count =>
    {
        work.ReflectBadgeCount(count.presentBox, count.eventQuest + count.challengeQuest + count.dailyQuest, count.treasureBox);
        onSuccess.Call();
    });

    public static void GetBlockBonuses(Action? onSuccess = null) => new MyBlockBonuses().Get(answer =>
    {
        if (answer.blockBonus is { } bonus)
        {
            work.SetBlockBonusInformation(bonus.blockId, bonus.blockName, bonus.bonusVmp, bonus.bonusGold, bonus.bonusLvExp);
        }

        onSuccess.Call();
    });

    /// <summary>Refreshes the item that pays for more room in the bag.</summary>
    public static void GetExpansionItemBoxItem(Action? onSuccess = null) => new MyInventory().GetPaging(
        MyInventory.Filter.AlternateInventoryExpand,
        (items, _) =>
        {
            work.ReflectExpansionItemBoxItem(items);
            onSuccess.Call();
        },
        10,
        0);

    /// <summary>Refreshes the item that continues a lost battle.</summary>
    public static void GetRevivalItem(Action? onSuccess = null) => new MyInventory().GetPaging(
        MyInventory.Filter.AlternateBattleContinue,
        (items, _) =>
        {
            work.ReflectRevivalItem(items);
            onSuccess.Call();
        },
        10,
        0);

    public static void GetMagics(Action? onSuccess = null) => new MyMagics().Get(magics =>
    {
        work.ReflectMagics(magics);
        onSuccess.Call();
    });

    public static void GetSkins(Action? onSuccess = null) => new MyUsableSkins().GetPaging(
        (skinIds, _) =>
        {
            work.ReflectSkins(skinIds);
            onSuccess.Call();
        },
        100,
        0);

    public static void GetWalkStone(Action? onSuccess = null) => new MyWalkStones().Get(walkStone =>
    {
        work.ReflectWalkStone(walkStone);
        onSuccess.Call();
    });

    /// <summary>Refreshes the box that can be opened first and the slot that is lost first.</summary>
    public static void GetTreasureBoxSlot(Action? onSuccess = null)
    {
        int waiting = 2;
        new MyTreasureBoxSlot().Get(MyTreasureBoxSlot.NotifyType.EarliestCanOpen, answer =>
        {
            work.ReflectTreasureBox(answer.treasureBoxSlot?.treasureBox);
            Finish();
        });
        new MyTreasureBoxSlot().Get(MyTreasureBoxSlot.NotifyType.EarliestLostSlot, answer =>
        {
            work.ReflectTreasureBoxSlot(answer.treasureBoxSlot);
            Finish();
        });

        void Finish()
        {
            if (--waiting == 0)
            {
                onSuccess.Call();
            }
        }
    }

    /// <summary>Lets the server pay for the player's walking.</summary>
    /// <param name="onSuccess">Takes the points that the player has now, and those that walking has added. Not called when the report failed.</param>
    public static void PostSpeed(Action<int, int>? onSuccess) => new MySpeeds().Post(speed =>
    {
        if (speed is not null)
        {
            onSuccess.Call(speed.vmp, speed.addedVmp);
        }
    });

    private static void Reflect(PlayerWithOtherParams answer, Action? onSuccess)
    {
        work.ReflectPlayer(answer.player!);
        work.ReflectFieldEfficacies(answer.fieldEfficacies);
        work.ReflectPlaceFunctions(answer.placeFunctions);
        work.ReflectNextRegularBlockBonus(answer.nextRegularBlockBonus);
        onSuccess.Call();
    }
}
