namespace App.Network.Entity.Reward;

/// <summary>What a monster was worth.</summary>
public class BattleReward
{
    public int exp;
    public int gold;
    public int vmp;
    public TreasureBoxInfo? treasureBoxInfo;
}

/// <summary>An item among the rewards.</summary>
public class Item
{
    public int id;
    public int count;
    public bool isNew;
    public bool presentBox;
    public int destroyedCount;
}

/// <summary>A rank boss that a new rank brings.</summary>
public class RankBossMonster
{
    public int monsterId;
    public double lat;
    public double lng;
}

/// <summary>What the player gets for reaching a rank.</summary>
public class RankUpReward
{
    public int rank;
    public int lvExp;
    public int gold;
    public int vmp;
    public int walkStone;
    public Item? item;
    public RankBossMonster? bossMonster;
}

/// <summary>What tapping a block was worth.</summary>
public class TapReward
{
    public int gold;
    public int vmp;
    public Item? item;
    public int hp;
    public int mp;
}

/// <summary>The treasure box that was won, and whether there was no slot for it.</summary>
public class TreasureBoxInfo
{
    public Entity.TreasureBoxSlot.TreasureBoxSlotRewardResult? treasureBoxSlot;
    public bool isDestroyedTreasureBox;
}

/// <summary>The slot of a treasure box among the rewards.</summary>
public class TreasureBoxSlot
{
    public Entity.TreasureBoxSlot.TreasureBoxSlotRewardResult? type;
    public bool isDestroyedTreasureBox;
}
