/*
 * Takes over into GameWork what the server answers to changed blocks, and tells of it through log
 * lines, a sound and effects on the map. SetPlayer handles what counts once for a whole answer.
 * SetBlock handles what came of one block, and Of brings the answer for a single block into the
 * form that SetBlock takes. Items from taps and from new ranks go through the same SetItem. No
 * state is kept here, so the order of calls matters only where old values are compared with new
 * ones, as for ranks and levels.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using App.Data;
using App.Field.Effects;
using App.Field.Objects;
using App.General;
using App.Network.Entity.Badge;
using App.Network.Entity.BlockState;
using App.Network.Entity.FieldEfficacy;
using App.Network.Entity.Reward;
using App.Sound;
using App.UI;
using App.Work;
using PlayerUpdates = App.Network.Entity.RankBossBattle.PlayerUpdates;
using RankBossMonsterResult = App.Network.Entity.RankBossMonster.RankBossMonsterResult;

namespace App.Field.Maps;

/// <summary>What changing blocks has cost and brought the player: the game's state takes it over, lines and effects tell of it. A fight brings much of the same.</summary>
internal static class TapResults
{
    private const int SectionLevel = 2;

    /// <summary>
    /// GameWork has to exist before anything here is called, as nothing checks for it. The log and
    /// effect managers may be missing: their lines and effects are then left out.
    /// </summary>
    private static GameWork Game => GameWork.instance!;

    /// <summary>What doesn't belong to a single block.</summary>
    public static void SetPlayer(StateChangingsResponse answer)
    {
        SetBadgeCount(answer.badge?.count);
        if (answer.blockBonus is { } bonus)
        {
            Game.SetBlockBonusInformation(bonus.blockId, bonus.blockName, bonus.bonusVmp, bonus.bonusGold, bonus.bonusLvExp);
        }

        SetPlayerUpdates(answer.playerUpdates, answer.fieldEfficacies, answer.rankUpRange, answer.lvUp);
        SetPoppedBoss(answer.poppedBoss);
        if (answer.walkStone is { } walkStone)
        {
            Game.ReflectWalkStone(walkStone);
        }

        // Asked for once per answer, however many of its blocks brought a box.
        if (Array.Exists(answer.blocks, static block => block.treasureBoxInfo?.treasureBoxSlot is not null))
        {
            // One of them may be the next that can be opened, also when its block is gone by now.
            GameWorkUpdater.GetTreasureBoxSlot();
        }
    }

    /// <summary>A single block that was visited, opened from afar or closed.</summary>
    public static StateChangingResult Of(StateChangingResponse answer) => new()
    {
        blockId = answer.blockId,
        stateNumber = answer.stateNumber,
        fixtureId = answer.fixtureId,
        lastGatherTime = answer.lastGatherTime,
        lastVisitTime = answer.lastVisitTime,
        place = answer.place,
        placeFunction = answer.placeFunction,
        usedVmp = answer.usedVmp,
        usedWalkStone = answer.usedWalkStone,
        treasureBoxInfo = answer.treasureBoxInfo,
        placeLvUp = answer.placeLvUp,
        blockPercents = answer.blockPercents,
        tapReward = answer.tapReward,
        encount = answer.encount,
        criterionBoxReward = answer.criterionBoxReward,
    };

    /// <param name="result">What came of one block.</param>
    /// <param name="block">None when it is gone by now.</param>
    public static void SetBlock(StateChangingResult result, CityBlock? block)
    {
        SetBlockPercents(result.blockPercents);
        if (result.criterionBoxReward is { } criterionBoxReward)
        {
            Game.AddCriterionBoxReward(criterionBoxReward);
        }

        MonsterEncounter.instance?.OnEncount(result.encount, true);
        // A place that isn't active is passed over, even if its function came along.
        if (result is { place.isActive: true, placeFunction: { } placeFunction })
        {
            SetPlace(placeFunction, result.placeLvUp);
        }

        if (result.tapReward is { } tapReward)
        {
            // Without a block the reward is still logged and heard; only the balls of energy are
            // left out.
            SetTapReward(block, tapReward);
        }

        // The block is needed here, since the chest rises from its popup position.
        if (result.treasureBoxInfo is { } treasureBoxInfo && block is not null)
        {
            SetTreasureBoxInfo(block, treasureBoxInfo);
        }

        // Costs come as positive numbers and are logged as negative ones: 30 used is told as -30.
        // This is only the line; what the player has left is set by SetPlayerUpdates from the
        // answer's total.
        if (result.usedVmp > 0)
        {
            AcquisitionLogManager.instance?.AddMinusVmp(-result.usedVmp);
        }

        if (result.usedWalkStone > 0)
        {
            AcquisitionLogManager.instance?.AddMinusWalkStone(-result.usedWalkStone);
        }
    }

    public static void SetBadgeCount(BadgeCountResult? badge)
    {
        if (badge is { } count)
        {
            // The three kinds of quests share one count: 2 challenge, 1 event and 3 daily quests
            // give 6.
            Game.ReflectBadgeCount(count.presentBox, count.challengeQuest + count.eventQuest + count.dailyQuest, count.treasureBox);
        }
    }

    /// <summary>Tells of each land of which more is open now; of a section only sometimes.</summary>
    public static void SetBlockPercents(BlockPercentResult[]? blockPercents)
    {
        // The percentage is stored in every case, while a line needs a rise. For a section the new
        // value must also be 1, 5 or a multiple of ten: from 9 to 10 is told, from 10 to 11 is
        // not. Other levels tell of each rise.
        foreach (BlockPercentResult result in blockPercents ?? [])
        {
            int percent = result.afterPercent;
            Game.AddBlockPaintPercent(result.blockLevel, result.blockId, percent);
            if (result.beforePercent < percent && (percent is 1 or 5 || percent % 10 == 0 || result.blockLevel != SectionLevel))
            {
                // The name is the last part that isn't empty: "A|B|" gives "B". If no part is
                // left, the whole text is used.
                string name = result.blockName.Split('|', StringSplitOptions.RemoveEmptyEntries).LastOrDefault(result.blockName);
                InformationLogManager.instance?.AddBlockPercents(name, percent);
            }

            // Anything above 0 counts as reached, whether it has risen or not. CriterionBoxManager
            // keeps a set of sections, so telling it again does no harm.
            if (result.blockLevel == SectionLevel && percent > 0)
            {
                CriterionBoxManager.instance?.AddSectionBlock(result.blockId);
            }
        }
    }

    /// <summary>What has become of the player, and of what is in force on the map.</summary>
    public static void SetPlayerUpdates(PlayerUpdates? updates, FieldEfficacy[] fieldEfficacies)
    {
        // The efficacies are taken over only together with the player's updates; without those,
        // nothing changes.
        if (updates is not null && Game.playerWork is { } player)
        {
            player.currentHp = updates.hp;
            player.currentMp = updates.mp;
            // Both values come as text. One that can't be read leaves the player's present value
            // in place.
            player.SetRankExp(ToInt64(updates.rankExp, player.rankExp), ToInt64(updates.pendingRankExp, player.pendingRankExp));
            Game.gold = updates.gold;
            Game.vmp = updates.vmp;
            Game.ReflectFieldEfficacies(fieldEfficacies);
        }
    }

    /// <summary>The same where it can bring ranks and a level, which are told later.</summary>
    public static void SetPlayerUpdates(PlayerUpdates? updates, FieldEfficacy[] fieldEfficacies, RankUpReward[]? rankUpRange, bool lvUp)
    {
        if (updates is null || Game.playerWork is not { } player)
        {
            return;
        }

        (int oldRank, long oldRankExp) = (player.rank, player.rankExp);
        // Overwrites the player's rank experience, so the old rank and experience have to be read
        // before it for the notice below.
        SetPlayerUpdates(updates, fieldEfficacies);

        RankUpReward[] rewards = rankUpRange ?? [];
        Game.SetRankupInformation(oldRank, player.rank, oldRankExp, player.rankExp, player.pendingRankExp, rewards.Length > 0);
        foreach (RankUpReward reward in rewards)
        {
            // The item is taken over and SetItem may tell of the present box, but it gets no line
            // of its own in the acquisition log.
            if (reward.item is { } item)
            {
                SetItem(item);
            }
        }

        // The notice of a new level begins with the one that the player had.
        int oldLvExp = Math.Min(player.lvExp, updates.lvExp - rewards.Sum(static reward => reward.lvExp));
        // The old value is taken before this call sets the new one. With 1000 held, 1500 answered
        // and 300 of that from rank rewards, the notice begins at min(1000, 1200) = 1000. Had the
        // player's value already been 1500, it would begin at 1200.
        Game.SetPlayerLvExp(updates.lvExp, lvUp);
        Game.SetLvupInformation(oldLvExp, updates.lvExp, lvUp);
    }

    public static void SetPoppedBoss(RankBossMonsterResult? boss)
    {
        // The notice appears only if the encounter accepts the boss; a missing encounter counts as
        // a refusal.
        if (boss is not null && RankBossMonsterEncounter.instance?.AddRankBossMonsterSortWork(boss, true) == true)
        {
            Game.SetRankBossAppearInformation();
        }
    }

    /// <summary>
    /// Reads digits with an optional sign in front, whatever the device's culture. Null, "1,000" or
    /// a number too large for a long all give the current value.
    /// </summary>
    private static long ToInt64(string? text, long current) =>
        long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long value) ? value : current;

    private static void SetPlace(PlaceFunction placeFunction, bool placeLvUp)
    {
        if (Database.instance?.GetBlockPlaceData(placeFunction.id) is not { } data || Game.GetPlaceFunctionWork(placeFunction.id) is not { } work)
        {
            return;
        }

        // Above the last step there is no next one: the last stays.
        ShopPlace[] steps = [.. work.shopPlaceDictionary.Values.OrderBy(static step => step.placeExp)];
        // Finds the first step that the experience doesn't exceed. With steps at 100, 300 and 600,
        // 250 and 300 both give 300, while 700 gives the last, 600. Without any steps it is null:
        // the line below then uses the experience itself as its goal, and the level falls back to
        // 1.
        ShopPlace? next = Array.Find(steps, step => step.placeExp >= placeFunction.exp) ?? steps.LastOrDefault();
        if (work.isUpdate)
        {
            // Cleared as it is used, so one update of the place is told only once.
            work.isUpdate = false;
            AcquisitionLogManager.instance?.AddPlaceExp(data.nameTextId, placeFunction.exp, next?.placeExp ?? placeFunction.exp, data.spriteIndexActive);
        }

        if (placeLvUp)
        {
            Game.SetPlaceLvupInformation(data.spriteIndexActive, true);
            AcquisitionLogManager.instance?.AddPlaceLv(data.nameTextId, next?.placeLv ?? 1, data.spriteIndexActive);
            InformationLogManager.instance?.AddPlaceShopItem(data.nameTextId, data.spriteIndexActive);
        }
    }

    /// <summary>
    /// Each kind of reward above 0 gets its own line and its own ball, so gold and vmp together
    /// send up two.
    /// </summary>
    private static void SetTapReward(CityBlock? block, TapReward reward)
    {
        AcquisitionLogManager? log = AcquisitionLogManager.instance;
        if (reward.gold > 0)
        {
            log?.AddGold(reward.gold);
            block?.PutEnergyBall();
        }

        if (reward.vmp > 0)
        {
            log?.AddVmp(reward.vmp);
            block?.PutEnergyBall();
        }

        if (reward.hp > 0)
        {
            log?.AddHp(reward.hp);
            block?.PutEnergyBallHp();
        }

        if (reward.mp > 0)
        {
            log?.AddMp(reward.mp);
            block?.PutEnergyBallMp();
        }

        // SetItem runs for what it does as well as for its result: an unknown item gets no line
        // and no ball here, but its destroyed pieces are still told of.
        if (reward.item is { } item && SetItem(item) is { } work)
        {
            log?.AddItem(work.name, item.count, work.textureName, work.iconType);
            block?.PutEnergyBall();
        }

        // Sounds once per reward, not once per kind.
        SoundManager.instance.Play("SE_HARVEST");
    }

    /// <summary>Tells where an item has gone, if not into the bag.</summary>
    /// <returns>None for an item that the master data lacks.</returns>
    private static ItemWork? SetItem(Item item)
    {
        ItemWork? work = ItemFactory.CreateItemWork(item.id, item.count, item.isNew);
        if (item.presentBox && work is not null)
        {
            InformationLogManager.instance?.AddPresentBox(work.name, item.count);
        }

        if (item.destroyedCount > 0)
        {
            InformationLogManager.instance?.AddDestroyedItem();
        }

        // Only items that matter in battle ask for the player to be updated.
        if (work is { isBattleEnable: true })
        {
            Game.SetUpdateRequestOfPlayer();
        }

        return work;
    }

    private static void SetTreasureBoxInfo(CityBlock block, Network.Entity.Reward.TreasureBoxInfo info)
    {
        // The chest is given the player's character to look at, or else the camera's viewpoint, or
        // else the origin.
        Vector3 lookAt = CharacterObjectManager.instance?.Get(Game.playerWork?.uniqId ?? "")?.Transform.Position
            ?? CameraController.instance?.viewpoint.Position
            ?? default;
        // A destroyed box is checked first, so it never counts as gained even if a slot came with
        // it.
        if (info.isDestroyedTreasureBox)
        {
            InformationLogManager.instance?.AddTreasureBoxSlotIsFull();
            TreasureBoxEffectManager.instance?.PutNonEffective(0, block.popupPosition, lookAt);
        }
        else if (info.treasureBoxSlot is { treasureBox: { } treasureBox } slot
            && Database.instance?.GetTreasureBox(treasureBox.treasureBoxId) is { } data
            && Database.instance.GetTreasureBoxType(data.treasureBoxType) is { } type)
        {
            // Reached only when the slot, the box and its type are all known; otherwise the box is
            // passed over silently.
            AcquisitionLogManager.instance?.AddTreasureBox(type.prefabId, type.nameTextId);
            TreasureBoxEffectManager.instance?.Put(slot.id, type.prefabId, block.popupPosition, lookAt);
        }
    }
}
