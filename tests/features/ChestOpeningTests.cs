/*
 * Plays the chest scenes for measured times and looks at what has happened by then: animator
 * states, pictures, positions and the callbacks noted in Told. Several events are bracketed by a
 * check shortly before and one after, so changing the length of an animation means changing the
 * times here. The tables are loaded ahead of each test because items are made from their ids. Make
 * and MakeIcon supply the prefabs, and Find reaches parts that may be inactive.
 */
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.Sequence.TreasureBox;
using App.Sequence.TreasureBoxOpening;
using App.Sequence.TreasureBoxOpening.Gorumo;
using App.UI;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>The stage on which a chest opens, and what comes out of it.</summary>
public sealed class ChestOpeningTests : DialogTest
{
    private const int Sword = 330000009;

    public ChestOpeningTests() => MasterTables.Load(Host);

    [Fact]
    public void AChestRattlesAndThenBurstsOpen()
    {
        Animator chest = Make("Prefabs/Objects/Boxes/600008001").GetComponent<Animator>()!;
        List<string> states = [];
        chest.StateEntered.AddListener(states.Add);
        Host.PlayFor(0.5f);
        // States entered on start-up are dropped, so the list holds only what the trigger causes.
        states.Clear();
        chest.SetTrigger("Open");
        Host.PlayFor(1.3f);
        Assert.Equal(["Open"], states);
        Host.PlayFor(2);
        // The burst has to come later than 1.3 seconds after the trigger and no later than 3.3.
        Assert.Equal(["Open", "Burst"], states);
        Assert.InRange(chest.Transform.Find("Size/Chest/Lid")!.LocalEulerAngles.X, 200, 300);
    }

    [Fact]
    public void ANewTreasureIsLookedAtBeforeThingsGoOn()
    {
        TreasureBoxView stage = Make("Prefabs/Sequence/TreasureBoxOpening/Stage").GetComponent<TreasureBoxView>()!;
        RawImage picture = stage.itemSpriteRoot.GameObject.GetComponent<RawImage>()!;
        Step();
        stage.ShowItem(ItemFactory.CreateItemWork(Sword)!, Tell("sword"));
        StepUntil(() => picture.GameObject.IsActive);
        Host.PlayFor(0.8f);
        // The wait is counted from the moment the picture appears: still silent after 0.8 seconds,
        // told by 1.2.
        Assert.Empty(Told);
        Host.PlayFor(0.4f);
        Assert.Equal(["sword"], Told);

        // What has no picture holds nobody up.
        stage.ShowItem("", Tell("nothing"));
        // No step runs in between, so the callback has to come from within ShowItem itself.
        Assert.Equal((false, "nothing"), (picture.GameObject.IsActive, Told[^1]));
    }

    [Fact]
    public void EachThingComesWithItsPictureNameAndNumber()
    {
        ItemData sword = Database.instance!.GetItemData(Sword)!;
        TreasureBoxResultIcon known = MakeIcon();
        known.Setup(sword, 2, false, false);
        TreasureBoxResultIcon found = MakeIcon();
        found.Setup(sword, 1, true, true);
        TreasureBoxResultIcon stones = MakeIcon();
        stones.Setup(CommonItemIconKind.WalkStone, 7);
        TreasureBoxResultIcon nothing = MakeIcon();
        nothing.Setup(null, false);
        // An item's icon is not ready straight after Setup, while a stone or nothing at all is.
        Assert.Equal((false, true, true), (known.isReady, stones.isReady, nothing.isReady));
        StepUntil(() => known.isReady && found.isReady);

        // The icon set up with both flags takes half as long again as the one with neither.
        Assert.Equal(known.maxAnimationTime * 1.5f, found.maxAnimationTime, 3);
        Assert.Equal((false, true), (Find(known, "NewMark").ActiveSelf, Find(found, "NewMark").ActiveSelf));
        Assert.Equal(28 * sword.orbSlot, ((RectTransform)Find(known, "Slots").Transform).SizeDelta.X);
        Assert.False(Find(stones, "Slots").ActiveSelf);
        Assert.Equal(["×2", "×1", "×7"], new[] { known, found, stones }.Select(icon => icon.Transform.Find("Count")!.GetComponent<Text>()!.Content));

        // They begin in the chest, and lie in their places in the end.
        found.GameObject.SetActive(true);
        Step();
        // A precision of 0 compares whole numbers: the start must still differ from 0 after
        // rounding, and the end may miss it by a fraction.
        Assert.NotEqual(0, Find(found, "Flight").Transform.LocalPosition.Y, 0);
        Host.PlayFor(1);
        Assert.Equal(0, Find(found, "Flight").Transform.LocalPosition.Y, 0);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ThawedChestsFlySideBySideAndEndByThemselves()
    {
        GameObject factory = new("Chests");
        TreasureBoxTranslateFactory made = factory.AddAuthored<TreasureBoxTranslateFactory>(("m_TreasureBoxTranslatePrefab", Host.Content.Load<GameObject>("Prefabs/Sequence/TreasureBox/Translate")));
        made.CreateTranslateEffect(new TreasureBoxWork("a", 602000003, 0, 0, 0, ""));
        Host.PlayFor(0.6f);
        made.CreateTranslateEffect(null);
        Host.PlayFor(0.8f);
        // The first call is now 1.4 seconds back and the second 0.8. When none is left below, the
        // second is 1.4 seconds back too.
        Assert.Single(factory.GetComponentsInChildren<TreasureBoxTranslate>());
        Host.PlayFor(0.6f);
        Assert.Empty(factory.GetComponentsInChildren<TreasureBoxTranslate>());
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(9, 2.8f, 4.2f)]
    [InlineData(0.5f, 0.9f, 2.3f)]
    public void AGuestHidesTheScreenWhileItChangesSoonerByATap(float tap, float hidden, float over)
    {
        GorumoProduction? guest = null;
        GorumoProduction.Load(made => guest = made);
        StepUntil(() => guest is not null);
        // Called before anything has begun, it must neither report nor spoil the start that
        // follows.
        guest!.ImmediateEnd();
        guest.StartGorumoEffect(Tell("torn"), Tell("hidden"), Tell("over"));
        float[] times = new float[3];
        for (float time = 0; time < 6; time += 0.05f)
        {
            // A tap at 9 seconds lies beyond the 6 that are played, so that case runs untouched. A
            // tap at 0.5 brings the hiding forward from 2.8 to 0.9, and the end still follows 1.4
            // seconds later. The call is repeated on each later step, even after the last
            // callback.
            if (time >= tap)
            {
                guest.ImmediateEnd();
            }

            Host.Step(0.05f);
            // Every callback still missing gets the current time, so an entry stops at the last
            // step without it: one told in the step from 2.80 is noted as 2.75. One that never
            // comes ends near 6 and falls out of its range.
            for (int i = Told.Count; i < 3; i++)
            {
                times[i] = time;
            }
        }

        Assert.Equal(["torn", "hidden", "over"], Told);
        Assert.InRange(times[1], hidden - 0.2f, hidden + 0.3f);
        Assert.InRange(times[2], over - 0.2f, over + 0.4f);
        Assert.True(guest.IsDestroyed);
        Assert.Null(GameObject.Find("Camera")!.GetComponent<ScreenCapture>());
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Throws when no child has the name, so a renamed part of a prefab fails here.
    /// </summary>
    private static GameObject Find(Component icon, string name) => icon.GameObject.GetComponentsInChildren<Transform>(true).First(child => child.Name == name).GameObject;

    private GameObject Make(string template) => GameObject.Instantiate(Host.Content.Load<GameObject>(template)!);

    private TreasureBoxResultIcon MakeIcon()
    {
        GameObject template = Host.Content.Load<GameObject>("Prefabs/Sequence/TreasureBoxOpening/ResultIcon")!;
        GameObject canvas = new("Canvas", isRect: true);
        canvas.AddComponent<Canvas>();
        // The canvas is off while the icon is made, and the icon is off before the canvas goes on.
        // The icon is therefore not active until a test switches it on, and its flight can be
        // watched from the start.
        canvas.SetActive(false);
        GameObject icon = GameObject.Instantiate(template, canvas.Transform);
        icon.SetActive(false);
        canvas.SetActive(true);
        return icon.GetComponent<TreasureBoxResultIcon>()!;
    }
}
