namespace Engine;

/// <summary>The keys that the game and its text fields know.</summary>
public enum Key
{
    None,
    Escape,
    Enter,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Tab,
    W,
    A,
    S,
    D,
    Q,
    E,
    R,
    F,
    Z,
    C,
    F6,
    F7,
    F8,
    Control,
    Shift,
    Alt,
}
