namespace Engine;

/// <summary>Which button of the mouse a pointer event comes from; a finger counts as the left one.</summary>
public enum PointerButton
{
    Left,
    Right,
    Middle,
}
