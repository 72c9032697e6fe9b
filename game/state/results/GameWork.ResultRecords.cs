using System.Collections.Generic;
using Fwk.Math;

namespace App.Work;

/// <remarks>Each record holds one result until the map screen has shown it.</remarks>
public sealed partial class GameWork
{
    /// <summary>The monster that the player has chosen to fight; its ticket starts the battle.</summary>
    public sealed class BattleInformation
    {
        public string blockId { get; set; } = string.Empty;

        public string ticket { get; set; } = string.Empty;

        public Vector2d location { get; set; }

        public bool inPlayerCircle { get; set; }

        public bool isBoss { get; set; }

        /// <summary>Somebody was chosen whom the server can know.</summary>
        public bool isChosen => ticket.Length > 0 && (isBoss || blockId.Length > 0);

        public void Setup(string blockId, string ticket, Vector2d location, bool inPlayerCircle, bool isBoss)
        {
            this.blockId = blockId;
            this.ticket = ticket;
            this.location = location;
            this.inPlayerCircle = inPlayerCircle;
            this.isBoss = isBoss;
        }

        public void Clear() => Setup(string.Empty, string.Empty, Vector2d.zero, false, false);
    }

    /// <summary>A bonus of a block that waits to be received.</summary>
    public sealed class BlockBonusInformation
    {
        public string blockId { get; set; } = string.Empty;

        public string blockName { get; set; } = string.Empty;

        public int bonusVmp { get; set; }

        public int bonusGold { get; set; }

        public int bonusLvExp { get; set; }

        public bool isNotReceived { get; set; }

        public void Setup(string blockId, string blockName, int bonusVmp, int bonusGold, int bonusLvExp)
        {
            this.blockId = blockId;
            this.blockName = blockName;
            this.bonusVmp = bonusVmp;
            this.bonusGold = bonusGold;
            this.bonusLvExp = bonusLvExp;
            isNotReceived = true;
        }

        public void Clear()
        {
            Setup(string.Empty, string.Empty, 0, 0, 0);
            isNotReceived = false;
        }
    }

    /// <summary>What boxes on blocks held, the oldest first.</summary>
    public sealed class CriterionBoxInformation
    {
        private readonly Queue<Reward> m_Rewards = new();

        public void AddReward(Reward reward) => m_Rewards.Enqueue(reward);

        /// <summary>The oldest, if there is one.</summary>
        public Reward? GetReward() => m_Rewards.TryPeek(out Reward? reward) ? reward : null;

        public int GetRewardCount() => m_Rewards.Count;

        public void RemoveReward() => m_Rewards.TryDequeue(out _);

        public void Clear() => m_Rewards.Clear();

        /// <summary>What one box held.</summary>
        public sealed class Reward
        {
            public int id;
            public Item[]? items;
            public int treasureBoxKeyCount;
            public int freeWalkStoneCount;
        }

        /// <summary>An item out of a box, and where it went.</summary>
        public sealed class Item
        {
            public int id;
            public int count;
            public int destroyedCount;
            public bool isNew;
            public bool isPresentBox;
        }
    }

    /// <summary>A new level.</summary>
    public sealed class LvupInformation
    {
        public int oldLvExp { get; set; }

        public int newLvExp { get; set; }

        public bool isLvup { get; set; }

        public void Setup(int oldLvExp, int newLvExp, bool isLvup)
        {
            this.oldLvExp = oldLvExp;
            this.newLvExp = newLvExp;
            this.isLvup = isLvup;
        }

        public void Clear() => Setup(0, 0, false);
    }

    /// <summary>A new level of a place.</summary>
    public sealed class PlaceLvupInformation
    {
        public int prefabId { get; set; }

        public bool isLvup { get; set; }

        public void Setup(int prefabId, bool isLvup)
        {
            this.prefabId = prefabId;
            this.isLvup = isLvup;
        }

        public void Clear() => Setup(0, false);
    }

    /// <summary>A rank boss has appeared.</summary>
    public sealed class RankBossAppearInformation
    {
        public bool isAppear { get; set; }

        public void Setup(bool isAppear) => this.isAppear = isAppear;

        public void Clear() => Setup(false);
    }

    /// <summary>A rank boss is beaten.</summary>
    public sealed class RankBossDefeatInformation
    {
        public int monsterId { get; set; }

        public bool isDefeat { get; set; }

        public void Setup(int monsterId, bool isDefeat)
        {
            this.monsterId = monsterId;
            this.isDefeat = isDefeat;
        }

        public void Clear() => Setup(0, false);
    }

    /// <summary>A new rank; also the rank from which the next one is told. With an old rank of 0 the next answer of the server sets it.</summary>
    public sealed class RankupInformation
    {
        public int oldRank { get; set; }

        public int newRank { get; set; }

        public long oldRankExp { get; set; }

        public long newRankExp { get; set; }

        public long pendingRankExp { get; set; }

        public bool isRankup { get; set; }

        public void Setup(int oldRank, int newRank, long oldRankExp, long newRankExp, long pendingRankExp, bool isRankup)
        {
            this.oldRank = oldRank;
            this.newRank = newRank;
            this.oldRankExp = oldRankExp;
            this.newRankExp = newRankExp;
            this.pendingRankExp = pendingRankExp;
            this.isRankup = isRankup;
        }

        public void Clear() => Setup(0, 0, 0, 0, 0, false);
    }

    /// <summary>A treasure box that the player has won.</summary>
    public sealed class TreasureBoxInformation
    {
        public string id { get; set; } = string.Empty;

        public int typeId { get; set; }

        public void Setup(string id, int typeId)
        {
            this.id = id;
            this.typeId = typeId;
        }

        public void Clear() => Setup(string.Empty, 0);
    }

    /// <summary>There was no slot for a treasure box.</summary>
    public sealed class TreasureBoxSlotInformation
    {
        public bool isDestroyed { get; set; }

        public void Setup(bool isDestroyed) => this.isDestroyed = isDestroyed;

        public void Clear() => Setup(false);
    }
}
