/*
 * Previews the photos to be posted and collects a message. Open fills the image slots, hides those
 * without a photo, leaves out photos beyond the last slot, empties the input and puts the panel on
 * the back key. Both buttons and the back key end in Finish, which takes the panel off the key,
 * starts closing and calls the chosen callback.
 */
using System;
using System.Collections.Generic;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.AugmentedRealityMode;

/// <summary>Shows what is going to be posted, and takes some words of the player's.</summary>
public sealed class PostPanel : Component
{
    private const int FixedTextId = 9100000;

    /// <summary>The side of the square in which a photo stands.</summary>
    private const float PhotoRoom = 372;

    [Authored] private RawImage[] m_RawImageArray = [];
    [Authored] private InputField m_InputFieldMessage = null!;
    [Authored] private Text m_TextMessage = null!;

    /// <summary>Gets the player's words, followed by the game's own.</summary>
    public Action<string>? onClickYes { get; set; }

    public Action? onClickNo { get; set; }

    private TweenWindow window => GetComponent<TweenWindow>()!;

    public void Open(IReadOnlyList<Texture> photos)
    {
        for (int i = 0; i < m_RawImageArray.Length; i++)
        {
            RawImage image = m_RawImageArray[i];
            image.GameObject.SetActive(i < photos.Count);
            if (i < photos.Count)
            {
                // The longer side becomes 372 and the other keeps its proportion: 1080 by 1920
                // gives a scale of 0.19375 and a size of 209.25 by 372.
                float scale = PhotoRoom / Math.Max(photos[i].Width, photos[i].Height);
                image.Texture = photos[i];
                image.RectTransform.SizeDelta = new(photos[i].Width * scale, photos[i].Height * scale);
            }
        }

        m_InputFieldMessage.Value = "";
        m_TextMessage.Content = LocalizeManager.instance?.GetServerText(FixedTextId) ?? "";
        GameObject.SetActive(true);
        window.Open();
        BackKey.instance?.Push(GameObject, _ => OnClickNo());
    }

    public void OnClickYes() => Finish(() => onClickYes.Call(m_InputFieldMessage.Value + m_TextMessage.Content));

    public void OnClickNo() => Finish(onClickNo);

    protected override void OnDestroy() => BackKey.instance?.Remove(GameObject);

    private void Finish(Action? action)
    {
        BackKey.instance?.Remove(GameObject);
        window.Close(() => GameObject.SetActive(false));
        // Called outside the window's close callback, which only switches the object off.
        action.Call();
    }
}
