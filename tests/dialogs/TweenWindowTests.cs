/*
 * Tests the window that opens and closes with a tween, and the guard that keeps touches from the
 * map. While a TweenWindow moves, it hides its listed buttons and holds the back key; once done,
 * it shows the buttons again if it is open and runs the callback. Create builds a window that
 * fades in over 0.3 seconds, and the tests step part of that time to interrupt it or 30 steps and
 * more to let it finish.
 */
using App.UI;
using Engine;
using Fwk.Graphics.UI.Animation;
using Xunit;

namespace Tests;

public sealed class TweenWindowTests : DialogTest
{
    [Fact]
    public void ItHidesItsButtonsWhileItMovesAndTellsTheEnd()
    {
        TweenWindow window = Create(out GameObject button);
        Assert.Equal(0, window.GetComponent<CanvasGroup>()!.Alpha);
        window.Open(Tell("open"));
        Assert.False(button.ActiveSelf);
        Step(2);
        // The window is still moving, so the key must have no effect.
        Host.Hit(Key.Escape);
        Assert.Empty(Told);
        Step(30);
        Assert.True(button.ActiveSelf);
        Assert.Equal(1, window.GetComponent<CanvasGroup>()!.Alpha);

        window.Close(Tell("closed"));
        Assert.False(button.ActiveSelf);
        Step(30);
        Assert.Equal(["open", "closed"], Told);
        Assert.Equal(0, window.GetComponent<CanvasGroup>()!.Alpha);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void ClosedWhileItOpensItTellsBothEnds()
    {
        TweenWindow window = Create(out _);
        window.Open(Tell("open"));
        Step(3);
        window.Close(Tell("closed"));
        Step(40);
        // Closing early doesn't swallow the callback of the opening; both are told, in order.
        Assert.Equal(["open", "closed"], Told);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void ClosedByItsOwnOpeningItCloses()
    {
        TweenWindow window = Create(out _);
        // Close is called from inside the opening's own callback, when the window is only just
        // finishing that move.
        window.Open(() => window.Close(Tell("closed")));
        Step(60);
        Assert.Equal(["closed"], Told);
        Assert.Equal(0, window.GetComponent<CanvasGroup>()!.Alpha);
        AssertBackKeyIsFree();
    }

    [Fact]
    public void HiddenOrDestroyedWhileItMovesItGivesTheBackKeyFree()
    {
        TweenWindow window = Create(out _);
        window.Open(Tell("open"));
        Step(2);
        // Hiding the window in mid-move must release the key, but the opening isn't lost: it
        // finishes and tells once the window is active again.
        window.GameObject.SetActive(false);
        AssertBackKeyIsFree();
        window.GameObject.SetActive(true);
        Step(30);
        Assert.Equal(["open"], Told);

        window.Close(Tell("closed"));
        Step(2);
        window.GameObject.Destroy();
        Step();
        AssertBackKeyIsFree();
        // The closing was cut off by the destruction, so "closed" is not told.
        Assert.Equal(["open"], Told);
    }

    [Fact]
    public void WithoutATweenItIsOpenAtOnce()
    {
        TweenWindow window = new GameObject("Window").AddComponent<TweenWindow>();
        window.Open(Tell("open"));
        // With nothing to animate the callback runs inside Open, before any step.
        Assert.Equal(["open"], Told);
    }

    [Fact]
    public void TheGuardTakesTouchesFromTheMapAndLeavesThemToTheScreens()
    {
        RaycastGuard guard = RaycastGuard.instance!;
        GameObject page = ShowPage();
        page.SetActive(false);
        // In and Out within the same frame must cancel out and leave the map free.
        guard.In();
        guard.Out();
        Step();
        Assert.True(guard.isOut);
        Assert.False(IsMapCovered());

        guard.In();
        Step();
        Assert.True(guard.isPlayIn);
        Assert.True(IsMapCovered());
        page.SetActive(true);
        // The page now takes the touch in place of the guard, which is still in.
        Assert.False(IsMapCovered());
        Step(30);
        Assert.True(guard.isIn);
        guard.Out();
        Step(30);
        Assert.True(guard.isOut);
    }

    private static TweenWindow Create(out GameObject button)
    {
        GameObject window = new("Window", isRect: true);
        button = new GameObject("Button", window.Transform, isRect: true);
        // Kept inactive until its components are added and their fields set, so that it becomes
        // active complete.
        window.SetActive(false);
        window.AddComponent<CanvasGroup>();
        TweenCanvasGroup fade = window.AddComponent<TweenCanvasGroup>().Author(("m_Start", 0f), ("m_End", 1f), ("m_AnimationTime", 0.3f));
        // Both arrays hold a null on purpose, as the window must pass over empty entries.
        TweenWindow component = window.AddComponent<TweenWindow>().Author(
            ("m_TweenerArray", new TweenAnimation?[] { null, fade }), ("m_DeactiveObjectsWhilePlaying", new GameObject?[] { null, button }));
        window.SetActive(true);
        return component;
    }

    /// <summary>
    /// Looks at what a touch in the middle of the screen would hit, and counts it as the guard when
    /// its parent is named Guard. A hit on nothing gives false.
    /// </summary>
    private bool IsMapCovered() => HitTest.Find(Host.Screen.Size / 2)?.Transform.Parent?.Name == "Guard";
}
