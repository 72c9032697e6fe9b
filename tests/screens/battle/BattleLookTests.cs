using System.Numerics;
using App.General;
using App.Sequence.Battle;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Draws a fight with all that lies over it; the pictures under artifacts/ are for people to look at.</summary>
public sealed class BattleLookTests : ScreenLookTest
{
    private const int kCone = 200017001;
    private const int kRevivalItem = 390000001;

    private static View View => UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<View>()!;

    [Theory]
    [InlineData("Japanese", false)]
    [InlineData("English", true)]
    public void EveryWindowOfAFight(string language, bool isNight) => Open(
        "Home",
        language,
        isNight,
        () =>
        {
            GameWork.instance!.freeWalkStone = 30;
            Begin(false);
            Show("battle");
            Host.Tap("ButtonSuspend");
            Show("battle-pause", "PauseMenu");
            Host.Tap("ButtonEscape");
            Show("battle-escape");
            Host.Tap("NoButton");
            PlayOn(1);
            Host.Tap("ButtonResume");
            PlayOn(1);
            View.ActivateGuardButton();
            View.ActivateCommand(false, PracticeFight.Model.monsterWork.name, Color.White);
            PlayOn(0.1f);
            Draw($"battle-guard-{language}");
            View.DeactivateGuardButton();

            // The next blow is the player's last.
            PracticeFight.Model.playerUnit.SetDamage(PracticeFight.Model.playerUnit.currentHp);
            Strike();
            Show("battle-continue-item", "ContinueWindow");
            Host.Tap("ContinueWindow/YesButton");
            PlayOn(1);
            Assert.True(PracticeFight.Model.playerUnit.isAlive);

            GameWork.instance!.revivalItemWork!.SetBag(0);
            PracticeFight.Model.playerUnit.SetDamage(PracticeFight.Model.playerUnit.currentHp);
            Strike();
            Show("battle-continue-stones", "ContinueWindow");
            Host.Tap("ContinueWindow/NoButton");
            PlayUnseen(() => StepUntil(static () => GameObject.Find("AutoCloseMessageBox") is not null));
            PlayOn(0.5f);
            Draw($"battle-lost-{language}");
            PlayUnseen(() => StepUntil(static () => SequenceManager.instance!.sequenceName == "Home"));

            // There is nothing left to pay with.
            GameWork.instance!.freeWalkStone = 0;
            Begin(true);
            Show("battle-shop");
        },
        () =>
        {
            Give(kRevivalItem, 2);
            bool isTold = false;
            GameWorkUpdater.GetRevivalItem(() => isTold = true);
            StepUntil(() => isTold);
        });

    private void Begin(bool isBackFromShop) => PlayUnseen(() =>
    {
        PracticeFight.Begin(kCone, isBackFromShop: isBackFromShop);
        StepUntil(static () => PracticeFight.isReady);
        PlayOn(2);
    });

    private void PlayOn(float seconds) => PlayUnseen(() => Host.PlayFor(seconds));

    private void Strike()
    {
        Vector2 middle = Host.Screen.Size * new Vector2(0.5f, 0.55f);
        Vector2 way = Host.Screen.Size * new Vector2(0.25f, 0.08f);
        Host.Input.Press(0, middle - way);
        for (int i = 1; i <= 8; i++)
        {
            Step();
            Host.Input.Move(0, middle + (way * ((i / 4f) - 1)));
        }

        Step();
        Host.Input.Release(0, middle + way);
        PlayOn(2);
    }
}
