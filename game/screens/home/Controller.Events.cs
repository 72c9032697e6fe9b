/*
 * Runs the home screen's frame and presents the results that wait in the model, one at a time.
 * OnUpdate refreshes camera, map and effects first and then calls CheckEvents, which tries the
 * Begin methods in their order until one returns true. Such a method takes its data, starts a
 * presentation and clears the waiting information, so that it isn't shown twice. While
 * m_Processing is set or the view locks input, nothing new begins; the callbacks at the end of a
 * presentation open the way for the next one.
 */
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Effects;
using App.Field.Maps;
using App.Field.Objects;
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using VisualLevel = App.Field.ZoomLevelObserver.VisualLevel;

namespace App.Sequence.Home;

// What is looked after in each frame, always in this order. Results that wait in the game state are presented one at a time, the first of the list
// before the others. They are asked for in each frame, so whatever a callback keeps belongs into a method of its own: the object that holds it is made
// where its method begins, presented or not.
public sealed partial class Controller
{
    /// <summary>Seconds in which a block opens.</summary>
    private const float TimeToLook = 1.8f;
    private const string EffectNameOfRankupCircle = "500100104";

    /// <summary>
    /// Starts at the limit, so gains that already wait when the screen opens pass at once: 1.8 plus
    /// one frame is no longer below 1.8.
    /// </summary>
    private float m_LookedFor = TimeToLook;
    /// <summary>
    /// Set by SetTutorial and used up by the matching Begin method, so each message comes once per
    /// setting.
    /// </summary>
    private bool m_Tutorial1;
    private bool m_Tutorial2;
    private readonly PhoneTurn m_PhoneTurn = new();
    /// <summary>
    /// Empty while the camera isn't meant to follow a particular monster.
    /// </summary>
    private string m_LookAtMonsterName = "";

    protected override void OnStart()
    {
        // A waiting rank-up comes first; otherwise a boss already out is fetched without an
        // appearance.
        if (!m_Model.GetRankupInformation().isRankup)
        {
            EncounterRankBossMonster(false, null);
        }
    }

    protected override void OnUpdate()
    {
        // Without a camera or a character there is no frame's work at all, and waiting results
        // stay where they are.
        if (CameraController.instance is not { } camera || Character is not { } character)
        {
            return;
        }

        // Read once, so that all checks of this frame work with the same place.
        Vector3 position = character.position;
        CheckCamera(camera);
        PlayerWalk.CheckCityBlock(position);
        m_PhoneTurn.SetHeading(camera, character);
        CheckEffectTarget(character);
        m_PhoneTurn.SetTilt(camera);
        MaskMesh.SetPlayerPosition(position);
        if (ZoomLevelObserver.instance.visualLevel == VisualLevel.Sections)
        {
            SectionBlockManager.instance?.CheckInArea(position, m_Model.playerCircleRadius);
        }

        CheckTreasureBox();
        m_View.SetZoomLevel(!camera.isZoomLevelMax, !camera.isZoomLevelMin);
        // Comes last, when the camera's state has been stored for this frame and before a
        // presentation may change it.
        CheckEvents();
    }

    /// <summary>
    /// Phase and rank have to fit together: Phase1 with rank 0 or Phase2 with rank 1. Phase2 at
    /// rank 0 sets neither flag, until a quest reward calls this again with the new rank.
    /// </summary>
    private void SetTutorial()
    {
        int rank = m_Model.playerWork.rank;
        m_Tutorial1 = m_Model.tutorialPhase == TutorialPhase.Phase1 && rank == 0;
        m_Tutorial2 = m_Model.tutorialPhase == TutorialPhase.Phase2 && rank == 1;
    }

    private void CheckEvents()
    {
        if (!m_Processing && !m_View.isInputLocked)
        {
            // The operator stops at the first true, so the order is the priority and at most one
            // presentation begins per frame. LooksAtBlock presents nothing; its true merely holds
            // back all that stands after it, while the tutorials before it aren't delayed.
            _ = BeginTutorial1() || BeginTutorial2() || LooksAtBlock() || BeginBlockBonus() || BeginCriterionBox() || BeginLvup() || BeginPlaceLvup()
                || BeginRankBossDefeat() || BeginRankup() || BeginGameFunctionOpen() || BeginRankBossAppearance() || BeginLocationPermission();
        }
    }

    private bool BeginTutorial1()
    {
        if (!m_Tutorial1)
        {
            return false;
        }

        // Used up before the message is shown; the phase itself moves on when the message is
        // closed.
        m_Tutorial1 = false;
        BeginPresentation();
        m_View.ShowMessageForTutorial1(() => EndTutorial(TutorialPhase.Phase2));
        return true;
    }

    private bool BeginTutorial2()
    {
        if (!m_Tutorial2)
        {
            return false;
        }

        m_Tutorial2 = false;
        BeginPresentation();
        m_View.ShowMessageForTutorial2(() => EndTutorial(TutorialPhase.Finish));
        return true;
    }

    /// <summary>
    /// Changes the phase alone. The flags follow when SetTutorial runs the next time.
    /// </summary>
    private void EndTutorial(TutorialPhase next)
    {
        EndPresentation();
        m_Model.tutorialPhase = next;
    }

    /// <summary>What a block brings isn't celebrated before the player has seen it open. What waited when the screen opened comes at once.</summary>
    private bool LooksAtBlock()
    {
        // With frames of 0.5 s the count goes 0.5, 1.0, 1.5 and holds back, then 2.0 lets the
        // results through. It restarts from 0 once no gains are left, so several gains in a row
        // wait only once. At exactly 0 nothing is held back, and events without gains, such as a
        // rank boss, can begin.
        m_LookedFor = m_Model.hasGains ? m_LookedFor + Time.Delta : 0;
        return m_LookedFor is > 0 and < TimeToLook;
    }

    private bool BeginBlockBonus()
    {
        GameWork.BlockBonusInformation bonus = m_Model.GetBlockBonusInformation();
        if (!bonus.isNotReceived)
        {
            return false;
        }

        BeginPresentation();
        // The values go into an object of their own before the information is cleared, because the
        // sequence that follows needs them later.
        ShowBlockBonus(new(bonus.blockName, bonus.blockId, bonus.bonusVmp, bonus.bonusGold, bonus.bonusLvExp));
        m_Model.ClearBlockBonusInformation();
        return true;
    }

    /// <summary>
    /// The bonus is handed to the next sequence when the production calls back, not at once.
    /// </summary>
    private void ShowBlockBonus(NotReceivedBlockBonusWork bonus) =>
        BlockBonusProduction.Show(bonus.blockName, () => onSequenceChange.Call("SelectBlockBonus", new() { ["blockBonusInfo"] = bonus }, true, false));

    private bool BeginCriterionBox()
    {
        GameWork.CriterionBoxInformation boxes = m_Model.GetCriterionBoxInformation();
        // One reward is taken per call; further ones stay in the list and are found when the home
        // screen checks again.
        if (boxes.GetReward() is not { } reward)
        {
            return false;
        }

        SetProcessing(true);
        // Removed before the sequence changes, so that the same reward isn't opened again on
        // return.
        boxes.RemoveReward();
        onSequenceChange.Call("TreasureBoxOpening", new() { ["CriterionReward"] = reward, ["FromHome"] = true }, true, false);
        return true;
    }

    private bool BeginLvup()
    {
        GameWork.LvupInformation lvup = m_Model.GetLvupInformation();
        if (!lvup.isLvup)
        {
            return false;
        }

        BeginPresentation();
        // Shows the span from the old to the new experience; EndPresentation follows when the
        // production is over.
        LvupProduction.Show(lvup.oldLvExp, lvup.newLvExp, null, EndPresentation);
        m_Model.ClearLvupInformation();

        // Only the server knows what the level brings, and its functions open with it.
        GameWorkUpdater.GetPlayer(() => Reflect(SetPlayerStatus), null);
        return true;
    }

    private bool BeginPlaceLvup()
    {
        GameWork.PlaceLvupInformation lvup = m_Model.GetPlaceLvupInformation();
        if (!lvup.isLvup)
        {
            return false;
        }

        BeginPresentation();
        // Runs under the same rule as the player's level: show, then clear, and end through the
        // callback.
        PlaceLvupProduction.Show(lvup.prefabId, EndPresentation);
        m_Model.ClearPlaceLvupInformation();
        return true;
    }

    private bool BeginRankBossDefeat()
    {
        GameWork.RankBossDefeatInformation defeat = m_Model.GetRankBossDefeatInformation();
        if (!defeat.isDefeat)
        {
            return false;
        }

        BeginPresentation();
        RankQuestRewardWindow.Show(defeat.monsterId, RankBoss.Defeat, EndPresentation);
        // The next boss is asked for while the window is still open. The answer is stored in the
        // model, where BeginRankBossAppearance finds it once this presentation has ended.
        EncounterRankBossMonster(true, m_Model.SetRankBossAppearInformation);
        m_Model.ClearRankBossDefeatInformation();
        return true;
    }

    private bool BeginRankup()
    {
        GameWork.RankupInformation rankup = m_Model.GetRankupInformation();
        if (!rankup.isRankup)
        {
            return false;
        }

        BeginPresentation();
        // The figures are passed as plain arguments, so clearing the information below can't
        // change what the later callback shows.
        ShowRankup(rankup.newRank, rankup.newRankExp, rankup.oldRankExp, rankup.pendingRankExp);
        m_Model.ClearRankupInformation();
        return true;
    }

    /// <summary>
    /// Two steps follow each other: the production, then the view's rank display. When that is
    /// done, the presentation ends and the monster filter is set for the new rank.
    /// </summary>
    private void ShowRankup(int rank, long rankExp, long oldRankExp, long pendingRankExp) =>
        RankupProduction.Show(() => Reflect(() => m_View.SetRankup(rank, rankExp, oldRankExp, pendingRankExp, () =>
        {
            EndPresentation();
            SetMonsterSearchFilter();
        })));

    /// <summary>What has no button of its own is passed over.</summary>
    private bool BeginGameFunctionOpen()
    {
        // A missing list counts like an empty one: there is nothing to present.
        if (GameFunction.instance?.GetAddTypeList() is not { } types)
        {
            return false;
        }

        while (types.Count > 0)
        {
            GameFunction.Type type = types[0];
            // Taken off before the view is asked, so a refused type doesn't come back. With [A,
            // B], A refused and B shown, the list ends empty and the result is true.
            types.RemoveAt(0);
            if (m_View.ShowGameFunctionOpen(type, () => EndGameFunctionOpen(type)))
            {
                // Begins only after the view has accepted a type; if all are refused, no
                // presentation is left open.
                BeginPresentation();
                return true;
            }
        }

        return false;
    }

    private void EndGameFunctionOpen(GameFunction.Type type)
    {
        EndPresentation();
        // The menu button itself is restored differently from the items inside the menu.
        if (type == GameFunction.Type.MainMenu)
        {
            m_View.RestoreMainMenu();
        }
        else
        {
            m_View.RestoreMenuItem();
        }
    }

    /// <summary>Without his position there is nothing to play: the question comes back until he allows it.</summary>
    private bool BeginLocationPermission()
    {
        if (m_IsLocationUnclear || GPSManager.instance is not { isPermissionDenied: true })
        {
            return false;
        }

        // Blocks CheckEvents, otherwise the message would be shown again in the next frame while
        // the player still reads it.
        m_Processing = true;
        m_View.ShowMessageForPermissionRationaleOfLocation(AskForLocationPermission);
        return true;
    }

    private void OnQuestRewardGot(RankQuestIconKind kind, int value)
    {
        // A reward may have changed rank and circle, so tutorial flags and circle are renewed for
        // all kinds before the particular one is handled.
        SetTutorial();
        SetPlayerCircle();
        switch (kind)
        {
            // Without a character the guard fails and no effect is made, but the lines after the
            // switch still run.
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

        // Notes for a later frame whether a boss is known by now; BeginRankBossAppearance then
        // picks it up.
        m_Model.SetRankBossAppearInformation(RankBossMonsterEncounter.instance?.rankBossMonsterSortWork is not null);
    }

    /// <summary>When whom the camera looks at is gone, it is free.</summary>
    private void CheckCamera(CameraController camera)
    {
        // Three cases: no target closes the battle menu; a target with another name than the
        // remembered one, or an inactive one, is also released; any other target is kept.
        if (camera.lookAtTransform is not { } target)
        {
            m_View.CloseBattleMenuIfActive(false, true);
        }
        else if ((m_LookAtMonsterName.Length > 0 && m_LookAtMonsterName != target.Name) || !target.GameObject.IsActive)
        {
            m_LookAtMonsterName = "";
            camera.LookAt();
            m_View.CloseBattleMenuIfActive(false, true);
        }

        bool free = !camera.isLookAtMode;
        // During a presentation the view's camera button is left as it is, though the camera may
        // move.
        if (!m_Processing)
        {
            m_View.SetFreeCamera(free);
        }

        // Following a monster is temporary, so it doesn't overwrite the stored choice between free
        // and bound camera.
        if (m_LookAtMonsterName.Length == 0)
        {
            m_Model.backupFreeCamera = free;
        }
    }

    /// <summary>Balls of energy and boxes fly to the player, or to the menu while he isn't in the picture.</summary>
    private void CheckEffectTarget(CharacterObjectController character)
    {
        Vector3 target;
        switch (ZoomLevelObserver.instance.visualLevel)
        {
            case VisualLevel.BlocksObject3d:
                // In the 3D view a hidden player means the menu button; a visible one without a
                // middle transform gives his position.
                target = character.IsVisible() ? character.GetMiddleTransform()?.Position ?? character.position : m_View.GetWorldPositionOfMainMenuButton();
                break;
            case VisualLevel.BlocksObject2d:
                // In the 2D view remote mode counts like a visible player, so effects fly to his
                // position even when he is off the picture.
                target = character.IsVisible() || m_Model.backupRemoteMode ? character.position : m_View.GetWorldPositionOfMainMenuButton();
                break;
            default:
                // No new target is set for the remaining zoom levels; the managers keep the one
                // they have.
                return;
        }

        EnergyBallManager.SetTargetPosition(target);
        TreasureBoxEffectManager.SetTargetPosition(target);
    }

    private void CheckTreasureBox()
    {
        if (m_Model.GetTreasureBoxSlotInformation().isDestroyed)
        {
            InformationLogManager.instance?.AddTreasureBoxSlotIsFull();
            m_Model.ClearTreasureBoxSlotInformation();
            // One message per frame: a new box that waits as well is reported the next time.
            return;
        }

        GameWork.TreasureBoxInformation box = m_Model.GetTreasureBoxInformation();
        // An empty id stands for no box.
        if (box.id.Length == 0)
        {
            return;
        }

        // For a known type the box is logged and the slots are fetched anew; an unknown type skips
        // both.
        if (Database.instance?.GetTreasureBoxType(box.typeId) is { } type)
        {
            AcquisitionLogManager.instance?.AddTreasureBox(type.prefabId, type.nameTextId);
            GameWorkUpdater.GetTreasureBoxSlot();
        }

        // Stands outside the condition, so that a box of unknown type is dropped too and doesn't
        // return in each frame.
        m_Model.ClearTreasureBoxInformation();
    }
}
