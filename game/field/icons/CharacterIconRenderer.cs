/*
 * Shows a person's face over a coloured background and keeps it at the position its updater
 * reports. OnCreate wraps the two images, which Initialize needs before it can load textures into
 * them. From then on UpdateIcon turns and moves the icon and works out isVisible anew at each
 * call.
 */
using System;
using System.Numerics;
using App.General;
using Engine;
using Fwk.Core;

namespace App.Field.Icons;

/// <summary>Someone's face, where that person is.</summary>
public sealed class CharacterIconRenderer : IconRenderer, IPointerClickHandler
{
    [Authored] private RawImage m_RawImageBackground = null!;
    [Authored] private RawImage m_RawImageIcon = null!;

    private IconPicture m_Background = null!;
    private IconPicture m_Icon = null!;
    private IUpdater? m_Updater;
    private Action? m_OnPointerClick;

    /// <summary>Knows where the person is.</summary>
    public interface IUpdater
    {
        Vector3 position { get; }
    }

    /// <summary>The main camera has it in its picture.</summary>
    public bool isVisible { get; private set; }

    public void Initialize(string faceTextureName, string faceColorTextureName, IUpdater updater, Action? onPointerClick)
    {
        m_Updater = updater;
        m_OnPointerClick = onPointerClick;
        m_Background.Load(faceColorTextureName, TextureLoader.TextureKind.IconColor);
        m_Icon.Load(faceTextureName, TextureLoader.TextureKind.IconFace);
    }

    public void OnPointerClick(PointerEventData data) => m_OnPointerClick.Call();

    /// <inheritdoc cref="PaintPercentRenderer.FindRoom"/>
    public Rect FindRoom(Vector3 right, Vector3 up)
    {
        // The X scale serves for both sides, so the icon has to be scaled evenly. With a size of
        // 100 by 100, a scale of 0.02 and a centre at (10, 5) along right and up, the result
        // starts at (9, 4) and measures 2 by 2.
        Vector2 size = ((RectTransform)Transform).Rect.Size * Transform.LocalScale.X;
        return new Rect(new Vector2(Vector3.Dot(Transform.LocalPosition, right), Vector3.Dot(Transform.LocalPosition, up)) - (size / 2), size);
    }

    internal override void UpdateIcon(Quaternion rotation)
    {
        base.UpdateIcon(rotation);
        // Without an updater the icon stays where it is. Visibility comes last because it is
        // measured from the rotation and position set here.
        Transform.LocalPosition = m_Updater?.position ?? Transform.LocalPosition;
        isVisible = MainCamera.instance is { } camera && IsSeenBy(camera.cacheCamera);
    }

    protected override void OnCreate() => (m_Background, m_Icon) = (new IconPicture(m_RawImageBackground), new IconPicture(m_RawImageIcon));

    protected override void OnDestroy()
    {
        m_Background.Unload();
        m_Icon.Unload();
        (m_OnPointerClick, m_Updater) = (null, null);
    }

    private bool IsSeenBy(Camera camera)
    {
        // Centre and corner are both projected, and their distance gives half the icon's size in
        // pixels. The icon counts as seen while any part of that box can reach the picture: at a
        // width of 1000 and a half of 50, the centre may lie between -50 and 1050. The test
        // against Near rules out what is behind the camera.
        Vector3 seen = camera.WorldToScreen(Transform.Position);
        Vector3 edge = camera.WorldToScreen(Transform.TransformPoint(new Vector3(((RectTransform)Transform).Rect.Size / 2, 0)));
        Vector2 half = Vector2.Abs(new Vector2(edge.X - seen.X, edge.Y - seen.Y));
        Vector2 size = camera.PixelSize;
        return seen.Z > camera.Near && seen.X > -half.X && seen.X < size.X + half.X && seen.Y > -half.Y && seen.Y < size.Y + half.Y;
    }
}
