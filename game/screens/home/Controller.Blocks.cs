using System.Collections.Generic;
using System.Numerics;
using App.Field;
using App.Field.Effects;
using App.Field.Maps;
using App.Work;
using Convert = App.Field.Convert;
using Environment = App.Field.Environments.Environment;

namespace App.Sequence.Home;

// The player walks over the blocks of the map, and touches them.
public sealed partial class Controller
{
    /// <summary>How near a finger has to come to a block that is opened from afar.</summary>
    private const float kRemoteRadius = 5;

    /// <summary>From so large a circle on, a tap sounds by itself.</summary>
    private const float kLoudRadius = 15;

    /// <summary>How high above the ground the player's hands are.</summary>
    private static readonly Vector3 s_Hands = new(0, 12, 0);

    private readonly HashSet<string> m_TapBlockIdSet = [];
    private bool m_RemoteMode;
    private bool m_UseWalkStone;

    /// <summary>From now on blocks are opened from afar, or no longer. Points pay for it until the player chooses otherwise.</summary>
    public void SetRemoteMode(bool remoteMode)
    {
        if (remoteMode == m_RemoteMode)
        {
            return;
        }

        (m_RemoteMode, m_UseWalkStone) = (remoteMode, false);
        Environment.instance?.ChangeBlockSetting(remoteMode);
        CameraController.instance?.SetNearViewLock(remoteMode, true);
        CityBlockManager.instance?.SetRemoteMode(remoteMode);
        RemoteModeLattice.instance?.SetVisible(remoteMode);
    }

    private void AddBlockListeners()
    {
        WorldGround.AddListener(OnPointerClickWorldGround);
        CityBlockManager.AddListenerOfPointerClick(OnPointerClickCityBlock);
        CityBlockManager.AddListenerOfPointerLongClick(OnPointerLongClickCityBlock);
        SectionBlockManager.AddListenerOfPointerClick(OnPointerClickSectionBlock);
        MunicipalityBlockManager.AddListenerOfPointerClick(OnPointerClickLargeBlock);
        PrefectureBlockManager.AddListenerOfPointerClick(OnPointerClickLargeBlock);
        CountryBlockManager.AddListenerOfPointerClick(OnPointerClickLargeBlock);
    }

    private void RemoveBlockListeners()
    {
        WorldGround.RemoveListener(OnPointerClickWorldGround);
        CityBlockManager.RemoveListenerOfPointerClick(OnPointerClickCityBlock);
        CityBlockManager.RemoveListenerOfPointerLongClick(OnPointerLongClickCityBlock);
        SectionBlockManager.RemoveListenerOfPointerClick(OnPointerClickSectionBlock);
        MunicipalityBlockManager.RemoveListenerOfPointerClick(OnPointerClickLargeBlock);
        PrefectureBlockManager.RemoveListenerOfPointerClick(OnPointerClickLargeBlock);
        CountryBlockManager.RemoveListenerOfPointerClick(OnPointerClickLargeBlock);
        EnergyBallManager.ResetTargetPosition();
        TreasureBoxEffectManager.ResetTargetPosition();
    }

    /// <summary>Once a frame: the blocks learn where the player is.</summary>
    private void CheckInArea()
    {
        Vector3 position = m_Character.position;
        EnergyBallManager.SetTargetPosition(position + s_Hands);
        TreasureBoxEffectManager.SetTargetPosition(position + s_Hands);
        if (GameWork.instance is not { playerWork: { } player } game)
        {
            return;
        }

        if (ZoomLevelObserver.instance?.visualLevel == ZoomLevelObserver.VisualLevel.Sections)
        {
            SectionBlockManager.instance?.CheckInArea(position, game.playerCircleRadius);
        }

        if (player.visitEnabled)
        {
            CityBlockManager.instance?.CheckInArea(position, game.playerCircleRadius);
        }
        else
        {
            CityBlockManager.instance?.CheckInAreaNoVisit(position, game.playerCircleRadius);
        }
    }

    /// <summary>The view goes to the land that was tapped.</summary>
    private static void OnPointerClickSectionBlock(SectionBlockManager manager, string uniqId, Vector3 position) =>
        CameraController.instance?.SetRootAmount(position, true);

    private static void OnPointerClickLargeBlock(object manager, string uniqId, Vector3 position)
    {
        if (CameraController.instance is { IsClickEnable: true } camera)
        {
            camera.SetRootAmount(position, true);
        }
    }

    private void OnPointerClickCityBlock(CityBlockManager manager, string uniqId, Vector3 position)
    {
        if (!m_RemoteMode)
        {
            Tap(manager, uniqId, position);
        }
        else if (!manager.IsFantasized(uniqId))
        {
            manager.RemoteState(uniqId, m_UseWalkStone);
        }
    }

    private void OnPointerLongClickCityBlock(CityBlockManager manager, string uniqId, Vector3 position)
    {
        if (!m_RemoteMode && GameWork.instance?.playerWork?.resetEnabled == true)
        {
            manager.ResetState(uniqId, m_UseWalkStone);
        }
    }

    private void OnPointerClickWorldGround(Vector3 position)
    {
        if (CameraController.instance is not { IsClickEnable: true } || CityBlockManager.instance is not { } manager)
        {
            return;
        }

        if (!m_RemoteMode)
        {
            Tap(manager, "", position);
            return;
        }

        manager.GetBlockIdListOfTap(out string uniqId, position, kRemoteRadius);
        if (uniqId.Length > 0 && !manager.IsFantasized(uniqId))
        {
            manager.RemoteState(uniqId, position, m_UseWalkStone);
        }
    }

    /// <param name="manager">Of the blocks.</param>
    /// <param name="uniqId">The block under the finger; empty for the ground between blocks.</param>
    /// <param name="position">The point.</param>
    private void Tap(CityBlockManager manager, string uniqId, Vector3 position)
    {
        if (GameWork.instance?.playerWork is not { } player)
        {
            return;
        }

        float radius = player.tapCircleRadius;
        manager.GetBlockIdListOfTap(m_TapBlockIdSet, position, radius);
        if (m_TapBlockIdSet.Count > 0)
        {
            manager.Tap(m_TapBlockIdSet, position, Convert.WorldPositionToLocation(MapLocationObserver.instance!.centerLocation, position), uniqId);
            m_TapBlockIdSet.Clear();
        }

        manager.CreateRangeFantasizeEffect(position, radius, radius >= kLoudRadius);
    }
}
