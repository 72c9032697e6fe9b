using System;
using App.UI;
using Engine;
using Fwk.Scene;

namespace App.Sequence.Home;

/// <summary>Everything that lies over the map. It knows no rules: the controller says what to show, and hears what is tapped.</summary>
public sealed partial class View : ScreenView
{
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

    private readonly BossMonsterInformation m_BossMonsterInformation = new();
    private Model? m_Model;

    public Action<string, bool, bool>? onClickButton { private get; set; }

    public Action? onClickAugmentedRealityMode { private get; set; }

    public Action? onClickCameraReset { private get; set; }

    public Action? onClickCompass { private get; set; }

    public Action<bool>? onClickGyro { private get; set; }

    public Action<string>? onClickQuestListItemBoss { private get; set; }

    public Action? onClickRemoteModeBegin { private get; set; }

    public Action? onClickRemoteModeEnd { private get; set; }

    public Action? onClickRemoteVmp { private get; set; }

    public Action? onClickRemoteWalkStone { private get; set; }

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

    public void Setup(Model model)
    {
        m_Model = model;
        Work.GameWork.RankupInformation rankup = model.GetRankupInformation();
        m_RankQuestWindow.Setup(rankup.oldRank, rankup.oldRankExp, rankup.pendingRankExp, m_BossMonsterInformation);
    }

    /// <summary>Lets everything slide out of the picture.</summary>
    public override void Close()
    {
        base.Close();
        BackKey.instance?.Remove(GameObject);
        m_MainMenu.Show(false, false);
        m_MenuItemTweener.Close(MenuItemTweener.Flag.All);
        m_RankQuestWindow.Close(false);
        if (m_MenuOpened)
        {
            m_SubMenu.Close();
        }
    }

    public override bool IsClosed() => base.IsClosed() && !m_MenuItemTweener.IsPlay();

    /// <summary>Keeps every tap from the menus.</summary>
    public void SetMenuBlock(bool value) => m_ForegroundAllMenu.SetActive(value);

    protected override void OnCreate()
    {
        m_ForegroundAllMenu.SetActive(false);
        m_BadgeSetting.Initialize();
        m_BattleMenu.Initialize();
        m_FunctionOpen.Initialize();
        m_Gyro.OnValueSwitchedOff();
        m_MainMenu.Initialize();
        m_MenuItemDisplay.Initialize();
        m_MenuItemTweener.Initialize();
        m_Remote.Initialize();
        m_Status.Initialize();
        m_SubMenu.Initialize();
        m_BattleMenu.onOpened = OnOpenedBattleMenu;
        m_RankBoss.Initialize(this);
        CreateWindows();
    }

    protected override void OnStart()
    {
        m_BattleMenu.Deactivate();
        m_MainMenu.Deactivate();
        m_MenuItemTweener.Deactivate();
        m_RankQuestWindow.Deactivate();
        m_SubMenu.Deactivate();
        ready = true;
    }

    protected override void OnUpdate()
    {
        if (m_Model is not null)
        {
            m_BadgeSetting.SetCount(m_Model.badgePresentBoxCount, m_Model.badgeQuestCount, m_Model.badgeTreasureBoxCount);
        }

        m_TimeEvents.Update(Time.Delta);
    }

    protected override void OnDestroy()
    {
        BackKey.instance?.Remove(GameObject);
        (onClickButton, onClickAugmentedRealityMode, onClickCameraReset, onClickCompass) = (null, null, null, null);
        (onClickGyro, onClickQuestListItemBoss, onClickRemoteModeBegin, onClickRemoteModeEnd) = (null, null, null, null);
        (onClickRemoteVmp, onClickRemoteWalkStone, onClickZoomLevel, onClosedBattleMenu) = (null, null, null, null);
        (onQuestRewardGot, m_OnFinishFunctionOpen, m_Model) = (null, null, null);
        m_TimeEvents.Clear();
    }
}
