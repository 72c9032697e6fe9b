/*
 * Turns words such as '320x96 bottomRight 60 48' into anchors, pivot, size and position of a
 * RectTransform. TryRead sorts the words into a Sides value, and Apply works each axis out from
 * it: fixed at an edge where there is a size, stretched with the parent where there is none.
 * KeepSize works on the text alone, earlier, when one rect is written over another.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>The words for a place in the parent's rectangle: size, edge or corner, how far inside it.</summary>
internal static class RectWords
{
    private const string Fill = "fill";

    private static readonly Dictionary<string, Vector2> s_Places = new(StringComparer.Ordinal)
    {
        ["bottomLeft"] = new(0, 0),
        ["bottom"] = new(0.5f, 0),
        ["bottomRight"] = new(1, 0),
        ["left"] = new(0, 0.5f),
        ["center"] = new(0.5f, 0.5f),
        ["right"] = new(1, 0.5f),
        ["topLeft"] = new(0, 1),
        ["top"] = new(0.5f, 1),
        ["topRight"] = new(1, 1),
    };

    /// <summary>A new place without a size of its own keeps the one from before.</summary>
    public static Written KeepSize(Written before, Written after)
    {
        if (before.Text is null || after.Text is null || after.Text.StartsWith(Fill, StringComparison.Ordinal))
        {
            return after;
        }

        // '320x96 bottomRight 60 48' followed by 'top 0 10' gives '320x96 top 0 10'. The size can
        // simply go in front, as TryRead takes it at any position.
        string? size = Array.Find(before.Text.Split(' '), IsSize);
        return size is null || Array.Exists(after.Text.Split(' '), IsSize) ? after : after with { Text = $"{size} {after.Text}" };
    }

    /// <param name="rect">What is placed.</param>
    /// <param name="words">None fills the parent.</param>
    /// <param name="pivot">About which point it turns, if not the one that it hangs by.</param>
    /// <param name="ownSize">Where the words name no size.</param>
    public static void Apply(RectTransform rect, Written? words, Written? pivot, Vector2 ownSize, FaultList faults)
    {
        // The default has no size on either axis, so without words, or with a word that can't be
        // read, the rectangle fills its parent.
        Sides sides = default;
        if (words?.Text is { } text && !TryRead(text, ownSize, out sides))
        {
            faults.Add(words.Place, $"'{text}' is no place: size, edge and distances, such as '320x96 bottomRight 60 48', or 'fill'", text, s_Places.Keys);
        }

        Vector2 point = sides.Edge ?? new Vector2(0.5f);
        if (pivot?.Text is { } about)
        {
            if (s_Places.TryGetValue(about, out Vector2 named))
            {
                point = named;
            }
            else if (Numbers.Read(about) is { Length: 2 } numbers)
            {
                point = new Vector2(numbers[0], numbers[1]);
            }
            else
            {
                faults.Add(pivot.Place, $"'{about}' is no pivot", about, s_Places.Keys);
            }
        }

        (Vector2 min, Vector2 max, Vector2 size, Vector2 position) = (default, Vector2.One, default, default);
        for (int axis = 0; axis < 2; axis++)
        {
            if (sides.Size is { } own && !float.IsNaN(own[axis]))
            {
                // TryRead gives an edge whenever it gives a size. Distances point inwards, so they
                // turn negative at edge 1. The last term makes up for the pivot: '320x96
                // bottomRight 60 48' is at -60, 48 when hung by its corner and at -220, 96 with a
                // center pivot, which is the same rectangle.
                float edge = sides.Edge!.Value[axis];
                min[axis] = max[axis] = edge;
                size[axis] = own[axis];
                position[axis] = (edge == 1 ? -sides.Low[axis] : sides.Low[axis]) + ((point[axis] - edge) * own[axis]);
            }
            else
            {
                // The anchors span the parent here, so the size is the difference to the parent's.
                // 'fill 10 20 30 40' has 10 left and 30 right: size -40, and with the pivot in the
                // middle position 10 - 20 = -10.
                size[axis] = -sides.Low[axis] - sides.High[axis];
                position[axis] = sides.Low[axis] + (point[axis] * size[axis]);
            }
        }

        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta, rect.AnchoredPosition) = (min, max, point, size, position);
    }

    private static bool TryRead(string text, Vector2 ownSize, out Sides sides)
    {
        sides = default;
        Vector2? size = null;
        Vector2? edge = null;
        bool fills = false;
        List<float> numbers = [];
        // Words may come in any order, and only the numbers depend on theirs. A second edge or
        // size fits no branch and makes the text unreadable.
        foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == Fill)
            {
                fills = true;
            }
            else if (edge is null && s_Places.TryGetValue(word, out Vector2 place))
            {
                edge = place;
            }
            else if (Numbers.TryRead(word, out float number))
            {
                numbers.Add(number);
            }
            else if (size is null && TryReadSize(word, out Vector2 written))
            {
                size = written;
            }
            else
            {
                return false;
            }
        }

        if (fills)
        {
            // Left, top, right, bottom.
            float[]? distances = numbers.Count switch
            {
                0 => [0, 0, 0, 0],
                1 => [numbers[0], numbers[0], numbers[0], numbers[0]],
                4 => [.. numbers],
                _ => null,
            };
            // Low takes left and bottom, High takes right and top, to match axes that run from the
            // lower left.
            sides = distances is null ? default : new Sides(null, null, new Vector2(distances[0], distances[3]), new Vector2(distances[2], distances[1]));
            return distances is not null && edge is null && size is null;
        }

        Vector2 distance = numbers.Count == 2 ? new Vector2(numbers[0], numbers[1]) : default;
        // The distance goes in for both sides, so an axis with * is inset equally: '*x48 top 20 0'
        // leaves 20 free on the left and on the right. On an axis with a length only Low counts.
        sides = new Sides(size ?? ownSize, edge ?? new Vector2(0.5f), distance, distance);
        return numbers.Count is 0 or 2;
    }

    private static bool IsSize(string word) => TryReadSize(word, out _);

    /// <summary>"320x96"; a * is as long as the parent and reads as no number.</summary>
    private static bool TryReadSize(string word, out Vector2 size)
    {
        size = default;
        int cross = word.IndexOf('x', StringComparison.Ordinal);
        return cross > 0 && TryReadLength(word.AsSpan(0, cross), out size.X) && TryReadLength(word.AsSpan(cross + 1), out size.Y);
    }

    private static bool TryReadLength(ReadOnlySpan<char> text, out float length)
    {
        if (text is "*")
        {
            length = float.NaN;
            return true;
        }

        // Numbers.TryRead refuses anything that isn't finite, so NaN in a size can only come from
        // a *.
        return Numbers.TryRead(text, out length) && length >= 0;
    }

    /// <summary>Distances are from the lower left and the upper right. Without a size, or with none on an axis, it stretches between them.</summary>
    private readonly record struct Sides(Vector2? Size, Vector2? Edge, Vector2 Low, Vector2 High);
}
