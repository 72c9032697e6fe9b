/*
 * Walks through the map's menus by touch and draws each stage, then opens through the view what
 * depends on a monster or a new function. The steps build on each other: a menu can only be
 * touched once the one before has opened it, so their order matters. A second test starts with a
 * low player level and reads what the locked entries say.
 */
using App.Work;
using Engine;
using Fwk.Graphics;
using Xunit;
using View = App.Sequence.Home.View;

namespace Tests;

/// <summary>Draws the map screen with each of its menus, by day and by night; the pictures under artifacts/ are for people to look at.</summary>
public sealed class HomeMenuLookTests : ScreenLookTest
{
    [Theory]
    [InlineData("Japanese", false)]
    [InlineData("English", true)]
    public void EveryMenuOfTheMap(string language, bool isNight) => Open("Home", language, isNight, () =>
    {
        Show("home-field");
        Tap("MenuClosed");
        Show("home-menu");
        Tap("Toggle");
        Step(30);
        Tap("Player/Ground");
        Show("home-menu-player");
        Tap("Drip/Ground");
        Show("home-menu-drip");
        Tap("RemoteMode");
        Show("home-remote");
        Tap("PayVmp/WalkStone");
        Show("home-remote-caution");
        Tap("YesButton");
        Show("home-remote-stones");
        // This window is opened directly with made-up numbers, so the player's own stones don't
        // have to run short.
        App.UI.RemoteRequireWalkStoneDialog.Show(3, 12, 40, 20, App.UI.RemoteRequireWalkStoneDialog.Mode.Remote, false, null, null);
        Show("home-remote-shortage");
        Tap("CloseButton");
        Step(30);
        Tap("RemoteModeEnd");
        Show("home-field-again");

        View view = UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<View>()!;
        MonsterDataCategory[] categories = [MonsterDataCategory.None, MonsterDataCategory.Place, MonsterDataCategory.Boss, MonsterDataCategory.Unique];
        // The index goes to the menu as its second argument and into the picture's name: Boss is 2
        // and gives "home-battle-2".
        for (int i = 0; i < categories.Length; i++)
        {
            view.OpenBattleMenu("コーンぼうず", i, categories[i], true, null);
            Show($"home-battle-{i}", "BattleMenu");
        }

        // The same menu as in the first round but for the fourth argument, now false, to draw the
        // other state.
        view.OpenBattleMenu("コーンぼうず", 0, MonsterDataCategory.None, false, null);
        Show("home-battle-none", "BattleMenu");
        view.CloseBattleMenuIfActive(false, true);
        Step(30);
        view.ShowGameFunctionOpen(GameFunction.Type.AugmentedRealityMode, null);
        Show("home-function");
    });

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void WhatIsLockedTellsWhenItOpens(string language) => Open(
        "Home",
        language,
        false,
        () =>
        {
            Host.PlayFor(1);
            Tap("MenuClosed");
            Host.PlayFor(1);
            Host.Tap("Drip/Ground");
            Show("home-menu-locked");
            // Only the digit is looked for, as the words around it differ with the language.
            Assert.Contains("4", Host.FindShown("MonsterDripLocked/Condition").GetComponent<Text>()!.Content);
            Assert.Contains("3", Host.FindShown("RemoteModeLocked/Condition").GetComponent<Text>()!.Content);
        },
        () =>
        {
            // The functions' work is set up first and then given the player's level, 3, at which
            // both entries checked above are still locked.
            GameFunction.instance!.InitializeWork();
            GameFunction.instance.InitializePlayerLevel(3);
        });

    /// <summary>Dialogs load beside the frames.</summary>
    private void Tap(string name)
    {
        StepUntil(() => Touching.CanTap(name));
        Host.Tap(name);
    }
}
