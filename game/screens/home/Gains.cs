/*
 * Answers what the player gains on the map. Begin and End put four listeners on and take them off.
 * An acquisition refreshes the status and, where needed, one figure of its own; flying balls and
 * boxes are tested for arrival, and the result goes back to their manager. An arriving Hp or Mp
 * ball also opens the player's status panel, and three flags hold back repeats until the panel's
 * callback sets them again.
 */
using System.Numerics;
using App.Field;
using App.Field.Effects;
using App.UI;

namespace App.Sequence.Home;

/// <summary>What the player gains counts up, and what flies to him arrives.</summary>
internal sealed class Gains(Model model, View view)
{
    private const float EffectCircleRadius = 16;
    private const string EffectNameOfHpRecovery = "500100901";
    private const string EffectNameOfMpRecovery = "500100902";

    // Many balls arrive one after the other: each of these answers once until the panel has closed.
    private bool m_EnabledOfHpRecoveryEffect = true;
    /// <summary>
    /// Separate from the Hp flag, so an Mp ball still shows its effect while the panel opened by an
    /// Hp ball is up.
    /// </summary>
    private bool m_EnabledOfMpRecoveryEffect = true;
    private bool m_EnabledOfPlayerStatusDisplay = true;

    public void Begin()
    {
        EnergyBallManager.AddListenerOfFinish(OnEnergyBall);
        TreasureBoxEffectManager.AddListenerOfFinish(OnTreasureBoxEffect);
        AcquisitionLogManager.AddListener(OnAcquisition);
        SpeedChecker.AddListener(OnSpeed);
    }

    /// <summary>
    /// Has to take off the same four that Begin puts on, or they would go on driving the view after
    /// the screen is gone.
    /// </summary>
    public void End()
    {
        EnergyBallManager.RemoveListenerOfFinish(OnEnergyBall);
        TreasureBoxEffectManager.RemoveListenerOfFinish(OnTreasureBoxEffect);
        AcquisitionLogManager.RemoveListener(OnAcquisition);
        SpeedChecker.RemoveListener(OnSpeed);
    }

    private void EnableRecoveryFeedback() => (m_EnabledOfHpRecoveryEffect, m_EnabledOfMpRecoveryEffect, m_EnabledOfPlayerStatusDisplay) = (true, true, true);

    /// <summary>
    /// Compares squares, which spares the root: the limit is 16 * 16 = 256, and a distance of
    /// exactly 16 still counts.
    /// </summary>
    private static bool IsHit(Vector3 position, Vector3 target) => Vector3.DistanceSquared(position, target) <= EffectCircleRadius * EffectCircleRadius;

    private void OnSpeed() => view.SetStatus();

    private void OnAcquisition(AcquisitionLogManager.ItemType itemType)
    {
        view.SetStatus();
        // While the status is shown, SetStatus is enough for everything but gold.
        if (view.isStatusShown && itemType != AcquisitionLogManager.ItemType.Gold)
        {
            return;
        }

        bool useWalkStone = model.backupRemoteModeUseWalkStone;
        // In remote mode only the currency that pays is updated: while points pay, a walk stone
        // matches no case and nothing more happens.
        switch (itemType)
        {
            case AcquisitionLogManager.ItemType.WalkStone when !model.backupRemoteMode:
                AcquisitionLogManager.instance?.OpenStatusWalkStone();
                break;
            case AcquisitionLogManager.ItemType.WalkStone when useWalkStone:
                view.UpdateRemoteWalkStone();
                break;
            case AcquisitionLogManager.ItemType.Vmp when !model.backupRemoteMode:
                AcquisitionLogManager.instance?.OpenStatusVmp();
                break;
            case AcquisitionLogManager.ItemType.Vmp when !useWalkStone:
                view.UpdateRemoteVmp();
                break;
            case AcquisitionLogManager.ItemType.Gold:
                AcquisitionLogManager.instance?.OpenStatusGold();
                break;
        }
    }

    /// <returns>Whether the ball has arrived.</returns>
    private bool OnEnergyBall(Vector3 position, EnergyBallManager.Kind kind)
    {
        // Called for its effect too: a ball at the main menu's button sets off that button's
        // animation. The player is tested in either case.
        bool isButtonHit = OnTreasureBoxEffect(position);
        bool isPlayerHit = false;
        if (PlayerWalk.Character is { } character && IsHit(position, character.position))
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

        if (kind is EnergyBallManager.Kind.Hp or EnergyBallManager.Kind.Mp)
        {
            // A second touch brings more while the panel is still up.
            view.SetPlayerStatus();
            // A ball that touches only the button opens the panel as well, without the effect on
            // the character.
            if (m_EnabledOfPlayerStatusDisplay)
            {
                m_EnabledOfPlayerStatusDisplay = false;
                view.OpenPlayerStatus(kind == EnergyBallManager.Kind.Hp ? view.PlayEffectOfHpRecovery : view.PlayEffectOfMpRecovery, EnableRecoveryFeedback);
            }
        }

        return true;
    }

    /// <returns>Whether the box has arrived at the main menu's button.</returns>
    private bool OnTreasureBoxEffect(Vector3 position)
    {
        if (!IsHit(position, view.GetWorldPositionOfMainMenuButton()))
        {
            return false;
        }

        view.PlayAnimationOfMainMenuButton();
        return true;
    }

    /// <summary>
    /// Taking the flag by ref clears the caller's own field, so the next ball of that kind shows
    /// nothing until EnableRecoveryFeedback.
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
