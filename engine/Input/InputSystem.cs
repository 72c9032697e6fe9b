using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Takes the raw events of a window or a test and gives them, once a frame, to the interface, the fingers and the keys.</summary>
public sealed class InputSystem
{
    private readonly Keyboard m_Keyboard = new();
    private readonly List<Finger> m_Known = [];
    private readonly List<Finger> m_Touching = [];
    private readonly PointerEventData m_Wheel = new();
    private List<RawInput> m_Waiting = [];
    private List<RawInput> m_Taken = [];
    private readonly TwoFingerMouse m_TwoFingers;
    private readonly List<IGestureRecognizer> m_Recognizers = [];
    private readonly List<IGestureRecognizer> m_Recognizing = [];
    private readonly Touches m_Touches = new();
    private GameObject? m_Selected;

    internal InputSystem()
    {
        m_TwoFingers = new TwoFingerMouse(this);
    }

    /// <summary>The fingers on the screen, those included that have lifted in this frame.</summary>
    public IReadOnlyList<Finger> Fingers => m_Touching;

    /// <summary>Switched off, only the first finger counts.</summary>
    public bool IsMultiTouch { get; set; } = true;

    /// <summary>The object that keys go to, or none.</summary>
    public GameObject? Selected => m_Selected.IsNull() ? null : m_Selected;

    /// <summary>The field that is typed into, or none: while there is one, the window asks for text and shows the input method beside it.</summary>
    public RectTransform? TextField => Selected?.GetComponent<ITextReceiver>() is Component receiver ? receiver.Transform as RectTransform : null;

    /// <summary>A finger or the mouse touched; positions are pixels of the play area from its lower left.</summary>
    public void Press(int finger, Vector2 position) =>
        m_Waiting.Add(new RawInput(RawInputKind.Press) { Finger = finger, Position = position });

    /// <summary>Also without a press, for the mouse.</summary>
    public void Move(int finger, Vector2 position) =>
        m_Waiting.Add(new RawInput(RawInputKind.Move) { Finger = finger, Position = position });

    public void Release(int finger, Vector2 position) =>
        m_Waiting.Add(new RawInput(RawInputKind.Release) { Finger = finger, Position = position });

    /// <summary>The system has taken a touch away: it ends without a click.</summary>
    public void Cancel(int finger) => m_Waiting.Add(new RawInput(RawInputKind.Cancel) { Finger = finger });

    /// <summary>The same for all that touch, also by the right mouse button.</summary>
    public void CancelAll()
    {
        m_TwoFingers.Release();
        m_Known.ForEach(finger => Cancel(finger.Id));
    }

    /// <summary>The right mouse button drags with two fingers, and turns them while Control is held.</summary>
    public void PressRight(Vector2 position)
    {
        if (!HitTest.IsInFront(HitTest.Find(position)))
        {
            m_TwoFingers.Press(position, IsHeld(Key.Control));
        }
    }

    public void MoveRight(Vector2 position) => m_TwoFingers.Move(position);

    public void ReleaseRight() => m_TwoFingers.Release();

    /// <summary>Steps are notches, positive away from the player.</summary>
    public void Wheel(Vector2 position, float steps) =>
        m_Waiting.Add(new RawInput(RawInputKind.Wheel) { Position = position, Steps = steps });

    /// <summary>Comes again while the key is held, as often as the keyboard repeats it.</summary>
    public void KeyDown(Key key) => m_Waiting.Add(new RawInput(RawInputKind.KeyDown) { Key = key });

    public void KeyUp(Key key) => m_Waiting.Add(new RawInput(RawInputKind.KeyUp) { Key = key });

    /// <summary>Text as the keyboard or the input method gives it.</summary>
    public void Type(string text) => m_Waiting.Add(new RawInput(RawInputKind.Text) { Text = text });

    /// <summary>Text that the input method is still working on; empty when it has ended.</summary>
    public void Compose(string text) => m_Waiting.Add(new RawInput(RawInputKind.Composition) { Text = text });

    /// <summary>False for a key that a text field has taken, here and below; it leaves Control, Shift and Alt.</summary>
    public bool IsHeld(Key key) => m_Keyboard.IsHeld(key);

    public bool WasPressed(Key key) => m_Keyboard.WasPressed(key);

    public bool WasReleased(Key key) => m_Keyboard.WasReleased(key);

    /// <summary>Whether this frame's hit test found the interface under a finger.</summary>
    public bool IsOverInterface(int finger) => Find(finger)?.Pointer.IsOverInterface ?? false;

    /// <summary>Gives the keys to another object, or to none; both hear of it.</summary>
    public void Select(GameObject? target, EventData? data = null)
    {
        GameObject? previous = m_Selected;
        if (previous == target)
        {
            return;
        }

        m_Selected = target;
        data ??= new EventData();
        HandlerCalls.Send<IDeselectHandler, EventData>(previous, data, static (handler, data) => handler.OnDeselect(data));
        if (m_Selected == target)
        {
            HandlerCalls.Send<ISelectHandler, EventData>(target, data, static (handler, data) => handler.OnSelect(data));
        }
    }

    internal void Run()
    {
        m_Keyboard.BeginFrame();
        foreach (Finger finger in m_Known)
        {
            finger.BeginFrame();
        }

        m_Touching.RemoveAll(static finger => finger.Phase == FingerPhase.None);

        // What has to wait for the next frame goes back into the other list.
        (m_Waiting, m_Taken) = (m_Taken, m_Waiting);
        foreach (RawInput input in m_Taken)
        {
            Take(input);
        }

        m_Taken.Clear();
        foreach (Finger finger in m_Known)
        {
            if (!TwoFingerMouse.Has(finger.Id))
            {
                finger.Pointer.Run(finger);
            }
        }

        DropClicks();
        RunWheel();
        m_TwoFingers.Run();
        m_Touches.Update(m_Touching);
        RunGestures();
    }

    internal void Add(IGestureRecognizer recognizer) => m_Recognizers.Add(recognizer);

    internal void Remove(IGestureRecognizer recognizer) => m_Recognizers.Remove(recognizer);

    /// <summary>Two fingers in the world move it: one of them may rest, and clicks nothing.</summary>
    private void DropClicks()
    {
        int count = 0;
        foreach (Finger finger in m_Touching)
        {
            count += IsInWorld(finger) ? 1 : 0;
        }

        if (count < 2)
        {
            return;
        }

        foreach (Finger finger in m_Touching)
        {
            if (IsInWorld(finger))
            {
                finger.Pointer.DropClick();
            }
        }

        static bool IsInWorld(Finger finger) => finger is { IsTouching: true, IsPretended: false, Pointer.Over: null };
    }

    private void RunGestures()
    {
        // Who hears of a gesture may switch recognizers off and on.
        m_Recognizing.AddRange(m_Recognizers);
        for (int i = m_Recognizing.Count - 1; i >= 0; i--)
        {
            IGestureRecognizer recognizer = m_Recognizing[i];
            try
            {
                if (recognizer.IsRunning)
                {
                    recognizer.Run(m_Touches);
                }
            }
            catch (Exception exception)
            {
                Log.Failure(recognizer as Component, "gesture", exception);
            }
        }

        m_Recognizing.Clear();
    }

    private void Take(in RawInput input)
    {
        switch (input.Kind)
        {
            case RawInputKind.Press or RawInputKind.Move or RawInputKind.Release or RawInputKind.Cancel:
                TakeFinger(input);
                break;
            case RawInputKind.Wheel:
                m_Wheel.Position = input.Position;
                m_Wheel.WheelSteps += input.Steps;
                break;
            case RawInputKind.KeyDown:
                TakeKey(input.Key);
                break;
            case RawInputKind.KeyUp:
                m_Keyboard.Release(input.Key);
                break;
            case RawInputKind.Text:
                HandlerCalls.Send<ITextReceiver, string>(Selected, input.Text, static (receiver, text) => receiver.OnText(text));
                break;
            case RawInputKind.Composition:
                HandlerCalls.Send<ITextReceiver, string>(Selected, input.Text, static (receiver, text) => receiver.OnComposition(text));
                break;
        }
    }

    private void TakeFinger(in RawInput input)
    {
        Finger? finger = Find(input.Finger);
        if (finger is null)
        {
            finger = new Finger(input.Finger, this);
            m_Known.Add(finger);
        }

        if (finger.MustWait(input.Kind))
        {
            m_Waiting.Add(input);
        }
        else if (input.Kind == RawInputKind.Press && !finger.IsTouching)
        {
            finger.IsRefused = !IsMultiTouch && m_Touching.Exists(static other => other.IsTouching);
            if (!finger.IsRefused)
            {
                finger.Press(input.Position);
                m_Touching.Add(finger);
            }
        }
        else if (input.Kind == RawInputKind.Release)
        {
            finger.Release(input.Position);
        }
        else if (input.Kind == RawInputKind.Cancel)
        {
            finger.Cancel();
        }
        else if (!finger.IsRefused)
        {
            finger.Move(input.Position);
        }
    }

    private void TakeKey(Key key)
    {
        bool isTyped = TextField is not null;
        bool isNew = m_Keyboard.Press(key, isTyped && key is not (Key.Control or Key.Shift or Key.Alt));
        if (isTyped)
        {
            HandlerCalls.Send<ITextReceiver, Key>(Selected, key, static (receiver, key) => receiver.OnKey(key));
        }
        else if (isNew && key == Key.Enter)
        {
            HandlerCalls.Send<ISubmitHandler, EventData>(Selected, new EventData(), static (handler, data) => handler.OnSubmit(data));
        }
    }

    private void RunWheel()
    {
        if (m_Wheel.WheelSteps == 0)
        {
            return;
        }

        Graphic? hit = HitTest.Find(m_Wheel.Position);
        m_Wheel.PointerEnter = hit?.GameObject;
        m_Wheel.EnterCamera = hit?.Canvas?.Camera;
        if (HandlerCalls.Find<IScrollHandler>(m_Wheel.PointerEnter) is { } target)
        {
            HandlerCalls.Send<IScrollHandler, PointerEventData>(target, m_Wheel, static (handler, data) => handler.OnScroll(data));
        }
        else if (!HitTest.IsInFront(hit))
        {
            m_TwoFingers.Wheel(m_Wheel.Position, m_Wheel.WheelSteps);
        }

        m_Wheel.WheelSteps = 0;
    }

    private Finger? Find(int id)
    {
        foreach (Finger finger in m_Known)
        {
            if (finger.Id == id)
            {
                return finger;
            }
        }

        return null;
    }
}
