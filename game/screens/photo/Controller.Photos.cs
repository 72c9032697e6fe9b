using System;
using System.Collections;
using System.Collections.Generic;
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
    private const int PostTextId = 9100000;

    private PhotosComposer m_PhotosComposer = null!;
    private PhotosAlbumObject m_PhotosAlbumObject = null!;
    private SocialObject m_SocialObject = null!;
    private IDisposable? m_BackKeyHold;
    private bool m_IsShooting;

    /// <summary>One thing at a time is done with the photos.</summary>
    private bool m_PhotoButtonLock;

    private static PermissionObject? permission => AppManager.instance?.permission;

    private void CreatePhotoDevices()
    {
        m_PhotosAlbumObject = AddDevice<PhotosAlbumObject>();
        m_PhotosComposer = AddDevice<PhotosComposer>();
        m_SocialObject = AddDevice<SocialObject>();
        m_DeviceCameraObject.onCaptureComplete = CaptureComplete;
        m_DeviceCameraObject.onCaptureFailed = CaptureFailed;
    }

    private void SetupPhotos()
    {
        m_View.onClickTakeStillPicture = () => CallUnlessShooting(TakeStillPicture);
        m_View.onClickPhotoBack = () => Lock(AskToDiscard);
        m_View.onClickSaveStillPicture = () => Lock(() => CheckPermissionStorage(() => Save(_ => m_View.ShowMessage("AR_SUCCESS_SAVE", ClosePhoto, "SYSTEM_DIALOG_INFORMATION"))));
        m_View.onClickPostingOnSocial = () => Lock(Login);
    }

    private void DestroyPhotos()
    {
        m_BackKeyHold?.Dispose();
        m_SocialObject.Logout();
        if (permission is { } asked)
        {
            (asked.onStoragePermissionGranted, asked.onStoragePermissionRestricted, asked.onStoragePermissionDenied) = (null, null, null);
        }
    }

    private void SetShooting(bool value)
    {
        m_IsShooting = value;
        m_BackKeyHold?.Dispose();
        m_BackKeyHold = value ? BackKey.Hold() : null;
        m_View.SetPhotoButtonInteractable(!value);
    }

    private void TakeStillPicture()
    {
        SetShooting(true);
        SoundManager.instance.Play("SE_AR_SHUTTER");
        m_View.StartFlash(() =>
        {
            if (m_DeviceCameraObject.photoTexture is not null && m_IsShooting)
            {
                m_View.Close();
                m_View.OpenPhoto();
            }
        });
        m_DeviceCameraObject.TakeStillPicture();
    }

    private void CaptureComplete()
    {
        m_View.ResetPhotoParameters();
        m_View.EndFlash();
        m_PhotosComposer.Build(
            m_DeviceCameraObject.photoTexture!,
            m_DeviceCameraObject.photoDeviceOrientation,
            () => m_View.SetPhotoSynthesizedX2(m_PhotosComposer.synthesizedX2Texture2d!),
            () =>
            {
                m_View.SetPhotoSynthesizedX3(m_PhotosComposer.synthesizedX3Texture2d);
                SetShooting(false);
            },
            () =>
            {
                m_View.SetPhotoSynthesizedX3(null);
                SetShooting(false);
                m_View.ShowMessage("ERROR_DEPTH_AR", titleId: "SYSTEM_DIALOG_INFORMATION");
            });
    }

    private void CaptureFailed(string error)
    {
        SetShooting(false);
        m_View.EndFlash();
        MessageBox.Show(error, View.GetText("SYSTEM_DIALOG_ATTENTION"));
    }

    private void Lock(Action action)
    {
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

        asked.onStoragePermissionGranted = onGranted;
        asked.onStoragePermissionRestricted = asked.onStoragePermissionDenied = () =>
        {
            Unlock();
            m_View.ShowMessage("PERMISSIOIN_CAPTION_STORAGE", () => MessageBox.ShowYesNo(
                View.GetText("AR_SETTING_ANDROID_STORAGE"), View.GetText("SYSTEM_DIALOG_ATTENTION"), asked.OpenApplicationDetailsSettings, null,
                parameter: MessageBox.PERMISSION_PARAMTER));
        };
        if (UserData.instance.isWarnedPermissionStorage)
        {
            asked.CheckPermission_STORAGE();
            return;
        }

        UserData.instance.isWarnedPermissionStorage = true;
        UserData.instance.Save();
        m_View.ShowMessage("PERMISSIOIN_CAPTION_STORAGE", asked.CheckPermission_STORAGE);
    }

    /// <param name="onSaved">Gets the files, when every chosen photo has become one.</param>
    private void Save(Action<List<string>> onSaved)
    {
        List<Texture> chosen = [];
        if (m_View.isSelectedSynthesizedX2)
        {
            chosen.Add(m_PhotosComposer.synthesizedX2Texture2d!);
        }

        if (m_View.isSelectedSynthesizedX3)
        {
            chosen.Add(m_PhotosComposer.synthesizedX3Texture2d!);
        }

        StartRoutine(Save(chosen, onSaved));
    }

    private IEnumerator Save(List<Texture> chosen, Action<List<string>> onSaved)
    {
        Vector2d place = GPSManager.instance?.location ?? default;
        List<string> files = [];
        foreach (Texture photo in chosen)
        {
            Task<byte[]> jpeg = Task.Run(() => ImageFile.ToJpeg(photo, JpegQuality));
            yield return Wait.Until(() => jpeg.IsCompleted);
            bool isAnswered = false;
            m_PhotosAlbumObject.onSaveComplete = file =>
            {
                files.Add(file);
                isAnswered = true;
            };
            m_PhotosAlbumObject.onSaveFailed = _ => isAnswered = true;
            m_PhotosAlbumObject.SaveImageBytes(jpeg.Result, place.x, place.y);
            yield return Wait.Until(() => isAnswered);
        }

        if (files.Count == chosen.Count)
        {
            onSaved(files);
        }
        else
        {
            m_View.ShowMessage("AR_ERROR_SAVE", Unlock);
        }
    }

    private void Login()
    {
        if (m_SocialObject.Session())
        {
            AskForText();
            return;
        }

        m_SocialObject.onLoginComplete = _ => AskForText();
        m_SocialObject.onLoginFailed = _ => m_View.ShowMessage("ERROR_SOCIAL_LOGIN", Unlock);
        m_SocialObject.Login();
    }

    private void AskForText() => InputMessageBox.Show(
        "",
        View.GetText("AR_POST_CAPTION"),
        text => CheckPermissionStorage(() => Save(files => Post(text + LocalizeManager.instance?.GetServerText(PostTextId), files))),
        Unlock);

    private void Post(string text, List<string> files)
    {
        m_SocialObject.onPostComplete = _ => m_View.ShowMessage("AR_SUCCESS_SUBMIT", ClosePhoto, "SYSTEM_DIALOG_INFORMATION");
        m_SocialObject.onPostFailed = _ => m_View.ShowMessage("AR_ERROR_SUBMIT", Unlock);
        m_SocialObject.Post(text, [], files[0], files.Count > 1 ? files[1] : null);
    }
}
