/*
 * Requests a permission from the device layer and routes the answer to one of three callbacks for
 * that permission. The public check methods differ only in the permission they name and in the
 * function that picks a callback; the shared Check sends the request and runs that function when
 * the answer arrives. Callbacks should be set before a check starts, since the answer isn't kept
 * for later.
 */
using System;
using Engine;
using Fwk.Core;

/// <summary>Asks the player what the game may use. The answer comes later, through one of the callbacks.</summary>
public sealed class PermissionObject : Component
{
    public Action? onCameraPermissionGranted { get; set; }

    public Action? onCameraPermissionRestricted { get; set; }

    public Action? onCameraPermissionDenied { get; set; }

    public Action? onLocationPermissionGranted { get; set; }

    public Action? onLocationPermissionRestricted { get; set; }

    public Action? onLocationPermissionDenied { get; set; }

    public Action? onStoragePermissionGranted { get; set; }

    public Action? onStoragePermissionRestricted { get; set; }

    public Action? onStoragePermissionDenied { get; set; }

    /// <summary>
    /// Whatever is neither granted nor restricted ends in the denied callback, so a new kind of
    /// answer would count as a denial until it gets its own case.
    /// </summary>
    public void CheckPermission_CAMERA() => Check(Permission.Camera, answer => answer switch
    {
        PermissionAnswer.Granted => onCameraPermissionGranted,
        PermissionAnswer.Restricted => onCameraPermissionRestricted,
        _ => onCameraPermissionDenied,
    });

    public void CheckPermission_LOCATION() => Check(Permission.Location, answer => answer switch
    {
        PermissionAnswer.Granted => onLocationPermissionGranted,
        PermissionAnswer.Restricted => onLocationPermissionRestricted,
        _ => onLocationPermissionDenied,
    });

    public void CheckPermission_STORAGE() => Check(Permission.Storage, answer => answer switch
    {
        PermissionAnswer.Granted => onStoragePermissionGranted,
        PermissionAnswer.Restricted => onStoragePermissionRestricted,
        _ => onStoragePermissionDenied,
    });

    /// <summary>Opens the page of the system's settings that has the game's permissions.</summary>
    public void OpenApplicationDetailsSettings() => EngineHost.Current.Devices.Permissions.OpenSettings();

    /// <summary>
    /// The callback is chosen when the answer comes, not when the question is asked, so one that
    /// was replaced in the meantime is called in its new form.
    /// </summary>
    private void Check(Permission permission, Func<PermissionAnswer, Action?> choose) =>
        EngineHost.Current.Devices.Permissions.Check(permission, answer =>
        {
            // The answer can outlive this component; then it is dropped and no callback runs.
            if (!IsDestroyed)
            {
                choose(answer).Call();
            }
        });
}
