/*
 * Copies the servers' answers into the container's own state, one Reflect method for each kind of
 * answer. Some replace what was there, such as skins and field efficacies, while others merge,
 * such as magic and places. Large numbers arrive as text and pass through ToInt64, which keeps a
 * fallback when the text cannot be read. Times arrive as a start and a duration, and Finish turns
 * them into the end that the schedules receive. ReflectPlayer creates the PlayerWork that
 * efficacies and abnormal states act on, so it has to come before them for these to reach the
 * player.
 */
using System;
using System.Globalization;
using App.Data;
using App.Network.Entity.BlockBonus;
using App.Network.Entity.BlockState;
using App.Network.Entity.FieldEfficacy;
using App.Network.Entity.Item;
using App.Network.Entity.TreasureBoxSlot;
using Magic = App.Network.Entity.Magic.Magic;
using Player = App.Network.Entity.Player.Player;
using ServerAbnormal = App.Network.Entity.Abnormal.Abnormal;
using ServerBox = App.Network.Entity.TreasureBox.TreasureBox;
using ServerWalkStone = App.Network.Entity.WalkStone.WalkStone;

namespace App.Work;

/// <remarks>Takes over what the servers say. What the master data lack is left out. Buffs and abnormal states end by the server's clock.</remarks>
public sealed partial class GameWork
{
    public void ReflectPlayer(Player player)
    {
        // Created once and then kept, so references to it stay valid; the id and name given here
        // come from the first answer only.
        m_PlayerWork ??= new PlayerWork(player.id, player.name);
        // Falls back to 0, unlike the other totals, which keep their last value.
        long pendingRankExp = ToInt64(player.pendingRankExp, 0);
        // An old rank of 0 marks that no rank has been recorded yet. It must be read before
        // SetRankupInformation fills it in.
        bool isFirst = m_RankupInformation.oldRank == 0;
        m_PlayerWork.SetRankExp(ToInt64(player.rankExp, m_PlayerWork.rankExp), pendingRankExp, initialization: isFirst);
        if (isFirst)
        {
            int rank = m_PlayerWork.rank;
            // Old and new rank are the same here, so the first answer sets the starting point
            // without announcing a rise.
            SetRankupInformation(rank, rank, m_PlayerWork.rankExp, m_PlayerWork.rankExp, pendingRankExp, isRankup: false);
        }

        m_PlayerWork.Build(player);
        // Null when the master data lack the skin, even if another was worn before.
        m_PlayerWork.skinWork = FindSkinWork(player.skinId);
        gold = player.gold;
        vmp = player.vmp;
        treasureBoxKey = player.treasureBoxKeyCount;
        maxInventoryCount = player.maxInventoryCount;
        maxBlockArea = ToInt64(player.maxBlockArea, maxBlockArea);
        totalBlockArea = ToInt64(player.totalBlockArea, totalBlockArea);
        totalMoveDistance = ToInt64(player.totalMoveDistance, totalMoveDistance);
    }

    /// <summary>Places that are not in the list stay as they are.</summary>
    public void ReflectPlaceFunctions(PlaceFunction[] placeFunctions)
    {
        foreach (PlaceFunction placeFunction in placeFunctions)
        {
            // Only ever raises the experience: a place at 50 that is reported with 30 stays at 50.
            AddPlaceFunctionWork(placeFunction.id, placeFunction.exp);
        }
    }

    /// <summary>Without a reward the last one stays.</summary>
    public void ReflectNextRegularBlockBonus(BlockBonusReward? reward)
    {
        if (reward is not null)
        {
            m_NextRegularBlockBonus = new BlockBonus(reward.vmp, reward.gold, reward.lvExp);
        }
    }

    public void ReflectBadgeCount(int presentBoxCount, int questCount, int treasureBoxCount) =>
        m_BadgeCount = new BadgeCount(presentBoxCount, questCount, treasureBoxCount);

    /// <summary>
    /// Only the first item counts, and an empty list removes the one held before.
    /// </summary>
    public void ReflectExpansionItemBoxItem(Item[] items) => m_ExpansionItemBoxItemWork = CreateFirst(items);

    public void ReflectRevivalItem(Item[] items) => m_RecoveryItemWork = CreateFirst(items);

    /// <summary>Magic that is not in the list stays as it is.</summary>
    public void ReflectMagics(Magic[] magics)
    {
        foreach (Magic magic in magics)
        {
            // Updates the existing object in place, so holders of a MagicWork see the new
            // experience; a type listed twice ends with its last values.
            if (m_MagicWorkDictionary.TryGetValue(magic.type, out MagicWork? work))
            {
                work.isNew = magic.isNew;
                work.CalculateParameter(magic.exp);
            }
            else
            {
                m_MagicWorkDictionary.Add(magic.type, new MagicWork(magic.type, magic.exp, magic.isNew));
            }
        }
    }

    /// <summary>Who owns a skin owns it in all its colours.</summary>
    public void ReflectSkins(int[]? skinIds)
    {
        // A null list therefore leaves no skins at all. The works are built anew with isNew false,
        // so marks set on the old ones are gone.
        m_SkinWorkDictionary.Clear();
        foreach (int skinId in skinIds ?? [])
        {
            if (Database.instance?.GetSkin(skinId) is not { } owned)
            {
                continue;
            }

            foreach ((int id, Skin skin) in Database.instance.skinDictionary ?? [])
            {
                // The id check matters when two owned skins share a colour group: the first adds
                // the whole group, and Add would throw on the second pass.
                if (skin.colorGroupId == owned.colorGroupId && !m_SkinWorkDictionary.ContainsKey(id))
                {
                    m_SkinWorkDictionary.Add(id, new SkinWork(skin, isNew: false));
                }
            }
        }
    }

    /// <summary>Follows the box that can be opened first; nothing is said any more of one that is gone.</summary>
    public void ReflectTreasureBox(ServerBox? treasureBox)
    {
        if (treasureBox is null)
        {
            m_TreasureBoxSchedule?.ClearTreasureBoxOpen();
        }
        else if (TreasureBoxWork.FindType(treasureBox.treasureBoxId) is { } type)
        {
            m_TreasureBoxSchedule?.SetTreasureBoxOpen(type.prefabId, Finish(treasureBox.timerStarted, treasureBox.intervalTime));
        }
    }

    /// <summary>Follows the slot that is lost first, with its box if there is one in it, and no other any more.</summary>
    public void ReflectTreasureBoxSlot(TreasureBoxSlot? treasureBoxSlot)
    {
        // Comes before the branches, so a null slot or a box of unknown type leaves no alarm for a
        // loss.
        m_TreasureBoxSchedule?.ClearLost();
        // Matches a slot that exists but is empty; a null slot fails both this test and the next.
        if (treasureBoxSlot is { treasureBox: null })
        {
            int finishTime = Finish(treasureBoxSlot.created, TreasureBoxSlotWork.GetExpantionSlotLimitSec());
            m_TreasureBoxSchedule?.SetTreasureBoxSlotLost((int)treasureBoxSlot.type, finishTime);
        }
        else if (treasureBoxSlot?.treasureBox is { } treasureBox && TreasureBoxWork.FindType(treasureBox.treasureBoxId) is { } type)
        {
            // Counts from the creation of the slot, as for an empty one, but with the limit for
            // frozen slots.
            int finishTime = Finish(treasureBoxSlot.created, TreasureBoxSlotWork.GetFrozenSlotLimitSec());
            m_TreasureBoxSchedule?.SetTreasureBoxLost(type.prefabId, finishTime);
        }
    }

    /// <summary>
    /// Each count falls back on its own, so an unreadable paid count still lets the free one
    /// through.
    /// </summary>
    public void ReflectWalkStone(ServerWalkStone walkStone) =>
        m_WalkStone = new WalkStone(ToInt64(walkStone.freeWalkStone, m_WalkStone.free), ToInt64(walkStone.paidWalkStone, m_WalkStone.paid));

    /// <summary>The list is the whole of what is in force. Alarms of what has gone from it still ring.</summary>
    public void ReflectFieldEfficacies(FieldEfficacy[] fieldEfficacies)
    {
        // The old overrides, icons, kinds and radius bonuses go before the new list is read, since
        // all of them are only added to below.
        m_PlayerWork?.ClearEfficacyOverride();
        m_EfficacyKindHashSet.Clear();
        m_EfficacyIconWorkList.Clear();
        m_EfficacyIdHashSet.Clear();
        m_CircleRadiusValue = 0;
        m_CircleRadiusCoefficient = 1f;
        foreach (FieldEfficacy efficacy in fieldEfficacies)
        {
            if (Database.instance?.GetFieldEfficacyData(efficacy.fieldEfficacyDataId) is { } data
                && Database.instance.GetEfficacyDefine(data.efficacyDefineId) is { } define)
            {
                Reflect(efficacy, data, define);
            }
        }

        m_PlayerWork?.CalculateEfficacyAndParameter();
        // Looks at the server's list, not at what was recognised, so a list of unknown efficacies
        // still requests the player.
        if (fieldEfficacies.Length > 0)
        {
            SetUpdateRequestOfPlayer();
        }
    }

    /// <summary>Without a state the player is well; an alarm that was set still rings, and has the state fetched once more.</summary>
    public void ReflectAbnormal(ServerAbnormal? abnormal)
    {
        // Only the state is cleared; the schedule is not touched.
        if (abnormal is null)
        {
            m_PlayerWork?.abnormalWork.Clear();
            return;
        }

        if (m_PlayerWork is { abnormalWork: { } work }
            && Database.instance?.GetAbnormalData(abnormal.id) is { } data
            && Database.instance.GetEfficacyDefine(data.abnormalEfficacyId) is { } define)
        {
            work.Set((AbnormalFlag)define.bit, data.abnormalValue, data.abnormalId, data.abnormalTextId, data.id, data.abnormalCoefficient);
            // The end is applied plus expire, as expire is a duration: 1000 and 60 end at 1060.
            work.SetTime(abnormal.applied, abnormal.expire);
            m_AbnormalSchedule?.SetAbnormal(work.name, Finish(abnormal.applied, abnormal.expire));
            SetUpdateRequestOfAbnormal();
        }
    }

    /// <summary>A text that is no number changes nothing.</summary>
    private static long ToInt64(string text, long current) =>
        long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long value) ? value : current;

    /// <summary>An end beyond the clock's last second is that second.</summary>
    private static int Finish(int start, int duration) => (int)Math.Clamp((long)start + duration, int.MinValue, int.MaxValue);

    /// <summary>
    /// The pattern also fails for a null array or a null first entry, and the result is then null.
    /// </summary>
    private static ItemWork? CreateFirst(Item[] items) => items is [{ } item, ..]
        ? ItemFactory.CreateItemWork(item.id, item.bagCount, item.equipmentCount, item.pocketCount, item.isNew)
        : null;

    /// <summary>
    /// Looks first among the owned skins, then in the master data, so a worn skin is found even
    /// before ReflectSkins has filled the table.
    /// </summary>
    private SkinWork? FindSkinWork(int skinId)
    {
        if (m_SkinWorkDictionary.TryGetValue(skinId, out SkinWork? work))
        {
            return work;
        }

        if (Database.instance?.GetSkin(skinId) is not { } skin)
        {
            return null;
        }

        // Keeps the worn object if the id is unchanged, so repeated player answers do not replace
        // it or reset its isNew.
        return m_PlayerWork?.skinWork is { } worn && worn.skinId == skinId ? worn : new SkinWork(skin, isNew: false);
    }

    private void Reflect(FieldEfficacy efficacy, FieldEfficacyData data, EfficacyDefine define)
    {
        m_EfficacyKindHashSet.Add(define.efficacyKind);
        m_EfficacyIdHashSet.Add(data.id);
        switch (define.efficacyKind)
        {
            case EfficacyKind.ParameterOverride:
                ReflectOverride(efficacy, data, define);
                break;
            case EfficacyKind.CircleRangeUp:
                // Several range buffs add up: values 10 and 5 with coefficients 0.2 and 0.3 give
                // (15 + the player's own radius) * 1.5.
                m_CircleRadiusValue += data.efficacyValue;
                m_CircleRadiusCoefficient += data.efficacyCoefficient;
                ReflectIcon(efficacy, data, define);
                break;
            case EfficacyKind.VmpUp:
            case EfficacyKind.ExpUp:
            case EfficacyKind.GoldUp:
                ReflectIcon(efficacy, data, define);
                break;
        }
    }

    private void ReflectOverride(FieldEfficacy efficacy, FieldEfficacyData data, EfficacyDefine define)
    {
        // Chooses the icon alone; the value and coefficient are passed on unchanged, with their
        // signs.
        bool strengthens = data.efficacyValue > 0 || data.efficacyCoefficient > 0f;
        int icon = strengthens ? define.efficacyUpSpriteIndex : define.efficacyDownSpriteIndex;
        string name = WorkText.Get(data.nameTextId);
        m_PlayerWork?.SetParameterOverride(
            (ParameterFlag)define.bit,
            data.efficacyValue,
            data.efficacyCoefficient,
            icon,
            efficacy.applied,
            efficacy.expire,
            name,
            WorkText.Get(data.descriptionTextId));
        m_EfficacySchedule?.SetEfficacy(name, define.efficacyKind, define.bit, icon, Finish(efficacy.applied, efficacy.expire));
    }

    private void ReflectIcon(FieldEfficacy efficacy, FieldEfficacyData data, EfficacyDefine define)
    {
        int icon = define.efficacyUpSpriteIndex;
        string name = WorkText.Get(data.nameTextId);
        // The list keeps one entry for each efficacy, even if two share an icon or name.
        m_EfficacyIconWorkList.Add(new EfficacyIconWork(icon, efficacy.applied, efficacy.expire, name, WorkText.Get(data.descriptionTextId)));
        m_EfficacySchedule?.SetEfficacy(name, define.efficacyKind, 0, icon, Finish(efficacy.applied, efficacy.expire));
    }
}
