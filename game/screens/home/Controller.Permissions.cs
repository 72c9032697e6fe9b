/*
 * Handles the permissions for location and camera, and the question whether to leave the game.
 * Answers arrive through callbacks on the permission object, so SetPermissionCallbacks has to run
 * before a check can have any effect here, and ClearPermissionCallbacks takes them off again. A
 * location answer goes through SetLocationPermission to the GPS manager; a refused camera leads to
 * messages and, if the player agrees, to the application's settings.
 */
using App.General;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.Home;

// What the player has to allow or to confirm.
public sealed partial class Controller
{
    /// <summary>What the player has said in the settings isn't known yet.</summary>
    private bool m_IsLocationUnclear;

    protected override void OnPause(bool paused)
    {
        if (!paused)
        {
            // The player may be coming back from the application's settings, where he can have
            // changed his answer.
            AppManager.instance?.permission.CheckPermission_LOCATION();
            if (Enabled)
            {
                GameWorkUpdater.GetPlayerPackage(() => Reflect(SetPlayerStatus), null);
            }
        }
    }

    private void SetLocationPermission(bool isGranted)
    {
        // Either answer settles the question, a refusal as well as a grant.
        m_IsLocationUnclear = false;
        GPSManager.instance?.SetPermission(isGranted);
    }

    private void SetPermissionCallbacks()
    {
        if (AppManager.instance?.permission is not { } permission)
        {
            return;
        }

        permission.onCameraPermissionRestricted = permission.onCameraPermissionDenied = OnCameraPermissionDenied;
        permission.onLocationPermissionGranted = () => SetLocationPermission(true);
        permission.onLocationPermissionRestricted = permission.onLocationPermissionDenied = () => SetLocationPermission(false);
        // Asks only while there is no answer yet, and after the callbacks are set, so that the
        // answer finds them.
        if (GPSManager.instance is { isPermissionGranted: false, isPermissionDenied: false })
        {
            permission.CheckPermission_LOCATION();
        }
    }

    private static void ClearPermissionCallbacks()
    {
        if (AppManager.instance is { } manager && manager.permission is { } permission && !permission.IsNull())
        {
            // The callbacks hold on to this controller; left in place, a later answer would still
            // reach it.
            permission.onCameraPermissionGranted = permission.onCameraPermissionRestricted = permission.onCameraPermissionDenied = null;
            permission.onLocationPermissionGranted = permission.onLocationPermissionRestricted = permission.onLocationPermissionDenied = null;
        }
    }

    private void OnClickAugmentedRealityMode()
    {
        if (AppManager.instance?.permission is not { } permission)
        {
            return;
        }

        // Set only at the click, so that a camera grant opens the mode just when the player has
        // asked for it.
        permission.onCameraPermissionGranted = () => onSequenceChange.Call("AugmentedRealityMode", null, true, false);
        permission.CheckPermission_CAMERA();
    }

    private void OnCameraPermissionDenied() => Reflect(() =>
        m_View.ShowMessageForPermissionRationaleOfCamera(() => m_View.ShowMessageForPermissionOfCamera(answer =>
        {
            if (answer == MessageBox.FinishType.Yes)
            {
                AppManager.instance?.permission.OpenApplicationDetailsSettings();
            }
        })));

    private void AskForLocationPermission() => Reflect(() => m_View.ShowMessageForPermissionOfLocation(answer =>
    {
        m_Processing = false;
        if (AppManager.instance is not { } manager || GPSManager.instance is { isPermissionGranted: true })
        {
            return;
        }

        // Raised before the check below, whose answer lowers it again through
        // SetLocationPermission; the other way round, an immediate answer would be overwritten.
        m_IsLocationUnclear = true;
        if (answer == MessageBox.FinishType.Yes)
        {
            manager.permission.OpenApplicationDetailsSettings();
        }
        else
        {
            // He may have allowed it while another screen was open: whoever says no then must not be asked for ever.
            manager.permission.CheckPermission_LOCATION();
        }
    }));

    /// <summary>At the bottom of everything, the back key asks whether to leave the game.</summary>
    private void PushBackKey() => BackKey.instance?.PushBelow(m_View.GameObject, GameObject, _ => m_View.ShowMessageForBackToTitle(() => AppManager.instance?.HotReset(), () => Reflect(PushBackKey)));
}
