using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Takes touches over its rectangle and shows nothing.</summary>
public sealed class GraphicCast : Graphic
{
    [Authored] private bool m_Debug;

    protected override void OnPopulate(VertexHelper vertices)
    {
        if (m_Debug)
        {
            base.OnPopulate(vertices);
        }
    }
}
