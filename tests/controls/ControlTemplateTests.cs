/*
 * Writes a kit of templates and a screen built from them as XML, loads the screen as a prefab and
 * plays it with the host's taps and drags. The screen uses names the kit defines, so the two
 * constants have to change together. It stands in the canvas twice, one copy hidden, and comparing
 * both shows that a click or a disabled button in one copy leaves the other alone.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

/// <summary>The controls as screens write them.</summary>
public sealed class ControlTemplateTests : ContentTest
{
    private const string Kit = """
        <kit>
          <colors leaf="#4FB58A" mist="#DDE5E8"/>
          <object name="image"><Image/></object>
          <object name="row"><Group space="24"/></object>
          <object name="scroll" pivot="topLeft"><ScrollRect/><Image/><Mask/></object>
          <object name="button" rect="320x122">
            <Button face="Face" sink="10" target="Face" normalColor="leaf" disabledColor="mist" raised="Lip"/>
            <image name="Lip"  rect="*x112 bottom"/>
            <image name="Face" rect="*x112 top"/>
          </object>
          <image name="tab" rect="220x96"><Toggle mark="Mark"/><image name="Mark"/></image>
        </kit>
        """;

    /// <summary>
    /// Elements such as row, tab and scroll name entries of the kit, and their attributes reach the
    /// components inside. The scroll view names its Scrollbar before that object is written, so a
    /// reference may point forward.
    /// </summary>
    private const string View = """
        <object rect="fill">
          <Clicks/>
          <row name="Tabs" rect="*x96 top"><ToggleGroup/><tab name="Left" group="Tabs"/><tab name="Right" group="Tabs"/></row>
          <button name="Ok" rect="bottom 0 48" onClick="Clicks.OnClickOk"/>
          <scroll name="List" rect="600x800" vertical="true" content="Grid" scrollbar="Scrollbar">
            <object name="Grid" rect="*x1600 top"/>
          </scroll>
          <image name="Scrollbar" rect="24x800 right"><Scrollbar/><image name="Handle" rect="24x120 top"/></image>
        </object>
        """;

    [Fact]
    public void AScreenOfAllControlsPlays()
    {
        Write("Kit.xml", Kit);
        Write("Prefabs/View.xml", View);
        GameObject canvas = new("Canvas", null, isRect: true);
        canvas.AddComponent<Canvas>();
        GameObject hidden = GameObject.Instantiate(Load("Prefabs/View"), canvas.Transform);
        hidden.SetActive(false);
        GameObject view = GameObject.Instantiate(Load("Prefabs/View"), canvas.Transform);
        Assert.Equal("", Faults);
        Step();

        Host.Tap("Ok");
        Assert.Equal((1, 0), (view.GetComponent<Clicks>()!.Count, hidden.GetComponent<Clicks>()!.Count));
        Button button = Host.FindShown("Ok").GetComponent<Button>()!;
        button.Interactable = false;
        Assert.False(button.Transform.Find("Lip")!.GameObject.ActiveSelf);
        Assert.True(hidden.Transform.Find("Ok/Lip")!.GameObject.ActiveSelf);

        Host.Tap("Right");
        Assert.Same(Host.FindShown("Right"), Host.FindShown("Tabs").GetComponent<ToggleGroup>()!.Active!.GameObject);
        // A tab is 220 wide and the row's space is 24, which makes 244 in canvas units; the touch
        // places count half as much, hence the doubling.
        Assert.Equal(244, Touching.GetPlace(Host.FindShown("Right")).X * 2 - Touching.GetPlace(Host.FindShown("Left")).X * 2);

        ScrollRect scroll = Host.FindShown("List").GetComponent<ScrollRect>()!;
        Host.Press("List");
        Host.Drag(0, 30, 1);
        Host.Drag(0, 200);
        // The grid is 1600 high in a view of 800, which leaves 800 to scroll: 200 of it takes the
        // position from 1 to 0.75. The first drag of 30 adds nothing to that.
        Assert.Equal(new Vector2(0, 0.75f), scroll.NormalizedPosition);
        Assert.Equal(0.75f, Host.FindShown("Scrollbar").GetComponent<Scrollbar>()!.Value);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The View constant names this class and its method in text, so renaming either breaks the
    /// screen.
    /// </summary>
    private sealed class Clicks : Component
    {
        public int Count { get; private set; }

        public void OnClickOk() => Count++;
    }
}
