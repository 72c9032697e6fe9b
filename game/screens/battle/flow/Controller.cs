using System;
using System.Collections;
using App.Sound;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.Battle;

/// <summary>Leads through a fight: makes the field its stage, begins it, and turns its result into what the server hears, what the player reads and where the way leads.</summary>
public sealed partial class Controller : Component
{
    private const string SoundNameOfLose = "BGM_BATTLE_LOSE";
    private const string SoundNameOfRevive = "SE_ITEM_RESURRECT";
    private const string SoundNameOfWin = "SE_BATTLE_WIN";

    /// <summary>Of a monster whose fight goes on after a restart, although it stands nowhere any more.</summary>
    private const string PlaceholderTicket = "????-????-????-????";

    [Authored] private GameObject m_StagePrefab = null!;

    private Model m_Model = null!;
    private View m_View = null!;
    private Stage m_Stage = null!;
    private Phase m_Phase;
    private string m_BgmSoundId = "";
    private bool m_IsBegun;
    private bool m_IsLeaving;

    /// <summary>The question whether to run away is open.</summary>
    private bool m_IsAsking;
    private int m_GetGold;
    private int m_GetVmp;

    private enum Phase
    {
        None,
        Battle,
        BeginMonsterEscape,
        WaitMonsterEscape,
        BeginContinue0,
        WaitContinue0,
        BeginContinue1,
        WaitContinue1,
        BeginContinue2,
        WaitContinue2,
    }

    /// <summary>The fight is over.</summary>
    public Action? onFinish { private get; set; }

    /// <summary>The player buys walk stones, and comes back to go on.</summary>
    public Action? gotoPurchaseShop { private get; set; }

    /// <summary>While there is no fight yet, whoever changes his mind can go.</summary>
    private bool canEscape => !m_IsAsking && !m_IsLeaving && m_Model.playerUnit.isAlive
        && (!m_IsBegun || (m_Phase == Phase.Battle && m_Stage.result == Result.None && !m_Stage.isPlaying
            && m_Model.monsterUnit.currentHp > 0 && !m_Model.playerWork.abnormalWork.Has(AbnormalFlag.Sleep)));

    public void Setup(Model model, View view)
    {
        m_Model = model;
        m_View = view;
        if (model.error)
        {
            return;
        }

        // Whoever lies there already can neither strike nor run.
        model.continueStart |= model.playerUnit.isDead;
        view.onClickEscape = OnClickEscape;
        HoldBackKeyEntry();
        m_BgmSoundId = model.GetBgmSoundIdOfBattle();
        PlayBgm(model.continueStart ? SoundNameOfLose : m_BgmSoundId);
        m_Stage.Setup(model, view);
        StartRoutine(Begin());
    }

    /// <summary>Puts the field back. The fight's strength and states stay, for whoever keeps them.</summary>
    public void Teardown() => m_Stage.Teardown();

    /// <summary>Takes a monster off the map that nobody can fight, and says so.</summary>
    public void RemoveMonster(string ticket)
    {
        m_Stage.RemoveMonster(ticket, true, false);
        InformationLogManager.instance?.AddMonsterNotFound();
    }

    /// <summary>Tells on the map what the fight has brought.</summary>
    public void AddLog()
    {
        if (AcquisitionLogManager.instance is not { } log)
        {
            return;
        }

        if (m_GetGold > 0)
        {
            log.AddGold(m_GetGold);
        }

        if (m_GetVmp > 0)
        {
            log.AddVmp(m_GetVmp);
        }
    }

    protected override void OnCreate()
    {
        OccupyField();
        m_Stage = Utilities.Instantiate<Stage>(m_StagePrefab)!;
    }

    protected override void OnUpdate()
    {
        switch (m_Phase)
        {
            case Phase.Battle when m_Stage.result != Result.None:
                m_View.ClosePauseMenu();
                End(m_Stage.result);
                break;
            case Phase.BeginMonsterEscape:
                m_Phase = Phase.WaitMonsterEscape;
                m_Model.EscapeMonster(OnMonsterEscape);
                break;
            case Phase.BeginContinue0:
                OfferRevivalItem();
                break;
            case Phase.BeginContinue1:
                OfferWalkStones();
                break;
            case Phase.BeginContinue2:
                OfferShop();
                break;
        }
    }

    protected override void OnDestroy()
    {
        GameFunction.instance?.AddBattleCount();

        // It puts the field back, if the screen was never closed: so it is when the game begins anew.
        BackKey.instance?.Remove(m_Stage.GameObject);
        Utilities.Destroy(m_Stage.GameObject);
        ReleaseField();
    }

    private static void PlayBgm(string soundId)
    {
        if (soundId.Length > 0)
        {
            SoundManager.instance.Play(soundId, false);
        }
    }

    private static void PlaySe(string soundId) => SoundManager.instance.Play(soundId);

    private IEnumerator Begin()
    {
        yield return Wait.Until(() => (m_Stage.ready || m_Stage.error) && !m_IsAsking);
        if (m_IsLeaving)
        {
            yield break;
        }

        if (m_Stage.error)
        {
            m_IsLeaving = true;
            MessageBox.Show(Texts.Get("ERROR_NO_MONSTER_DATA"), Texts.Get("SYSTEM_DIALOG_INFORMATION"), () =>
            {
                RemoveMonster(m_Model.monsterWork.uniqId);
                m_Model.EscapePlayer(OnPlayerEscape);
            });
        }
        else
        {
            m_IsBegun = true;
            m_Stage.StartBattle();
            m_Phase = m_Model.continueStart ? Phase.BeginContinue0 : Phase.Battle;
        }
    }

    private void End(Result result)
    {
        switch (result)
        {
            case Result.Win:
                m_Phase = Phase.None;
                m_Model.Win(OnPlayerWin, OnGetTreasureBox);
                break;
            case Result.Lose:
                PlayBgm(SoundNameOfLose);
                m_Phase = Phase.BeginContinue0;
                break;
            default:
                m_Phase = Phase.BeginMonsterEscape;
                break;
        }
    }

    /// <summary>The back key asks whether to run away. Each press uses up the entry, which is the stage's: the one that leads back from the shop is the screen's.</summary>
    private void HoldBackKeyEntry()
    {
        BackKey.instance?.Remove(m_Stage.GameObject);
        BackKey.instance?.Push(m_Stage.GameObject, _ => OnClickEscape());
    }

    private void OnClickEscape()
    {
        if (!canEscape)
        {
            m_View.Unlock();
            HoldBackKeyEntry();
            return;
        }

        m_IsAsking = true;
        m_View.HideTutorial();
        m_Stage.ResetPath();
        m_Stage.SetEscapePause(true);
        m_View.ShowEscapeMessage(LeaveFight, GoOn, () => m_Model.EscapePlayer(OnPlayerEscape), HoldBackKeyEntry);
    }

    private void GoOn()
    {
        m_IsAsking = false;
        m_View.Unlock();
        m_View.ShowTutorial();
        m_Stage.SetEscapePause(false);
    }

    /// <summary>From now on nobody can hit anybody: the monster stays paused, and the player's means are gone.</summary>
    private void LeaveFight()
    {
        m_IsLeaving = true;
        m_Phase = Phase.None;
        m_View.ShowTutorial();
        m_View.ClosePauseMenu();
        m_View.DeactivateView();
        m_Stage.Escape();
    }
}
