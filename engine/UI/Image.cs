using System;
using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite, tinted by its colour; a plain rectangle without one.</summary>
public partial class Image : Graphic
{
    private static readonly Rect s_Whole = new(0, 0, 1, 1);

    [Authored] private Sprite? m_Sprite;
    [Authored] private ImageKind m_Kind;
    [Authored] private float m_FillAmount = 1;
    [Authored] private FillOrigin m_FillOrigin;
    [Authored] private bool m_KeepsAspect;

    private Sprite? m_OverrideSprite;

    public Sprite? Sprite { get => m_Sprite; set => Set(ref m_Sprite, value, isSize: true); }

    /// <summary>Shows in place of the sprite for as long as it is set, such as while a button is pressed.</summary>
    public Sprite? OverrideSprite { get => m_OverrideSprite; set => Set(ref m_OverrideSprite, value); }

    public ImageKind Kind { get => m_Kind; set => Set(ref m_Kind, value); }

    /// <summary>How much of a filled image shows, from 0 to 1.</summary>
    public float FillAmount { get => m_FillAmount; set => Set(ref m_FillAmount, value); }

    /// <summary>The edge from which a filled image grows.</summary>
    public FillOrigin FillOrigin { get => m_FillOrigin; set => Set(ref m_FillOrigin, value); }

    public override Vector2 PreferredSize => Shown?.Size ?? Vector2.Zero;

    internal override int ExpectedRectangles => Shown is { } sprite && sprite.Border != default && m_Kind is ImageKind.Sliced or ImageKind.Filled ? 9 : 1;

    private Sprite? Shown => m_OverrideSprite ?? m_Sprite;

    public override void SetNativeSize()
    {
        if (Shown is { } sprite)
        {
            RectTransform.AnchorMax = RectTransform.AnchorMin;
            RectTransform.SizeDelta = sprite.Size;
        }
    }

    protected override void OnPopulate(VertexHelper vertices)
    {
        Rect rect = RectTransform.Rect;
        Sprite? sprite = Shown.IsNull() ? null : Shown;
        Rect visible = m_Kind == ImageKind.Filled ? Filled(rect) : rect;
        if (m_Kind == ImageKind.Filled && m_FillOrigin == FillOrigin.Clock)
        {
            FillClock(vertices, rect, sprite);
        }
        else if (sprite is null)
        {
            vertices.AddRectangle(visible, Color);
        }
        else if (m_Kind == ImageKind.Tiled)
        {
            Tile(vertices, rect, sprite);
        }
        else if (m_Kind != ImageKind.Simple && sprite.Border != default)
        {
            Slice(vertices, rect, visible, sprite);
        }
        else
        {
            Vector2 stretch = rect.Size / sprite.Size;
            if (m_KeepsAspect)
            {
                Vector2 size = sprite.Size * MathF.Min(stretch.X, stretch.Y);
                visible = rect = new Rect(rect.Center - (size / 2), size);
                stretch = size / sprite.Size;
            }

            vertices.Use(sprite, MathF.Max(MathF.Abs(stretch.X), MathF.Abs(stretch.Y)), isAlone: true);
            AddPart(vertices, rect, s_Whole, visible);
        }
    }

    /// <summary>Adds as much of a part as is visible.</summary>
    private void AddPart(VertexHelper vertices, Rect place, Rect uv, Rect visible)
    {
        Vector2 min = Vector2.Max(place.Min, visible.Min);
        Vector2 size = Vector2.Min(place.Max, visible.Max) - min;
        if (!(size.X > 0 && size.Y > 0))
        {
            return;
        }

        Vector2 scale = uv.Size / place.Size;
        vertices.AddRectangle(new Rect(min, size), Color, new Rect(uv.Min + ((min - place.Min) * scale), size * scale));
    }

    private Rect Filled(Rect rect)
    {
        float share = float.Clamp(m_FillAmount, 0, 1);
        return m_FillOrigin switch
        {
            FillOrigin.Right => new Rect(rect.XMax - (rect.Width * share), rect.Y, rect.Width * share, rect.Height),
            FillOrigin.Bottom => rect with { Height = rect.Height * share },
            FillOrigin.Top => new Rect(rect.X, rect.YMax - (rect.Height * share), rect.Width, rect.Height * share),
            _ => rect with { Width = rect.Width * share },
        };
    }

    /// <summary>Corners keep their size, edges and middle stretch; where the borders are too wide for the rectangle, corners shrink in their own shape.</summary>
    private void Slice(VertexHelper vertices, Rect rect, Rect visible, Sprite sprite)
    {
        Vector4 border = sprite.Border;
        float across = rect.Width / MathF.Max(border.X + border.Z, 1e-6f);
        float up = rect.Height / MathF.Max(border.Y + border.W, 1e-6f);
        float scale = Math.Clamp(MathF.Min(across, up), 0, 1);
        vertices.Use(sprite, scale, isAlone: true);
        ReadOnlySpan<float> x = [rect.X, rect.X + (border.X * scale), rect.XMax - (border.Z * scale), rect.XMax];
        ReadOnlySpan<float> y = [rect.Y, rect.Y + (border.Y * scale), rect.YMax - (border.W * scale), rect.YMax];
        ReadOnlySpan<float> u = [0, border.X / sprite.Size.X, 1 - (border.Z / sprite.Size.X), 1];
        ReadOnlySpan<float> v = [0, border.Y / sprite.Size.Y, 1 - (border.W / sprite.Size.Y), 1];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                AddPart(
                    vertices,
                    new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]),
                    new Rect(u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]),
                    visible);
            }
        }
    }

    /// <summary>Repeats the sprite in its own size from the lower left.</summary>
    private void Tile(VertexHelper vertices, Rect rect, Sprite sprite)
    {
        vertices.Use(sprite, isAlone: true);

        // The small rest of a division is no tile of its own.
        int columns = (int)MathF.Ceiling((rect.Width / sprite.Size.X) - 0.01f);
        int rows = (int)MathF.Ceiling((rect.Height / sprite.Size.Y) - 0.01f);
        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
            {
                AddPart(vertices, new Rect(rect.Min + (new Vector2(column, row) * sprite.Size), sprite.Size), s_Whole, rect);
            }
        }
    }

    private void Set<T>(ref T field, T value, bool isSize = false)
    {
        if (System.Collections.Generic.EqualityComparer<T>.Default.Equals(field, value))
        {
            return;
        }

        field = value;
        SetVerticesDirty();
        if (isSize)
        {
            SetLayoutDirty();
        }
    }
}

public enum ImageKind
{
    Simple,
    Sliced,
    Tiled,
    Filled,
}

public enum FillOrigin
{
    Left,
    Right,
    Bottom,
    Top,

    /// <summary>From the middle of the top edge around, as the hand of a clock goes. Borders stretch with it.</summary>
    Clock,
}
