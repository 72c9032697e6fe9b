namespace Engine;

/// <summary>Takes the corners and triangles of a graphic while it is built.</summary>
public sealed class VertexHelper
{
    public void AddRectangle(Rect place, Color color) => throw new System.NotImplementedException();
}
