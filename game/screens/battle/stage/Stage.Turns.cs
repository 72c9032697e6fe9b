using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using App.Effect;
using App.Work;
using Engine;

namespace App.Sequence.Battle;

// Who strikes when. The player does whenever he may: lines that his finger draws strike, a circle calls for magic. The monster counts how often it
// has idled since he did, and strikes when that is enough.
public sealed partial class Stage
{
    private const string ActionNameOfBadCondition = "BADCONDITION";
    private const string ActionNameOfDamage = "DAMAGE";
    private const string ActionNameOfDeath = "DEATH";

    /// <summary>Seconds until a monster that was shaken off shows it.</summary>
    private const float ForceKillDelay = 1;
    private static readonly Dictionary<string, AttackType> GestureDictionary = new()
    {
        ["Circle0"] = AttackType.Magic,
        ["Line0"] = AttackType.Weapon,
        ["Line1"] = AttackType.Weapon,
        ["Line2"] = AttackType.Weapon,
        ["Line3"] = AttackType.Weapon,
        ["Line4"] = AttackType.Weapon,
        ["Line5"] = AttackType.Weapon,
        ["Line6"] = AttackType.Weapon,
        ["Line7"] = AttackType.Weapon,
    };

    private bool m_PlayerActionFinished = true;
    private bool m_MonsterActionFinished = true;
    private bool m_ForceKill;

    /// <summary>It comes round as long as a fight lasts.</summary>
    private Action? m_OnIdleLoopEnd;

    /// <summary>The monster counts.</summary>
    private bool m_IsActiveTime;

    /// <summary>The shot that is under way, or was the last, is the monster's.</summary>
    private bool m_IsMonsterTurn;

    /// <summary>The monster's shot has come to a blow, or to a spell.</summary>
    private bool m_HasMonsterStruck;
    private PauseFlag m_PauseFlag;
    private Phase m_Phase;

    private readonly Stroke m_Stroke = new();

    /// <summary>It isn't the monster's turn as soon as the shot is over.</summary>
    private bool m_InputEnable;

    /// <summary>The player may draw, unless a menu is open.</summary>
    private bool m_IsInputOpen;

    /// <summary>How the fight has ended, if it has.</summary>
    public Result result { get; private set; }

    /// <summary>A shot is under way.</summary>
    public bool isPlaying => !m_PlayerActionFinished || !m_MonsterActionFinished;

    private string idleActionName => monsterUnit.isBadCondition ? ActionNameOfBadCondition : monsterUnit.idleMotionIndex == 2 ? "BATTLE_IDLE_2" : "BATTLE_IDLE";

    /// <summary>Who is asked whether he runs away can't win before he answers, whatever his finger still held.</summary>
    private bool acceptsShot => m_InputEnable && m_Phase == Phase.AcceptingShot && (m_PauseFlag & PauseFlag.EscapeMenu) == PauseFlag.None;

    private bool acceptsGesture => acceptsShot && (m_PauseFlag & PauseFlag.GestureIgnore) == PauseFlag.None;

    public void StartBattle()
    {
        m_View.Open();
        PlayIdle();
        m_InputEnable = true;
        CreateEffectOfAbnormal(playerUnit, playerUnit.actorWork.abnormalWork.flag);
        if (monsterUnit.CheckAbnormalChanged(out AbnormalFlag flag, out _))
        {
            CreateEffectOfAbnormal(monsterUnit, flag);
        }

        RefreshView();

        // Nobody could wake the other.
        m_IsActiveTime = monsterUnit.isBadCondition && !playerUnit.canAction;
        if (m_Model.continueStart)
        {
            m_View.DeactivateView();
            DeactivatePlayerAction();
        }
        else
        {
            m_View.ActivateView();
            ActivatePlayerAction();
            m_Phase = Phase.AcceptingShot;
        }
    }

    /// <summary>The player has got up again.</summary>
    public void ResetResult()
    {
        (m_InputEnable, m_IsActiveTime) = (true, false);
        m_EffectWork.DestroyEffectOfAbnormal(true);
        m_EffectWork.CreateEffectOfContinue();
        (m_Phase, result) = (Phase.AcceptingShot, Result.None);
        ActivatePlayerAction();
    }

    /// <summary>The player runs away: nobody strikes any more.</summary>
    public void Escape()
    {
        DeactivatePlayerAction();
        m_Phase = Phase.None;
        SetEscapePause(true);
    }

    public void SetEscapePause(bool pause) => SetPause(PauseFlag.EscapeMenu, pause);

    /// <summary>The phone was turned over, and a weak monster falls off the earth. Heard in every frame of that, it acts once.</summary>
    public void SetForceKill(bool leftDirection)
    {
        if (m_ForceKill || m_IsActiveTime || m_Phase != Phase.AcceptingShot || m_PauseFlag != PauseFlag.None || !m_Model.forceKillEnabled)
        {
            return;
        }

        m_ForceKill = true;
        BeginShot(isMonster: false);
        m_View.DeactivateView();
        m_PlayerActionFinished = true;
        monsterUnit.ForceKill();
        m_EffectWork.DestroyEffectOfAbnormal(monsterUnit.abnormalWorkIndex, true);
        SoundWork.PlaySoundOfForceKill();
        Shake();
        StartRoutine(FallLater());
    }

    /// <summary>Wipes the stroke away.</summary>
    public void ResetPath() => m_TouchController?.ResetPath();

    private IEnumerator FallLater()
    {
        yield return Wait.Seconds(ForceKillDelay);
        m_MonsterActions.Play(ActionNameOfDamage, Fall);
    }

    private void BeginShot(bool isMonster)
    {
        DeactivatePlayerAction();
        m_View.HideTutorial();
        m_PlayerActionFinished = m_MonsterActionFinished = false;
        m_IsMonsterTurn = isMonster;
        m_IsMessageLate = m_MessagePackQueue.Count > 0;
        m_Phase = Phase.UpdateShot;
    }

    private void BeginShotPlayer()
    {
        BeginShot(isMonster: false);
        playerUnit.GetShot(out string actionId, out string commandName);
        playerUnit.ConsumeMp();
        m_View.SetPlayerStatus();
        m_View.DeactivateMagicSelectorAndPocket();
        ShowCommand(commandName);
        m_PlayerActions.Play(actionId, OnPlayerActionFinish);
    }

    /// <summary>Without a blow in his action, the monster has nothing to tell either. One that falls is still to tell.</summary>
    private void OnPlayerActionFinish()
    {
        m_PlayerActionFinished = true;
        m_MonsterActionFinished |= monsterUnit.isAlive;
    }

    /// <returns>It does something; a spell is lost on a monster that was silenced.</returns>
    private bool BeginShotMonster()
    {
        BeginShot(isMonster: true);
        m_HasMonsterStruck = false;
        monsterUnit.GetShot(out string actionId, out string commandName);
        m_View.DeactivateView();
        ShowCommand(commandName);
        m_PlayerActionFinished = true;
        m_MonsterActionFinished = !monsterUnit.canShotAction;
        if (!m_MonsterActionFinished)
        {
            m_MonsterActions.Play(actionId, OnMonsterActionFinish);
        }

        return !m_MonsterActionFinished;
    }

    /// <summary>Only blows wake a player. Before a monster without any he wakes by himself.</summary>
    private void OnMonsterActionFinish()
    {
        if (!m_HasMonsterStruck && playerUnit.actorWork.abnormalWork.Remove(AbnormalFlag.Sleep))
        {
            ShowAbnormalChange(playerUnit, monsterUnit, playerUnit);
        }

        m_MonsterActionFinished = true;
        PlayIdle();
    }

    private void ShowCommand(string commandName)
    {
        if (commandName.Length > 0)
        {
            m_View.ActivateCommand(!m_IsMonsterTurn, commandName, Color.White);
        }
    }

    private void PlayIdle() => m_MonsterActions.Play(idleActionName, m_OnIdleLoopEnd ??= OnIdleLoopEnd);

    /// <summary>It falls asleep or wakes, unless it does something else.</summary>
    private void RefreshIdle()
    {
        if (monsterUnit.isAlive && (m_MonsterActionFinished || !m_IsMonsterTurn) && monsterUnit.isBadCondition != (m_MonsterActions.actionName == ActionNameOfBadCondition))
        {
            PlayIdle();
        }
    }

    private void OnIdleLoopEnd()
    {
        if (m_IsActiveTime && playerUnit.isAlive && m_Phase != Phase.None)
        {
            monsterUnit.SubtractWaitingCount();
            if (monsterUnit.isBadCondition && !playerUnit.canAction)
            {
                WakeMonster();
            }
            else if (monsterUnit.canAction && m_Phase == Phase.UpdateShot)
            {
                // The next shot is its own.
                m_InputEnable = false;
            }
            else if (monsterUnit.canAction && BeginShotMonster())
            {
                return;
            }
        }

        PlayIdle();
    }

    /// <summary>Falls to the ground; the fight isn't over until it lies there.</summary>
    private void Fall()
    {
        m_View.SetMonsterStatus();
        m_View.DestroyTutorial();
        m_EffectWork.DestroyEffectOfAbnormal(monsterUnit.abnormalWorkIndex, true);
        SetPause(PauseFlag.All, false);
        m_MonsterActionFinished = false;
        m_MonsterActions.Play(ActionNameOfDeath, () => m_MonsterActionFinished = true);
    }

    private void EndShot()
    {
        m_View.DeactivateCommand();
        if (playerUnit.isAlive && monsterUnit.isAlive)
        {
            BeginPostShot();
        }

        if (!isPlaying)
        {
            EndTurn();
        }
    }

    private void EndTurn()
    {
        m_View.ShowTutorial();
        monsterUnit.EndTurn();
        playerUnit.EndTurn();
        if (monsterUnit.isEscape)
        {
            RemoveMonster(false);
        }

        result = monsterUnit.isDead ? Result.Win : playerUnit.isDead ? Result.Lose : monsterUnit.isEscape ? Result.MonsterEscape : Result.None;
        m_Phase = result == Result.None ? Phase.AcceptingShot : Phase.None;
        if (m_IsMonsterTurn)
        {
            EndTurnOfMonster();
        }
        else
        {
            EndTurnOfPlayer();
        }
    }

    private void EndTurnOfMonster()
    {
        m_InputEnable = true;
        UpdatePause();
        monsterUnit.UpdateTurn(1);
        playerUnit.UpdateTurn(1);
        RefreshView();

        // It goes on striking at a player who sleeps.
        m_IsActiveTime = playerUnit.isAlive && !playerUnit.canAction;
        if (!m_IsActiveTime && m_Phase == Phase.AcceptingShot)
        {
            m_View.ActivateView();
            OpenForPlayer();
        }
    }

    private void EndTurnOfPlayer()
    {
        if (monsterUnit.isBadCondition)
        {
            m_IsActiveTime = false;
            monsterUnit.ResetWaitingCount();

            // It may have fallen asleep when the next shot was its own.
            m_InputEnable = true;
            UpdatePause();
        }
        else if (!m_IsActiveTime)
        {
            m_IsActiveTime = true;
            monsterUnit.SetWaitingCount();
        }

        if (m_InputEnable && m_Phase == Phase.AcceptingShot)
        {
            OpenForPlayer();
        }
    }

    private void OpenForPlayer()
    {
        ActivatePlayerAction();
        m_View.ActivateMagicSelectorAndPocket();
    }

    /// <summary>The monster stands still while there is any reason for it; one that falls has none.</summary>
    private void SetPause(PauseFlag flag, bool value)
    {
        m_PauseFlag = value ? m_PauseFlag | flag : m_PauseFlag & ~flag;
        UpdatePause();
    }

    /// <summary>A shot that is due doesn't wait for magic or items: the player can't use them before it.</summary>
    private void UpdatePause()
    {
        PauseFlag reasons = m_InputEnable ? m_PauseFlag : m_PauseFlag & ~(PauseFlag.MagicSelector | PauseFlag.PocketMenu);
        bool pause = reasons != PauseFlag.None && monsterUnit.isAlive;
        m_MonsterActions.pause = pause;
        monster?.SetPause(pause);
    }

    private void ListenToFingers()
    {
        if (m_TouchController is not { } touch)
        {
            return;
        }

        touch.onFingerDown = _ => m_View.DeactivateCommand();
        touch.onFingerUp = _ => OnFingerUp();
        touch.onCustomGestureCheck = OnCustomGestureCheck;
        touch.onCustomGesture = OnCustomGesture;
        touch.SetEnabled(false);
    }

    private void ActivatePlayerAction()
    {
        m_IsInputOpen = true;
        UpdateTouch();
    }

    private void DeactivatePlayerAction()
    {
        m_IsInputOpen = false;
        m_SoundWork.StopSoundOfMagicCharge();
        m_View.DeactivateCommand();
        DropStroke();
        UpdateTouch();
    }

    /// <summary>It stays in sight if a developer wants to look at it.</summary>
    private void DropStroke()
    {
        if (!DebugSetting.displayInputLine)
        {
            ResetPath();
        }
    }

    private void UpdateTouch() =>
        m_TouchController?.SetEnabled(m_IsInputOpen && (m_PauseFlag & (PauseFlag.MagicSelector | PauseFlag.PocketMenu | PauseFlag.Message)) == PauseFlag.None);

    private void OnFingerUp()
    {
        TouchEffect.ChangeEffect(0);
        m_View.DeactivateCommand();
        m_SoundWork.StopSoundOfMagicCharge();
    }

    private void OnCustomGestureCheck(string gesture, float matchScore)
    {
        if (acceptsGesture && matchScore > 0 && GestureDictionary.GetValueOrDefault(gesture) == AttackType.Magic
            && !playerUnit.ContainsAbnormal(AbnormalFlag.Sleep | AbnormalFlag.Silence))
        {
            ResetPath();
            m_View.OpenMagicSelector();
        }
    }

    private void OnCustomGesture(string gesture, List<Vector2> points)
    {
        if (acceptsGesture && GestureDictionary.TryGetValue(gesture, out AttackType type) && type == AttackType.Weapon)
        {
            m_Stroke.Trace(points, m_TouchController, monsterData.distanceCvE);
            playerUnit.SetAttackTypeByWeapon();
            BeginShotPlayer();
        }
    }
}
