/*
 * Exercises a single text field through keys, typed text, input method composition and touches,
 * comparing the value it holds with the text it shows. The constructor builds the field anew for
 * each test, holding たろう with a limit of 6, and records each end of an edit in a list. Input given
 * to the host takes effect in a step, so the helpers Type and HitWith step after feeding it, and
 * tests that call the input directly step themselves.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

public sealed class InputFieldTests : InterfaceTest
{
    private readonly InputField m_Field;
    private readonly Text m_Text;
    /// <summary>
    /// One entry for each end of an edit: the text, then whether it was canceled, read while the
    /// event is being raised.
    /// </summary>
    private readonly List<string> m_Ends = [];

    public InputFieldTests()
    {
        RectTransform shape = MakeImage("Field", 400, 80);
        m_Text = Make("Text", 360, 60, shape).GameObject.AddComponent<Text>();
        // The object is off while the field is added and authored, so that the field is first
        // enabled with its text, value and limit already set.
        shape.GameObject.SetActive(false);
        m_Field = shape.GameObject.AddComponent<InputField>().Author(("m_Text", m_Text), ("m_Value", "たろう"), ("m_CharacterLimit", 6));
        shape.GameObject.SetActive(true);
        m_Field.OnEndEdit.AddListener(text => m_Ends.Add($"{text} {m_Field.WasCanceled}"));
    }

    [Fact]
    public void KeysEditTheTextAndEnterEndsIt()
    {
        // Without focus the field ignores what is typed.
        Type("never");
        Assert.Equal("たろう", m_Text.Content);

        Host.Tap("Field");
        Assert.True(m_Field.IsFocused);
        Assert.Same(m_Field.Transform, Host.Input.TextField);

        Host.Hit(Key.Backspace);
        Host.Hit(Key.Left);
        // The caret stands between た and ろ after the two keys. The tab and the line break are
        // dropped from typed text, and the line break does not end the edit as the Enter key does.
        Type("\tじ\n");
        Assert.Equal("たじろ", m_Field.Value);

        // A character of two halves is deleted whole, and not typed when only one half has room.
        Host.Hit(Key.End);
        // The limit counts halves: three characters, a and the two halves of the feet make 6, so b
        // finds no room.
        Type("a👣b");
        Assert.Equal("たじろa👣", m_Field.Value);
        Assert.True(m_Text.GetCaret(6, out _).X > m_Text.GetCaret(4, out _).X);
        Host.Hit(Key.Backspace);
        // After the deletion four are taken and b makes five, which leaves one place for a
        // character that needs two.
        Type("b👣");
        Assert.Equal("たじろab", m_Field.Value);

        Host.Hit(Key.Home);
        Host.Hit(Key.Delete);
        Host.Hit(Key.Enter);
        Assert.Equal("じろab", m_Text.Content);
        Assert.Equal(["じろab False"], m_Ends);
        Assert.False(m_Field.IsFocused);
    }

    [Fact]
    public void WhatIsSelectedIsCopiedCutAndReplaced()
    {
        m_Field.Focus();
        m_Field.SelectAll();
        HitWith(Key.Control, Key.C);
        // Typing replaces the whole selection, so the value is just a when the copied たろう is
        // pasted behind it.
        Type("a");
        HitWith(Key.Control, Key.V);
        Assert.Equal("aたろう", m_Field.Value);

        HitWith(Key.Shift, Key.Left);
        HitWith(Key.Shift, Key.Left);
        HitWith(Key.Control, Key.X);
        Assert.Equal(("aた", "ろう"), (m_Field.Value, Host.Devices.Clipboard.GetText()));

        // Without Shift the caret goes to the edge of what was selected; the input method takes its place.
        HitWith(Key.Control, Key.A);
        Host.Hit(Key.Left);
        Type("b");
        HitWith(Key.Control, Key.A);
        Host.Input.Compose("す");
        Step();
        // Starting a composition removes the selected text from the value at once, while the
        // composed text is merely shown.
        Assert.Equal(("す", ""), (m_Text.Content, m_Field.Value));
    }

    [Fact]
    public void WhatIsTooLongShowsThePartWithTheCaret()
    {
        // Zero means no limit here, so the more than ten thousand halves typed next are all
        // accepted.
        m_Field.Author(("m_CharacterLimit", 0));
        m_Field.Focus();
        Type(string.Concat(Enumerable.Repeat("👣", 5000)) + "end");
        Assert.EndsWith("👣end", Fitting());

        Host.Hit(Key.Left);
        Assert.EndsWith("👣end", Fitting());
        Host.Hit(Key.Home);
        string beginning = Fitting();
        Assert.Equal(m_Field.Value[..beginning.Length], beginning);
        Host.Hit(Key.Right);
        // One step to the right keeps the caret within the part already shown, so that part must
        // not move.
        Assert.Equal(beginning, Fitting());

        HitWith(Key.Control, Key.A);
        Type("a");
        Assert.Equal("a", Fitting());

        string Fitting()
        {
            Assert.InRange(m_Text.Measure(m_Text.Content), 1, m_Text.RectTransform.Rect.Width);
            // Enumerating runes turns a lone half into U+FFFD, so finding none proves that the
            // visible part was not cut through a character.
            Assert.DoesNotContain('\uFFFD', string.Concat(m_Text.Content.EnumerateRunes()));
            return m_Text.Content;
        }
    }

    [Fact]
    public void AFingerSelectsWhatItGoesOver()
    {
        // The finger goes from the end back to behind た, so ろう is selected and the typed a
        // replaces it.
        Host.Input.Press(0, PlaceOf(3));
        Step();
        Host.Input.Move(0, PlaceOf(1));
        Step();
        Host.Input.Release(0, PlaceOf(1));
        Step();
        Type("a");
        Assert.Equal("たa", m_Field.Value);
    }

    [Theory]
    [InlineData("𠮷", false)]
    [InlineData("𠮷", true)]
    [InlineData("❤\uFE0F", false)]
    public void ATapNeverComesBetweenTheHalvesOfACharacter(string character, bool isSecret)
    {
        m_Field.IsSecret = isSecret;
        m_Field.Value = character + "野";
        m_Field.Focus();
        Step();
        // The point lies 60% of the way across the character, nearer to its end. The caret must go
        // behind it, at 2, although index 1 would be closer in a text cut into halves.
        Vector2 place = (PlaceOf(0) * 0.4f) + (PlaceOf(2) * 0.6f);
        Host.Input.Press(0, place);
        Host.Input.Release(0, place);
        Step(2);
        Type("a");
        Assert.Equal(character + "a野", m_Field.Value);
    }

    [Fact]
    public void EscapeBringsTheOldTextBackAndIsTheBackKeyOnlyAfterwards()
    {
        m_Field.Focus();
        Type("x");
        Host.Input.KeyDown(Key.W);
        Host.Input.KeyDown(Key.Escape);
        Step();
        // While the field is edited, the keys are its own: W does not count as held for anyone
        // else.
        Assert.False(Host.Input.IsHeld(Key.W));
        Assert.Equal(["たろう True"], m_Ends);

        Host.Input.KeyUp(Key.Escape);
        Step();
        // The Escape that canceled the edit belongs to the field up to its release; the next full
        // press is reported, and for one step.
        Assert.False(Host.Input.WasReleased(Key.Escape));

        Host.Hit(Key.Escape);
        Assert.True(Host.Input.WasReleased(Key.Escape));
        Step();
        Assert.False(Host.Input.WasReleased(Key.Escape));
    }

    [Fact]
    public void WhatTheInputMethodWorksOnShowsButDoesNotCountYet()
    {
        m_Field.Focus();
        Host.Input.Compose("すけ");
        // During a composition these keys belong to the input method, so Backspace deletes nothing
        // and Enter does not end the edit.
        Host.Input.KeyDown(Key.Backspace);
        Host.Input.KeyDown(Key.Enter);
        Step();
        Assert.Equal("たろうすけ", m_Text.Content);
        Assert.Equal("たろう", m_Field.Value);

        Type("助");
        Assert.Equal("たろう助", m_Text.Content);
        Assert.True(m_Field.IsFocused);
    }

    [Fact]
    public void EachCharacterIsValidated()
    {
        // The validator sees each half on its own, and returning '\0' drops it. Dropped halves use
        // up no room: with them the limit of 6 would be reached before b.
        m_Field.Validate = (_, _, character) => char.IsSurrogate(character) ? '\0' : char.ToUpperInvariant(character);
        m_Field.Focus();
        Type("a👣b");
        Assert.Equal("たろうAB", m_Field.Value);
    }

    [Fact]
    public void ATouchElsewhereOrHidingItEndsTheEdit()
    {
        MakeImage("Page", 400, 400, null, 0, -500);
        Host.Tap("Field");
        Host.Tap("Page");
        Assert.Equal(["たろう False"], m_Ends);

        Host.Tap("Field");
        m_Field.GameObject.SetActive(false);
        Assert.Equal(2, m_Ends.Count);
        Assert.Null(Host.Input.Selected);

        // Hidden, it takes no keys from others.
        m_Field.Focus();
        Host.Hit(Key.Escape);
        Assert.True(Host.Input.WasReleased(Key.Escape));
    }

    [Fact]
    public void WhoHearsOfItsEndCanGiveTheFocusToAnother()
    {
        GameObject next = MakeImage("Next", 400, 80, null, 0, 200).GameObject;
        // The listener selects another object while the field is still being hidden. If the field
        // cleared the selection after raising the event, it would take the focus from Next.
        m_Field.OnEndEdit.AddListener(_ => Host.Input.Select(next));
        m_Field.Focus();
        m_Field.GameObject.SetActive(false);
        Assert.Same(next, Host.Input.Selected);
    }

    /// <summary>
    /// Gives the screen point at half the height of the caret, whose own position is its upper end.
    /// The index counts in the text shown, which differs from the value when the field is secret or
    /// shows a part.
    /// </summary>
    private Vector2 PlaceOf(int index)
    {
        Vector2 caret = m_Text.GetCaret(index, out float height);
        return CanvasPlane.WorldToScreen(m_Text.Transform.TransformPoint(new Vector3(caret - new Vector2(0, height / 2), 0)), m_Text.Canvas?.Camera);
    }

    private void HitWith(Key held, Key key)
    {
        Host.Input.KeyDown(held);
        Host.Hit(key);
        Host.Input.KeyUp(held);
        Step();
    }

    private void Type(string text)
    {
        Host.Input.Type(text);
        Step();
    }
}
