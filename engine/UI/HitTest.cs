using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine;

/// <summary>Finds what a touch meets in the interface.</summary>
internal static class HitTest
{
    /// <summary>Whether a touch meets the interface before the world, and not nothing or a label that stands in it.</summary>
    public static bool IsInFront([NotNullWhen(true)] Graphic? hit) => hit is not null && hit.Canvas?.InWorld != true;

    /// <summary>The foremost graphic that takes a touch at a point of the screen, or none.</summary>
    public static Graphic? Find(Vector2 screenPoint)
    {
        if (!new Rect(Vector2.Zero, EngineHost.Current.Screen.Size).Contains(screenPoint))
        {
            return null;
        }

        IReadOnlyList<Canvas> canvases = EngineHost.Current.Drawing.Canvases;
        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            List<Graphic> graphics = canvases[i].Graphics;
            Camera? camera = canvases[i].Camera;
            for (int k = graphics.Count - 1; k >= 0; k--)
            {
                if (graphics[k].Contains(screenPoint, camera))
                {
                    return graphics[k];
                }
            }
        }

        return null;
    }
}
