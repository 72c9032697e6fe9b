using System;
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.TreasureBoxOpening;

/// <summary>The stage on which boxes open. What is new rises out of them as a large picture.</summary>
public sealed class TreasureBoxView : Component
{
    /// <summary>Seconds for which a picture is looked at before the next thing happens.</summary>
    [Authored] private float m_AnimationTime = 1;

    /// <summary>Plays whenever its object is switched on.</summary>
    [Authored] private Animator m_ItemAnimator = null!;
    [Authored] private RawImage m_SpriteRenderer = null!;
    [Authored] private Transform m_ModelRoot = null!;
    [Authored] private Camera m_ViewCamera = null!;
    [Authored] private Camera m_BackGroundCamera = null!;
    [Authored] private Transform m_ItemImagePopUpRoot = null!;

    private LoadedPicture m_Picture = null!;

    public Transform modelRoot => m_ModelRoot;

    public Transform itemSpriteRoot => m_SpriteRenderer.Transform;

    public Camera viewCamera => m_ViewCamera;

    /// <summary>What it sees lies behind the boxes.</summary>
    public Camera backGroundCamera => m_BackGroundCamera;

    public Transform itemImagePopUpRoot => m_ItemImagePopUpRoot;

    public void ShowItem(ItemWork itemWork, Action? onFinish) => ShowItem(itemWork.detailedTextureName, onFinish);

    /// <param name="detailedTextureName">One without a picture is over at once.</param>
    /// <param name="onFinish">Called when it has been looked at.</param>
    public void ShowItem(string detailedTextureName, Action? onFinish)
    {
        HideItem();
        m_Picture.Show(detailedTextureName, null, () =>
        {
            if (m_SpriteRenderer.Texture is null)
            {
                onFinish.Call();
                return;
            }

            SetItemVisible(true);
            StartRoutine(this.CallAfterWaitForSeconds(m_AnimationTime, onFinish));
        });
    }

    public void HideItem()
    {
        m_Picture.Clear();
        SetItemVisible(false);
    }

    protected override void OnCreate() => m_Picture = Owns(new LoadedPicture(m_SpriteRenderer, TextureLoader.TextureKind.IconItemImages));

    private void SetItemVisible(bool isVisible)
    {
        m_SpriteRenderer.GameObject.SetActive(isVisible);
        m_ItemAnimator.GameObject.SetActive(isVisible);
    }
}
