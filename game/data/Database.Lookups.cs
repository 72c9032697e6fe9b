/*
 * Gives access to the tables: properties hand out whole dictionaries, and the Get methods fetch
 * one entry through Find. Nothing is copied, so callers share dictionaries and rows with the
 * database and must not change them. What a key means can depend on LoadPost, which re-keys some
 * tables, filters others by store and builds the grouped indexes. Those indexes are null until it
 * has run.
 */
using System.Collections.Generic;

namespace App.Data;

/// <remarks>A look-up gives nothing for an unknown key, and before its table has been loaded.</remarks>
public sealed partial class Database
{
    /// <summary>
    /// Comes with the local pass, so it can be used from readyLocal on. Unload empties this very
    /// dictionary before dropping it; a caller that kept it is left with an empty one.
    /// </summary>
    public Dictionary<string, Sound>? soundDictionary => m_SoundDictionary;

    public Dictionary<string, TextColorDefine>? textColorDefineDictionary => m_TextColorDefineDictionary;

    public Dictionary<int, BlockJapanBoundary>? blockJapanBoundaryDictionary => m_BlockJapanBoundaryDictionary;

    public Dictionary<int, BlockPlaceData>? blockPlaceDataDictionary => m_BlockPlaceDataDictionary;

    public Dictionary<int, BlockProps>? blockPropsDictionary => m_BlockPropsDictionary;

    public Dictionary<int, ChallengeQuestData>? challengeQuestData => m_ChallengeQuestDataDictionary;

    public Dictionary<int, CreditDataJp>? creditDataJpDictionary => m_CreditDataJpDictionary;

    public Dictionary<int, DailyQuestData>? dailyQuestDataDictionary => m_DailyQuestDataDictionary;

    public Dictionary<int, EventQuestData>? eventQuestDataDictionary => m_EventQuestDataDictionary;

    public Dictionary<int, ItemData>? itemDataDictionary => m_ItemDataDictionary;

    public Dictionary<int, ItemDrip>? itemDripDictionary => m_ItemDripDictionary;

    public Dictionary<int, MonsterData>? monsterDataDictionary => m_MonsterDataDictionary;

    public Dictionary<int, MonsterDrip>? monsterDripDictionary => m_MonsterDripDictionary;

    /// <summary>
    /// After LoadPost it holds only the rows whose osType is this build's. LoadPost puts a new
    /// dictionary into the field, so one fetched earlier still has the rows of other stores.
    /// </summary>
    public Dictionary<int, OpTreasureSlotShopList>? opTreasureSlotShopListDictionary => m_OpTreasureSlotShopListDictionary;

    public Dictionary<int, OpTreasureStartedProduct>? opTreasureStartedProductDictionary => m_OpTreasureStartedProductDictionary;

    public Dictionary<int, OpWalkStoneShopList>? opWalkStoneShopListDictionary => m_OpWalkStoneShopListDictionary;

    /// <summary>
    /// By row id, across all types; playerMagicTypeDictionary holds the same rows by type first and
    /// then by id.
    /// </summary>
    public Dictionary<int, PlayerMagic>? playerMagicDictionary => m_PlayerMagicDictionary;

    public Dictionary<int, Dictionary<int, PlayerMagic>>? playerMagicTypeDictionary => m_PlayerMagicTypeDictionary;

    /// <summary>
    /// By rank once LoadPost has run, in table order, which CalculatePlayerRank depends on.
    /// </summary>
    public Dictionary<int, PlayerRank>? playerRankDictionary => m_PlayerRankDictionary;

    public Dictionary<int, ShopPlace>? shopPlaceDictionary => m_ShopPlaceDictionary;

    public Dictionary<int, Skin>? skinDictionary => m_SkinDictionary;

    public Dictionary<int, SoundBgmSwitch>? soundBgmSwitchDictionary => m_SoundBgmSwitchDictionary;

    /// <summary>
    /// By soundId, not by the number that the table was loaded with.
    /// </summary>
    public Dictionary<string, SoundNonResident>? soundNonResidentIdDictionary => m_SoundNonResidentIdDictionary;

    /// <summary>
    /// Reads the name index that LoadPost builds, so it gives null after the local pass alone,
    /// although the attribute rows are loaded by then.
    /// </summary>
    public string? GetDebugBlockAttributeName(int id) => Find(m_DebugBlockAttributeIdNameDictionary, id);

    /// <summary>
    /// A null id throws once the table is in, because a dictionary refuses null keys.
    /// </summary>
    public Sound? GetSound(string id) => Find(m_SoundDictionary, id);

    public Abnormal? GetAbnormal(int id) => Find(m_AbnormalDictionary, id);

    public AbnormalData? GetAbnormalData(int id) => Find(m_AbnormalDataDictionary, id);

    public BattleEfficacyData? GetBattleEfficacyData(int id) => Find(m_BattleEfficacyDataDictionary, id);

    public BlockFixtures? GetBlockFixtures(int id) => Find(m_BlockFixturesDictionary, id);

    /// <summary>
    /// The id is a monsterId after LoadPost. Where several rows name the same monster, the first in
    /// the table is the one found.
    /// </summary>
    public BlockMonsterEvent? GetBlockMonsterEvent(int id) => Find(m_BlockMonsterEventDictionary, id);

    public BlockPlace? GetBlockPlace(int id) => Find(m_BlockPlaceDictionary, id);

    public BlockPlaceData? GetBlockPlaceData(int id) => Find(m_BlockPlaceDataDictionary, id);

    /// <summary>
    /// The id is a poiId after LoadPost, not the row's own Key.
    /// </summary>
    public BlockPoi? GetBlockPoi(int id) => Find(m_BlockPoiDictionary, id);

    public BlockProps? GetBlockProps(int id) => Find(m_BlockPropsDictionary, id);

    public ChallengeQuestData? GetChallengeQuestData(int id) => Find(m_ChallengeQuestDataDictionary, id);

    public Command? GetCommand(int id) => Find(m_CommandDictionary, id);

    public CreatorData? GetCreatorData(int id) => Find(m_CreatorDataDictionary, id);

    public CreditDataJp? GetCreditDataJp(int id) => Find(m_CreditDataJpDictionary, id);

    public CriterionBox? GetCriterionBox(int id) => Find(m_CriterionBoxDictionary, id);

    public DailyQuestData? GetDailyQuestData(int id) => Find(m_DailyQuestDataDictionary, id);

    /// <summary>
    /// The id is a magicType after LoadPost, so this answers which default belongs to a type.
    /// </summary>
    public DefaultMagic? GetDefaultMagic(int id) => Find(m_DefaultMagicDictionary, id);

    public EfficacyDefine? GetEfficacyDefine(int id) => Find(m_EfficacyDefineDictionary, id);

    public EfficacyGroup? GetEfficacyGroup(int id) => Find(m_EfficacyGroupDictionary, id);

    public EquipEfficacyData? GetEquipEfficacyData(int id) => Find(m_EquipEfficacyDataDictionary, id);

    public EventQuestData? GetEventQuestData(int id) => Find(m_EventQuestDataDictionary, id);

    public FieldEfficacyData? GetFieldEfficacyData(int id) => Find(m_FieldEfficacyDataDictionary, id);

    public ItemData? GetItemData(int id) => Find(m_ItemDataDictionary, id);

    public ItemDrip? GetItemDrip(int id) => Find(m_ItemDripDictionary, id);

    public ItemEfficacyData? GetItemEfficacyData(int id) => Find(m_ItemEfficacyDataDictionary, id);

    public ItemType? GetItemType(int id) => Find(m_ItemTypeDictionary, id);

    public MagicbookEfficacyData? GetMagicbookEfficacyData(int id) => Find(m_MagicbookEfficacyDataDictionary, id);

    public Message? GetMessage(int id) => Find(m_MessageDictionary, id);

    /// <summary>
    /// The id is a category0; the dictionary it gives goes by category1.
    /// </summary>
    public Dictionary<int, MonsterBattleAi>? GetMonsterBattleAiCategoryDictionary(int id) => Find(m_MonsterBattleAiCategoryDictionary, id);

    public MonsterData? GetMonsterData(int id) => Find(m_MonsterDataDictionary, id);

    /// <summary>
    /// The other monsters that are paired with this one, whichever side of the pair it stands on. A
    /// monster without a pair gives null, not an empty set.
    /// </summary>
    public HashSet<int>? GetMonsterDisplaySet(int id) => Find(m_MonsterDisplaySetDictionary, id);

    public MonsterDrip? GetMonsterDrip(int id) => Find(m_MonsterDripDictionary, id);

    public OpItemShopGroupList? GetOpItemShopGroupList(int id) => Find(m_OpItemShopGroupListDictionary, id);

    public OpItemShopList? GetOpItemShopList(int id) => Find(m_OpItemShopListDictionary, id);

    /// <summary>
    /// A product of another store counts as unknown after LoadPost and gives null.
    /// </summary>
    public OpTreasureSlotShopList? GetOpTreasureSlotShopList(int id) => Find(m_OpTreasureSlotShopListDictionary, id);

    public OpWalkStoneShopGroupList? GetOpWalkStoneShopGroupList(int id) => Find(m_OpWalkStoneShopGroupListDictionary, id);

    public PermanentEfficacyData? GetPermanentEfficacyData(int id) => Find(m_PermanentEfficacyDataDictionary, id);

    /// <summary>
    /// Takes the level itself; CalculatePlayerLevel is the one that starts from experience.
    /// </summary>
    public PlayerLevel? GetPlayerLevel(int lv) => Find(m_PlayerLevelDictionary, lv);

    public PlayerMagic? GetPlayerMagic(int id) => Find(m_PlayerMagicDictionary, id);

    /// <summary>
    /// Takes the rank itself, while CalculatePlayerRank starts from rank experience.
    /// </summary>
    public PlayerRank? GetPlayerRank(int rank) => Find(m_PlayerRankDictionary, rank);

    public Skin? GetSkin(int id) => Find(m_SkinDictionary, id);

    public SoundBgmSwitch? GetSoundBgmSwitch(int id) => Find(m_SoundBgmSwitchDictionary, id);

    public TreasureBox? GetTreasureBox(int id) => Find(m_TreasureBoxDictionary, id);

    public TreasureBoxType? GetTreasureBoxType(int id) => Find(m_TreasureBoxTypeDictionary, id);

    /// <summary>
    /// Folds a missing table and a missing key into one null, so callers can't tell them apart. The
    /// class constraint lets null stand for nothing found.
    /// </summary>
    private static TValue? Find<TKey, TValue>(Dictionary<TKey, TValue>? table, TKey key)
        where TKey : notnull
        where TValue : class => table is not null && table.TryGetValue(key, out TValue? found) ? found : null;
}
