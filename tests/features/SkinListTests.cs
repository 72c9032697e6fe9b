/*
 * Turns the pages of the skin list by button and by drag, and checks the frame around the skin in
 * use, the sound and the shrinking of the list. The 17 skins make three pages of 8, 8 and 1, so
 * the last page holds a single skin. After each turn the tests step 60 frames to let the page come
 * to rest. Seen finds out what is visible by comparing positions.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.UI;
using App.Work;
using Engine;
using Fwk.Audio;
using Fwk.Graphics;
using Xunit;

namespace Tests;

/// <summary>Skins on pages of eight.</summary>
public sealed class SkinListTests : DialogTest
{
    private readonly List<SkinWork> m_Skins;
    private readonly SkinScrollList m_List;

    public SkinListTests()
    {
        m_Skins = [.. MasterTables.Load(Host).skinDictionary!.Values.Take(17).Select(skin => new SkinWork(skin, false))];
        GameObject.Find("Screens")!.SetActive(false);
        m_List = GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/UI/Icons/SkinScrollList")!, UIRoot.instance!.FindRoot(UIRoot.Main)!.Transform)
            .GetComponent<SkinScrollList>()!;
    }

    [Fact]
    public void TheFrameStaysWithTheSkinInUse()
    {
        // The skin in use is the only one on the third page, so no frame may be seen on the first.
        // The callback is set before Setup so that it is there when the icons are filled.
        m_List.onSkinEquipped = skin => skin == m_Skins[16];
        m_List.Setup(m_Skins);
        Step(3);
        Assert.Null(GameObject.Find("Cursor"));

        // Pulled beyond the first page there is nothing, whatever is on the last one.
        Host.Press("Pages");
        Host.Drag(400, 0);
        Assert.Null(GameObject.Find("Cursor"));
        Host.Release();
        Step(60);
        Host.Tap("NextButton");
        Step(60);
        Host.Tap("NextButton");
        Step(60);
        // After two turns the page object "00" serves as the third page, and the frame has to lie
        // on its first cell.
        Assert.Equal(Host.FindShown("Content/00").GetComponentsInChildren<ListItem>()[0].Transform.Position, Host.FindShown("Cursor").Transform.Position);
    }

    [Fact]
    public void ATurnedPageIsHeardAsSuchWithNoClickBesides()
    {
        m_List.Setup(m_Skins);
        Step(3);
        Host.Tap("NextButton");
        const string sheet = "Sound/Resident/Android/CueSheet_System";
        // The button turns the page, so the swipe is heard and the usual click is held back.
        Assert.Equal((true, false), (KitAudioManager.instance!.IsPlaying("SE_WINDOW_SWIPE", sheet), KitAudioManager.instance.IsPlaying("SE_DECIDE", sheet)));
    }

    [Fact]
    public void AShorterListHasFewerPages()
    {
        m_List.Setup(m_Skins);
        Step(3);
        Host.Tap("NextButton");
        Step(60);
        Host.Tap("NextButton");
        Step(60);
        // Nine skins make two pages, while the list stands on the third. It has to fall back to
        // the second, where the ninth skin is alone.
        m_List.Setup(m_Skins[..9]);
        Step(5);
        Assert.Equal([m_Skins[8]], Seen());
        m_List.Setup([]);
        Step(5);
        Assert.Empty(Seen());
        Assert.Null(GameObject.Find("NextButton"));
    }

    /// <summary>
    /// An icon counts as seen if it is less than half the view's width away from the view's
    /// position in X, which leaves out those on neighbouring pages.
    /// </summary>
    private IEnumerable<SkinWork?> Seen()
    {
        RectTransform view = (RectTransform)Host.FindShown("Pages").Transform;
        return m_List.GameObject.GetComponentsInChildren<ISkinIcon>()
            .Where(icon => MathF.Abs(((Component)icon).Transform.Position.X - view.Position.X) < view.Rect.Width / 2)
            .Select(icon => icon.skinWork);
    }
}
