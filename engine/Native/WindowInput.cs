/*
 * Turns SDL events into pointer, key and text calls on the input system, and keeps the platform's
 * text input in step with the field being typed into. Handle takes one event at a time and
 * converts its position to pixels of the play area, counted from its lower left corner. Both
 * conversions use what Resize stored, so Resize has to come first and again after each change of
 * the window. FollowTextField stands apart from the events: it compares the input system's field
 * with the one it saw last, so it notices a change only when it is called again.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine.Native;

/// <summary>Translates the window's mouse, fingers and keys for the input system.</summary>
internal sealed unsafe class WindowInput(InputSystem input)
{
    /// <summary>
    /// The index is the finger's number and null marks a free one. Entries are never removed, since
    /// that would shift the numbers of fingers that still touch.
    /// </summary>
    private readonly List<SDL_FingerID?> m_Fingers = [];
    private RectTransform? m_TextField;
    /// <summary>
    /// In pixels, with Y counted from the window's lower edge. FromTouch relies on equal bars at
    /// the left and right: it takes the window's width to be Width + 2 * X.
    /// </summary>
    private Viewport m_PlayArea;
    private int m_Height;
    private float m_Density = 1;

    /// <summary>Where the play area stands in a window of that height, and the pixels in a unit of the mouse.</summary>
    public void Resize(Viewport playArea, int height, float density) => (m_PlayArea, m_Height, m_Density) = (playArea, height, density);

    /// <summary>
    /// Presses and the wheel count only inside the play area. Mouse moves and releases pass from
    /// anywhere, so that a drag that ends on a bar still ends; their positions can therefore be
    /// negative or too large.
    /// </summary>
    public void Handle(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.button == SDL_BUTTON_LEFT && IsInPlayArea(FromMouse(happened.button.x, happened.button.y)):
                input.Press(0, FromMouse(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.button == SDL_BUTTON_LEFT:
                input.Release(0, FromMouse(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.button == SDL_BUTTON_RIGHT && IsInPlayArea(FromMouse(happened.button.x, happened.button.y)):
                input.PressRight(FromMouse(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.button == SDL_BUTTON_RIGHT:
                input.ReleaseRight();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Vector2 place = FromMouse(happened.motion.x, happened.motion.y);
                input.Move(0, place);
                input.MoveRight(place);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL when IsInPlayArea(FromMouse(happened.wheel.mouse_x, happened.wheel.mouse_y)):
                input.Wheel(FromMouse(happened.wheel.mouse_x, happened.wheel.mouse_y), happened.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN when IsInPlayArea(FromTouch(happened.tfinger)):
                // Only here can a finger get a new number. One that lands on a bar gets none, so
                // the checks of m_Fingers below drop its later events, even when it slides into
                // the play area.
                input.Press(Number(happened.tfinger.fingerID), FromTouch(happened.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION when m_Fingers.Contains(happened.tfinger.fingerID):
                input.Move(Number(happened.tfinger.fingerID), FromTouch(happened.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP when m_Fingers.Contains(happened.tfinger.fingerID):
                int finger = Number(happened.tfinger.fingerID);
                input.Release(finger, FromTouch(happened.tfinger));
                // The number is freed only after the release has gone out under it; the next
                // finger down may take it.
                m_Fingers[finger] = null;
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED when m_Fingers.Contains(happened.tfinger.fingerID):
                int taken = Number(happened.tfinger.fingerID);
                // The system took the touch away, so it ends without a place and not as a release.
                input.Cancel(taken);
                m_Fingers[taken] = null;
                break;
            // Keys that KeyOf doesn't know come back as Key.None and are dropped here.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when KeyOf(happened.key.key) is not Key.None and Key pressed:
                input.KeyDown(pressed);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when KeyOf(happened.key.key) is not Key.None and Key released:
                input.KeyUp(released);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.Type(happened.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                input.Compose(happened.edit.GetText() ?? "");
                break;
        }
    }

    /// <summary>Asks for text only while there is a field to type into, and shows the input method beside it.</summary>
    public void FollowTextField(SDL_Window* window)
    {
        RectTransform? field = input.TextField;
        // The rest runs only when the field changes, so the area below is worked out once for each
        // change and not while a field moves.
        if (field == m_TextField)
        {
            return;
        }

        m_TextField = field;
        if (field is null)
        {
            SDL_StopTextInput(window);
            return;
        }

        // Without a canvas or camera above the field the area stays as it was, and typing starts
        // all the same.
        if (field.GameObject.GetComponentInParent<Canvas>()?.Camera is { } camera)
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            field.GetWorldCorners(corners);
            Vector3 low = camera.WorldToScreen(corners[0]);
            Vector3 high = camera.WorldToScreen(corners[2]);
            // The reverse of FromMouse: window units count down from the top, so the field's upper
            // edge gives y. With a height of 1080, no bar below, high.Y at 300 and a density of 2,
            // y is (1080 - 300 - 0) / 2 = 390.
            SDL_Rect area = new()
            {
                x = (int)((low.X + m_PlayArea.X) / m_Density),
                y = (int)((m_Height - high.Y - m_PlayArea.Y) / m_Density),
                w = (int)((high.X - low.X) / m_Density),
                h = (int)((high.Y - low.Y) / m_Density),
            };
            SDL_SetTextInputArea(window, &area, 0);
        }

        SDL_StartTextInput(window);
    }

    /// <summary>
    /// Several keys may share one Key: left and right Shift, the digits of the row and of the
    /// number pad, Escape and the back key. A new key needs a line here, or Handle ignores it.
    /// </summary>
    private static Key KeyOf(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_W => Key.W,
        SDL_Keycode.SDLK_A => Key.A,
        SDL_Keycode.SDLK_S => Key.S,
        SDL_Keycode.SDLK_D => Key.D,
        SDL_Keycode.SDLK_Q => Key.Q,
        SDL_Keycode.SDLK_E => Key.E,
        SDL_Keycode.SDLK_R => Key.R,
        SDL_Keycode.SDLK_F => Key.F,
        SDL_Keycode.SDLK_Z => Key.Z,
        SDL_Keycode.SDLK_C => Key.C,
        SDL_Keycode.SDLK_X => Key.X,
        SDL_Keycode.SDLK_V => Key.V,
        SDL_Keycode.SDLK_F6 => Key.F6,
        SDL_Keycode.SDLK_F7 => Key.F7,
        SDL_Keycode.SDLK_F8 => Key.F8,
        SDL_Keycode.SDLK_P => Key.P,
        SDL_Keycode.SDLK_O => Key.O,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
        SDL_Keycode.SDLK_SLASH or SDL_Keycode.SDLK_KP_DIVIDE => Key.Slash,
        SDL_Keycode.SDLK_0 or SDL_Keycode.SDLK_KP_0 => Key.Digit0,
        SDL_Keycode.SDLK_1 or SDL_Keycode.SDLK_KP_1 => Key.Digit1,
        SDL_Keycode.SDLK_2 or SDL_Keycode.SDLK_KP_2 => Key.Digit2,
        SDL_Keycode.SDLK_3 or SDL_Keycode.SDLK_KP_3 => Key.Digit3,
        SDL_Keycode.SDLK_4 or SDL_Keycode.SDLK_KP_4 => Key.Digit4,
        SDL_Keycode.SDLK_5 or SDL_Keycode.SDLK_KP_5 => Key.Digit5,
        SDL_Keycode.SDLK_6 or SDL_Keycode.SDLK_KP_6 => Key.Digit6,
        SDL_Keycode.SDLK_7 or SDL_Keycode.SDLK_KP_7 => Key.Digit7,
        SDL_Keycode.SDLK_8 or SDL_Keycode.SDLK_KP_8 => Key.Digit8,
        SDL_Keycode.SDLK_9 or SDL_Keycode.SDLK_KP_9 => Key.Digit9,
        SDL_Keycode.SDLK_LCTRL or SDL_Keycode.SDLK_RCTRL => Key.Control,
        SDL_Keycode.SDLK_LSHIFT or SDL_Keycode.SDLK_RSHIFT => Key.Shift,
        SDL_Keycode.SDLK_LALT or SDL_Keycode.SDLK_RALT => Key.Alt,
        _ => Key.None,
    };

    /// <summary>The bars are not part of the screen: nothing is touched there.</summary>
    private bool IsInPlayArea(Vector2 position) => new Rect(0, 0, m_PlayArea.Width, m_PlayArea.Height).Contains(position);

    /// <summary>
    /// Scales to pixels first, then turns y over and takes off the bars. With a density of 2, a
    /// height of 1000 and the play area at (100, 50), the mouse at (200, 100) gives (400 - 100,
    /// 1000 - 200 - 50) = (300, 750).
    /// </summary>
    private Vector2 FromMouse(float x, float y) => new((x * m_Density) - m_PlayArea.X, m_Height - (y * m_Density) - m_PlayArea.Y);

    /// <summary>Fingers come as shares of the window.</summary>
    private Vector2 FromTouch(in SDL_TouchFingerEvent touch) =>
        new((touch.x * (m_PlayArea.Width + (2 * m_PlayArea.X))) - m_PlayArea.X, ((1 - touch.y) * m_Height) - m_PlayArea.Y);

    /// <summary>The lowest number that no other finger has, for as long as this one touches.</summary>
    private int Number(SDL_FingerID finger)
    {
        int number = m_Fingers.IndexOf(finger);
        if (number < 0)
        {
            // A free number is used again before the list grows. If fingers A and B hold 0 and 1
            // and A lifts, the next finger gets 0 while B keeps 1.
            number = m_Fingers.IndexOf(null);
            if (number < 0)
            {
                number = m_Fingers.Count;
                m_Fingers.Add(null);
            }

            m_Fingers[number] = finger;
        }

        return number;
    }
}
