using System;

namespace Engine;

/// <summary>What the keys do in this frame, apart from those that a text field has taken.</summary>
internal sealed class Keyboard
{
    private readonly State[] m_States = new State[Enum.GetValues<Key>().Length];

    [Flags]
    private enum State
    {
        None = 0,
        Held = 1,
        Pressed = 2,
        Released = 4,

        /// <summary>Pressed into a text field: nobody else hears of it, nor of its release.</summary>
        Taken = 8,
    }

    public bool IsHeld(Key key) => Has(key, State.Held);

    public bool WasPressed(Key key) => Has(key, State.Pressed);

    public bool WasReleased(Key key) => Has(key, State.Released);

    public void BeginFrame()
    {
        foreach (ref State state in m_States.AsSpan())
        {
            state &= ~(State.Pressed | State.Released);
        }
    }

    /// <summary>False when it was down already, or is typed into a field.</summary>
    public bool Press(Key key, bool isTaken)
    {
        ref State state = ref m_States[(int)key];
        if (isTaken)
        {
            state |= State.Taken;
        }

        if ((state & (State.Held | State.Taken)) != 0)
        {
            return false;
        }

        state |= State.Held | State.Pressed;
        return true;
    }

    public void Release(Key key)
    {
        ref State state = ref m_States[(int)key];
        if ((state & State.Taken) == 0 && (state & State.Held) != 0)
        {
            state |= State.Released;
        }

        state &= ~(State.Held | State.Taken);
    }

    private bool Has(Key key, State state) => (m_States[(int)key] & state) != 0;
}
