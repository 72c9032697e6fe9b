/*
 * Drives the windows for pocket counts, item use, item details and rewards through taps, the back
 * key and direct calls of their handlers. Callbacks made with Tell add their word to Told, so one
 * comparison proves which answers came, in which order and how often. Most tests then wait until
 * the dialog is closed and check that the back key is free again. The reward window differs: a
 * test instantiates it once and shows it repeatedly, and it is deactivated when it closes.
 */
using System.Linq;
using App.UI;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>What the windows about an item answer, and that each answers once.</summary>
public sealed class ItemWindowTests : DialogTest
{
    /// <summary>
    /// Made with 4 and 2: the count window starts at the 2 and can rise to their sum, 6.
    /// </summary>
    private readonly ItemWork m_Potion;

    public ItemWindowTests()
    {
        MasterTables.Load(Host);
        m_Potion = ItemFactory.CreateItemWork(310000001, 4, 0, 2, false)!;
    }

    [Fact]
    public void ThePocketTakesWhatTheBagAndThePocketAllow()
    {
        // The count goes 2, 3, 6, 0, 1 by More, Most, Least and More. At 6 the More button has to
        // be locked, and the confirmed count is the one shown last, so Told gets "yes 1".
        ItemCountChangeWindow.Show(m_Potion, count => Told.Add($"yes {count}"), Tell("no"));
        WaitFor("YesButton");
        Assert.Equal("2", Count());
        Host.Tap("More");
        Assert.Equal("3", Count());
        Host.Tap("Most");
        Assert.Equal("6", Count());
        Assert.False(Host.FindShown("More").GetComponent<Selectable>()!.IsInteractable);
        Host.Tap("Least");
        Assert.Equal("0", Count());
        Host.Tap("More");
        Host.Tap("YesButton");
        WaitUntilClosed();
        Assert.Equal(["yes 1"], Told);
        AssertBackKeyIsFree();

        string Count() => Host.FindShown("Stepper/Count").GetComponent<Text>()!.Content;
    }

    [Fact]
    public void ShownOnlyACountCanBeClosedButNotChanged()
    {
        // This overload takes a single callback and no way to confirm, so the four stepper buttons
        // are locked and a warning is shown. The back key still closes the window and runs the
        // callback.
        ItemCountChangeWindow.Show(m_Potion, Tell("closed"));
        WaitFor("CloseButton");
        Assert.NotNull(Host.FindShown("WarningMessage"));
        Assert.All(["More", "Less", "Most", "Least"], name => Assert.False(Host.FindShown(name).GetComponent<Selectable>()!.IsInteractable));
        Host.Hit(Key.Escape);
        WaitUntilClosed();
        Assert.Equal(["closed"], Told);
    }

    /// <summary>
    /// A null button stands for the back key, which has to count as a no.
    /// </summary>
    [Theory]
    [InlineData(true, "UseItemToLimitButton", "use")]
    [InlineData(false, "UseItemButton", "use")]
    [InlineData(false, "NoButton", "no")]
    [InlineData(false, null, "no")]
    public void AnItemIsUsedOrNotAndThenTheWindowGoes(bool toLimit, string? button, string expected)
    {
        if (toLimit)
        {
            ItemWindow.ShowUseItemToLimit(m_Potion, "?", Tell("use"), Tell("no"), Tell("close"));
        }
        else
        {
            ItemWindow.ShowUseItem(m_Potion, "?", Tell("use"), Tell("no"), Tell("close"));
        }

        WaitFor("NoButton");
        if (button is null)
        {
            Host.Hit(Key.Escape);
        }
        else
        {
            Host.Tap(button);
        }

        // Compared before the wait, so the answer and "close" must both have been told by now, the
        // answer first.
        Assert.Equal([expected, "close"], Told);
        WaitUntilClosed();
        AssertBackKeyIsFree();
    }

    [Fact]
    public void ADetailShowsOneButtonOrTwoAndAnswersOnce()
    {
        // Without a callback for the action there is no second button, although its label "Eat" is
        // given.
        ItemDetail.Show(m_Potion, Tell("ok"), "Eat", null);
        WaitFor("OkButton");
        Assert.Null(GameObject.Find("ActionButton"));
        Host.Tap("OkButton");
        WaitUntilClosed();

        ItemDetail.Show(m_Potion, Tell("ok"), "Eat", Tell("eat"), Tell("gone"), new ItemDetail.Parameter { visibleIllust = false });
        WaitFor("ActionButton");
        Assert.Null(GameObject.Find("Illustration"));
        // Single throws unless exactly one dialog is open, which is why the first window had to be
        // gone before the second was shown.
        ItemDetail window = OpenDialogs.Single().GetComponent<ItemDetail>()!;
        // Calling the handlers directly gives two answers with no frame between them. The first
        // one wins: "eat" is told, the second "ok" is not, and "gone" follows once.
        window.OnClickAction();
        window.OnClickOK();
        WaitUntilClosed();
        Assert.Equal(["ok", "eat", "gone"], Told);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void ARewardsWindowOpensAsOftenAsItsScreenLikes()
    {
        CommonItemDetailWindow window = MakeRewardWindow();
        // The same instance is shown with 500 and then 1000. OK is clicked twice each time but may
        // answer once, and the window must be inactive before it is shown again.
        for (int i = 1; i <= 2; i++)
        {
            window.Show(CommonItemIconKind.Gold, i * 500, Tell($"ok {i}"));
            Step(30);
            Assert.Equal($"×{i * 500}", Host.FindShown("CommonItemDetailWindow/Value").GetComponent<Text>()!.Content);
            window.OnClickOK();
            window.OnClickOK();
            Step(30);
            Assert.False(window.GameObject.IsActive);
        }

        Assert.Equal(["ok 1", "ok 2"], Told);
        AssertBackKeyIsFree();
    }

    /// <summary>
    /// The next reward comes either from inside the callback of the first OK or right after that
    /// tap, while the window is closing. In both cases the closing of the first must not take the
    /// second away.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARewardsWindowStaysForTheNextReward(bool isInItsAnswer)
    {
        CommonItemDetailWindow window = MakeRewardWindow();
        window.Show(CommonItemIconKind.Gold, 500, isInItsAnswer ? ShowNext : Tell("first"));
        Step(30);
        Host.Tap("CommonItemDetailWindow/OkButton");
        if (!isInItsAnswer)
        {
            // It is on its way out.
            ShowNext();
        }

        Step(40);
        Assert.Equal("×3", Host.FindShown("CommonItemDetailWindow/Value").GetComponent<Text>()!.Content);
        Host.Tap("CommonItemDetailWindow/OkButton");
        Step(40);
        Assert.False(window.GameObject.IsActive);
        // Told holds one entry in the first case and two in the second, so the last one is
        // compared.
        Assert.Equal("second", Told[^1]);
        AssertBackKeyIsFree();

        void ShowNext() => window.Show(CommonItemIconKind.TreasureBoxKey, 3, Tell("second"));
    }

    private static CommonItemDetailWindow MakeRewardWindow() => GameObject.Instantiate(
        EngineHost.Current.Content.Load<GameObject>("Prefabs/UI/CommonItemDetailWindow")!,
        Fwk.Graphics.UIRoot.instance!.FindRoot(Fwk.Graphics.UIRoot.Main)!.Transform).GetComponent<CommonItemDetailWindow>()!;
}
