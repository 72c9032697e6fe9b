/*
 * Renders one sheet with the words of the real kit into a picture and checks three of its pixels.
 * The sheet is written beside the linked content, instantiated under a page and stepped until its
 * animations have run. Most of the judging is left to people who look at the picture; the pixels
 * and the empty error list catch gross mistakes.
 */
using System.IO;
using App.UI;
using Engine;
using Engine.Native;
using Fwk.Graphics.UI.Animation;
using Xunit;

namespace Tests;

/// <summary>Draws the words of the kit, for people to hold against the look.</summary>
public sealed class KitLookTests : WindowTest
{
    /// <summary>
    /// The sheet puts variants side by side: buttons of each colour, a check that is on and one
    /// that is off, two tabs of the same group. The Japanese lines show whether the text styles
    /// have those characters too. `change` reaches into a word and sets a part of it, here the
    /// number of the counter.
    /// </summary>
    private const string Sheet = """
        <object rect="fill">
          <image name="Page" color="paper"/>
          <row rect="*x120 top 48 60">
            <button label="SYSTEM_BUTTON_YES" rect="200x112"/>
            <paperButton label="SYSTEM_BUTTON_NO" rect="200x112"/>
            <sunButton label="SYSTEM_BUTTON_OK" rect="200x112"/>
            <coralButton label="SYSTEM_BUTTON_OK" rect="200x112"/>
          </row>
          <plumButton label="SYSTEM_BUTTON_YES" rect="200x112 topLeft 48 220"/>
          <iconButton icon="Signs/Check" color="leaf" rect="topLeft 300 220"><badge/></iconButton>
          <iconButton icon="Signs/Check" color="ink" rect="128x128 topLeft 450 220"/>
          <counter rect="topRight 48 230"><change name="Number" content="12,480"/></counter>
          <check rect="top 0 400" label="SYSTEM_BUTTON_OK" isOn="true"/>
          <check rect="top 0 530" label="SYSTEM_BUTTON_OK"/>
          <card rect="*x300 top 48 800"/>
          <row name="Tabs" rect="*x88 top 48 712">
            <ToggleGroup/>
            <tab group="Tabs" label="SYSTEM_BUTTON_OK" isOn="true"/>
            <tab group="Tabs" label="SYSTEM_BUTTON_NO"/>
          </row>
          <text rect="500x80 topLeft 100 820" style="title" content="題 Title" align="left"/>
          <text rect="500x80 topLeft 100 900" style="heading" content="見出し Heading" align="left"/>
          <text rect="500x80 topLeft 100 980" style="message" content="通信できませんでした" align="left"/>
          <text rect="300x80 topRight 100 900" style="note" content="小さな字 Note"/>
          <shade rect="*x700 bottom"/>
          <dialog rect="888x500 bottom 0 100">
            <label rect="*x80 top 0 60" id="SYSTEM_BUTTON_OK" style="heading"/>
            <paperButton rect="bottomLeft 60 60" label="SYSTEM_BUTTON_NO"/>
            <button rect="bottomRight 60 60" label="SYSTEM_BUTTON_YES"/>
          </dialog>
        </object>
        """;

    /// <summary>
    /// Creating a folder that exists does no harm, so the property can be read repeatedly.
    /// </summary>
    protected override string ContentFolder => Directory.CreateDirectory(Path.Combine(DataFolder, "content")).FullName;

    [Fact]
    public void TheWordsOfTheKit()
    {
        // Links and sheet must both be in place before the first load, when the library looks for
        // its files.
        RealContent.LinkInto(ContentFolder);
        File.WriteAllText(Path.Combine(ContentFolder, "Sheet.xml"), Sheet);
        Page page = new(Host, DataFolder);
        new GameObject("Texts").AddComponent<LocalizeManager>();
        GameObject.Instantiate(Host.Content.Load<GameObject>("Sheet")!, page.Root.Transform);
        // The tweens are started by hand, hidden ones included, and the steps after it carry them
        // forward, so that the picture doesn't catch them at their start.
        page.Root.GetComponentsInChildren<TweenAnimation>(includeInactive: true).ForEach(tween => tween.Begin());
        Step(20);
        // Waits for sprites still in the making; the further step lets them reach what is drawn.
        Host.Sprites.Finish();
        Step();
        Picture picture = Draw("kit");

        // Two spots with different greens and one light one stand for the whole sheet.
        Assert.Equal(Page.Read("#4FB58A"), picture[70, 910]);
        Assert.Equal(Page.Read("#35916B"), picture[100, 870]);
        Assert.Equal(Page.Read("#F7F3E8"), picture[270, 220]);
        Assert.Empty(Errors);
    }
}
