using System;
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
using VisualLevel = App.Field.ZoomLevelObserver.VisualLevel;

namespace App.Sequence.Home;

// What is looked after in each frame, always in this order.
public sealed partial class Controller
{
    /// <summary>The share of the way to a new reading of the phone that a frame closes.</summary>
    private const float Smooth = 0.1f;

    private string m_LookAtMonsterName = "";
    private bool m_CompassMode;
    private bool m_GyroUpdate;
    private Quaternion m_CompassCurrentRotation = Quaternion.Identity;
    private Quaternion m_CompassTargetRotation = Quaternion.Identity;
    private Quaternion m_GyroCurrentRotation = Quaternion.Identity;
    private Quaternion m_GyroTargetRotation = Quaternion.Identity;

    protected override void OnStart()
    {
        if (!m_Model.GetRankupInformation().isRankup)
        {
            EncounterRankBossMonster(false, null);
        }
    }

    protected override void OnUpdate()
    {
        if (CameraController.instance is not { } camera || Character is not { } character)
        {
            return;
        }

        Vector3 position = character.position;
        CheckCamera(camera);
        CheckCityBlock(position);
        CheckCompass(camera, character);
        CheckEffectTarget(character);
        CheckGyro(camera);
        MaskMesh.SetPlayerPosition(position);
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
        if (!m_Processing)
        {
            m_View.SetFreeCamera(free);
        }

        if (m_LookAtMonsterName.Length == 0)
        {
            m_Model.backupFreeCamera = free;
        }
    }

    private void CheckCityBlock(Vector3 position)
    {
        if (m_Model.playerWork.visitEnabled)
        {
            CityBlockManager.instance?.CheckInArea(position, m_Model.playerCircleRadius);
        }
        else
        {
            CityBlockManager.instance?.CheckInAreaNoVisit(position, m_Model.playerCircleRadius);
        }
    }

    private void CheckCompass(CameraController camera, CharacterObjectController character)
    {
        if (!m_CompassMode)
        {
            return;
        }

        m_CompassCurrentRotation = Quaternion.Slerp(m_CompassCurrentRotation, m_CompassTargetRotation, Smooth);
        Vector3 heading = Vector3.Transform(Vector3.UnitZ, m_CompassCurrentRotation);
        Quaternion rotation = Rotations.Euler(0, -MathF.Atan2(heading.X, heading.Z) * 180 / MathF.PI, 0);
        camera.SetViewRotation(rotation);
        character.SetViewRotation(rotation);
        character.SetPlayerCircleRotation(rotation);
    }

    /// <summary>Balls of energy and boxes fly to the player, or to the menu while he isn't in the picture.</summary>
    private void CheckEffectTarget(CharacterObjectController character)
    {
        Vector3 target;
        switch (ZoomLevelObserver.instance.visualLevel)
        {
            case VisualLevel.BlocksObject3d:
                target = character.IsVisible() ? character.GetMiddleTransform()?.Position ?? character.position : m_View.GetWorldPositionOfMainMenuButton();
                break;
            case VisualLevel.BlocksObject2d:
                target = character.IsVisible() || m_Model.backupRemoteMode ? character.position : m_View.GetWorldPositionOfMainMenuButton();
                break;
            default:
                return;
        }

        EnergyBallManager.SetTargetPosition(target);
        TreasureBoxEffectManager.SetTargetPosition(target);
    }

    private void CheckGyro(CameraController camera)
    {
        if (!m_GyroUpdate)
        {
            return;
        }

        m_GyroCurrentRotation = Quaternion.Slerp(m_GyroCurrentRotation, m_GyroTargetRotation, Smooth);
        if (camera.compassAndGyroMode)
        {
            float pitch = Rotations.ToEuler(m_GyroCurrentRotation).X;
            camera.SetPivotAngle(new Vector2(pitch > 180 ? pitch - 360 : pitch, camera.GetPivotAngle().Y));
        }
    }

    private void CheckTreasureBox()
    {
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

        m_Model.ClearTreasureBoxInformation();
    }
}
