using System.Numerics;

namespace Engine;

/// <summary>Takes the raw events of a window or a test and gives them, once a frame, to the interface, the colliders, the gestures and the keys.</summary>
public sealed class InputSystem
{
    /// <summary>A finger or the mouse touched; positions are pixels of the play area from its lower left.</summary>
    public void Press(int finger, Vector2 position)
    {
    }

    public void Move(int finger, Vector2 position)
    {
    }

    public void Release(int finger, Vector2 position)
    {
    }

    public void Wheel(Vector2 position, float steps)
    {
    }

    public void KeyDown(Key key)
    {
    }

    public void KeyUp(Key key)
    {
    }

    /// <summary>Text as the keyboard or the input method gives it.</summary>
    public void Type(string text)
    {
    }

    internal void Run()
    {
    }
}
