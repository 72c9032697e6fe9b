using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Finds what a touch meets in the interface.</summary>
internal static class HitTest
{
    /// <summary>Adds all graphics that take a touch at a point of the screen, the foremost first.</summary>
    public static void Collect(Vector2 screenPoint, List<Graphic> hits)
    {
        IReadOnlyList<Canvas> canvases = EngineHost.Current.Drawing.Canvases;
        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            IReadOnlyList<Graphic> graphics = canvases[i].Graphics;
            for (int k = graphics.Count - 1; k >= 0; k--)
            {
                if (graphics[k].Contains(screenPoint))
                {
                    hits.Add(graphics[k]);
                }
            }
        }
    }
}
