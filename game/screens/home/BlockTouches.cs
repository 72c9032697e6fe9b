/*
 * Turns pointer events on the map into taps, remote openings, resets and camera moves. Begin and
 * End add and remove the same handlers at the map's managers and have to be called as a pair.
 * Clicks on city blocks and on the ground go through Tap while model.backupRemoteMode is off;
 * while it is on, they ask the manager to open a single block. Clicks on sections and larger areas
 * move the camera instead. When a remote opening or a reset fails, the manager reports it back,
 * and a dialog offers to repeat it with walk stones.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using App.Field;
using App.Field.Maps;
using App.UI;
using Convert = App.Field.Convert;

namespace App.Sequence.Home;

/// <summary>The player touches the blocks of the map, or opens them from afar for points or walk stones.</summary>
internal sealed class BlockTouches(Model model)
{
    /// <summary>How near a finger has to come to a block that is opened from afar.</summary>
    private const float RemoteRadius = 5;

    /// <summary>From so large a circle on, a tap sounds by itself.</summary>
    private const float LoudRadius = 15;

    /// <summary>
    /// One set serves all taps. Tap fills it through the manager and empties it again after use, so
    /// it is empty between two taps.
    /// </summary>
    private readonly HashSet<string> m_TapBlockIdSet = [];

    /// <summary>The last touch that has reached a block.</summary>
    public Vector3 position { get; private set; }

    /// <summary>
    /// Whatever is added here needs its counterpart in End; a handler left behind would still be
    /// called after the screen is done.
    /// </summary>
    public void Begin()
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
    /// Delegates of the same method and object are equal, so this has to run on the instance that
    /// has run Begin.
    /// </summary>
    public void End()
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
    /// The map moves its world origin now and then, and a kept world point has to move along: (120,
    /// 0, 40) shifted by (-100, 0, 0) becomes (20, 0, 40).
    /// </summary>
    private void OnResetPosition(Vector3 worldShift) => position += worldShift;

    private void OnPointerClickCityBlock(CityBlockManager manager, string uniqId, Vector3 position)
    {
        if (model.finish)
        {
            return;
        }

        // In normal mode the finger draws a circle that may take in several blocks. In remote mode
        // just the block under it counts, and one that IsFantasized already is left alone.
        if (!model.backupRemoteMode)
        {
            Tap(manager, uniqId, position);
        }
        else if (!manager.IsFantasized(uniqId))
        {
            manager.RemoteState(uniqId, model.backupRemoteModeUseWalkStone);
        }
    }

    private void OnPointerLongClickCityBlock(CityBlockManager manager, string uniqId, Vector3 position)
    {
        // A long press resets a block in normal mode only, and only once the player's work has
        // resetEnabled.
        if (!model.finish && !model.backupRemoteMode && model.playerWork.resetEnabled)
        {
            manager.ResetState(uniqId, model.backupRemoteModeUseWalkStone);
        }
    }

    private void OnPointerClickWorldGround(Vector3 position)
    {
        // The ground handler gets no manager passed in, so it takes the current instance and gives
        // up without one. It also respects a camera that doesn't accept clicks at the moment.
        if (model.finish || CameraController.instance is not { IsClickEnable: true } || CityBlockManager.instance is not { } manager)
        {
            return;
        }

        if (!model.backupRemoteMode)
        {
            // The empty id says that no block was hit directly; the circle may still reach some
            // nearby.
            Tap(manager, "", position);
            return;
        }

        // This overload yields one id at most for the area round the finger, and an empty one when
        // no block is near enough.
        manager.GetBlockIdListOfTap(out string uniqId, position, RemoteRadius);
        if (uniqId.Length > 0 && !manager.IsFantasized(uniqId))
        {
            manager.RemoteState(uniqId, position, model.backupRemoteModeUseWalkStone);
        }
    }

    /// <param name="manager">Of the blocks.</param>
    /// <param name="uniqId">The block under the finger; empty for the ground between blocks.</param>
    /// <param name="position">The point.</param>
    private void Tap(CityBlockManager manager, string uniqId, Vector3 position)
    {
        float radius = model.playerWork.tapCircleRadius;
        manager.GetBlockIdListOfTap(m_TapBlockIdSet, position, radius);
        // When the circle reaches no block, the last position stays as it was and the manager
        // isn't told, but the effect below still plays.
        if (m_TapBlockIdSet.Count > 0)
        {
            this.position = position;
            // The world point is converted to a geographic location relative to the map's current
            // centre, so the observer must exist by now.
            manager.Tap(m_TapBlockIdSet, position, Convert.WorldPositionToLocation(MapLocationObserver.instance!.centerLocation, position), uniqId);
            m_TapBlockIdSet.Clear();
        }

        // The last argument turns true at the limit itself: a radius of 15 gives true, 14.9 gives
        // false.
        manager.CreateRangeFantasizeEffect(position, radius, radius >= LoudRadius);
    }

    private static void OnPointerClickSectionBlock(SectionBlockManager manager, string uniqId, Vector3 position) => GoTo(position);

    /// <summary>
    /// The manager is taken as a plain object, so that this one handler fits the click events of
    /// municipalities, prefectures and countries.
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
        // LookAt without a target releases whatever the camera follows; this comes first, so that
        // the move below isn't bound to the old target.
        CameraController.instance?.LookAt();
        CameraController.instance?.SetRootAmount(position, true);
    }

    /// <summary>
    /// Shows what the remote opening would have cost. The callback repeats it for the same block
    /// with true, that is, paid in walk stones.
    /// </summary>
    private void OnFailureRemoteCityBlock(string uniqId, bool walkStone)
    {
        if (CityBlockManager.instance is { } blocks)
        {
            ShowShortage(
                blocks.GetRemoteRequiredVmp(uniqId), blocks.GetRemoteRequiredWalkStone(uniqId), RemoteRequireWalkStoneDialog.Mode.Remote, walkStone,
                () => blocks.RemoteState(uniqId, true));
        }
    }

    /// <summary>
    /// The counterpart for a failed reset: same dialog, but with the reset's costs and a repeated
    /// ResetState.
    /// </summary>
    private void OnFailureResetCityBlock(string uniqId, bool walkStone)
    {
        if (CityBlockManager.instance is { } blocks)
        {
            ShowShortage(
                blocks.GetResetRequiredVmp(uniqId), blocks.GetResetRequiredWalkStone(uniqId), RemoteRequireWalkStoneDialog.Mode.Reset, walkStone,
                () => blocks.ResetState(uniqId, true));
        }
    }

    /// <summary>
    /// Sets what the player owns, read at the time of the failure, against what is required.
    /// </summary>
    private void ShowShortage(int requiredVmp, long requiredWalkStone, RemoteRequireWalkStoneDialog.Mode mode, bool walkStone, Action onClickWalkStone) =>
        RemoteRequireWalkStoneDialog.Show(model.vmp, model.walkStone, requiredVmp, requiredWalkStone, mode, walkStone, onClickWalkStone, null);
}
