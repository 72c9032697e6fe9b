/*
 * Refreshes the home screen's status display when the player gains something, and answers when a
 * flying energy ball or treasure box reaches its target. OnAcquisition and OnQuestRewardGot choose
 * by kind what to update. OnEnergyBall tests a ball against both the main menu button and the
 * character, and returns whether it has arrived. Three flags keep a stream of balls from repeating
 * the same feedback; EnableRecoveryFeedback raises them together and has to run before the first
 * ball, or no recovery feedback shows.
 */
using System.Numerics;
using App.Field;
using App.Field.Effects;
using App.UI;

namespace App.Sequence.Home;

// What the player gains counts up, and what flies to him arrives.
public sealed partial class Controller
{
    private const float EffectCircleRadius = 16;
    private const string EffectNameOfHpRecovery = "500100901";
    private const string EffectNameOfMpRecovery = "500100902";
    private const string EffectNameOfRankupCircle = "500100104";

    // Many balls arrive one after the other: each of these answers once until the panel has closed.
    private bool m_EnabledOfHpRecoveryEffect;
    private bool m_EnabledOfMpRecoveryEffect;
    private bool m_EnabledOfPlayerStatusDisplay;

    /// <summary>
    /// Handed to the player status panel as its last argument in OnEnergyBall, so the next stream
    /// of balls is answered afresh.
    /// </summary>
    private void EnableRecoveryFeedback() => (m_EnabledOfHpRecoveryEffect, m_EnabledOfMpRecoveryEffect, m_EnabledOfPlayerStatusDisplay) = (true, true, true);

    /// <summary>
    /// Compares squares, which spares a root: the limit is 16 * 16 = 256. An offset of (10, 0, 12)
    /// gives 244 and hits, (12, 0, 12) gives 288 and misses. Height counts too.
    /// </summary>
    private static bool IsHit(Vector3 position, Vector3 target) => Vector3.DistanceSquared(position, target) <= EffectCircleRadius * EffectCircleRadius;

    private void OnSpeed() => m_View.SetStatus();

    private void OnAcquisition(AcquisitionLogManager.ItemType itemType)
    {
        m_View.SetStatus();
        // With the status shown, SetStatus has done all that is needed; only gold goes on to its
        // own display below.
        if (m_View.isStatusShown && itemType != AcquisitionLogManager.ItemType.Gold)
        {
            return;
        }

        // In remote mode this tells which of the two stocks is being used, and only that one is
        // updated there. With walk stones in use, a gain of Vmp matches no case and ends here.
        bool useWalkStone = m_Model.backupRemoteModeUseWalkStone;
        switch (itemType)
        {
            case AcquisitionLogManager.ItemType.WalkStone when !m_Model.backupRemoteMode:
                AcquisitionLogManager.instance?.OpenStatusWalkStone();
                break;
            case AcquisitionLogManager.ItemType.WalkStone when useWalkStone:
                m_View.UpdateRemoteWalkStone();
                break;
            case AcquisitionLogManager.ItemType.Vmp when !m_Model.backupRemoteMode:
                AcquisitionLogManager.instance?.OpenStatusVmp();
                break;
            case AcquisitionLogManager.ItemType.Vmp when !useWalkStone:
                m_View.UpdateRemoteVmp();
                break;
            case AcquisitionLogManager.ItemType.Gold:
                AcquisitionLogManager.instance?.OpenStatusGold();
                break;
        }
    }

    private void OnQuestRewardGot(RankQuestIconKind kind, int value)
    {
        SetTutorial();
        // Done for each kind of reward, since the circle's radius and visibility come from the
        // model and the player's rank; at rank 0 it stays hidden.
        SetPlayerCircle();
        switch (kind)
        {
            case RankQuestIconKind.Circle when Character is { } character:
                EffectManager.CreateEffectOneShot(EffectNameOfRankupCircle, character.position);
                break;
            case RankQuestIconKind.Exp:
                m_View.SetPlayerStatus();
                break;
            case RankQuestIconKind.Gold:
                AcquisitionLogManager.instance?.AddGold(value);
                m_View.SetStatus();
                break;
            case RankQuestIconKind.Vmp:
                AcquisitionLogManager.instance?.AddVmp(value);
                m_View.SetStatus();
                break;
            case RankQuestIconKind.WalkStone:
                AcquisitionLogManager.instance?.AddWalkStone(value);
                m_View.SetStatus();
                break;
        }

        // Noted for later: BeginRankBossAppearance reads this information and clears it before the
        // boss is shown. Without an encounter instance the value is false.
        m_Model.SetRankBossAppearInformation(RankBossMonsterEncounter.instance?.rankBossMonsterSortWork is not null);
    }

    /// <returns>Whether the ball has arrived.</returns>
    private bool OnEnergyBall(Vector3 position, EnergyBallManager.Kind kind)
    {
        // Called for its effect as well as its answer: a hit also plays the button's animation.
        bool isButtonHit = OnTreasureBoxEffect(position);
        bool isPlayerHit = false;
        if (Character is { } character && IsHit(position, character.position))
        {
            isPlayerHit = true;
            if (kind == EnergyBallManager.Kind.Hp)
            {
                PlayRecovery(ref m_EnabledOfHpRecoveryEffect, EffectNameOfHpRecovery, character.position);
            }
            else if (kind == EnergyBallManager.Kind.Mp)
            {
                PlayRecovery(ref m_EnabledOfMpRecoveryEffect, EffectNameOfMpRecovery, character.position);
            }
        }

        if (!isButtonHit && !isPlayerHit)
        {
            return false;
        }

        // One flag serves both kinds. If an Hp ball opens the panel, an Mp ball arriving next
        // still plays its own effect at the character but opens no second panel. Balls of other
        // kinds only report their arrival.
        if (m_EnabledOfPlayerStatusDisplay && kind is EnergyBallManager.Kind.Hp or EnergyBallManager.Kind.Mp)
        {
            m_EnabledOfPlayerStatusDisplay = false;
            m_View.SetPlayerStatus();
            m_View.OpenPlayerStatus(kind == EnergyBallManager.Kind.Hp ? m_View.PlayEffectOfHpRecovery : m_View.PlayEffectOfMpRecovery, EnableRecoveryFeedback);
        }

        return true;
    }

    /// <returns>Whether the box has arrived at the main menu's button.</returns>
    private bool OnTreasureBoxEffect(Vector3 position)
    {
        if (!IsHit(position, m_View.GetWorldPositionOfMainMenuButton()))
        {
            return false;
        }

        m_View.PlayAnimationOfMainMenuButton();
        return true;
    }

    /// <summary>
    /// The flag comes by reference, so the first ball to arrive lowers the caller's field and the
    /// following ones play nothing.
    /// </summary>
    private static void PlayRecovery(ref bool isEnabled, string effectName, Vector3 position)
    {
        if (isEnabled)
        {
            isEnabled = false;
            EffectManager.CreateEffectOneShot(effectName, position);
        }
    }
}
