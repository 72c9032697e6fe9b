using System.Collections.Generic;
using Engine;

namespace Bench;

/// <summary>Does what a window does for the interface, up to the graphics card.</summary>
internal sealed class MeshPainter : IPainter
{
    public void BeginFrame()
    {
    }

    public void Draw(Camera camera, DrawList list, IReadOnlyList<Canvas> canvases)
    {
        for (int i = 0; i < canvases.Count; i++)
        {
            canvases[i].Mesh.Update(canvases[i]);
        }
    }

    public byte[] ToPng(RenderTexture picture) => [];

    public bool Prepare(Texture texture) => true;

    public byte[] Read(RenderTexture picture) => [];

    public void EndFrame()
    {
    }
}
