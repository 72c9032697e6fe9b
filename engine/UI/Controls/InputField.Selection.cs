using System;
using System.Numerics;

namespace Engine;

/// <content>What is selected: it lies between the caret and an anchor, and goes as soon as something else is typed.</content>
public partial class InputField
{
    private int m_Anchor;
    private float? m_CaretWidth;

    private (int Start, int End) Selection => (Math.Min(m_Anchor, m_Position), Math.Max(m_Anchor, m_Position));

    private bool HasSelection => m_Anchor != m_Position;

    public void SelectAll()
    {
        (m_Anchor, m_Position) = (0, m_Value.Length);
        ShowText();
    }

    /// <summary>Selects from where it was pressed.</summary>
    public void OnDrag(PointerEventData data)
    {
        if (data.Button != PointerButton.Left)
        {
            return;
        }

        if (!IsFocused)
        {
            Focus();
        }

        if (IsFocused && FindIndex(data.PressPosition, data) is { } from && FindIndex(data.Position, data) is { } to)
        {
            (m_Anchor, m_Position) = (from, to);
            ShowText();
        }
    }

    /// <summary>The place in the text at a point of the screen, never within what the keys take as one character; none while the input method works.</summary>
    private int? FindIndex(Vector2 point, PointerEventData data)
    {
        if (m_Composition.Length > 0 || !CanvasPlane.TryScreenToLocal(m_Text.Transform, point, data.PressCamera, out Vector2 place))
        {
            return null;
        }

        return FindCharacter(m_First + m_Text.FindIndex(place)).End;
    }

    /// <summary>False for keys that mean the same with and without Control.</summary>
    private bool TakeShortcut(Key key)
    {
        IClipboard clipboard = EngineHost.Current.Devices.Clipboard;
        switch (key)
        {
            case Key.A:
                SelectAll();
                return true;
            case Key.C or Key.X:
                if (HasSelection && !m_IsSecret)
                {
                    clipboard.SetText(m_Value[Selection.Start..Selection.End]);
                    if (key == Key.X)
                    {
                        RemoveSelection();
                    }
                }

                return true;
            case Key.V:
                ((ITextReceiver)this).OnText(clipboard.GetText());
                return true;
            default:
                return false;
        }
    }

    private void RemoveSelection()
    {
        (int start, int end) = Selection;
        Change(m_Value.Remove(start, end - start), start);
    }

    /// <param name="position">Where it goes; Shift selects what lies on the way.</param>
    /// <param name="edge">Where it goes instead when something is selected that no longer will be.</param>
    private void MoveCaret(int position, int edge)
    {
        if (EngineHost.Current.Input.IsHeld(Key.Shift))
        {
            m_Position = position;
            ShowText();
        }
        else
        {
            Change(m_Value, HasSelection ? edge : position);
        }
    }

    /// <summary>It is as broad as what is selected, or as what the input method works on.</summary>
    private void ShowCaret(RectTransform caret, int position)
    {
        float width = m_CaretWidth ??= caret.SizeDelta.X;
        Vector2 from = m_Text.GetCaret(position - m_First, out float height);
        int other = m_Composition.Length > 0 ? m_Position : m_Anchor;
        Vector2 to = other != position ? m_Text.GetCaret(Math.Max(0, other - m_First), out _) : from;
        caret.SizeDelta = caret.SizeDelta with { X = Math.Max(width, Math.Abs(to.X - from.X)) };
        caret.Position = m_Text.Transform.TransformPoint(new Vector3(((from + to) / 2) - new Vector2(0, height / 2), 0));
    }
}
