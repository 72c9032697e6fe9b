using System.Numerics;

namespace Engine;

/// <summary>Tells layout groups and fitters how large something would like to be.</summary>
public interface ILayoutElement
{
    Vector2 PreferredSize { get; }
}
