using System.Collections.Generic;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>
/// Keeps the memory of pictures that have left the graphics card for others of the same size, such as the next image of the ground:
/// where the processor draws, new memory costs more than all that is written to it.
/// </summary>
internal sealed class SparePictures(GL gl)
{
    private const int Most = 8;

    private readonly List<(int Width, int Height, uint Name)> m_Spare = [];

    /// <summary>A texture of that size with all smaller ones; 0 when there is none.</summary>
    public uint Take(int width, int height)
    {
        int index = m_Spare.FindLastIndex(spare => spare.Width == width && spare.Height == height);
        if (index < 0)
        {
            return 0;
        }

        uint name = m_Spare[index].Name;
        m_Spare.RemoveAt(index);
        return name;
    }

    public void Give(int width, int height, uint name)
    {
        m_Spare.Add((width, height, name));
        if (m_Spare.Count > Most)
        {
            gl.DeleteTexture(m_Spare[0].Name);
            m_Spare.RemoveAt(0);
        }
    }
}
