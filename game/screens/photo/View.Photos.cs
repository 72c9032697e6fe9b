using System;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.AugmentedRealityMode;

/// <content>The two photos of a shot, from which the player chooses.</content>
public sealed partial class View
{
    [Authored] private TweenWindow m_PhotoPanel = null!;
    [Authored] private GameObject m_Shooting = null!;
    [Authored] private RawImage m_RawImageSynthesizedX2 = null!;
    [Authored] private RawImage m_RawImageSynthesizedX3 = null!;
    [Authored] private Toggle m_ToggleSynthesizedX2 = null!;
    [Authored] private Toggle m_ToggleSynthesizedX3 = null!;
    [Authored] private Selectable m_ButtonBack = null!;
    [Authored] private Selectable m_ButtonPostingOnSocial = null!;
    [Authored] private Selectable m_ButtonSaveStillPicture = null!;

    /// <summary>One photo over the whole screen.</summary>
    [Authored] private TweenWindow m_FullScreenImage = null!;
    [Authored] private RawImage m_FullScreenPicture = null!;

    private bool m_PhotoButtonInteractable;

    public Action? onClickPhotoBack { get; set; }

    public Action? onClickPostingOnSocial { get; set; }

    public Action? onClickSaveStillPicture { get; set; }

    public bool isPhotoOpen => m_PhotoPanel.GameObject.IsActive;

    public bool isSelectedSynthesizedX2 => m_ToggleSynthesizedX2.IsOn;

    public bool isSelectedSynthesizedX3 => m_ToggleSynthesizedX3.IsOn;

    public void OpenPhoto()
    {
        m_PhotoPanel.GameObject.SetActive(true);
        m_PhotoPanel.Open();
        BackKey.instance?.Push(GameObject, _ => OnClickPhotoBack());
    }

    public void ClosePhoto()
    {
        BackKey.instance?.Remove(GameObject);
        m_PhotoPanel.Close(() => m_PhotoPanel.GameObject.SetActive(false));
    }

    /// <summary>Shows that the photos are being made.</summary>
    public void ResetPhotoParameters()
    {
        m_Shooting.SetActive(true);
        SetPhoto(m_RawImageSynthesizedX2, m_ToggleSynthesizedX2, null);
        SetPhoto(m_RawImageSynthesizedX3, m_ToggleSynthesizedX3, null);
    }

    public void SetPhotoSynthesizedX2(Texture texture) => SetPhoto(m_RawImageSynthesizedX2, m_ToggleSynthesizedX2, texture);

    /// <param name="texture">None when there is no such photo.</param>
    public void SetPhotoSynthesizedX3(Texture? texture)
    {
        m_Shooting.SetActive(false);
        SetPhoto(m_RawImageSynthesizedX3, m_ToggleSynthesizedX3, texture);
    }

    public void SetPhotoButtonInteractable(bool value)
    {
        m_PhotoButtonInteractable = value;
        UpdatePhotoButtonInteractable();
    }

    public void OnClickPhotoBack()
    {
        if (m_PhotoButtonInteractable)
        {
            onClickPhotoBack.Call();
        }
    }

    public void OnClickPostingOnSocial() => onClickPostingOnSocial.Call();

    public void OnClickSaveStillPicture() => onClickSaveStillPicture.Call();

    public void OnClickPhotoSynthesizedX2() => OpenFullScreen(m_RawImageSynthesizedX2.Texture);

    public void OnClickPhotoSynthesizedX3() => OpenFullScreen(m_RawImageSynthesizedX3.Texture);

    public void OnClickFullScreenImage() => m_FullScreenImage.Close(() => m_FullScreenImage.GameObject.SetActive(false));

    public void UpdatePhotoButtonInteractable()
    {
        m_ButtonBack.Interactable = m_PhotoButtonInteractable;
        m_ButtonPostingOnSocial.Interactable = m_ButtonSaveStillPicture.Interactable =
            m_PhotoButtonInteractable && (isSelectedSynthesizedX2 || isSelectedSynthesizedX3);
    }

    public void ShowMessage(string textId, Action? onClose = null, string titleId = "SYSTEM_DIALOG_ATTENTION") =>
        MessageBox.Show(GetText(textId), GetText(titleId), onClose, parameter: new MessageBox.Parameter(angle: angle));

    public void ShowMessageOfNotSelected(Action onClickYes, Action onClickNo) => MessageBox.ShowYesNo(
        GetText("AR_NO_SAVE_CHECK"), GetText("SYSTEM_DIALOG_ATTENTION"), onClickYes, onClickNo, parameter: new MessageBox.Parameter(angle: angle));

    internal static string GetText(string id) => LocalizeManager.instance?.GetClientText(id) ?? "";

    private static void SetPhoto(RawImage image, Toggle toggle, Texture? texture)
    {
        image.Texture = texture;
        image.Enabled = toggle.Interactable = toggle.IsOn = texture is not null;
    }

    private void InitializePhotos()
    {
        m_PhotoPanel.GameObject.SetActive(false);
        m_FullScreenImage.GameObject.SetActive(false);
    }

    private void OpenFullScreen(Texture? texture)
    {
        if (texture is not null)
        {
            // Upright as the phone is held, and as large as fits.
            (float width, float height) = angle is 90 or 270 ? (1920f, 1080f) : (1080f, 1920f);
            float scale = MathF.Min(width / texture.Width, height / texture.Height);
            m_FullScreenPicture.RectTransform.SizeDelta = new(texture.Width * scale, texture.Height * scale);
            m_FullScreenPicture.Texture = texture;
            m_FullScreenImage.GameObject.SetActive(true);
            m_FullScreenImage.Open();
        }
    }
}
