using System;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI.Animation;
using Fwk.Scene;

namespace App.Sequence.AugmentedRealityMode;

/// <content>What is shown of a shot: a panel for an upright phone or one for a phone on its side.</content>
public sealed partial class View
{
    [Authored] private PhotoPanel m_PhotoPortrait = null!;
    [Authored] private PhotoPanel m_PhotoLandscape = null!;
    [Authored] private PostPanel m_PostPanel = null!;

    /// <summary>One photo over the whole screen. It grows out of its card, and goes back there.</summary>
    [Authored] private TweenWindow m_FullScreenImage = null!;
    [Authored] private RawImage m_FullScreenPicture = null!;
    [Authored] private Tween2DSize m_FullScreenSize = null!;
    [Authored] private TweenTransition m_FullScreenTransition = null!;

    public Action? onClickPhotoBack { get; set; }

    public Action? onClickPostingOnSocial { get; set; }

    public Action? onClickSaveStillPicture { get; set; }

    /// <summary>The panel for how the phone is held; it stays the same from the shot on.</summary>
    public PhotoPanel photo => isLandscape ? m_PhotoLandscape : m_PhotoPortrait;

    public PostPanel post => m_PostPanel;

    public bool isPhotoOpen => photo.GameObject.IsActive;

    public void OpenPhoto()
    {
        photo.Open();
        PushBackKey();
    }

    public void ClosePhoto()
    {
        BackKey.instance?.Remove(GameObject);
        photo.Close();
    }

    public void OnClickFullScreenImage() => m_FullScreenImage.Close(() => m_FullScreenImage.GameObject.SetActive(false));

    public void ShowMessage(string textId, Action? onClose = null, string titleId = "SYSTEM_DIALOG_ATTENTION") =>
        MessageBox.Show(Texts.Get(textId), Texts.Get(titleId), onClose, parameter: new MessageBox.Parameter(angle: angle));

    /// <param name="message">Shown as it is.</param>
    public void ShowError(string message) => MessageBox.Show(message, Texts.Get("SYSTEM_DIALOG_ATTENTION"), parameter: new MessageBox.Parameter(angle: angle));

    public void ShowMessageOfNotSelected(Action onClickYes, Action onClickNo) => MessageBox.ShowYesNo(
        Texts.Get("AR_NO_SAVE_CHECK"), Texts.Get("SYSTEM_DIALOG_ATTENTION"), onClickYes, onClickNo, parameter: new MessageBox.Parameter(angle: angle));

    private void InitializePhotos()
    {
        foreach (PhotoPanel panel in (ReadOnlySpan<PhotoPanel>)[m_PhotoPortrait, m_PhotoLandscape])
        {
            panel.onClickBack = () => onClickPhotoBack.Call();
            panel.onClickPostingOnSocial = () => onClickPostingOnSocial.Call();
            panel.onClickSaveStillPicture = () => onClickSaveStillPicture.Call();
            panel.onClickPhoto = OpenFullScreen;
            panel.GameObject.SetActive(false);
        }

        m_PostPanel.GameObject.SetActive(false);
        m_FullScreenImage.GameObject.SetActive(false);
    }

    /// <summary>Photos are never left without a question, however often the key is pressed.</summary>
    private void PushBackKey() => BackKey.instance?.Push(GameObject, _ =>
    {
        PushBackKey();
        if (m_FullScreenImage.GameObject.IsActive)
        {
            OnClickFullScreenImage();
        }
        else
        {
            photo.OnClickBack();
        }
    });

    private void OpenFullScreen(RawImage picture)
    {
        // Upright as the phone is held, and as large as fits.
        Texture texture = picture.Texture!;
        (float width, float height) = isLandscape ? (1920f, 1080f) : (1080f, 1920f);
        float scale = MathF.Min(width / texture.Width, height / texture.Height);
        m_FullScreenPicture.Texture = texture;
        m_FullScreenSize.start = picture.RectTransform.Rect.Size;
        m_FullScreenSize.end = new(texture.Width * scale, texture.Height * scale);
        m_FullScreenTransition.start = m_FullScreenImage.Transform.InverseTransformPoint(picture.Transform.Position);
        m_FullScreenImage.GameObject.SetActive(true);
        m_FullScreenImage.Open();
    }
}
