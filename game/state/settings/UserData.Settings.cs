/*
 * Declares the settings that outlive the running game: each is a private Setting object that ties
 * a preference key to its default, with a property in front that passes the value through.
 * Assigning a property changes memory only; the value reaches the device when Save walks
 * m_Settings. The constructor fills that array from these fields, so a new setting must be listed
 * there too, or Load, Save, Clear and Reset pass it by. A key must keep its spelling, or the value
 * already saved under it is no longer found.
 */
using System;

namespace App.Work;

/// <remarks>What is kept on the device; the keys are those of its files.</remarks>
public sealed partial class UserData
{
    /// <summary>
    /// The number tells three states apart. The constructor sets it to 0 until Load has run.
    /// Without a saved key Load reads NotSaved, -1, and calls Clear, which turns it into
    /// s_BuildVersion. A saved number stays as it was read, and CheckVersion compares it with that
    /// of the build.
    /// </summary>
    private readonly IntSetting m_Version = new("VERSION", s_BuildVersion, NotSaved);
    private readonly BoolSetting m_AutoSleep = new("AUTO_SLEEP", true);
    private readonly BoolSetting m_NightMode = new("NIGHT_MODE", true);
    private readonly BoolSetting m_VisibleArButton = new("VISIBLE_AR_BUTTON", true);
    /// <summary>
    /// The two defaults differ on purpose of the load order: if VERSION is saved but this key is
    /// not, Load reads true and keeps it; if VERSION is missing too, Load goes on to Clear, which
    /// turns that true into false.
    /// </summary>
    private readonly BoolSetting m_SingleSwipeRotate2D = new("SINGLE_SWIPE_ROTATE_2D", false, true);
    private readonly BoolSetting m_SingleSwipeRotate3D = new("SINGLE_SWIPE_ROTATE_3D", true);
    private readonly BoolSetting m_IsLowResolution = new("IS_LOW_RESOLUTION", false);
    private readonly BoolSetting m_RemoteMonochrome = new("REMOTE_MONOCHROME", false);
    private readonly BoolSetting m_IsVerticalCameraReverse = new("IS_VERTICAL_CAMERA_REVERSE", false);
    private readonly BoolSetting m_IsHorizontalCameraReverse = new("IS_HORIZONTAL_CAMERA_REVERSE", false);
    private readonly BoolSetting m_IsTopMenuOpened = new("IS_TOP_MENU_OPENED", false);
    private readonly BoolSetting m_IsWarnedPermissionCamera = new("WARNED_PERMISSIOIN_CAMERA", false);
    private readonly BoolSetting m_IsWarnedPermissionGPS = new("WARNED_PERMISSIOIN_GPS", false);
    private readonly BoolSetting m_IsWarnedPermissionStorage = new("WARNED_PERMISSIOIN_STORAGE", false);
    private readonly IntSetting m_TutorialBattleCount = new("TUTORIAL_BATTLE_COUNT", 0);
    /// <summary>
    /// Kept as the number of the enum member: 0 is Phase1, 1 is Phase2, 2 is Finish. Reordering the
    /// enum would change what saved numbers mean.
    /// </summary>
    private readonly IntSetting m_TutorialPhase = new("TUTORIAL_PHASE", 0);
    private readonly FloatSetting m_SeVolume = new("SE_VOLUME", 1f);
    private readonly FloatSetting m_BgmVolume = new("BGM_VOLUME", 0.7f);
    /// <summary>
    /// Save assigns this just before it writes, which also ends the cleared state, so the new time
    /// is written at every save, even right after Clear.
    /// </summary>
    private readonly StringSetting m_DateTime = new("DATE_TIME", string.Empty);
    private readonly StringSetting m_FieldBGMSoundId = new("FIELD_BGM_ID", "BGM_FIELD_01");
    private readonly StringSetting m_BattleBGMSoundId = new("BATTLE_BGM_ID", "BGM_BATTLE_01");
    private readonly StringSetting m_BossBGMSoundId = new("BOSS_BGM_ID", "BGM_BOSS_01");
    /// <summary>
    /// The saved text holds whole seconds: a time of 12:30:45.678 comes back from Load as 12:30:45,
    /// with its DateTimeKind unspecified.
    /// </summary>
    private readonly DateSetting m_LastLoginDateTime = new("LAST_LOGIN_DATE_TIME");
    /// <summary>
    /// Tab numbers are kept without a range check. This one and the treasure box list start at 1,
    /// the other tabs at 0.
    /// </summary>
    private readonly IntSetting m_SellShopTabMode = new("SELL_SHOP_TAB_MODE", 1);
    private readonly IntSetting m_ToolShopTabMode = new("TOOL_SHOP_TAB_MODE", 0);
    private readonly IntSetting m_WeaponShopTabMode = new("WEAPON_SHOP_TAB_MODE", 0);
    private readonly IntSetting m_ShieldShopTabMode = new("SHIELD_SHOP_TAB_MODE", 0);
    private readonly IntSetting m_BodyShopTabMode = new("BODY_SHOP_TAB_MODE", 0);
    private readonly IntSetting m_AccessoriesShopTabMode = new("ACCESSORIES_SHOP_TAB_MODE", 0);
    private readonly IntSetting m_OrbShopTabMode = new("ORB_SHOP_TAB_MODE", 0);
    private readonly IntSetting m_VmpShopTabMode = new("VMP_SHOP_TAB_MODE", 0);
    private readonly IntSetting m_TreasureBoxListTabMode = new("TREASURE_BOX_LIST_TAB_MODE", 1);

    /// <summary>The form in which the settings were saved; 0 before they are loaded.</summary>
    public int version => m_Version.value;

    /// <summary>The screen goes dark when the system says so.</summary>
    public bool autoSleep { get => m_AutoSleep.value; set => m_AutoSleep.value = value; }

    /// <summary>The map may look like night.</summary>
    public bool nightMode { get => m_NightMode.value; set => m_NightMode.value = value; }

    public bool visibleArButton { get => m_VisibleArButton.value; set => m_VisibleArButton.value = value; }

    /// <summary>One finger turns the flat map.</summary>
    public bool singleSwipeRotate2D { get => m_SingleSwipeRotate2D.value; set => m_SingleSwipeRotate2D.value = value; }

    /// <summary>One finger turns the tilted map.</summary>
    public bool singleSwipeRotate3D { get => m_SingleSwipeRotate3D.value; set => m_SingleSwipeRotate3D.value = value; }

    public bool isLowResolution { get => m_IsLowResolution.value; set => m_IsLowResolution.value = value; }

    public bool remoteMonochrome { get => m_RemoteMonochrome.value; set => m_RemoteMonochrome.value = value; }

    public bool isVerticalCameraReverse { get => m_IsVerticalCameraReverse.value; set => m_IsVerticalCameraReverse.value = value; }

    public bool isHorizontalCameraReverse { get => m_IsHorizontalCameraReverse.value; set => m_IsHorizontalCameraReverse.value = value; }

    public bool isTopMenuOpened { get => m_IsTopMenuOpened.value; set => m_IsTopMenuOpened.value = value; }

    public bool isWarnedPermissionCamera { get => m_IsWarnedPermissionCamera.value; set => m_IsWarnedPermissionCamera.value = value; }

    public bool isWarnedPermissionGPS { get => m_IsWarnedPermissionGPS.value; set => m_IsWarnedPermissionGPS.value = value; }

    public bool isWarnedPermissionStorage { get => m_IsWarnedPermissionStorage.value; set => m_IsWarnedPermissionStorage.value = value; }

    /// <summary>Battles fought, by which functions of the game open.</summary>
    public int tutorialBattleCount { get => m_TutorialBattleCount.value; set => m_TutorialBattleCount.value = value; }

    /// <summary>
    /// The cast checks nothing, so a saved number outside 0 to 2 comes out as an undefined phase
    /// and does not throw.
    /// </summary>
    public TutorialPhase tutorialPhase { get => (TutorialPhase)m_TutorialPhase.value; set => m_TutorialPhase.value = (int)value; }

    /// <summary>
    /// Stored as given, without being limited to a range; the same holds for bgmVolume.
    /// </summary>
    public float seVolume { get => m_SeVolume.value; set => m_SeVolume.value = value; }

    /// <summary>
    /// An assignment counts even if the value stays the same. After Clear this reads 0.7; if the
    /// device holds 0.3, Save leaves the 0.3 there, but once 0.7 has been assigned, Save overwrites
    /// it.
    /// </summary>
    public float bgmVolume { get => m_BgmVolume.value; set => m_BgmVolume.value = value; }

    /// <summary>When the settings were last saved, in the player's time.</summary>
    public string dateTime => m_DateTime.value;

    public string fieldBGMSoundId { get => m_FieldBGMSoundId.value; set => m_FieldBGMSoundId.value = value; }

    public string battleBGMSoundId { get => m_BattleBGMSoundId.value; set => m_BattleBGMSoundId.value = value; }

    public string bossBGMSoundId { get => m_BossBGMSoundId.value; set => m_BossBGMSoundId.value = value; }

    public DateTime lastLoginDateTime { get => m_LastLoginDateTime.value; set => m_LastLoginDateTime.value = value; }

    public int sellShopTabMode { get => m_SellShopTabMode.value; set => m_SellShopTabMode.value = value; }

    public int toolShopTabMode { get => m_ToolShopTabMode.value; set => m_ToolShopTabMode.value = value; }

    public int weaponShopTabMode { get => m_WeaponShopTabMode.value; set => m_WeaponShopTabMode.value = value; }

    public int shieldShopTabMode { get => m_ShieldShopTabMode.value; set => m_ShieldShopTabMode.value = value; }

    public int bodyShopTabMode { get => m_BodyShopTabMode.value; set => m_BodyShopTabMode.value = value; }

    public int accessoriesShopTabMode { get => m_AccessoriesShopTabMode.value; set => m_AccessoriesShopTabMode.value = value; }

    public int orbShopTabMode { get => m_OrbShopTabMode.value; set => m_OrbShopTabMode.value = value; }

    public int vmpShopTabMode { get => m_VmpShopTabMode.value; set => m_VmpShopTabMode.value = value; }

    public int treasureBoxListTabMode { get => m_TreasureBoxListTabMode.value; set => m_TreasureBoxListTabMode.value = value; }
}
