/*
 * Shows a monster's picture in a frame chosen by its category and follows the position its updater
 * reports. OnCreate has to run before Initialize, which loads into the IconPicture made there.
 * OnDestroy gives the texture back and lets go of updater and click handler.
 */
using System;
using System.Numerics;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Field.Icons;

/// <summary>A monster's picture in a frame, where that monster is.</summary>
public sealed class MonsterIconRenderer : IconRenderer, IPointerClickHandler
{
    [Authored] private Image m_ImageFrame = null!;
    [Authored] private SpriteSetting m_SpriteSettingFrame = null!;
    [Authored] private RawImage m_RawImageIcon = null!;

    private IconPicture m_Icon = null!;
    private IUpdater? m_Updater;
    private Action? m_OnPointerClick;

    /// <summary>Knows where the monster is.</summary>
    public interface IUpdater
    {
        Vector3 position { get; }
    }

    public void Initialize(string textureName, int dataCategory, IUpdater updater, Action? onPointerClick)
    {
        m_Updater = updater;
        m_OnPointerClick = onPointerClick;
        // Categories count from 1 and sprites from 0, so category 1 takes sprite 0. The frame is
        // hidden when SetSprite returns false.
        m_ImageFrame.Enabled = m_SpriteSettingFrame.SetSprite(m_ImageFrame, dataCategory - 1);
        // Has to follow SetSprite, as the size is taken from the sprite.
        m_ImageFrame.SetNativeSize();
        m_Icon.Load(textureName, TextureLoader.TextureKind.IconMonsters);
    }

    public void OnPointerClick(PointerEventData data) => m_OnPointerClick.Call();

    internal override void UpdateIcon(Quaternion rotation)
    {
        base.UpdateIcon(rotation);
        // Keeps its position while there is no updater.
        Transform.LocalPosition = m_Updater?.position ?? Transform.LocalPosition;
    }

    protected override void OnCreate() => m_Icon = new IconPicture(m_RawImageIcon);

    protected override void OnDestroy()
    {
        m_Icon.Unload();
        (m_OnPointerClick, m_Updater) = (null, null);
    }
}
