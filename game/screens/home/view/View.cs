/*
 * Ties the home screen's panels, windows and menus to one life cycle. OnCreate initializes the
 * panels and creates the windows, OnStart hides the menus and sets ready, and Setup brings in the
 * model from which the strip of ranks, the badges and the status values are filled. After that the
 * controller pushes changes through the Set and Update methods, while taps leave through the
 * onClick callbacks as long as isInputLocked is false. Close starts the slide out, IsClosed tells
 * when it is over, and OnDestroy drops callbacks, model and timed events.
 */
using System;
using System.Numerics;
using App.Sound;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.Home;

/// <summary>Everything that lies over the map. It knows no rules: the controller says what to show, and hears what is tapped.</summary>
public sealed partial class View : ScreenView
{
    /// <summary>
    /// Key of the panel's entry in m_TimeEvents; a second key would let two entries drive the same
    /// tweener.
    /// </summary>
    private const string NameOfPlayerStatus = "PlayerStatus";
    /// <summary>
    /// Caption shared by the camera and location messages, both those that explain and those that
    /// ask.
    /// </summary>
    private const string Attention = "SYSTEM_DIALOG_ATTENTION";

    /// <summary>
    /// Active only while the menus are blocked. It is also the key under which the block's handler
    /// is registered with BackKey.
    /// </summary>
    [Authored] private GameObject m_ForegroundAllMenu = null!;
    [Authored] private BadgeSetting m_BadgeSetting = null!;
    [Authored] private BattleMenu m_BattleMenu = null!;
    [Authored] private Compass m_Compass = null!;
    [Authored] private FunctionOpen m_FunctionOpen = null!;
    [Authored] private Gyro m_Gyro = null!;
    [Authored] private MainMenu m_MainMenu = null!;
    [Authored] private MenuItemDisplay m_MenuItemDisplay = null!;
    [Authored] private MenuItemTweener m_MenuItemTweener = null!;
    [Authored] private RankBoss m_RankBoss = null!;
    [Authored] private Remote m_Remote = null!;
    [Authored] private AcquisitionLogManager.Status m_Status = null!;
    [Authored] private SubMenu m_SubMenu = null!;
    [Authored] private TopMenu m_TopMenu = null!;
    [Authored] private ZoomLevel m_ZoomLevel = null!;

    [Authored] private Transform m_TransformPlayerStatusRoot = null!;
    [Authored] private Transform m_TransformRankQuestRoot = null!;
    [Authored] private GameObject m_PrefabPlayerStatusWindow = null!;
    [Authored] private GameObject m_PrefabRankQuestWindow = null!;

    /// <summary>
    /// Shared object: the strip of ranks receives it in Setup, and a tap on the rank boss reads the
    /// monster's id from it.
    /// </summary>
    private readonly BossMonsterInformation m_BossMonsterInformation = new();
    /// <summary>
    /// Null before Setup and again after OnDestroy. Members that read it with "!" rely on being
    /// called in between.
    /// </summary>
    private Model? m_Model;

    private readonly TimeEvents m_TimeEvents = new();
    /// <summary>
    /// This window and the next are null until OnCreate has called CreateWindows.
    /// </summary>
    private PlayerStatusWindow m_PlayerStatusWindow = null!;
    private RankQuestWindow m_RankQuestWindow = null!;

    /// <summary>
    /// Receives the sequence name and two flags: "ItemBox" comes with true and true, "Battle" with
    /// true and false.
    /// </summary>
    public Action<string, bool, bool>? onClickButton { private get; set; }

    public Action? onClickAugmentedRealityMode { private get; set; }

    public Action? onClickCameraReset { private get; set; }

    public Action? onClickCompass { private get; set; }

    /// <summary>
    /// Receives the state after the tap: true if the gyro has just been switched on.
    /// </summary>
    public Action<bool>? onClickGyro { private get; set; }

    /// <summary>
    /// Receives the unique id of the boss, and is called only if there is one.
    /// </summary>
    public Action<string>? onClickQuestListItemBoss { private get; set; }

    public Action? onClickRemoteModeBegin { private get; set; }

    public Action? onClickRemoteModeEnd { private get; set; }

    public Action? onClickRemoteVmp { private get; set; }

    public Action? onClickRemoteWalkStone { private get; set; }

    /// <summary>
    /// True stands for the tap on zoom up, false for zoom down.
    /// </summary>
    public Action<bool>? onClickZoomLevel { private get; set; }

    public Action<bool>? onClosedBattleMenu { private get; set; }

    public Action<RankQuestIconKind, int>? onQuestRewardGot { private get; set; }

    /// <summary>In its first frame it hides everything; what was shown before would be gone.</summary>
    public bool ready { get; private set; }

    public bool freeCamera => m_FreeCamera;

    /// <summary>The controller presents something: no tap counts.</summary>
    public bool touchLock { private get; set; }

    /// <summary>Taps do nothing now.</summary>
    public bool isInputLocked =>
        m_Model is { finish: true } || m_Playing || m_BattleMenu.isPlay || m_MainMenu.isPlay || m_MenuItemTweener.IsPlay() || m_SubMenu.isPlay || touchLock;

    /// <summary>
    /// Stored in the sub menu itself; the view keeps no copy.
    /// </summary>
    public Action<int>? onSubMenuChanged { set => m_SubMenu.onSubMenuChanged = value; }

    public Action<bool>? onTopMenuChanged { set => m_TopMenu.onTopMenuChanged = value; }

    /// <summary>
    /// Needs the strip of ranks, so it can't be called before OnCreate.
    /// </summary>
    public void Setup(Model model)
    {
        m_Model = model;

        // A new rank is told from the one before it. What was celebrated already has no old rank any more: all would be new again.
        Work.GameWork.RankupInformation rankup = model.GetRankupInformation();
        // With a rise from rank 4 to 5 still to be presented, the strip starts at 4 with the old
        // experience, and SetRankup can then move it on. Without one it starts at the player's own
        // rank. The pending experience comes from the player in both cases.
        Work.PlayerWork player = model.playerWork;
        (int rank, long rankExp) = rankup.isRankup ? (rankup.oldRank, rankup.oldRankExp) : (player.rank, player.rankExp);
        m_RankQuestWindow.Setup(rank, rankExp, player.pendingRankExp, m_BossMonsterInformation);
    }

    /// <summary>Lets everything slide out of the picture.</summary>
    public override void Close()
    {
        base.Close();
        EfficacyDetail.Hide();
        // Two entries can belong to this screen, its own and that of the menu block. Both go now,
        // so that the back key no longer reaches a screen that is sliding out.
        BackKey.instance?.Remove(GameObject);
        BackKey.instance?.Remove(m_ForegroundAllMenu);
        m_MainMenu.Show(false, false);
        m_MenuItemTweener.Close(MenuItemTweener.Flag.All);
        m_RankQuestWindow.Close(false);
        if (m_MenuOpened)
        {
            m_SubMenu.Close();
        }
    }

    /// <summary>
    /// The tweens that Close starts can outlast the base's own closing. Without the second
    /// condition, whoever waits for this could remove the panels in mid-slide.
    /// </summary>
    public override bool IsClosed() => base.IsClosed() && !m_MenuItemTweener.IsPlay();

    /// <summary>Keeps every tap from the menus, and the back key from the question whether to leave the game.</summary>
    public void SetMenuBlock(bool value)
    {
        m_ForegroundAllMenu.SetActive(value);
        // Removed in both cases: when blocking, this keeps a repeated SetMenuBlock(true) from
        // leaving two entries; when unblocking, it gives the back key free.
        BackKey.instance?.Remove(m_ForegroundAllMenu);
        if (value)
        {
            IgnoreBackKey();
        }
    }

    public void SetPlayerStatus()
    {
        // The pattern covers a missing model and a missing player too, so an early call does no
        // harm and simply changes nothing.
        if (m_Model is { ready: true, playerWork: { } player })
        {
            m_PlayerStatusWindow.Setup(player.name, player.lvExp, player.currentHp, player.maxHp, player.currentMp, player.maxMp);
        }
    }

    /// <summary>
    /// Takes the model for granted, so Setup has to come first.
    /// </summary>
    public void SetPlayerEfficacyIcon() => PlayerStatusUtil.SetPlayerEfficacyIcon(m_PlayerStatusWindow, m_Model!.playerWork, m_Model.efficacyIconWorkList);

    public void OpenPlayerStatus() => OpenPlayerStatus(null, null);

    /// <summary>Shows the player's panel for a while. Asked again meanwhile, it stays longer.</summary>
    public void OpenPlayerStatus(Action? onOpened, Action? onClosed) =>
        m_TimeEvents.Add(
            NameOfPlayerStatus,
            new TimeEvent(
                m_MenuItemTweener.GetTweener(MenuItemTweener.Type.PlayerStatus), onOpened, onClosed, () => m_MenuItemTweener.IsOpen(MenuItemTweener.Flag.PlayerStatus)));

    public void PlayEffectOfHpRecovery() => PlayRecovery(PlayerStatusWindow.BackgroundColorEffect.HpRecovery, "SE_ITEM_RECOVER_HP_1");

    public void PlayEffectOfMpRecovery() => PlayRecovery(PlayerStatusWindow.BackgroundColorEffect.MpRecovery, "SE_ITEM_RECOVER_MP_1");

    /// <summary>Moves the player along the strip to his new rank, and presents what that brings.</summary>
    public void SetRankup(int rank, long rankExp, long oldRankExp, long pendingRankExp, Action? onFinish)
    {
        // The block spans the whole presentation: it is set before the strip starts and ends only
        // in the callback below.
        SetMenuBlock(true);
        m_RankQuestWindow.OpenRankup(
            rank,
            rankExp,
            oldRankExp,
            pendingRankExp,
            () =>
            {
                // Unblocking comes first, so that onFinish finds the menus free and can block them
                // anew for a next step.
                SetMenuBlock(false);
                onFinish.Call();
            });
    }

    public void UpdateRankupView() => m_RankQuestWindow.UpdateView();

    public void ShowMessageForTutorial1(Action? onClosed) => Show("TUTORIAL_TIP_1", "TUTORIAL_CAPTION_1", onClosed, MessageBox.WARNING_PARAMETER);

    public void ShowMessageForTutorial2(Action? onClosed) => Show("TUTORIAL_TIP_2", "TUTORIAL_CAPTION_2", onClosed, MessageBox.WARNING_PARAMETER);

    public void ShowMessageForPermissionRationaleOfCamera(Action? onClosed) => Show("PERMISSIOIN_CAPTION_CAMERA", Attention, onClosed);

    public void ShowMessageForPermissionRationaleOfLocation(Action? onClosed) => Show("PERMISSIOIN_CAPTION_GPS", Attention, onClosed);

    public void ShowMessageForPermissionOfCamera(Action<MessageBox.FinishType>? onClosed) => AskForPermission("AR_SETTING_ANDROID_CAMERA", onClosed);

    public void ShowMessageForPermissionOfLocation(Action<MessageBox.FinishType>? onClosed) => AskForPermission("SYSTEM_SETTING_ANDROID_GPS", onClosed);

    public void ShowMessageForBackToTitle(Action? onClickYes, Action? onClickNo) =>
        MessageBox.ShowYesNo(Texts.Get("SYSTEM_BACK_TO_TITLE"), Texts.Get("SYSTEM_DIALOG_INFORMATION"), onClickYes, onClickNo);

    public void SetSubMenu(int mode) => m_SubMenu.SetSubMenu(mode);

    public void SetTopMenu(bool opened) => m_TopMenu.SetTopMenu(opened);

    /// <summary>Money, points and walk stones of the main menu.</summary>
    public void SetStatus()
    {
        // The values are read once per call and not watched, so a change in the model shows only
        // after the next call. A model must be set.
        m_Status.UpdateWalkStone(m_Model!.walkStone);
        m_Status.UpdateVmp(m_Model.vmp);
        m_Status.UpdateGold(m_Model.gold);
    }

    /// <summary>Points pay for remote mode.</summary>
    public void SwitchOnRemoteVmp()
    {
        // Both currencies share one text. After the switch the number has to be written as well,
        // or the amount of walk stones would stand beside the icon for points.
        m_Remote.SwitchOnVmp();
        UpdateRemoteVmp();
    }

    /// <summary>Walk stones pay for remote mode.</summary>
    public void SwitchOnRemoteWalkStone()
    {
        m_Remote.SwitchOnWalkStone();
        UpdateRemoteWalkStone();
    }

    /// <summary>
    /// Writes into the shared text whichever currency is switched on, so call it only while points
    /// pay.
    /// </summary>
    public void UpdateRemoteVmp() => m_Remote.UpdateValue(m_Model!.vmp);

    public void UpdateRemoteWalkStone() => m_Remote.UpdateValue(m_Model!.walkStone);

    public void SetCompassAngle(float angle) => m_Compass.SetAngle(angle);

    public void SetZoomLevel(bool plus, bool minus) => m_ZoomLevel.Set(plus, minus);

    /// <summary>
    /// Changes only what the switch shows. It doesn't call onClickGyro, so the controller can use
    /// it without hearing an echo.
    /// </summary>
    public void SetGyro(bool isOn)
    {
        if (isOn)
        {
            m_Gyro.OnValueSwitchedOn();
        }
        else
        {
            m_Gyro.OnValueSwitchedOff();
        }
    }

    /// <summary>Something has arrived at the main menu's button.</summary>
    public void PlayAnimationOfMainMenuButton() => m_MainMenu.PlayAnimation();

    /// <summary>The point of the ground under the main menu's button.</summary>
    public Vector3 GetWorldPositionOfMainMenuButton() => m_MainMenu.GetWorldPosition();

    protected override void OnCreate()
    {
        // The authored object may be active; the screen starts without a block.
        m_ForegroundAllMenu.SetActive(false);
        m_BadgeSetting.Initialize();
        m_BattleMenu.Initialize();
        m_FunctionOpen.Initialize();
        // Gives the on and off parts a defined state, whatever they were authored with.
        m_Gyro.OnValueSwitchedOff();
        m_MainMenu.Initialize();
        m_MenuItemDisplay.Initialize();
        m_MenuItemTweener.Initialize();
        // Reads the number from the authored text, so it has to come before the first UpdateValue.
        m_Remote.Initialize();
        m_Status.Initialize();
        m_SubMenu.Initialize();
        m_BattleMenu.onOpened = OnOpenedBattleMenu;
        // RankBoss is a plain class, so it needs this component as the owner of its picture.
        m_RankBoss.Initialize(this);
        CreateWindows();
    }

    protected override void OnStart()
    {
        // Hiding waits until OnCreate has initialized the menus and created the strip of ranks.
        m_BattleMenu.Deactivate();
        m_MainMenu.Deactivate();
        m_MenuItemTweener.Deactivate();
        m_RankQuestWindow.Deactivate();
        m_SubMenu.Deactivate();
        // Set last: whoever waits for it shows things only after the hiding above is done.
        ready = true;
    }

    protected override void OnUpdate()
    {
        // Polled each frame, so the badges follow the model without a call from the controller;
        // before Setup there is nothing to count.
        if (m_Model is not null)
        {
            m_BadgeSetting.SetCount(m_Model.badgePresentBoxCount, m_Model.badgeQuestCount, m_Model.badgeTreasureBoxCount);
        }

        // Outside the check, so timed panels run on even without a model.
        m_TimeEvents.Update(Time.Delta);
    }

    protected override void OnDestroy()
    {
        // Repeated here because the screen can be destroyed without Close having been called,
        // which would leave its entries in BackKey.
        BackKey.instance?.Remove(GameObject);
        BackKey.instance?.Remove(m_ForegroundAllMenu);
        (onClickButton, onClickAugmentedRealityMode, onClickCameraReset, onClickCompass) = (null, null, null, null);
        (onClickGyro, onClickQuestListItemBoss, onClickRemoteModeBegin, onClickRemoteModeEnd) = (null, null, null, null);
        (onClickRemoteVmp, onClickRemoteWalkStone, onClickZoomLevel, onClosedBattleMenu) = (null, null, null, null);
        (onQuestRewardGot, m_OnFinishFunctionOpen, m_Model) = (null, null, null);
        // Drops the events still waiting, together with the callbacks they were given.
        m_TimeEvents.Clear();
    }

    /// <summary>
    /// The discard in the lambda turns an action without arguments into the callback that
    /// MessageBox expects.
    /// </summary>
    private static void Show(string textId, string captionId, Action? onClosed, MessageBox.Parameter? parameter = null) =>
        MessageBox.Show(Texts.Get(textId), Texts.Get(captionId), null, _ => onClosed.Call(), parameter);

    /// <summary>
    /// Differs from the title question in that the result comes through the closing callback, with
    /// the parameter for permissions.
    /// </summary>
    private static void AskForPermission(string textId, Action<MessageBox.FinishType>? onClosed) =>
        MessageBox.ShowYesNo(Texts.Get(textId), Texts.Get(Attention), null, null, onClosed, MessageBox.PERMISSION_PARAMTER);

    /// <summary>
    /// The handler pushes itself again when it is called, so one press after another is swallowed
    /// until SetMenuBlock, Close or OnDestroy removes the entry.
    /// </summary>
    private void IgnoreBackKey() => BackKey.instance?.Push(m_ForegroundAllMenu, _ => IgnoreBackKey());

    private void CreateWindows()
    {
        m_RankQuestWindow = Utilities.Instantiate<RankQuestWindow>(m_PrefabRankQuestWindow, m_TransformRankQuestRoot)!;
        // Looks the callback up at the time of the reward; assigning its present value here would
        // miss one that is set later.
        m_RankQuestWindow.onRewardGot = (kind, value) => onQuestRewardGot.Call(kind, value);
        m_PlayerStatusWindow = Utilities.Instantiate<PlayerStatusWindow>(m_PrefabPlayerStatusWindow, m_TransformPlayerStatusRoot)!;
    }

    private void PlayRecovery(PlayerStatusWindow.BackgroundColorEffect effect, string soundId)
    {
        // The effect doesn't open the panel; that is left to OpenPlayerStatus.
        m_PlayerStatusWindow.CrossFadeBackgroundColor(effect);
        SoundManager.instance?.Play(soundId);
    }
}
