/*
 * Handles touches on the map for the home screen. AddBlockListeners and RemoveBlockListeners
 * connect and disconnect the handlers at the map's managers and must stay mirror images of each
 * other. City blocks and the ground lead to Tap in normal mode and to RemoteState in remote mode;
 * sections and larger areas lead to GoTo, which moves the camera. The last successful touch stays
 * in m_TapPosition, from which ShowRankBoss later lets a boss appear.
 */
using System.Collections.Generic;
using System.Numerics;
using App.Field;
using App.Field.Maps;
using Convert = App.Field.Convert;

namespace App.Sequence.Home;

// The player walks over the blocks of the map, and touches them.
public sealed partial class Controller
{
    /// <summary>How near a finger has to come to a block that is opened from afar.</summary>
    private const float kRemoteRadius = 5;

    /// <summary>From so large a circle on, a tap sounds by itself.</summary>
    private const float kLoudRadius = 15;

    /// <summary>
    /// Kept as a field so that a tap doesn't need a new set. Tap leaves it empty, which the next
    /// tap relies on.
    /// </summary>
    private readonly HashSet<string> m_TapBlockIdSet = [];

    /// <summary>The last touch that has reached a block.</summary>
    private Vector3 m_TapPosition;

    /// <summary>
    /// The managers hold these handlers until RemoveBlockListeners takes them off, so an addition
    /// here needs a line there too.
    /// </summary>
    private void AddBlockListeners()
    {
        MapLocationObserver.AddListenerOfReset(OnResetPosition);
        WorldGround.AddListener(OnPointerClickWorldGround);
        CityBlockManager.AddListenerOfPointerClick(OnPointerClickCityBlock);
        CityBlockManager.AddListenerOfPointerLongClick(OnPointerLongClickCityBlock);
        CityBlockManager.AddListenerOfFailureRemote(OnFailureRemoteCityBlock);
        CityBlockManager.AddListenerOfFailureReset(OnFailureResetCityBlock);
        SectionBlockManager.AddListenerOfPointerClick(OnPointerClickSectionBlock);
        MunicipalityBlockManager.AddListenerOfPointerClick(OnPointerClickLargeBlock);
        PrefectureBlockManager.AddListenerOfPointerClick(OnPointerClickLargeBlock);
        CountryBlockManager.AddListenerOfPointerClick(OnPointerClickLargeBlock);
    }

    /// <summary>
    /// Works with fresh delegates, since two made from the same method and object are equal.
    /// </summary>
    private void RemoveBlockListeners()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        WorldGround.RemoveListener(OnPointerClickWorldGround);
        CityBlockManager.RemoveListenerOfPointerClick(OnPointerClickCityBlock);
        CityBlockManager.RemoveListenerOfPointerLongClick(OnPointerLongClickCityBlock);
        CityBlockManager.RemoveListenerOfFailureRemote(OnFailureRemoteCityBlock);
        CityBlockManager.RemoveListenerOfFailureReset(OnFailureResetCityBlock);
        SectionBlockManager.RemoveListenerOfPointerClick(OnPointerClickSectionBlock);
        MunicipalityBlockManager.RemoveListenerOfPointerClick(OnPointerClickLargeBlock);
        PrefectureBlockManager.RemoveListenerOfPointerClick(OnPointerClickLargeBlock);
        CountryBlockManager.RemoveListenerOfPointerClick(OnPointerClickLargeBlock);
    }

    /// <summary>
    /// Both points are kept in world coordinates, so both must follow when the map moves its
    /// origin. With a shift of (0, 0, -500), a point at z = 520 goes to z = 20; unshifted it would
    /// mean another place on the map.
    /// </summary>
    private void OnResetPosition(Vector3 worldShift)
    {
        m_TapPosition += worldShift;
        m_Walk.gpsPosition += worldShift;
    }

    private void OnPointerClickCityBlock(CityBlockManager manager, string uniqId, Vector3 position)
    {
        // Once the screen is finishing, touches no longer change blocks.
        if (m_Model.finish)
        {
            return;
        }

        // Normal mode taps all blocks in the circle, with uniqId marking the one hit. Remote mode
        // opens that one block, unless it IsFantasized already.
        if (!m_Model.backupRemoteMode)
        {
            Tap(manager, uniqId, position);
        }
        else if (!manager.IsFantasized(uniqId))
        {
            manager.RemoteState(uniqId, m_Model.backupRemoteModeUseWalkStone);
        }
    }

    private void OnPointerLongClickCityBlock(CityBlockManager manager, string uniqId, Vector3 position)
    {
        // While remote mode is on, a long press does nothing.
        if (!m_Model.finish && !m_Model.backupRemoteMode && m_Model.playerWork.resetEnabled)
        {
            manager.ResetState(uniqId, m_Model.backupRemoteModeUseWalkStone);
        }
    }

    private void OnPointerClickWorldGround(Vector3 position)
    {
        // Each pattern also covers a missing instance, so from here on both the camera and the
        // manager are known to exist.
        if (m_Model.finish || CameraController.instance is not { IsClickEnable: true } || CityBlockManager.instance is not { } manager)
        {
            return;
        }

        if (!m_Model.backupRemoteMode)
        {
            Tap(manager, "", position);
            return;
        }

        // The finger needn't hit a block exactly: the manager looks for one within kRemoteRadius
        // and gives back an empty id if there is none.
        manager.GetBlockIdListOfTap(out string uniqId, position, kRemoteRadius);
        if (uniqId.Length > 0 && !manager.IsFantasized(uniqId))
        {
            manager.RemoteState(uniqId, position, m_Model.backupRemoteModeUseWalkStone);
        }
    }

    /// <param name="manager">Of the blocks.</param>
    /// <param name="uniqId">The block under the finger; empty for the ground between blocks.</param>
    /// <param name="position">The point.</param>
    private void Tap(CityBlockManager manager, string uniqId, Vector3 position)
    {
        // The radius comes from the player's work at each tap, so a circle that has grown counts
        // at once.
        float radius = m_Model.playerWork.tapCircleRadius;
        manager.GetBlockIdListOfTap(m_TapBlockIdSet, position, radius);
        // An empty circle leaves m_TapPosition on the last touch that did reach a block.
        if (m_TapBlockIdSet.Count > 0)
        {
            m_TapPosition = position;
            manager.Tap(m_TapBlockIdSet, position, Convert.WorldPositionToLocation(MapLocationObserver.instance!.centerLocation, position), uniqId);
            // Cleared after the call, not before the next one: manager.Tap gets this very set and
            // can't count on its content later.
            m_TapBlockIdSet.Clear();
        }

        // Shown for each tap, with or without blocks. The flag is true from a radius of 15
        // upwards.
        manager.CreateRangeFantasizeEffect(position, radius, radius >= kLoudRadius);
    }

    private static void OnPointerClickSectionBlock(SectionBlockManager manager, string uniqId, Vector3 position) => GoTo(position);

    /// <summary>
    /// Its first parameter is an object, which lets the events of three different manager types
    /// share it. Unlike the handler for sections, it asks first whether the camera accepts clicks.
    /// </summary>
    private static void OnPointerClickLargeBlock(object manager, string uniqId, Vector3 position)
    {
        if (CameraController.instance is { IsClickEnable: true })
        {
            GoTo(position);
        }
    }

    /// <summary>From far off, a touch brings the camera there.</summary>
    private static void GoTo(Vector3 position)
    {
        // The followed target is released before the camera is moved to the point.
        CameraController.instance?.LookAt();
        CameraController.instance?.SetRootAmount(position, true);
    }
}
