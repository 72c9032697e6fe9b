/*
 * Runs a shot from the shutter to the saved or posted photo. TakeStillPicture starts the flash and
 * the camera, Compose lets PhotosComposer build the photos, and the photo panel then offers them.
 * Saving goes through the storage permission and the Save routine; posting logs in, asks for a
 * text, saves to the album and then runs Post. m_IsShooting covers the time until the photos are
 * done, m_PhotoButtonLock the time in which one of the panel's buttons is being answered.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using App.General;
using App.Sound;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Math;
using Fwk.Scene;

namespace App.Sequence.AugmentedRealityMode;

/// <content>Takes pictures, and saves or posts those that the player chooses.</content>
public sealed partial class Controller
{
    private const int JpegQuality = 75;

    private PhotosComposer m_PhotosComposer = null!;
    private PhotosAlbumObject m_PhotosAlbumObject = null!;
    private SocialObject m_SocialObject = null!;
    /// <summary>
    /// Held only while a shot is being made, otherwise null.
    /// </summary>
    private IDisposable? m_BackKeyHold;
    private bool m_IsShooting;

    /// <summary>One thing at a time is done with the photos.</summary>
    private bool m_PhotoButtonLock;

    /// <summary>What can be kept of a shot: its layers, and the two photos that the player chooses from.</summary>
    internal enum SaveTarget
    {
        DeviceCameraTexture2d = 0,
        InGameCameraTexture2d = 1,
        DepthTexture2d = 2,
        SynthesizedX2Texture2d = 3,
        SynthesizedX3Texture2d = 4,
    }

    private static PermissionObject? permission => AppManager.instance?.permission;

    /// <param name="targets">What to keep. What this shot lacks is passed over.</param>
    /// <param name="onSaved">Gets the pictures, when the album has every one of them.</param>
    internal void SaveImages(IEnumerable<SaveTarget> targets, Action<List<byte[]>> onSaved) => StartRoutine(Save(GetTextures(targets), onSaved));

    /// <summary>
    /// Needs m_DeviceCameraObject, which OnCreate adds just before. m_View comes only with Setup,
    /// which is why the callbacks look it up when they run.
    /// </summary>
    private void CreatePhotoDevices()
    {
        m_PhotosAlbumObject = AddDevice<PhotosAlbumObject>();
        m_PhotosComposer = AddDevice<PhotosComposer>();
        m_SocialObject = AddDevice<SocialObject>();
        m_DeviceCameraObject.onCaptureComplete = () => m_View.EndFlash();
        m_DeviceCameraObject.onCaptureFailed = CaptureFailed;
    }

    private void SetupPhotos()
    {
        m_View.onClickTakeStillPicture = () => CallUnlessShooting(TakeStillPicture);
        m_View.onClickPhotoBack = () => Lock(AskToDiscard);
        m_View.onClickSaveStillPicture = () => Lock(() => CheckPermissionStorage(() =>
            SaveImages(GetChosen(), _ => m_View.ShowMessage("AR_SUCCESS_SAVE", ClosePhoto, "SYSTEM_DIALOG_INFORMATION"))));
        // The lock taken here stays while the text is being written. Yes carries it on through
        // saving and posting, No gives it back.
        m_View.onClickPostingOnSocial = () => Lock(Login);
        m_View.post.onClickYes = text => CheckPermissionStorage(() => SaveImages(GetChosen(), photos => StartRoutine(Post(text, photos))));
        m_View.post.onClickNo = Unlock;
    }

    private void DestroyPhotos()
    {
        m_BackKeyHold?.Dispose();
        m_SocialObject.Logout();
        // The permission object belongs to the app, not to this screen. Its callbacks are cleared
        // so that a late answer doesn't reach a view that is gone.
        if (permission is { } asked)
        {
            (asked.onStoragePermissionGranted, asked.onStoragePermissionRestricted, asked.onStoragePermissionDenied) = (null, null, null);
        }
    }

    private void SetShooting(bool value)
    {
        m_IsShooting = value;
        // The old hold goes before a new one is taken, so two never add up, and a repeated call
        // with false does no harm.
        m_BackKeyHold?.Dispose();
        m_BackKeyHold = value ? BackKey.Hold() : null;
        m_View.photo.SetInteractable(!value);
    }

    private void TakeStillPicture()
    {
        // Set before anything else, so that a second press is dropped by CallUnlessShooting.
        SetShooting(true);
        SoundManager.instance.Play("SE_AR_SHUTTER");
        m_View.StartFlash(() =>
        {
            // A failed capture has cleared the flag by now, and then there is no photo to compose.
            if (m_IsShooting)
            {
                Compose();
            }
        });
        m_DeviceCameraObject.TakeStillPicture();
    }

    private void Compose()
    {
        m_View.Close();
        // Emptied before the panel opens and before Build, which destroys the textures of the last
        // shot that these images still hold.
        m_View.photo.ResetParameters();
        m_View.OpenPhoto();
        // The first callback shows the plain photo but leaves shooting on, so the buttons wait for
        // the depth service. Either of the other two ends the shot.
        m_PhotosComposer.Build(
            m_DeviceCameraObject.photoTexture!,
            m_DeviceCameraObject.photoDeviceOrientation,
            () => m_View.photo.SetSynthesizedX2(m_PhotosComposer.synthesizedX2Texture2d!),
            () =>
            {
                // Comes before SetShooting, because that recomputes the buttons from the toggles
                // that this call sets.
                m_View.photo.SetSynthesizedX3(m_PhotosComposer.synthesizedX3Texture2d);
                SetShooting(false);
            },
            () =>
            {
                // Without depth the third picture is hidden and unchosen; the plain photo stays,
                // and can be saved or posted.
                m_View.photo.SetSynthesizedX3(null);
                SetShooting(false);
                m_View.ShowMessage("ERROR_DEPTH_AR", titleId: "SYSTEM_DIALOG_INFORMATION");
            });
    }

    private void CaptureFailed(string error)
    {
        // Cleared before EndFlash, so that Compose is skipped if the end of the flash runs the
        // callback given to StartFlash.
        SetShooting(false);
        m_View.EndFlash();
        m_View.ShowError(error);
    }

    private void Lock(Action action)
    {
        // A click while the lock is held is dropped, not kept for later. The lock outlives the
        // action, which mostly only starts a dialog or routine; Unlock or ClosePhoto at the end of
        // that chain releases it.
        if (!m_PhotoButtonLock)
        {
            m_PhotoButtonLock = true;
            action();
        }
    }

    private void Unlock() => m_PhotoButtonLock = false;

    private void AskToDiscard() => m_View.ShowMessageOfNotSelected(ClosePhoto, Unlock);

    private void ClosePhoto()
    {
        Unlock();
        m_View.ClosePhoto();
        m_View.Open();
    }

    /// <summary>Tells once what the album is for, and how to allow it after all.</summary>
    private void CheckPermissionStorage(Action onGranted)
    {
        if (permission is not { } asked)
        {
            return;
        }

        // Set before the check, so that an immediate answer finds them. Each call replaces them,
        // since saving and posting go on differently.
        asked.onStoragePermissionGranted = onGranted;
        asked.onStoragePermissionRestricted = asked.onStoragePermissionDenied = () =>
        {
            Unlock();
            m_View.ShowMessage("PERMISSIOIN_CAPTION_STORAGE", () => MessageBox.ShowYesNo(
                Texts.Get("AR_SETTING_ANDROID_STORAGE"), Texts.Get("SYSTEM_DIALOG_ATTENTION"), asked.OpenApplicationDetailsSettings, null,
                parameter: MessageBox.PERMISSION_PARAMTER));
        };
        if (UserData.instance.isWarnedPermissionStorage)
        {
            asked.CheckPermission_STORAGE();
            return;
        }

        // Saved before the message is shown, so the explanation isn't repeated even if the app
        // ends while it is open. Later calls go straight to the check.
        UserData.instance.isWarnedPermissionStorage = true;
        UserData.instance.Save();
        m_View.ShowMessage("PERMISSIOIN_CAPTION_STORAGE", asked.CheckPermission_STORAGE);
    }

    /// <summary>
    /// The plain photo comes first, and this order carries through to the saved list and the posted
    /// files.
    /// </summary>
    private List<SaveTarget> GetChosen()
    {
        List<SaveTarget> chosen = [];
        if (m_View.photo.isSelectedSynthesizedX2)
        {
            chosen.Add(SaveTarget.SynthesizedX2Texture2d);
        }

        if (m_View.photo.isSelectedSynthesizedX3)
        {
            chosen.Add(SaveTarget.SynthesizedX3Texture2d);
        }

        return chosen;
    }

    /// <summary>
    /// OfType drops the nulls: if both photos are asked for and the depth service has failed, only
    /// the plain one comes back.
    /// </summary>
    private List<Texture> GetTextures(IEnumerable<SaveTarget> targets) =>
    [
        .. targets.Select(target => target switch
        {
            SaveTarget.DeviceCameraTexture2d => m_PhotosComposer.deviceCameraTexture2d,
            SaveTarget.InGameCameraTexture2d => m_PhotosComposer.inGameCameraTexture2d,
            SaveTarget.DepthTexture2d => m_PhotosComposer.depthTexture2d,
            SaveTarget.SynthesizedX2Texture2d => m_PhotosComposer.synthesizedX2Texture2d,
            _ => m_PhotosComposer.synthesizedX3Texture2d,
        }).OfType<Texture>(),
    ];

    /// <summary>
    /// Saves one picture after another, because the album object has a single pair of callbacks and
    /// the next picture replaces them.
    /// </summary>
    private IEnumerator Save(List<Texture> chosen, Action<List<byte[]>> onSaved)
    {
        Vector2d place = GPSManager.instance?.location ?? default;
        (int width, int height) = (m_DeviceCameraObject.photoTexture!.Width, m_DeviceCameraObject.photoTexture.Height);
        List<byte[]> saved = [];
        foreach (Texture photo in chosen)
        {
            // Encoded on a worker thread while the routine waits, so frames go on being drawn.
            Task<byte[]> jpeg = Task.Run(() => ImageFile.ToJpeg(photo, width, height, JpegQuality));
            yield return Wait.Until(() => jpeg.IsCompleted);
            bool isAnswered = false;
            m_PhotosAlbumObject.onSaveComplete = _ =>
            {
                // These are the bytes as encoded. The place goes to the album as separate
                // arguments, so what Post later receives doesn't hold it.
                saved.Add(jpeg.Result);
                isAnswered = true;
            };
            m_PhotosAlbumObject.onSaveFailed = _ => isAnswered = true;
            m_PhotosAlbumObject.SaveImageBytes(jpeg.Result, place.x, place.y);
            yield return Wait.Until(() => isAnswered);
        }

        // All or nothing for the caller: with one of two saved, 1 isn't 2, so the error is shown
        // and onSaved isn't called, though the first picture is already in the album.
        if (saved.Count == chosen.Count)
        {
            onSaved(saved);
        }
        else
        {
            m_View.ShowMessage("AR_ERROR_SAVE", Unlock);
        }
    }

    private void Login()
    {
        // A session that still stands skips the login and goes straight to the text.
        if (m_SocialObject.Session())
        {
            AskForText();
            return;
        }

        m_SocialObject.onLoginComplete = _ => AskForText();
        m_SocialObject.onLoginFailed = _ => m_View.ShowMessage("ERROR_SOCIAL_LOGIN", Unlock);
        m_SocialObject.Login();
    }

    private void AskForText() => m_View.post.Open(GetTextures(GetChosen()));

    /// <summary>The album's files tell where a photo was taken, and that is nobody else's business: others get copies without it.</summary>
    private IEnumerator Post(string text, List<byte[]> photos)
    {
        string folder = Path.Combine(EngineHost.Current.Options.CacheFolder, "Post");
        // The names are 1.jpg and 2.jpg for each post, so new copies take the place of the last
        // ones.
        string[] copies = [.. photos.Select((_, i) => Path.Combine(folder, $"{i + 1}.jpg"))];
        Task write = Task.Run(() =>
        {
            for (int i = 0; i < copies.Length; i++)
            {
                AtomicFile.Write(copies[i], photos[i]);
            }
        });
        yield return Wait.Until(() => write.IsCompleted);
        // Both are set before the result of the writing is looked at, because a failed write is
        // reported through onPostFailed, too.
        m_SocialObject.onPostComplete = _ => m_View.ShowMessage("AR_SUCCESS_SUBMIT", ClosePhoto, "SYSTEM_DIALOG_INFORMATION");
        m_SocialObject.onPostFailed = _ => m_View.ShowMessage("AR_ERROR_SUBMIT", Unlock);
        if (write.IsCompletedSuccessfully)
        {
            // With only one photo chosen the second path is null.
            m_SocialObject.Post(text, [], copies[0], copies.ElementAtOrDefault(1));
        }
        else
        {
            m_SocialObject.onPostFailed.Call("");
        }
    }
}
