using System;
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>One line of text that the player types. While it has the focus it takes all keys, Escape among them.</summary>
public partial class InputField : Selectable, IPointerClickHandler, IDragHandler, ISelectHandler, IDeselectHandler, ITextReceiver
{
    [Authored] private Text m_Text = null!;
    [Authored] private GameObject? m_Placeholder;
    [Authored] private RectTransform? m_Caret;
    [Authored] private string m_Value = "";
    [Authored] private int m_CharacterLimit;
    [Authored] private bool m_IsSecret;
    [Authored] private Event<string> m_OnValueChanged = new();
    [Authored] private Event<string> m_OnEndEdit = new();

    private string m_Composition = "";
    private string m_Before = "";
    private int m_Position;
    private int m_First;

    /// <summary>What stands in it; setting it tells the listeners, if it changes anything.</summary>
    public string Value
    {
        get => m_Value;
        set
        {
            if (m_Value != value)
            {
                m_Value = value;
                m_Position = m_Anchor = value.Length;
                ShowText();
                m_OnValueChanged.Invoke(value);
            }
        }
    }

    /// <summary>Shows a dot for each character, such as those of a password.</summary>
    public bool IsSecret { get => m_IsSecret; set => m_IsSecret = value; }

    /// <summary>Asked for each typed character with the text so far and its place: gives what to take in its stead, or '\0' to refuse it.</summary>
    public Func<string, int, char, char>? Validate { get; set; }

    public Event<string> OnValueChanged => m_OnValueChanged;

    /// <summary>The focus is gone; <see cref="WasCanceled"/> tells whether by Escape, which brings back the text from before.</summary>
    public Event<string> OnEndEdit => m_OnEndEdit;

    public bool IsFocused { get; private set; }

    public bool WasCanceled { get; private set; }

    public void Focus()
    {
        if (IsRunning && IsInteractable)
        {
            EngineHost.Current.Input.Select(GameObject);
        }
    }

    /// <summary>The first tap gives it the focus, later ones place the caret.</summary>
    public void OnPointerClick(PointerEventData data)
    {
        if (data.Button != PointerButton.Left || data.IsDragging)
        {
            return;
        }

        if (!IsFocused)
        {
            Focus();
        }
        else if (FindIndex(data.Position, data) is { } index)
        {
            Change(m_Value, index);
        }
    }

    public void OnSelect(EventData data)
    {
        IsFocused = true;
        WasCanceled = false;
        m_Before = m_Value;
        m_Position = m_Anchor = m_Value.Length;
        ShowText();
    }

    public void OnDeselect(EventData data) => EndEdit();

    void ITextReceiver.OnText(string text)
    {
        m_Composition = "";
        (int position, int end) = Selection;
        StringBuilder value = new(m_Value.Remove(position, end - position));
        Span<char> characters = stackalloc char[2];
        foreach (Rune rune in text.EnumerateRunes())
        {
            // A character of two halves comes whole or not at all.
            Span<char> taken = characters[..rune.EncodeToUtf16(characters)];
            if (!Rune.IsControl(rune) && (m_CharacterLimit <= 0 || value.Length + taken.Length <= m_CharacterLimit) && Accept(taken, value, position))
            {
                value.Insert(position, taken);
                position += taken.Length;
            }
        }

        Change(value.ToString(), position);
    }

    void ITextReceiver.OnComposition(string text)
    {
        if (text.Length > 0)
        {
            RemoveSelection();
        }

        m_Composition = text;
        ShowText();
    }

    void ITextReceiver.OnKey(Key key)
    {
        // Until it has ended, the keys are the input method's.
        if (m_Composition.Length > 0)
        {
            return;
        }

        if (EngineHost.Current.Input.IsHeld(Key.Control) && TakeShortcut(key))
        {
            return;
        }

        switch (key)
        {
            case Key.Escape:
                WasCanceled = true;
                Value = m_Before;
                EngineHost.Current.Input.Select(null);
                break;
            case Key.Enter:
                EngineHost.Current.Input.Select(null);
                break;
            case Key.Backspace or Key.Delete when HasSelection:
                RemoveSelection();
                break;
            case Key.Backspace:
                int start = FindPrevious();
                Change(m_Value.Remove(start, m_Position - start), start);
                break;
            case Key.Delete:
                Change(m_Value.Remove(m_Position, FindNext() - m_Position), m_Position);
                break;
            case Key.Left:
                MoveCaret(FindPrevious(), Selection.Start);
                break;
            case Key.Right:
                MoveCaret(FindNext(), Selection.End);
                break;
            case Key.Home or Key.Up:
                MoveCaret(0, 0);
                break;
            case Key.End or Key.Down:
                MoveCaret(m_Value.Length, m_Value.Length);
                break;
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Text.RichText = false;
        m_Text.Wrap = false;
        ShowText();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (IsFocused)
        {
            // First: whoever hears of the end may give the focus to another field.
            EngineHost.Current.Input.Select(null);
            EndEdit();
        }
    }

    private bool Accept(Span<char> characters, StringBuilder value, int position)
    {
        for (int i = 0; i < characters.Length && Validate is not null; i++)
        {
            characters[i] = Validate(value.ToString(), position + i, characters[i]);
            if (characters[i] == '\0')
            {
                return false;
            }
        }

        return true;
    }

    private void EndEdit()
    {
        IsFocused = false;
        m_Composition = "";
        ShowText();
        m_OnEndEdit.Invoke(m_Value);
    }

    private void Change(string value, int position)
    {
        bool isNew = value != m_Value;
        m_Value = value;
        m_Position = m_Anchor = position;
        ShowText();
        if (isNew)
        {
            m_OnValueChanged.Invoke(value);
        }
    }

    private int FindNext() => m_Position + StringInfo.GetNextTextElementLength(m_Value, m_Position);

    private int FindPrevious() => FindCharacter(m_Position).Start;

    /// <summary>The character that reaches up to a place in the text, or over it. Characters are only told apart from the front.</summary>
    private (int Start, int End) FindCharacter(int index)
    {
        (int start, int end) = (0, 0);
        while (end < index)
        {
            (start, end) = (end, end + StringInfo.GetNextTextElementLength(m_Value, end));
        }

        return (start, end);
    }

    private void ShowText()
    {
        string whole = m_Value.Insert(m_Position, m_Composition);
        whole = m_IsSecret ? new string('•', whole.Length) : whole;
        int caret = m_Position + m_Composition.Length;
        m_Text.Content = whole[FindShown(whole, caret)];
        m_Placeholder?.SetActive(whole.Length == 0);
        if (!m_Caret.IsNull())
        {
            m_Caret.GameObject.SetActive(IsFocused);
            ShowCaret(m_Caret, caret);
        }
    }

    /// <summary>The part of a text that has room. It stays the same for as long as the caret is in it.</summary>
    private Range FindShown(string text, int caret)
    {
        TextLayout line = m_Text.MeasureLine(text);
        float room = m_Text.RectTransform.Rect.Width;
        m_First = Math.Min(m_First, caret);
        while (m_First < caret && line.GetWidth(m_First, caret) > room)
        {
            m_First++;
        }

        while (m_First > 0 && line.GetWidth(m_First - 1, text.Length) <= room)
        {
            m_First--;
        }

        if (m_First < caret && char.IsLowSurrogate(text[m_First]))
        {
            m_First++;
        }

        int end = caret;
        while (end < text.Length && line.GetWidth(m_First, end + 1) <= room)
        {
            end++;
        }

        return m_First..end;
    }
}
