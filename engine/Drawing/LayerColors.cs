using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A colour for each layer.</summary>
[InlineArray(32)]
internal struct LayerColors
{
    private Vector3 m_First;
}
