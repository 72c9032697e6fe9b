using System;
using System.Globalization;
using System.Numerics;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;
using Fwk.Math;

namespace App.Field.Icons;

/// <summary>The label of a land: a plate with its name and, while it is open, how much of it the player has opened.</summary>
public sealed class PaintPercentRenderer : Component, IBlock
{
    /// <summary>How far the name reaches into the round ends of its plate.</summary>
    private const float Overlap = 16;

    /// <summary>Labels keep a size at which they can be read.</summary>
    private const float ScaleMin = 0.8f;
    private const float ScaleMax = 1.15f;

    [Authored] private Image m_ImageName = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImagePercent = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextPercent = null!;
    [Authored] private GameObject m_PercentInformation = null!;

    /// <summary>Of the gauge; the lowest rate first.</summary>
    [Authored] private PercentColor[] m_PercentColors = [];

    /// <summary>The percent's ground before all is open, and after.</summary>
    [Authored] private SpriteSetting m_BackgroundSpriteSetting = null!;

    private Action<bool>? m_OnPointerClick;
    private bool m_OpenMode;
    private Vector2d m_Location;
    private Vector2 m_Aside;

    public int percent { get; private set; }

    /// <summary>The percent shows.</summary>
    public bool isOpen => m_PercentInformation.ActiveSelf;

    public void Activate() => GameObject.SetActive(true);

    public void Deactivate() => GameObject.SetActive(false);

    /// <inheritdoc cref="PaintPercentManager.Get"/>
    public void Initialize(string name, int percent, Vector2d location, bool firstOpen, bool openMode, Action<bool>? onPointerClick)
    {
        m_Location = location;
        m_OpenMode = openMode;
        m_OnPointerClick = onPointerClick;
        m_ImageName.RaycastTarget = !openMode;
        m_TextName.Content = GetShownName(name);

        RectTransform plate = m_ImageName.RectTransform;
        Vector4 border = m_ImageName.Sprite?.Border ?? default;
        plate.SizeDelta = plate.SizeDelta with { X = m_TextName.PreferredSize.X - Overlap + border.X + border.Z };

        SetOpen(firstOpen);
        this.percent = -1;
        SetPercent(percent);
    }

    public void SetOpen(bool open) => m_PercentInformation.SetActive(open);

    public void SetPercent(int percent)
    {
        if (percent == this.percent)
        {
            return;
        }

        this.percent = percent;
        m_TextPercent.Content = percent.ToString(CultureInfo.InvariantCulture);
        m_BackgroundSpriteSetting.SetSprite(m_ImageBackground, percent > 99 ? 1 : 0);
        m_ImagePercent.Color = GetPercentColor(percent);
        m_ImagePercent.FillAmount = percent * 0.01f;
    }

    public void OnClick()
    {
        if (!m_OpenMode)
        {
            m_OnPointerClick.Call(!isOpen);
        }
    }

    /// <summary>Faces the camera, and keeps to its land as the map is drawn now.</summary>
    public void UpdateRenderer(Quaternion rotation)
    {
        Transform.Rotation = rotation;
        OnResetPosition();
    }

    public void OnResetPosition()
    {
        if (MapManager.instance is { } map && MapLocationObserver.instance is { } origin && CameraController.instance is { } camera)
        {
            Vector3 world = Convert.CalculateWorldPosition(origin.centerLocation, m_Location);
            Transform.LocalPosition = ((world - camera.rootRelativePosition) * map.zoomBaseScale_Total) + Vector3.Transform(new Vector3(m_Aside, 0), Transform.Rotation);
            Transform.LocalScale = new Vector3(float.Clamp(map.zoomBaseScale_ForUI, ScaleMin, ScaleMax));
        }
    }

    /// <summary>Puts it so far right of its place and above it on the screen, in the map's units.</summary>
    public void StepAside(Vector2 way)
    {
        if (way != m_Aside)
        {
            m_Aside = way;
            OnResetPosition();
        }
    }

    /// <summary>The room that it takes on the screen, in the map's units.</summary>
    /// <param name="right">The way right on the screen.</param>
    /// <param name="up">The way up.</param>
    public Rect FindRoom(Vector3 right, Vector3 up)
    {
        RectTransform plate = m_ImageName.RectTransform;
        float scale = Transform.LocalScale.X * plate.Parent!.LocalScale.X;
        Rect room = plate.Rect;
        float height = isOpen ? room.Height + ((RectTransform)m_PercentInformation.Transform).Rect.Height : room.Height;
        Vector2 middle = new(Vector3.Dot(Transform.LocalPosition, right), Vector3.Dot(Transform.LocalPosition, up));
        return new Rect(middle - (new Vector2(room.Width / 2, room.Height) * scale), new Vector2(room.Width, height) * scale);
    }

    /// <summary>The last of the names between bars, without its spaces.</summary>
    private static string GetShownName(string name)
    {
        string[] parts = name.Split('|', StringSplitOptions.RemoveEmptyEntries);
        return (parts.Length > 0 ? parts[^1] : name).Replace(" ", "", StringComparison.Ordinal).Replace("\u3000", "", StringComparison.Ordinal);
    }

    private Color GetPercentColor(int percent) =>
        (Array.FindLast(m_PercentColors, step => step.rate <= percent) ?? m_PercentColors[0]).color;

    public sealed class PercentColor
    {
        [Authored] private int m_Rate;
        [Authored] private Color m_Color;

        public int rate => m_Rate;

        public Color color => m_Color;
    }
}
