/*
 * Tries the phone's parts that the game talks to: permissions, the camera and the photo album.
 * Requests are answered through callbacks, so the tests set these first, then step the engine and
 * look at what was gathered. The picture tests compare raw pixels of four bytes each, with row 0
 * at the bottom, and the album tests read back the files that were written.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;
using Xunit;

namespace Tests;

public sealed class PhoneTests : EngineTest
{
    [Fact]
    public void ARefusedPermissionIsGrantedAgainInTheSettings()
    {
        List<string> told = [];
        PermissionObject permission = new GameObject("Permission").AddComponent<PermissionObject>();
        permission.onLocationPermissionGranted = () => told.Add("granted");
        permission.onLocationPermissionDenied = () => told.Add("denied");
        permission.onCameraPermissionGranted = () => told.Add("camera");
        // With mishaps on, F6 leads to the next request for the location being denied; opening the
        // settings makes the one after it succeed.
        Host.Devices.HasMishaps = true;
        Returns returns = new GameObject("Returns").AddComponent<Returns>();

        Ask();
        Host.Hit(Key.F6);
        Step();
        // Returns counts only the ends of pauses, so 1 means that F6 took the player out of the
        // game and back once.
        Assert.Equal(1, returns.Count);
        Ask();
        permission.OpenApplicationDetailsSettings();
        Step();
        Ask();
        permission.CheckPermission_CAMERA();
        Step();
        Assert.Equal(["granted", "denied", "granted", "camera"], told);

        // Steps after asking, so that each answer is in the list before the next thing happens.
        void Ask()
        {
            permission.CheckPermission_LOCATION();
            Step();
        }
    }

    /// <summary>A sensor of 4 x 3 pixels, and where its lower left one stands in the upright picture.</summary>
    [Theory]
    [InlineData(DeviceOrientation.Portrait, true, 3, 4, 0, 0)]
    [InlineData(DeviceOrientation.Portrait, false, 3, 4, 0, 3)]
    [InlineData(DeviceOrientation.PortraitUpsideDown, true, 3, 4, 2, 3)]
    [InlineData(DeviceOrientation.PortraitUpsideDown, false, 3, 4, 2, 0)]
    [InlineData(DeviceOrientation.LandscapeLeft, true, 4, 3, 3, 0)]
    [InlineData(DeviceOrientation.LandscapeLeft, false, 4, 3, 0, 0)]
    [InlineData(DeviceOrientation.LandscapeRight, true, 4, 3, 0, 2)]
    [InlineData(DeviceOrientation.LandscapeRight, false, 4, 3, 3, 2)]
    public void APhotoStandsUprightHoweverThePhoneIsHeld(DeviceOrientation orientation, bool isFront, int width, int height, int x, int y)
    {
        Texture sensor = new(4, 3);
        // Each of the 12 pixels carries its own index in all four bytes: bytes 4 to 7 are 1, for
        // example. Pixel 0 is the lower left one.
        sensor.SetPixels([.. Enumerable.Range(0, 48).Select(i => (byte)(i / 4))]);
        Texture photo = DeviceCameraObject.TurnUpright(sensor, orientation, isFront);
        Assert.Equal((width, height), (photo.Width, photo.Height));
        // Pixel 0 has to arrive at x, y. For the back camera in portrait that is (0, 3) in a
        // picture 3 wide, so byte (3 * 3 + 0) * 4 = 36.
        Assert.Equal(0, photo.Pixels[((y * width) + x) * 4]);
        // The sorted values are 0 to 11 again only if the turn neither lost nor doubled a pixel.
        Assert.Equal(Enumerable.Range(0, 12), photo.Pixels.ToArray().Chunk(4).Select(pixel => (int)pixel[0]).Order());
    }

    [Fact]
    public void TheCameraShowsTheStreetUprightAndCloserWhenZoomed()
    {
        DeviceCameraObject camera = new GameObject("Camera").AddComponent<DeviceCameraObject>();
        Step(5);
        Assert.Empty(Host.Content.Faults);
        Assert.Empty(Errors);
        Assert.Equal((1280, 720), (camera.captureTexture!.Width, camera.captureTexture.Height));
        Texture street = Host.Content.Load<Texture>("Textures/Camera/Street")!;
        // The middle stays in place when a picture is turned, so it can be compared although the
        // sensor's picture lies on its side.
        Assert.Equal(Middle(street), Middle(Take(camera)));
        // A copy, since it is compared with two later photos: the zoomed one and the mirrored one.
        byte[] far = camera.photoTexture!.Pixels.ToArray();

        // Asking for 9 gives 4, the largest factor.
        camera.SetZoomFactor(9);
        Assert.Equal(4, camera.GetCurrentZoomFactor());
        Assert.NotEqual(far, Take(camera).Pixels.ToArray());
        Assert.Equal((720, 1280), (camera.photoTexture.Width, camera.photoTexture.Height));

        // Changing to the front camera also sets the zoom back to 1, without which the photo could
        // not match the unzoomed one below.
        camera.ChangeCameraPosition(true);
        Assert.Equal((270, 1f), (camera.GetRotation(), camera.GetCurrentZoomFactor()));

        // As in a mirror.
        Assert.Equal(far.Chunk(720 * 4).SelectMany(row => row.Chunk(4).Reverse()).SelectMany(pixel => pixel), Take(camera).Pixels.ToArray());
    }

    [Fact]
    public void TheAlbumKeepsPicturesWithTheirPlace()
    {
        string? saved = null;
        PhotosAlbumObject album = new GameObject("Album").AddComponent<PhotosAlbumObject>();
        album.onSaveComplete = file => saved = file;
        // 35.55865 degrees are 35° 33' 31.140", and 139.77283 are 139° 46' 22.188". The file holds
        // each part as a numerator and a denominator, hence 31140 over 1000.
        album.SaveImageBytes([0xFF, 0xD8, 0xFF, 0xD9], 35.55865, -139.77283);
        StepUntil(() => saved is not null);

        byte[] file = File.ReadAllBytes(saved!);
        // The little-endian TIFF header, from which the offsets below count: the letters for the
        // hemispheres at 36 and 60, the two triples of fractions from 80 on. The minus sign of the
        // longitude turns into W.
        int place = file.AsSpan().IndexOf("II*\0"u8);
        Assert.Equal([35, 1, 33, 1, 31140, 1000, 139, 1, 46, 1, 22188, 1000], Enumerable.Range(0, 12).Select(i => BitConverter.ToInt32(file, place + 80 + (i * 4))));
        Assert.Equal(['N', 'W'], [(char)file[place + 36], (char)file[place + 60]]);
        Assert.Equal([0xFF, 0xD9], file[^2..]);
    }

    [Fact]
    public void PicturesThatComeAtTheSameMomentAllStay()
    {
        List<string?> files = [];
        for (int i = 0; i < 100; i++)
        {
            // The single byte in each file tells which picture it is, so two that shared a file
            // name would show as a missing number.
            Host.Devices.Album.Save([(byte)i], default, (file, _) => files.Add(file));
        }

        StepUntil(() => files.Count == 100);
        Assert.Equal(Enumerable.Range(0, 100), files.Select(file => (int)File.ReadAllBytes(file!)[0]).Order());
    }

    /// <summary>
    /// The first byte of the pixel at half the width and half the height.
    /// </summary>
    private static int Middle(Texture picture) => picture.Pixels[((picture.Height / 2 * picture.Width) + (picture.Width / 2)) * 4];

    /// <summary>
    /// Replaces the camera's callback and gives it two steps to finish; a photo that takes longer
    /// comes back as null and fails the caller.
    /// </summary>
    private Texture Take(DeviceCameraObject camera)
    {
        Texture? taken = null;
        camera.onCaptureComplete = () => taken = camera.photoTexture;
        camera.TakeStillPicture();
        Step(2);
        return taken!;
    }

    private sealed class Returns : Component
    {
        public int Count { get; private set; }

        protected override void OnPause(bool paused) => Count += paused ? 0 : 1;
    }
}
