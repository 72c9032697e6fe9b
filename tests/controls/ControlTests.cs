/*
 * Drives buttons, toggles and a slider with the host's simulated touches and checks what they
 * report and how their parts look afterwards. Each test builds its control from the shapes of the
 * base class, sets fields by name through Author, and gathers events in a local counter or list,
 * so that a missing event can be checked as well as one that came. The button's face takes time to
 * move, so its place is read after several steps.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

public sealed class ControlTests : InterfaceTest
{
    [Fact]
    public void AButtonSinksWhilePressedAndClicksOnlyWhereItWasPressed()
    {
        RectTransform shape = MakeImage("Button", 300, 120);
        RectTransform face = Make("Face", 300, 110, shape, 0, 5);
        Button button = shape.GameObject.AddComponent<Button>().Author(("m_Face", face), ("m_Sink", 10f));
        int clicks = 0;
        button.OnClick.AddListener(() => clicks++);

        Host.Press("Button");
        Assert.Equal(SelectionState.Pressed, button.State);
        Step(5);
        // The face rests at 5 and sinks by 10, which ends at -5.
        Assert.Equal(-5, face.AnchoredPosition.Y);

        // The button reaches 150 to each side of its middle, so 500 takes the finger well off it.
        Host.Drag(500, 0);
        Assert.Equal(SelectionState.Normal, button.State);
        Host.Release();
        Assert.Equal(0, clicks);

        Host.Tap("Button");
        Step(5);
        Assert.Equal(1, clicks);
        Assert.Equal(5, face.AnchoredPosition.Y);
    }

    [Fact]
    public void ADisabledButtonStopsTouchesWithoutAClick()
    {
        RectTransform shape = MakeImage("Button", 300, 120);
        RectTransform lip = Make("Lip", 300, 110, shape);
        Graphic label = MakeImage("Label", 10, 10).GetComponent<Image>()!;
        // The label is a later sibling lying over the middle of the button, where it would catch
        // the tap meant for the button.
        label.RaycastTarget = false;
        Button button = shape.GameObject.AddComponent<Button>()
            .Author(("m_Raised", new[] { lip.GameObject }), ("m_Labels", new[] { label }), ("m_DisabledLabelColor", Color.Clear));
        int clicks = 0;
        button.OnClick.AddListener(() => clicks++);

        button.Interactable = false;
        Assert.False(lip.GameObject.ActiveSelf);
        Assert.Equal(Color.Clear, label.Color);
        Host.Tap("Button");
        Assert.Equal(SelectionState.Disabled, button.State);

        button.Interactable = true;
        CanvasGroup group = Canvas.GameObject.AddComponent<CanvasGroup>();
        group.Interactable = false;
        // The button's own flag is on again here, yet the group above it is off: both must allow
        // touches before the button leaves Disabled.
        Assert.Equal(SelectionState.Disabled, button.State);
        Host.Tap("Button");
        // Zero covers both taps, the one while the button was off and the one while its group was.
        Assert.Equal(0, clicks);

        group.Interactable = true;
        Assert.True(lip.GameObject.ActiveSelf);
        Assert.Equal(Color.White, label.Color);
        Host.Tap("Button");
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void OneToggleOfAGroupIsOn()
    {
        ToggleGroup group = Canvas.GameObject.AddComponent<ToggleGroup>();
        List<string> changes = [];
        Toggle first = MakeToggle("First", -300);
        Toggle second = MakeToggle("Second", 300);
        GameObject mark = Make("Mark", 10, 10).GameObject;
        second.Author(("m_Mark", mark));

        Host.Tap("First");
        Host.Tap("Second");
        Assert.True(mark.ActiveSelf);
        Assert.Same(second, group.Active);

        Host.Tap("Second");
        // Turning Second on turns First off, and First tells of it before Second does. The
        // repeated tap on Second adds nothing, because the group does not allow none to be on.
        Assert.Equal(["First True", "First False", "Second True"], changes);

        // Setting it silently still applies the rule of the group: Second goes off and its mark
        // hides, but neither toggle raises an event, so the count stays at 3.
        first.SetWithoutEvent(true);
        Assert.False(second.IsOn);
        Assert.False(mark.ActiveSelf);
        Assert.Equal(3, changes.Count);

        group.AllowsNone = true;
        Host.Tap("First");
        Assert.Null(group.Active);

        Toggle MakeToggle(string name, float x)
        {
            Toggle toggle = MakeImage(name, 100, 100, null, x).GameObject.AddComponent<Toggle>();
            toggle.Group = group;
            toggle.OnValueChanged.AddListener(isOn => changes.Add($"{name} {isOn}"));
            return toggle;
        }
    }

    [Fact]
    public void ASliderFollowsTheFingerAndTellsOfChangesOnly()
    {
        RectTransform shape = MakeImage("Slider", 400, 40);
        RectTransform fill = Make("Fill", 0, 0, shape);
        RectTransform handle = Make("Handle", 40, 40, shape);
        Slider slider = shape.GameObject.AddComponent<Slider>().Author(("m_Fill", fill), ("m_Handle", handle));
        slider.MaxValue = 10;
        slider.WholeNumbers = true;
        List<float> values = [];
        slider.OnValueChanged.AddListener(values.Add);

        Host.Press("Slider");
        Host.Drag(80, 0, 4);
        Host.Drag(1000, 0, 1);
        Host.Release();
        // The value runs from 0 to 10 over 400, so one whole step is 40. Pressing the middle gives
        // 5, the 80 to the right lead over 6 to 7, and the far drag is held at 10. Moves that
        // round to the same number add no entry.
        Assert.Equal([5, 6, 7, 10], values);
        Assert.Equal(400, fill.Rect.Width);
        Assert.Equal(40, handle.Rect.Width);

        slider.Value = 99;
        slider.SetWithoutEvent(2);
        // 99 is held at 10, where the slider already stood, so it raises nothing; the change to 2
        // is silent by request.
        Assert.Equal(4, values.Count);
        // At 2 of 10 the fill takes 80 of the 400, while the handle keeps its width of 40.
        Assert.Equal(new Vector2(80, 40), new Vector2(fill.Rect.Width, handle.Rect.Width));
    }
}
