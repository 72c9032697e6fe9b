using System.Collections.Generic;

namespace Engine;

/// <summary>Puts on the screen what the drawing system has culled and sorted; without a window there is none.</summary>
internal interface IPainter
{
    void BeginFrame();

    void Draw(Camera camera, IReadOnlyList<Canvas> canvases);
}
