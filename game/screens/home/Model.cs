using System;
using System.Collections.Generic;
using App.Network.Service.My;
using App.Work;
using Engine;

namespace App.Sequence.Home;

/// <summary>What the map screen reads, and what it keeps for the way back to it.</summary>
public sealed partial class Model : Component
{
    private bool m_Ready;
    private bool m_Finish;
    private PlayerWork? m_PlayerWork;

    /// <summary>The player comes back from a screen of the main menu, which opens again.</summary>
    public bool backward { get; set; }

    /// <summary>The camera follows nobody.</summary>
    public bool backupFreeCamera { get; set; }

    /// <summary>Blocks are opened from afar.</summary>
    public bool backupRemoteMode { get; set; }

    /// <summary>In remote mode walk stones pay, not points.</summary>
    public bool backupRemoteModeUseWalkStone { get; set; }

    /// <summary>A <see cref="View.SubMenu.Mode"/>.</summary>
    public int backupSubMenu { get; set; }

    public bool ready => m_Ready;

    /// <summary>Another screen has been asked for.</summary>
    public bool finish => m_Finish;

    public PlayerWork playerWork => m_PlayerWork!;

    public float playerCircleRadius => Game.playerCircleRadius;

    public bool isRemoteView => UserData.instance.remoteMonochrome;

    public bool checkPermissionAugmentedRealityMode => UserData.instance.visibleArButton;

    public bool isTopMenuOpened
    {
        get => UserData.instance.isTopMenuOpened;
        set
        {
            if (value != isTopMenuOpened)
            {
                UserData.instance.isTopMenuOpened = value;
                UserData.instance.Save();
            }
        }
    }

    public TutorialPhase tutorialPhase
    {
        get => UserData.instance.tutorialPhase;
        set
        {
            if (value != tutorialPhase)
            {
                UserData.instance.tutorialPhase = value;
                UserData.instance.Save();
            }
        }
    }

    public int vmp => Game.vmp;

    public long walkStone => Game.walkStone;

    public int gold => Game.gold;

    public int badgePresentBoxCount => Game.badgePresentBoxCount;

    public int badgeQuestCount => Game.badgeQuestCount;

    public int badgeTreasureBoxCount => Game.badgeTreasureBoxCount;

    public List<EfficacyIconWork> efficacyIconWorkList => Game.efficacyIconWorkList;

    private static GameWork Game => GameWork.instance!;

    public void Setup()
    {
        m_PlayerWork = Game.playerWork;
        m_Ready = m_PlayerWork is not null;
    }

    public void SetFinish() => m_Finish = true;

    /// <summary>Asks whether the regular bonus for the player's blocks waits for him.</summary>
    public void GetLoginBonus(Action<bool> onSuccess, Action onFailure)
    {
        DateTime last = UserData.instance.lastLoginDateTime;
        if (last != DateTime.MinValue && last.Day != DateTime.Now.Day)
        {
            onFailure();
            return;
        }

        new MyRegularBlockBonuses().Get(answer =>
        {
            if (answer is null)
            {
                onFailure();
            }
            else
            {
                onSuccess(answer.existsRegularBonus);
            }
        });
    }

    /// <summary>How hard a monster of that level is for the player, from 0 (easy) to 3.</summary>
    public int GetLvDifferenceIndexByPlayer(int lv) => (lv - playerWork.lv) switch
    {
        > 5 => 3,
        > 0 => 2,
        > -5 => 1,
        _ => 0,
    };

    protected override void OnDestroy() => m_PlayerWork = null;
}
