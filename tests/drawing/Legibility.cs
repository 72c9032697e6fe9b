/*
 * Examines all texts under the given trees and yields a sentence for each fault, so an empty
 * result means that everything can be read. FindFaults takes size and line breaks from the text's
 * own layout, then asks FindLetters for the part of the screen that the letters cover. With that
 * it checks the screen's edges and compares the text with those seen before it. The result is
 * lazy: nothing is checked until a caller enumerates it.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;

namespace Tests;

/// <summary>Finds texts that a player can't read well: too large for their place, off the screen, or one over the other.</summary>
internal static class Legibility
{
    /// <summary>Of all texts that show in these trees, which are drawn with one another.</summary>
    public static IEnumerable<string> FindFaults(EngineHost host, IEnumerable<GameObject> trees)
    {
        // Blank texts are left out, as they have nothing to read and might have no line whose
        // width could be taken below.
        Text[] texts = [.. trees.SelectMany(tree => tree.GetComponentsInChildren<Text>()).Where(text => !string.IsNullOrWhiteSpace(text.Content))];
        List<(Text Text, Vector2 Min, Vector2 Max)> seen = [];
        foreach (Text text in texts)
        {
            string name = $"{text.GameObject.Path} '{text.Content}'";
            Vector2 place = text.RectTransform.Rect.Size;
            float width = text.Lines.ToArray().Max(line => line.Width);
            // One unit of excess is tolerated, so that rounding in the layout doesn't count as a
            // fault.
            if (width > place.X + 1 || text.PreferredSize.Y > place.Y + 1)
            {
                yield return $"{name} needs {width:F0} x {text.PreferredSize.Y:F0} and has {place.X:F0} x {place.Y:F0}";
            }

            // On something that can be pressed, only line breaks written in the content are
            // accepted; one more line means that the label was wrapped.
            if (text.GameObject.GetComponentInParent<Selectable>() is not null && text.Lines.Length > text.Content.Split('\n').Length)
            {
                yield return $"{name} is broken into {text.Lines.Length} lines";
            }

            (Vector2 min, Vector2 max) = FindLetters(text);
            // Inside a mask, text may run past the edge, since the player can scroll to it.
            bool scrolls = text.GameObject.GetComponentInParent<Mask>() is not null;
            if (!scrolls && (min.X < 0 || min.Y < 0 || max.X > host.Screen.Size.X || max.Y > host.Screen.Size.Y))
            {
                yield return $"{name} is off the screen";
            }

            foreach ((Text other, Vector2 otherMin, Vector2 otherMax) in seen)
            {
                if (IsSameLabel(text, other))
                {
                    continue;
                }

                // The comparisons are strict, so texts that merely touch don't count as
                // overlapping.
                if (min.X < otherMax.X && otherMin.X < max.X && min.Y < otherMax.Y && otherMin.Y < max.Y)
                {
                    yield return $"{name} lies over {other.GameObject.Path} '{other.Content}'";
                }
            }

            // Added only after the comparison, so a text never meets itself and each pair is
            // reported once at most.
            seen.Add((text, min, max));
        }
    }

    /// <summary>What is on covers what the toggle shows while it is off.</summary>
    private static bool IsSameLabel(Text text, Text other) =>
        text.Content == other.Content && text.GameObject.GetComponentInParent<Toggle>() is { IsOn: true } toggle && other.Transform.IsChildOf(toggle.Transform);

    /// <summary>The part of the screen that a text's letters cover, without the air between lines. Nothing, where a list cuts them off.</summary>
    private static (Vector2 Min, Vector2 Max) FindLetters(Text text)
    {
        Rect rect = text.RectTransform.Rect;
        // Lines are measured from the upper left corner of the text's rectangle, with Y pointing
        // up.
        Vector2 corner = new(rect.Min.X, rect.Max.Y);
        Camera? camera = text.GameObject.GetComponentInParent<Canvas>()?.Camera;
        TextLine[] lines = text.Lines.ToArray();
        Vector2[] corners = [.. lines.SelectMany(line =>
        {
            float air = line.Height * 0.15f;
            return new[] { new Vector2(line.Left, line.Top - air), new Vector2(line.Left + line.Width, line.Top - line.Height + air) };
        }).Select(point => CanvasPlane.WorldToScreen(text.RectTransform.TransformPoint(new Vector3(corner + point, 0)), camera))];
        (Vector2 min, Vector2 max) = (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        // Cuts the area down to the mask's rectangle, so that letters scrolled out of sight don't
        // collide with texts beside the list.
        if (text.GameObject.GetComponentInParent<Mask>()?.Transform is RectTransform list)
        {
            min = Vector2.Max(min, CanvasPlane.WorldToScreen(list.TransformPoint(new Vector3(list.Rect.Min, 0)), camera));
            max = Vector2.Min(max, CanvasPlane.WorldToScreen(list.TransformPoint(new Vector3(list.Rect.Max, 0)), camera));
        }

        return (min, max);
    }
}
