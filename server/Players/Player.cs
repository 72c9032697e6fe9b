using System.Collections.Generic;
using System.Text.Json.Serialization;

namespace Server.Players;

/// <summary>All that the server keeps of a player, as it is written to the file. Rules change it, nothing else does. Times are seconds since 1970.</summary>
public sealed class Player
{
    public const int OrbSlots = 3;
    public const int CharmSlots = 3;
    public const int PocketSlots = 5;

    public required int Id { get; init; }

    /// <summary>Tells the player's devices apart; the game sends it along.</summary>
    public string Uuid { get; set; } = "";

    public string Name { get; set; } = "";

    /// <summary>When the player last asked for something, to the minute.</summary>
    public int Seen { get; set; }

    public int Look { get; set; }

    public int Gold { get; set; }

    public int Points { get; set; }

    public int Experience { get; set; }

    public long RankPoints { get; set; }

    /// <summary>Rank points that wait until the rank's boss is beaten.</summary>
    public long PendingRankPoints { get; set; }

    public int Hp { get; set; }

    public int Mp { get; set; }

    public int BagSize { get; set; }

    public int Keys { get; set; }

    public long PaidStones { get; set; }

    public long FreeStones { get; set; }

    public SortedDictionary<int, Belonging> Items { get; init; } = [];

    public Outfit Outfit { get; init; } = new();

    /// <summary>What can be used in battle; null where no item has its place.</summary>
    public Pocket?[] Pockets { get; init; } = new Pocket?[PocketSlots];

    /// <summary>Experience by type of magic.</summary>
    public SortedDictionary<int, MagicSkill> Magic { get; init; } = [];

    /// <summary>The types of magic in their slots.</summary>
    public List<int> MagicSlots { get; init; } = [];

    public SortedSet<int> Looks { get; init; } = [];

    public int ExtraHp { get; set; }

    public int ExtraMp { get; set; }

    public int ExtraAttack { get; set; }

    public int ExtraDefence { get; set; }

    public List<Present> Presents { get; init; } = [];

    public List<ChestSlot> Chests { get; init; } = [];

    /// <summary>Effects in force on the map.</summary>
    public List<Boost> Boosts { get; init; } = [];

    /// <summary>The abnormal state that a battle has left.</summary>
    public Boost? Ailment { get; set; }

    /// <summary>Battles won, friends made and drops gathered by kind of monster.</summary>
    public SortedDictionary<int, MonsterRecord> Monsters { get; init; } = [];

    /// <summary>Item drips that the player has seen.</summary>
    public HashSet<int> SeenDrips { get; init; } = [];

    public List<RankBoss> Bosses { get; init; } = [];

    public DeedBook Deeds { get; init; } = new();

    /// <summary>Quests that are achieved, claimed or seen.</summary>
    public Dictionary<int, QuestMark> Quests { get; init; } = [];

    /// <summary>Experience with each kind of shop.</summary>
    public SortedDictionary<int, int> Shops { get; init; } = [];

    /// <summary>How often each limited product was bought, and when last.</summary>
    public Dictionary<int, Purchases> Purchases { get; init; } = [];

    /// <summary>Yen that went into walk stones in a month.</summary>
    public int Spent { get; set; }

    public int SpentMonth { get; set; }

    public Walk Walk { get; init; } = new();

    /// <summary>Square metres of all blocks that were opened, and of the largest one.</summary>
    public long OpenedArea { get; set; }

    public int LargestArea { get; set; }

    /// <summary>Lands that are open as a whole and wait for the player's choice of a reward.</summary>
    public List<string> WholeLands { get; init; } = [];

    /// <summary>Lands whose reward was given; closing blocks and opening them again brings no other.</summary>
    public HashSet<string> RewardedLands { get; init; } = [];

    /// <summary>The town's thanks so far, the newest last.</summary>
    public List<Thanks> Thanks { get; init; } = [];

    /// <summary>Who stands on which block.</summary>
    public Dictionary<string, Meeting> Meetings { get; init; } = [];

    /// <summary>The fight that isn't over.</summary>
    public Fight? Fight { get; set; }

    [JsonIgnore]
    public BlockBook Blocks { get; set; } = new([]);
}
