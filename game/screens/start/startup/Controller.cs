/*
 * Leads a returning player to the next screen through a small state machine. Setup places the
 * player, then starts the rank boss check and both battle questions without waiting between them;
 * their callbacks set flags in the model, count, or put up a monster. OnUpdate alone moves the
 * phase on: Ready until both battle questions are answered, Load until the monster is seen, Finish
 * until the model has all its flags. Then onFinish runs, and its receiver picks the screen by the
 * model's ticket.
 */
using System;
using System.Numerics;
using App.Field;
using App.Field.Objects;
using App.Network;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Convert = App.Field.Convert;

namespace App.Sequence.Startup;

/// <summary>Puts the player on the map, shows warning and news, and waits until all that the servers know of him has come.</summary>
public sealed class Controller : Component
{
    private const int ResumeChecks = 2;

    private Model m_Model = null!;
    private Phase m_Phase;
    private bool m_ShowSpeedAlertWindow;
    /// <summary>
    /// Needed beside the model's flags: the model sets a battle flag as soon as the answer comes,
    /// but reports a battle here only after stones, items and magics were fetched.
    /// </summary>
    private int m_ResumeCounter;

    private enum Phase
    {
        None,

        /// <summary>Both questions for a battle are on their way.</summary>
        Ready,

        /// <summary>The monster of the battle isn't seen yet.</summary>
        Load,

        /// <summary>Only what the player has to read is left.</summary>
        Finish,
    }

    public Action? onFinish { private get; set; }

    public void Setup(Model model)
    {
        m_Model = model;
        SetupPlayer();
        EncounterRankBossMonster();
        model.ResumeBattleWithBoss(OnResumeBattleFinish);
        model.ResumeBattleWithSubordinate(OnResumeBattleFinish);
        m_Phase = Phase.Ready;
        m_ShowSpeedAlertWindow = true;
        Enabled = true;
    }

    protected override void OnCreate()
    {
        Enabled = false;
        General.FieldMusic.Play(UserData.instance.fieldBGMSoundId);
    }

    protected override void OnUpdate()
    {
        // Tried again each frame until Show returns true; the news window hangs on its callback.
        if (m_ShowSpeedAlertWindow && SpeedAlertWindow.Show(ShowNoticeWindow))
        {
            m_ShowSpeedAlertWindow = false;
        }

        UpdatePhase();
    }

    private static void SetupPlayer()
    {
        PlayerWork player = GameWork.instance!.playerWork!;
        if (CharacterObjectManager.instance is { } characters)
        {
            if (characters.Get(player.uniqId) is null)
            {
                characters.Activate(player.uniqId, player.name, player.skinWork?.prefabId ?? 0, Vector3.Zero);
            }

            CharacterObjectController character = characters.Get(player.uniqId)!;
            CameraController.instance?.LookAt(character.Transform, character.GetViewTransform(), character.overhead, true);
        }
    }

    /// <summary>
    /// Takes one step a frame at most, because of the else branches: with no battle and all flags
    /// set, the way from Ready to onFinish needs three updates.
    /// </summary>
    private void UpdatePhase()
    {
        if (m_Phase == Phase.Ready && m_ResumeCounter >= ResumeChecks)
        {
            m_Phase = Phase.Load;
        }
        else if (m_Phase == Phase.Load && (m_Model.ticket.Length == 0 || MonsterObjectManager.instance?.Get(m_Model.ticket)?.IsViewEnabled() == true))
        {
            m_Phase = Phase.Finish;
        }
        else if (m_Phase == Phase.Finish && m_Model.IsFinish())
        {
            // All four flags are needed, 1 + 2 + 4 + 8 = 15; with only the news unread the sum is
            // 11 and the phase stays. None keeps the next frame from calling onFinish again.
            m_Phase = Phase.None;
            onFinish.Call();
        }
    }

    private void EncounterRankBossMonster()
    {
        if (RankBossMonsterEncounter.instance is not { } encounter)
        {
            // With nobody to ask, the flag is set all the same, or IsFinish would stay false.
            m_Model.SetFlagOfRankBoss();
            return;
        }

        encounter.GetRankBossMonsters(false, isThere =>
        {
            if (IsDestroyed)
            {
                return;
            }

            if (isThere)
            {
                MonsterSearch.instance?.CheckForcibly();
            }

            m_Model.SetFlagOfRankBoss();
        });
    }

    private void ShowNoticeWindow()
    {
        if (!IsDestroyed)
        {
            NoticeWindow.Show("NOTICE_BOARD_CAPTION", NetworkConfig.GetNewsEndpoint(), m_Model.SetFlagOfNotice, null);
        }
    }

    private void OnResumeBattleFinish(bool result)
    {
        if (IsDestroyed)
        {
            return;
        }

        if (result)
        {
            ShowMonster();
        }

        // A no counts like a yes, since Ready waits for answers and not for battles.
        m_ResumeCounter++;
    }

    /// <summary>The one against whom the battle goes on stands where it began.</summary>
    private void ShowMonster()
    {
        GameWork work = GameWork.instance!;
        // A monster already known under this ticket is left as it is.
        if (work.GetMonsterWork(m_Model.ticket) is not null
            || work.AddMonsterWork(m_Model.ticket, m_Model.monsterId, MonsterSearchCategory.None) is not { } monster)
        {
            return;
        }

        monster.createType = MonsterWork.CreateType.BattleResume;
        MonsterObjectManager.instance?.Activate(
            m_Model.ticket,
            m_Model.blockId,
            monster.data.moveSpeed,
            monster.data.moveRange,
            monster.data.modelSize,
            monster.data.displayPriorityNum,
            monster.searchCategory,
            Convert.CalculateWorldPosition(MapLocationObserver.instance!.centerLocation, m_Model.location),
            true);
    }
}
