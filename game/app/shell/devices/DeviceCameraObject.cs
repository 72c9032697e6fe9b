using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using Engine;
using Fwk.Core;

/// <summary>Shows what the phone's camera sees, and takes pictures that stand upright.</summary>
public sealed class DeviceCameraObject : Component
{
    private ICameraFeed? m_Instance;
    private string m_BackCameraId = "";
    private string m_FrontCameraId = "";

    /// <summary>A picture is ready in <see cref="photoTexture"/>.</summary>
    public Action? onCaptureComplete { get; set; }

    public Action<string>? onCaptureFailed { get; set; }

    public IReadOnlyList<CameraInfo> devices { get; private set; } = [];

    /// <summary>What the camera sees now, as its sensor lies.</summary>
    public Texture? captureTexture { get; private set; }

    /// <summary>The last picture taken. It is gone with the next one, and with this component.</summary>
    public Texture? photoTexture { get; private set; }

    public bool isFrontCamera { get; private set; }

    public DeviceOrientation captureDeviceOrientation { get; private set; }

    /// <summary>How the phone was held when the last picture was taken.</summary>
    public DeviceOrientation photoDeviceOrientation { get; private set; }

    /// <summary>Switched off, the preview and the orientation stay as they are.</summary>
    public void SetEnabled(bool value) => Enabled = value;

    public void ChangeCameraPosition(bool isFront)
    {
        if (isFrontCamera != isFront)
        {
            isFrontCamera = isFront;
            Open();
        }
    }

    public float GetCurrentZoomFactor() => m_Instance?.Zoom ?? 0;

    public float GetMaxZoomFactor() => m_Instance?.MostZoom ?? 0;

    public float GetMinZoomFactor() => m_Instance?.LeastZoom ?? 0;

    /// <summary>How far the preview must be turned to the right, in degrees.</summary>
    public int GetRotation() => m_Instance?.Rotation ?? 0;

    public void SetZoomFactor(float zoomFactor)
    {
        if (m_Instance is not null)
        {
            m_Instance.Zoom = zoomFactor;
        }
    }

    /// <summary>The answer comes through one of the callbacks.</summary>
    public void TakeStillPicture() => m_Instance?.TakePicture((picture, error) =>
    {
        if (IsDestroyed)
        {
            picture?.Destroy();
        }
        else if (picture is null)
        {
            onCaptureFailed.Call(error ?? "");
        }
        else
        {
            photoDeviceOrientation = EngineHost.Current.Devices.Motion.GetOrientation();
            photoTexture?.Destroy();
            photoTexture = TurnUpright(picture, photoDeviceOrientation, isFrontCamera);
            onCaptureComplete.Call();
        }
    });

    protected override void OnCreate()
    {
        devices = EngineHost.Current.Devices.Cameras.All;
        foreach (CameraInfo device in devices)
        {
            if (device.IsFront)
            {
                m_FrontCameraId = device.Id;
            }
            else
            {
                m_BackCameraId = device.Id;
            }
        }

        Open();
    }

    protected override void OnUpdate()
    {
        captureDeviceOrientation = EngineHost.Current.Devices.Motion.GetOrientation();
        captureTexture = m_Instance?.Preview;
    }

    protected override void OnDestroy()
    {
        m_Instance?.Dispose();
        m_Instance = null;
        photoTexture?.Destroy();
    }

    internal static Texture TurnUpright(Texture picture, DeviceOrientation orientation, bool isFront)
    {
        SensorTurn turn = new(orientation, isFront, picture.Width, picture.Height);
        ReadOnlySpan<int> source = MemoryMarshal.Cast<byte, int>(picture.Pixels);
        byte[] pixels = new byte[picture.Pixels.Length];
        Span<int> upright = MemoryMarshal.Cast<byte, int>(pixels.AsSpan());
        for (int i = 0; i < source.Length; i++)
        {
            (int x, int y) = turn.Place(i % picture.Width, i / picture.Width);
            upright[(y * turn.Width) + x] = source[i];
        }

        Texture turned = new(turn.Width, turn.Height);
        turned.SetPixels(pixels);
        picture.Destroy();
        return turned;
    }

    private void Open()
    {
        m_Instance?.Dispose();
        captureTexture = null;
        m_Instance = EngineHost.Current.Devices.Cameras.Open(isFrontCamera ? m_FrontCameraId : m_BackCameraId);
    }
}
