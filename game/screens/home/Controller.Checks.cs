/*
 * Does the home screen's work of each frame. OnUpdate needs both a camera and a character; it
 * settles what the camera follows, hands the player's position to the map, sets where effects fly
 * to, reports treasure boxes and calls CheckEvents at the end. The checks poll the model and clear
 * what they have dealt with, so that it isn't handled again in the next frame.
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
using VisualLevel = App.Field.ZoomLevelObserver.VisualLevel;

namespace App.Sequence.Home;

// What is looked after in each frame, always in this order.
public sealed partial class Controller
{
    private readonly PhoneTurn m_PhoneTurn = new();
    /// <summary>
    /// The monster the camera is meant to follow; empty while there is none.
    /// </summary>
    private string m_LookAtMonsterName = "";

    protected override void OnStart()
    {
        // With a rank-up waiting, no boss is asked for at the start.
        if (!m_Model.GetRankupInformation().isRankup)
        {
            EncounterRankBossMonster(false, null);
        }
    }

    protected override void OnUpdate()
    {
        // Until both exist the whole frame is skipped, CheckEvents included.
        if (CameraController.instance is not { } camera || Character is not { } character)
        {
            return;
        }

        Vector3 position = character.position;
        CheckCamera(camera);
        PlayerWalk.CheckCityBlock(position);
        m_PhoneTurn.SetHeading(camera, character);
        CheckEffectTarget(character);
        m_PhoneTurn.SetTilt(camera);
        MaskMesh.SetPlayerPosition(position);
        // Sections are checked at their own zoom level only.
        if (ZoomLevelObserver.instance.visualLevel == VisualLevel.Sections)
        {
            SectionBlockManager.instance?.CheckInArea(position, m_Model.playerCircleRadius);
        }

        CheckTreasureBox();
        m_View.SetZoomLevel(!camera.isZoomLevelMax, !camera.isZoomLevelMin);
        CheckEvents();
    }

    /// <summary>When whom the camera looks at is gone, it is free.</summary>
    private void CheckCamera(CameraController camera)
    {
        // If "A" is remembered but the camera is on "B", or if the target is inactive, the camera
        // is released. With no name remembered, only the target's activity counts.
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

        // Read after the release above, so that a camera freed in this frame already counts as
        // free.
        bool free = !camera.isLookAtMode;
        if (!m_Processing)
        {
            m_View.SetFreeCamera(free);
        }

        // While a monster is followed, the kept setting stays what it was before.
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
                // Prefers the middle of the body and falls back to the character's position if
                // there is none.
                target = character.IsVisible() ? character.GetMiddleTransform()?.Position ?? character.position : m_View.GetWorldPositionOfMainMenuButton();
                break;
            case VisualLevel.BlocksObject2d:
                target = character.IsVisible() || m_Model.backupRemoteMode ? character.position : m_View.GetWorldPositionOfMainMenuButton();
                break;
            default:
                // At other zoom levels the last target stays in force.
                return;
        }

        EnergyBallManager.SetTargetPosition(target);
        TreasureBoxEffectManager.SetTargetPosition(target);
    }

    private void CheckTreasureBox()
    {
        // Full slots are reported first; a box that waits as well has its turn in a later frame.
        if (m_Model.GetTreasureBoxSlotInformation().isDestroyed)
        {
            InformationLogManager.instance?.AddTreasureBoxSlotIsFull();
            m_Model.ClearTreasureBoxSlotInformation();
            return;
        }

        GameWork.TreasureBoxInformation box = m_Model.GetTreasureBoxInformation();
        if (box.id.Length == 0)
        {
            return;
        }

        if (Database.instance?.GetTreasureBoxType(box.typeId) is { } type)
        {
            AcquisitionLogManager.instance?.AddTreasureBox(type.prefabId, type.nameTextId);
            GameWorkUpdater.GetTreasureBoxSlot();
        }

        // Cleared even if the type is unknown, or the same box would be looked up again in each
        // frame.
        m_Model.ClearTreasureBoxInformation();
    }
}
