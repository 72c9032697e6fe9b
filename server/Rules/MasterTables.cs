/*
 * Loads the tables once, while the object is constructed, and answers from memory afterwards. Each
 * initializer has Read parse one protobuf file and then shapes the rows: a dictionary where they
 * are found by Id, a list where they are scanned or their order counts, a lookup where several
 * share a type. A missing or unreadable file, or an Id that occurs twice in a dictionary's table,
 * throws in the constructor, so no half-filled instance is handed out. The rows are the parsed
 * objects themselves, not copies, so a change to one would be seen by all who use this instance.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Google.Protobuf;
using MasterData;

namespace Server.Rules;

/// <summary>The master tables that the rules need, from the very files that the game downloads.</summary>
public sealed class MasterTables(string folder)
{
    /// <summary>
    /// Private because Text chooses the language and answers for ids that have no row.
    /// </summary>
    private readonly Dictionary<int, denormalizedTextRecord> m_Texts = Read(folder, DenormalizedText.Parser).DenormalizedTextRecord.ToDictionary(row => row.Id);

    /// <summary>
    /// The order of the file counts: NewPlayer.Make takes the first row as the level to begin with.
    /// </summary>
    public IReadOnlyList<playerLevelRecord> Levels { get; } = Read(folder, PlayerLevel.Parser).PlayerLevelRecord;

    /// <summary>The first one is the rank before any.</summary>
    public IReadOnlyList<playerRankRecord> Ranks { get; } = Read(folder, PlayerRank.Parser).PlayerRankRecord;

    public IReadOnlyDictionary<int, itemDataRecord> Items { get; } = Read(folder, ItemData.Parser).ItemDataRecord.ToDictionary(row => row.Id);

    public IReadOnlyDictionary<int, itemTypeRecord> ItemTypes { get; } = Read(folder, ItemType.Parser).ItemTypeRecord.ToDictionary(row => row.Id);

    /// <summary>
    /// Ailments.TryCure compares a row's Bit with the bits of a cure: a Bit of 4 is cured by 6 (4 +
    /// 2) but not by 3 (2 + 1).
    /// </summary>
    public IReadOnlyDictionary<int, efficacyDefineRecord> Effects { get; } =
        Read(folder, EfficacyDefine.Parser).EfficacyDefineRecord.ToDictionary(row => row.Id);

    public IReadOnlyDictionary<int, efficacyGroupRecord> EffectGroups { get; } =
        Read(folder, EfficacyGroup.Parser).EfficacyGroupRecord.ToDictionary(row => row.Id);

    public IReadOnlyDictionary<int, itemEfficacyDataRecord> ItemEffects { get; } =
        Read(folder, ItemEfficacyData.Parser).ItemEfficacyDataRecord.ToDictionary(row => row.Id);

    public IReadOnlyDictionary<int, permanentEfficacyDataRecord> LastingEffects { get; } =
        Read(folder, PermanentEfficacyData.Parser).PermanentEfficacyDataRecord.ToDictionary(row => row.Id);

    public IReadOnlyDictionary<int, fieldEfficacyDataRecord> MapEffects { get; } =
        Read(folder, FieldEfficacyData.Parser).FieldEfficacyDataRecord.ToDictionary(row => row.Id);

    public IReadOnlyDictionary<int, equipEfficacyDataRecord> WornEffects { get; } =
        Read(folder, EquipEfficacyData.Parser).EquipEfficacyDataRecord.ToDictionary(row => row.Id);

    public IReadOnlyDictionary<int, magicbookEfficacyDataRecord> BookEffects { get; } =
        Read(folder, MagicbookEfficacyData.Parser).MagicbookEfficacyDataRecord.ToDictionary(row => row.Id);

    /// <summary>
    /// Ailments.Leave clears the player's ailment when the id has no row here. A row leads on to
    /// two other tables: AbnormalId to AilmentKinds, AbnormalEfficacyId to Effects.
    /// </summary>
    public IReadOnlyDictionary<int, abnormalDataRecord> Ailments { get; } =
        Read(folder, AbnormalData.Parser).AbnormalDataRecord.ToDictionary(row => row.Id);

    /// <summary>
    /// Holds the Time that becomes an ailment's length in seconds. Ailments.Leave uses the indexer,
    /// so an AbnormalId without a row here throws.
    /// </summary>
    public IReadOnlyDictionary<int, abnormalRecord> AilmentKinds { get; } = Read(folder, Abnormal.Parser).AbnormalRecord.ToDictionary(row => row.Id);

    /// <summary>
    /// The order of the rows becomes the order of a new player's magic slots.
    /// </summary>
    public IReadOnlyList<defaultMagicRecord> FirstMagic { get; } = Read(folder, DefaultMagic.Parser).DefaultMagicRecord;

    /// <summary>What each type of magic asks for, from its first level to its last.</summary>
    public ILookup<int, playerMagicRecord> MagicLevels { get; } = Read(folder, PlayerMagic.Parser).PlayerMagicRecord.ToLookup(row => row.Type);

    /// <summary>
    /// One row for each colour of a body; rows with the same ColorGroupId belong together, and
    /// Looks.Has accepts them all if one is owned or free from the start.
    /// </summary>
    public IReadOnlyList<skinRecord> Looks { get; } = Read(folder, Skin.Parser).SkinRecord;

    /// <summary>
    /// Players' records keep these Ids as keys, and MonsterBook.List looks each one up with the
    /// indexer: a row that a player has beaten must not vanish from the table.
    /// </summary>
    public IReadOnlyDictionary<int, monsterDataRecord> Monsters { get; } =
        Read(folder, MonsterData.Parser).MonsterDataRecord.ToDictionary(row => row.Id);

    public IReadOnlyList<monsterDripRecord> MonsterDrips { get; } = Read(folder, MonsterDrip.Parser).MonsterDripRecord;

    public IReadOnlyList<itemDripRecord> ItemDrips { get; } = Read(folder, ItemDrip.Parser).ItemDripRecord;

    public IReadOnlyDictionary<int, blockFixturesRecord> Grounds { get; } =
        Read(folder, BlockFixtures.Parser).BlockFixturesRecord.ToDictionary(row => row.Id);

    /// <summary>The kind of shop by the kind of place.</summary>
    public IReadOnlyDictionary<int, int> ShopKinds { get; } =
        Read(folder, BlockPlace.Parser).BlockPlaceRecord.ToDictionary(row => row.Id, row => row.PlaceFunction);

    public IReadOnlyDictionary<int, blockPlaceDataRecord> Shops { get; } =
        Read(folder, BlockPlaceData.Parser).BlockPlaceDataRecord.ToDictionary(row => row.Id);

    public IReadOnlyList<criterionBoxRecord> Gifts { get; } = Read(folder, CriterionBox.Parser).CriterionBoxRecord;

    public IReadOnlyDictionary<int, treasureBoxRecord> Chests { get; } =
        Read(folder, TreasureBox.Parser).TreasureBoxRecord.ToDictionary(row => row.Id);

    public IReadOnlyDictionary<int, treasureBoxTypeRecord> ChestTypes { get; } =
        Read(folder, TreasureBoxType.Parser).TreasureBoxTypeRecord.ToDictionary(row => row.Id);

    public IReadOnlyList<dailyQuestDataRecord> DailyQuests { get; } = Read(folder, DailyQuestData.Parser).DailyQuestDataRecord;

    public IReadOnlyList<challengeQuestDataRecord> Challenges { get; } = Read(folder, ChallengeQuestData.Parser).ChallengeQuestDataRecord;

    public IReadOnlyList<shopPlaceRecord> ShopGoods { get; } = Read(folder, ShopPlace.Parser).ShopPlaceRecord;

    public IReadOnlyList<opContinueProductRecord> Continues { get; } = Read(folder, OpContinueProduct.Parser).OpContinueProductRecord;

    public IReadOnlyList<opInventoryExpansionProductRecord> BagSizes { get; } =
        Read(folder, OpInventoryExpansionProduct.Parser).OpInventoryExpansionProductRecord;

    public IReadOnlyList<opTreasureSlotShopListRecord> ChestSlots { get; } = Read(folder, OpTreasureSlotShopList.Parser).OpTreasureSlotShopListRecord;

    public IReadOnlyList<opTreasureStartedProductRecord> Thaws { get; } =
        Read(folder, OpTreasureStartedProduct.Parser).OpTreasureStartedProductRecord;

    public IReadOnlyList<opItemShopListRecord> ItemSets { get; } = Read(folder, OpItemShopList.Parser).OpItemShopListRecord;

    public IReadOnlyList<opWalkStoneShopListRecord> StonePacks { get; } = Read(folder, OpWalkStoneShopList.Parser).OpWalkStoneShopListRecord;

    /// <summary>
    /// An unknown id gives an empty text instead of an exception, so a missing translation row does
    /// not stop a request.
    /// </summary>
    public string Text(int id, bool japanese) => m_Texts.GetValueOrDefault(id) is { } text ? japanese ? text.TextJa : text.TextEn : "";

    /// <summary>
    /// The message type names the file: ItemData is read from ItemData.pbf. Renaming a generated
    /// type therefore changes which file is opened.
    /// </summary>
    private static T Read<T>(string folder, MessageParser<T> parser)
        where T : IMessage<T>
    {
        using FileStream file = File.OpenRead(Path.Combine(folder, typeof(T).Name + ".pbf"));
        return parser.ParseFrom(file);
    }
}
