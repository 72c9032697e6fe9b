using System;
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.Title;

/// <content>Without the player's place there is no game: asks until it may be known.</content>
public sealed partial class Controller
{
    /// <summary>A dialog about it is open.</summary>
    private bool m_Processing;

    /// <summary>From the first question on, every return to the game asks again: the player may come from the settings.</summary>
    private bool m_FirstCheck;

    /// <summary>The player has been to the settings: what he has said there isn't known yet.</summary>
    private bool m_IsUnclear;

    private static PermissionObject? permission => AppManager.instance is { } manager && !manager.permission.IsNull() ? manager.permission : null;

    protected override void OnPause(bool paused)
    {
        if (!paused && m_FirstCheck)
        {
            CheckPermission();
        }
    }

    private void ListenToPermission()
    {
        if (permission is { } device)
        {
            device.onLocationPermissionGranted = () => SetPermission(true);
            device.onLocationPermissionRestricted = device.onLocationPermissionDenied = () => SetPermission(false);
        }
    }

    private void SetPermission(bool isGranted)
    {
        m_IsUnclear = false;
        GPSManager.instance?.SetPermission(isGranted);
    }

    private static void IgnorePermission()
    {
        if (permission is { } device)
        {
            device.onLocationPermissionGranted = device.onLocationPermissionRestricted = device.onLocationPermissionDenied = null;
        }
    }

    /// <summary>The first time ever, it is explained before the question comes.</summary>
    private void BeginPermission()
    {
        if (UserData.instance.isWarnedPermissionGPS)
        {
            CheckPermission();
            return;
        }

        UserData.instance.isWarnedPermissionGPS = true;
        UserData.instance.Save();
        Explain(() =>
        {
            m_Processing = false;
            CheckPermission();
        });
    }

    private void Explain(Action onClosed)
    {
        m_Processing = true;
        GameInstruction.Hide();
        m_View.ShowMessageForPermissionRationaleOfLocation(onClosed);
    }

    private void CheckPermission()
    {
        m_FirstCheck = true;
        permission?.CheckPermission_LOCATION();
    }

    private void UpdatePermission()
    {
        if (m_Processing || m_IsUnclear || GPSManager.instance is not { isPermissionDenied: true })
        {
            return;
        }

        Explain(() => m_View.ShowMessageForPermissionOfLocation(answer =>
        {
            m_Processing = false;
            if (answer == MessageBox.FinishType.Yes && GPSManager.instance is { isPermissionGranted: false })
            {
                m_IsUnclear = true;
                permission?.OpenApplicationDetailsSettings();
            }
        }));
    }
}
