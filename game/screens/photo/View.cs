/*
 * Runs the camera screen's controls: it forwards clicks and slider changes to callbacks, turns the
 * marked transforms to the phone's orientation, and plays the shutter flash. The flash is a
 * handshake: StartFlash begins the white and holds it, and the caller must call EndFlash before
 * the routine goes on to its callback and fades out. The angle set by SetOrientation is shared
 * with the photo half of the class, which picks its panel and turns its message boxes by it.
 */
using System;
using System.Collections;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.GestureRecognizers;
using Fwk.Scene;

namespace App.Sequence.AugmentedRealityMode;

/// <summary>The controls around the picture, the shutter's flash, and the panel with the photos. What has an upper side stands as the phone is held.</summary>
public sealed partial class View : ScreenView
{
    private const float FlashInTime = 0.1f;
    private const float FlashOutTime = 0.4f;

    /// <summary>How far a centimetre between two fingers moves the slider.</summary>
    private const float ZoomByCentimeter = 0.1f;

    [Authored] private TweenWindow m_Controls = null!;

    /// <summary>They can be hidden to see the whole picture.</summary>
    [Authored] private GameObject[] m_DisplayObjectArray = [];
    [Authored] private Transform[] m_TurnedArray = [];
    [Authored] private Slider m_SliderDeviceCameraZoomRatio = null!;
    [Authored] private Slider m_SliderGameCameraZoomRatio = null!;
    [Authored] private Slider m_SliderGameCameraHeightRatio = null!;
    [Authored] private Image m_Flash = null!;

    /// <summary>
    /// Cleared as soon as Open starts but set only in the callback of Close, so the screen still
    /// counts as open while its controls are closing.
    /// </summary>
    private bool m_IsClosed = true;
    private bool m_IsDisplayed = true;
    private bool m_IsFlashHeld;

    public Action? onClickCameraPosition { get; set; }

    public Action? onClickTakeStillPicture { get; set; }

    public Action<float>? onValueChangedDeviceCameraZoomRatio { get; set; }

    /// <summary>Here and below: from 0 to 1.</summary>
    public float deviceCameraZoomRatio => m_SliderDeviceCameraZoomRatio.Value;

    public float gameCameraZoomRatio => m_SliderGameCameraZoomRatio.Value;

    public float gameCameraHeightRatio => m_SliderGameCameraHeightRatio.Value;

    /// <summary>By how many degrees everything is turned.</summary>
    private float angle { get; set; }

    /// <summary>
    /// The exact match on a float holds because SetOrientation assigns only 0, 90, 180 or 270.
    /// </summary>
    private bool isLandscape => angle is 90 or 270;

    public override void Open()
    {
        m_IsClosed = false;
        m_Controls.GameObject.SetActive(true);
        m_Controls.Open();
    }

    public override void Close() => m_Controls.Close(() =>
    {
        m_IsClosed = true;
        m_Controls.GameObject.SetActive(false);
    });

    public override bool IsClosed() => m_IsClosed;

    public void SetOrientation(DeviceOrientation orientation)
    {
        angle = orientation switch
        {
            DeviceOrientation.PortraitUpsideDown => 180,
            DeviceOrientation.LandscapeLeft => 270,
            DeviceOrientation.LandscapeRight => 90,
            _ => 0,
        };
        foreach (Transform turned in m_TurnedArray)
        {
            turned.LocalRotation = Rotations.Euler(0, 0, angle);
        }
    }

    public void OnClickCameraPosition() => onClickCameraPosition.Call();

    public void OnClickTakeStillPicture() => onClickTakeStillPicture.Call();

    public void OnClickDisplay()
    {
        // The flag starts as true, so the first press hides the objects and the second brings them
        // back.
        m_IsDisplayed = !m_IsDisplayed;
        Array.ForEach(m_DisplayObjectArray, shown => shown.SetActive(m_IsDisplayed));
    }

    public void OnValueChangedDeviceCameraZoomRatio(float value) => onValueChangedDeviceCameraZoomRatio.Call(value);

    /// <summary>Two fingers zoom as the slider does.</summary>
    public void OnPinch(MapControlGesture gesture) =>
        m_SliderDeviceCameraZoomRatio.Value += gesture.pinch.delta / EngineHost.Current.Screen.PixelsPerCentimeter * ZoomByCentimeter;

    /// <summary>Covers the picture in white, until it is taken.</summary>
    /// <param name="onFlashed">Runs while all is white.</param>
    public void StartFlash(Action onFlashed)
    {
        m_IsFlashHeld = true;
        StartRoutine(Flash(onFlashed));
    }

    public void EndFlash() => m_IsFlashHeld = false;

    protected override void OnCreate()
    {
        // OnPinch needs two fingers at the same time.
        EngineHost.Current.Input.IsMultiTouch = true;
        SetFlash(0);
        InitializePhotos();
    }

    /// <summary>
    /// OpenPhoto registers the key under this object, and the screen may go while photos are still
    /// open.
    /// </summary>
    protected override void OnDestroy() => BackKey.instance?.Remove(GameObject);

    private IEnumerator Flash(Action onFlashed)
    {
        // Ends only when both the fade-in time is over and the hold is released; without EndFlash
        // the screen would stay white. At 0.05 seconds the alpha is 0.5, while a hold of 0.3
        // seconds gives 3, which SetFlash clamps to 1.
        for (float time = 0; time < FlashInTime || m_IsFlashHeld; time += Time.Delta)
        {
            SetFlash(time / FlashInTime);
            yield return null;
        }

        onFlashed();
        for (float time = 0; time < FlashOutTime; time += Time.Delta)
        {
            // Counts down from full white: 0.1 seconds into the fade the alpha is 0.75.
            SetFlash(1 - (time / FlashOutTime));
            yield return null;
        }

        // The last pass of the loop can leave a little white, as its time is still below the
        // limit.
        SetFlash(0);
    }

    private void SetFlash(float alpha)
    {
        m_Flash.Color = m_Flash.Color.WithAlpha(Math.Clamp(alpha, 0, 1));
        // At zero the image is switched off altogether, not just made transparent.
        m_Flash.Enabled = alpha > 0;
    }
}
