/*
 * Draws a whole number as a row of sprites, placed from right to left. CollectGlyphs breaks
 * m_Value into m_Glyphs, last digit first and the sign at the end; CalculateDisplaySize refills
 * that list and measures it, and OnPopulate then walks the same list, so it must measure before it
 * draws. Setters that change what shows mark vertices and layout dirty.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Shows a whole number by one sprite a digit.</summary>
public sealed class NumbersImage : Graphic
{
    private readonly List<Sprite> m_Glyphs = [];

    /// <summary>The digits from 0 to 9.</summary>
    [Authored] private Sprite[] m_NumberSprites = [];
    [Authored] private Sprite? m_PlusSprite;
    [Authored] private Sprite? m_MinusSprite;
    [Authored] private Anchor m_Anchor = Anchor.MiddleCenter;
    [Authored] private int m_Value;

    /// <summary>The most digits that show, the last ones, and the width to fill with zeros.</summary>
    [Authored] private int m_Digit;
    [Authored] private int m_Space;
    [Authored] private bool m_FillZero;

    /// <summary>Where the number stands in its rectangle.</summary>
    public enum Anchor
    {
        /// <summary>
        /// GetAnchorPivot computes with these numbers: row by row from the upper left, three to a
        /// row.
        /// </summary>
        UpperLeft = 0,
        UpperCenter = 1,
        UpperRight = 2,
        MiddleLeft = 3,
        MiddleCenter = 4,
        MiddleRight = 5,
        LowerLeft = 6,
        LowerCenter = 7,
        LowerRight = 8,
    }

    public int value { get => m_Value; set => Set(ref m_Value, value); }

    public int digit { get => m_Digit; set => Set(ref m_Digit, value); }

    public Sprite[] numberSprites
    {
        get => m_NumberSprites;
        set
        {
            m_NumberSprites = value;
            SetAllDirty();
        }
    }

    public override Vector2 PreferredSize => m_NumberSprites is [var zero, ..] ? zero.Size : Vector2.Zero;

    /// <summary>Takes the room of the largest number that it can show.</summary>
    public override void SetNativeSize()
    {
        if (m_NumberSprites.Length > 0)
        {
            RectTransform.AnchorMax = RectTransform.AnchorMin;
            RectTransform.SizeDelta = CalculateDisplayMaxSize();
        }
    }

    /// <summary>The size of what shows now; its height is the average of its signs.</summary>
    public Vector2 CalculateDisplaySize()
    {
        CollectGlyphs();
        if (m_Glyphs.Count == 0)
        {
            return Vector2.Zero;
        }

        Vector2 sum = Vector2.Zero;
        foreach (Sprite glyph in m_Glyphs)
        {
            sum += GetSpriteSize(glyph);
        }

        // One gap fewer than signs: three of 20 with a space of 2 take 64.
        return new Vector2(sum.X + ((m_Glyphs.Count - 1) * m_Space), sum.Y / m_Glyphs.Count);
    }

    public Vector2 CalculateDisplayMaxSize()
    {
        Vector2 largest = Vector2.Zero;
        foreach (Sprite sprite in m_NumberSprites)
        {
            largest = Vector2.Max(largest, GetSpriteSize(sprite));
        }

        Vector2 sign = Vector2.Max(GetSpriteSize(m_PlusSprite), GetSpriteSize(m_MinusSprite));
        int count = m_PlusSprite is null && m_MinusSprite is null ? m_Digit : m_Digit + 1;
        // Three digits of at most 20, a sign of 10 and a space of 2 give 60 + 10 + 3 * 2 = 76;
        // int.Max keeps the gaps from going negative.
        return new Vector2((largest.X * m_Digit) + sign.X + (m_Space * int.Max(0, count - 1)), float.Max(largest.Y, sign.Y));
    }

    protected override void OnPopulate(VertexHelper vertices)
    {
        if (m_NumberSprites.Length == 0)
        {
            base.OnPopulate(vertices);
            return;
        }

        Rect rect = RectTransform.Rect;
        Vector2 size = CalculateDisplaySize();
        Vector2 pivot = GetAnchorPivot(m_Anchor);
        // The right edge of the row: in a rectangle from -50 to 50, a centred row of 64 ends at
        // 32, midway between 14 (flush left) and 50 (flush right).
        float right = float.Lerp(rect.X + size.X, rect.XMax, pivot.X);
        float bottom = float.Lerp(rect.Y, rect.YMax - size.Y, pivot.Y);
        foreach (Sprite glyph in m_Glyphs)
        {
            Vector2 place = GetSpriteSize(glyph);
            vertices.Use(glyph);
            vertices.AddRectangle(new Rect(right - place.X, bottom, place.X, place.Y), Color);
            right -= place.X + m_Space;
        }
    }

    private static Vector2 GetSpriteSize(Sprite? sprite) => sprite is null ? Vector2.Zero : Vector2.Round(sprite.Size);

    /// <summary>
    /// MiddleRight, 5, is column 2 and row 1, which gives (1, 0.5); Y is turned round because rows
    /// count from above.
    /// </summary>
    private static Vector2 GetAnchorPivot(Anchor anchor) => new((int)anchor % 3 / 2f, 1 - ((int)anchor / 3 / 2f));

    /// <summary>What shows, from the last digit to the sign.</summary>
    private void CollectGlyphs()
    {
        m_Glyphs.Clear();
        // As a long, since the absolute value of int.MinValue does not fit an int.
        long rest = long.Abs(m_Value);
        // The test for i == 0 lets 0 show as a digit. With m_Digit 3, 1234 gives 4, 3, 2, and 7
        // gives 7 alone or, filled, 7, 0, 0.
        for (int i = 0; i < m_Digit && (i == 0 || rest > 0 || m_FillZero); i++)
        {
            m_Glyphs.Add(m_NumberSprites[rest % 10]);
            rest /= 10;
        }

        // Comes on top of m_Digit, and not for 0; added last, it stands leftmost.
        if ((m_Value > 0 ? m_PlusSprite : m_Value < 0 ? m_MinusSprite : null) is { } sign)
        {
            m_Glyphs.Add(sign);
        }
    }

    private void Set(ref int field, int value)
    {
        if (field != value)
        {
            field = value;
            SetAllDirty();
        }
    }

    private void SetAllDirty()
    {
        SetVerticesDirty();
        SetLayoutDirty();
    }
}
