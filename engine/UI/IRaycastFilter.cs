using System.Numerics;

namespace Engine;

/// <summary>Decides on an object, for it and all below, whether a touch counts; such as for a round button.</summary>
public interface IRaycastFilter
{
    /// <param name="screenPoint">In pixels of the play area.</param>
    /// <param name="camera">What sees the canvas; none for a canvas without one.</param>
    bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera);
}
