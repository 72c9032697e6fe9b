using System.Collections.Generic;

namespace Engine;

/// <summary>Puts on the screen what the drawing system has culled and sorted; without a window there is none.</summary>
internal interface IPainter
{
    void BeginFrame();

    /// <param name="camera">Names the target and what of it is wiped.</param>
    /// <param name="list">The meshes that it sees.</param>
    /// <param name="canvases">The interface that it sees, in order.</param>
    void Draw(Camera camera, DrawList list, IReadOnlyList<Canvas> canvases);

    /// <summary>See <see cref="Texture.Prepare"/>.</summary>
    bool Prepare(Texture texture);

    /// <summary>The colours of a picture as the content of a PNG file.</summary>
    byte[] ToPng(RenderTexture picture);

    /// <summary>The colours of a picture, the lowest row first.</summary>
    byte[] Read(RenderTexture picture);

    /// <summary>All cameras have drawn.</summary>
    void EndFrame();
}
