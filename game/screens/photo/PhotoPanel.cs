/*
 * Shows the photos of a shot and tells through callbacks which button or picture was touched. For
 * each shot the controller calls ResetParameters and Open, then hands in the photos as they get
 * ready, and last calls SetInteractable, which works out the buttons from the toggles. The toggles
 * are the only record of what is chosen; the controller reads them when it saves or posts.
 */
using System;
using App.UI;
using Engine;
using Fwk.Core;

namespace App.Sequence.AugmentedRealityMode;

/// <summary>The two photos of a shot, from which the player chooses.</summary>
public sealed class PhotoPanel : Component
{
    [Authored] private GameObject m_Shooting = null!;
    [Authored] private RawImage m_RawImageSynthesizedX2 = null!;
    [Authored] private RawImage m_RawImageSynthesizedX3 = null!;
    [Authored] private Toggle m_ToggleSynthesizedX2 = null!;
    [Authored] private Toggle m_ToggleSynthesizedX3 = null!;
    [Authored] private Selectable m_ButtonBack = null!;
    [Authored] private Selectable m_ButtonPostingOnSocial = null!;
    [Authored] private Selectable m_ButtonSaveStillPicture = null!;
    /// <summary>
    /// Off while a shot is in the making. It is kept apart from the buttons because they depend on
    /// the toggles as well.
    /// </summary>
    private bool m_IsInteractable;

    public Action? onClickBack { get; set; }

    public Action? onClickPostingOnSocial { get; set; }

    public Action? onClickSaveStillPicture { get; set; }

    /// <summary>Gets the picture that was touched.</summary>
    public Action<RawImage>? onClickPhoto { get; set; }

    public bool isSelectedSynthesizedX2 => m_ToggleSynthesizedX2.IsOn;

    public bool isSelectedSynthesizedX3 => m_ToggleSynthesizedX3.IsOn;

    private TweenWindow window => GetComponent<TweenWindow>()!;

    public void Open()
    {
        // The object must be active before its window can move; Close switches it off only after
        // the movement has ended.
        GameObject.SetActive(true);
        window.Open();
    }

    public void Close() => window.Close(() => GameObject.SetActive(false));

    /// <summary>Shows that the photos are being made.</summary>
    public void ResetParameters()
    {
        m_Shooting.SetActive(true);
        SetPhoto(m_RawImageSynthesizedX2, m_ToggleSynthesizedX2, null);
        SetPhoto(m_RawImageSynthesizedX3, m_ToggleSynthesizedX3, null);
    }

    /// <summary>
    /// Leaves the sign for shooting on, since the other photo is still being made.
    /// </summary>
    public void SetSynthesizedX2(Texture texture) => SetPhoto(m_RawImageSynthesizedX2, m_ToggleSynthesizedX2, texture);

    /// <param name="texture">None when there is no such photo.</param>
    public void SetSynthesizedX3(Texture? texture)
    {
        m_Shooting.SetActive(false);
        SetPhoto(m_RawImageSynthesizedX3, m_ToggleSynthesizedX3, texture);
    }

    public void SetInteractable(bool value)
    {
        m_IsInteractable = value;
        UpdateButtons();
    }

    /// <summary>What isn't chosen can't be kept.</summary>
    public void UpdateButtons()
    {
        m_ButtonBack.Interactable = m_IsInteractable;
        // With both toggles off only the way back works; one toggle is enough for saving and
        // posting.
        m_ButtonPostingOnSocial.Interactable = m_ButtonSaveStillPicture.Interactable = m_IsInteractable && (isSelectedSynthesizedX2 || isSelectedSynthesizedX3);
    }

    /// <summary>
    /// Checks the flag itself, since a call that doesn't come from the button isn't stopped by the
    /// button's state.
    /// </summary>
    public void OnClickBack()
    {
        // The back key comes here, too.
        if (m_IsInteractable)
        {
            onClickBack.Call();
        }
    }

    public void OnClickPostingOnSocial() => onClickPostingOnSocial.Call();

    public void OnClickSaveStillPicture() => onClickSaveStillPicture.Call();

    public void OnClickSynthesizedX2() => Show(m_RawImageSynthesizedX2);

    public void OnClickSynthesizedX3() => Show(m_RawImageSynthesizedX3);

    private static void SetPhoto(RawImage image, Toggle toggle, Texture? texture)
    {
        image.Texture = texture;
        // One test decides whether the picture is seen, can be chosen and is chosen, so a new
        // photo starts out chosen. The buttons aren't refreshed here; SetInteractable or
        // UpdateButtons must follow.
        image.Enabled = toggle.Interactable = toggle.IsOn = texture is not null;
    }

    private void Show(RawImage picture)
    {
        // Before the photo has come, or when there is none, a touch does nothing.
        if (picture.Texture is not null)
        {
            onClickPhoto.Call(picture);
        }
    }
}
