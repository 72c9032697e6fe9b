/*
 * Switches the map in and out of remote mode, where blocks are paid for at a distance.
 * SetRemoteMode writes the model first and then passes the new mode to the field's managers and
 * the view. The two click handlers change only the means of payment. When opening or resetting a
 * block fails, the failure handlers look up both prices and open a dialog whose callback turns to
 * the block manager again.
 */
using System;
using App.Field;
using App.Field.Effects;
using App.Field.Icons;
using App.Field.Maps;
using App.UI;
using Environment = App.Field.Environments.Environment;

namespace App.Sequence.Home;

// Blocks are opened from afar, for points or walk stones.
public sealed partial class Controller
{
    /// <summary>As high as the panel with which blocks are paid reaches into the lines of the feeds.</summary>
    private const float kFeedLift = 264;

    /// <summary>Whatever paid before, points pay after each change.</summary>
    private void SetRemoteMode(bool remoteMode)
    {
        // Returning here also keeps the payment: asking for remote mode while it is on must not
        // put walk stones back to points.
        if (remoteMode == m_Model.backupRemoteMode)
        {
            return;
        }

        (m_Model.backupRemoteMode, m_Model.backupRemoteModeUseWalkStone) = (remoteMode, false);
        Environment.instance?.ChangeBlockSetting(remoteMode);
        CameraController.instance?.SetNearViewLock(remoteMode, true);
        CityBlockManager.instance?.SetRemoteMode(remoteMode);
        RemoteModeLattice.instance?.SetVisible(remoteMode);
        LiftFeeds(remoteMode);
        // Reads the model and not the argument, so the model has to be written before this call.
        SetIconRaycast();
        SetMonsterSearchFilter();
        m_View.SetRemoteMode(remoteMode);
        m_View.SwitchOnRemoteVmp();
    }

    private static void LiftFeeds(bool remoteMode)
    {
        InformationLogManager.instance?.Lift(remoteMode ? kFeedLift : 0);
        AcquisitionLogManager.instance?.Lift(remoteMode ? kFeedLift : 0);
    }

    private void SetIconRaycast() => MapIconRaycaster.instance?.raycastEnabled = !m_Model.backupRemoteMode;

    /// <summary>
    /// A tap while points pay changes over to walk stones, but only after the caution dialog has
    /// called back; the way back asks nothing.
    /// </summary>
    private void OnClickRemoteVmp() => RemoteCautionDialog.Show(() => Reflect(() =>
    {
        m_Model.backupRemoteModeUseWalkStone = true;
        m_View.SwitchOnRemoteWalkStone();
    }));

    private void OnClickRemoteWalkStone()
    {
        m_Model.backupRemoteModeUseWalkStone = false;
        m_View.SwitchOnRemoteVmp();
    }

    /// <summary>
    /// With no block manager there are no prices to show, and no dialog opens.
    /// </summary>
    private void OnFailureRemoteCityBlock(string uniqId, bool walkStone)
    {
        if (CityBlockManager.instance is { } blocks)
        {
            ShowShortage(
                blocks.GetRemoteRequiredVmp(uniqId), blocks.GetRemoteRequiredWalkStone(uniqId), RemoteRequireWalkStoneDialog.Mode.Remote, walkStone, () => blocks.RemoteState(uniqId, true));
        }
    }

    private void OnFailureResetCityBlock(string uniqId, bool walkStone)
    {
        if (CityBlockManager.instance is { } blocks)
        {
            ShowShortage(
                blocks.GetResetRequiredVmp(uniqId), blocks.GetResetRequiredWalkStone(uniqId), RemoteRequireWalkStoneDialog.Mode.Reset, walkStone, () => blocks.ResetState(uniqId, true));
        }
    }

    private void ShowShortage(int requiredVmp, long requiredWalkStone, RemoteRequireWalkStoneDialog.Mode mode, bool walkStone, Action onClickWalkStone) =>
        RemoteRequireWalkStoneDialog.Show(m_Model.vmp, m_Model.walkStone, requiredVmp, requiredWalkStone, mode, walkStone, onClickWalkStone, null);
}
