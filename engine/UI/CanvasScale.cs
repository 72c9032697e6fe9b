using System;
using System.Numerics;

namespace Engine;

/// <summary>How a canvas's units fall on the pixels of the screen.</summary>
/// <param name="Pixels">In a canvas unit.</param>
/// <param name="Origin">The pixel, with fractions, on which the middle of the canvas lies.</param>
/// <param name="IsFlat">Units and pixels lie along the same axes, so that edges can be put on whole pixels.</param>
internal readonly record struct CanvasScale(float Pixels, Vector2 Origin, bool IsFlat)
{
    public static CanvasScale Of(Canvas canvas)
    {
        Camera? camera = canvas.Camera;
        if (!canvas.InWorld || camera.IsNull())
        {
            Vector2 size = camera.IsNull() ? EngineHost.Current.Screen.Size : camera.PixelSize;
            Canvas root = canvas;
            while (root.Transform.Parent?.GameObject.GetComponentInParent<Canvas>(true) is { } outer)
            {
                root = outer;
            }

            Matrix4x4 inRoot = root.PlaceOf(canvas.Transform);
            Vector3 origin = inRoot.Translation * canvas.ScaleFactor;
            return new CanvasScale(canvas.ScaleFactor, (size / 2) + new Vector2(origin.X, origin.Y), IsShift(inRoot));
        }

        return new CanvasScale(1, default, false);
    }

    /// <summary>
    /// Pixels in a unit of something that stands out in the world. The distance changes all the time, so that sizes go in steps and stay as long as they
    /// will do: every other size would draw new glyphs.
    /// </summary>
    /// <param name="canvas">The canvas.</param>
    /// <param name="place">From the thing to its canvas.</param>
    /// <param name="last">What it was until now; 0 for nothing.</param>
    public static float PixelsInWorld(Canvas canvas, in Matrix4x4 place, float last)
    {
        if (canvas.Camera is not { } camera || camera.IsNull())
        {
            return 1;
        }

        Vector3 middle = Vector3.Transform(place.Translation, canvas.Transform.WorldMatrix);
        float unit = new Vector3(place.M21, place.M22, place.M23).Length() * canvas.Transform.WorldScale.Y;

        // As if it stood straight ahead: beside the camera, where nobody sees it, it would be endlessly large.
        Transform eye = camera.Transform;
        Vector3 ahead = eye.Position + (eye.Forward * MathF.Max(Vector3.Distance(middle, eye.Position), camera.Near));
        float pixels = MathF.Abs(camera.WorldToScreen(ahead + (eye.Up * unit)).Y - camera.WorldToScreen(ahead).Y);
        return (camera.WorldToScreen(middle).Z <= 0 && last > 0) || (pixels < last * 1.05f && pixels > last * 0.6f)
            ? last
            : MathF.Pow(2, MathF.Ceiling(MathF.Log2(Math.Clamp(pixels, 1f / 16, 64)) * 2) / 2);
    }

    /// <summary>Pixels in a unit of something inside the canvas. Its own scale counts in whole steps, so that swelling and shrinking keeps its glyphs.</summary>
    public float PixelsIn(in Matrix4x4 place)
    {
        float scale = new Vector3(place.M21, place.M22, place.M23).Length();
        return scale is > 0.7f and < 1.5f or 0 ? Pixels : Pixels * MathF.Pow(2, MathF.Round(MathF.Log2(scale)));
    }

    /// <summary>Moves a rectangle's edges to the nearest whole pixels, or only its lower left corner.</summary>
    public Matrix4x4 Snap(Rect rect, in Matrix4x4 place, bool keepsSize)
    {
        if (!IsFlat || !IsShift(place))
        {
            return place;
        }

        Vector2 shift = new(place.M41, place.M42);
        Vector2 min = ToPixel(rect.Min + shift);
        Matrix4x4 snapped = Matrix4x4.CreateTranslation(place.Translation);
        Vector2 scale = Vector2.One;
        if (!keepsSize && rect.Width > 0 && rect.Height > 0)
        {
            // What is thinner than a pixel still shows.
            Vector2 max = Vector2.Max(ToPixel(rect.Max + shift), min + new Vector2(1 / Pixels));
            scale = (max - min) / rect.Size;
            snapped.M11 = scale.X;
            snapped.M22 = scale.Y;
        }

        Vector2 moved = min - (rect.Min * scale);
        snapped.M41 = moved.X;
        snapped.M42 = moved.Y;
        return snapped;
    }

    /// <summary>Neither turned nor scaled, but for what hanging something elsewhere in its present place leaves of rounding.</summary>
    private static bool IsShift(in Matrix4x4 place) =>
        IsNear(place.M11, 1) && IsNear(place.M22, 1) && IsNear(place.M12, 0) && IsNear(place.M21, 0) && IsNear(place.M13, 0) && IsNear(place.M23, 0);

    private static bool IsNear(float value, float other) => MathF.Abs(value - other) < 1e-4f;

    private Vector2 ToPixel(Vector2 point) => (Vector2.Round((point * Pixels) + Origin) - Origin) / Pixels;
}
