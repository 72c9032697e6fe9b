namespace Engine;

public enum SelectionState
{
    Normal,

    /// <summary>The mouse is over it.</summary>
    Highlighted,
    Pressed,

    /// <summary>It can't be used now.</summary>
    Disabled,
}
