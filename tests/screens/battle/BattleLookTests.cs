/*
 * Walks through a fight against one monster and draws the windows that can lie over it, once in
 * Japanese by day and once in English by night. The walk goes from the pause menu, guard button,
 * magic and messages to two defeats, then returns to Home and begins a second fight as if coming
 * back from the shop. Its steps build on each other: revival items, stones and hit points are set
 * just before the window that depends on them. Begin, PlayOn and Strike move the fight along
 * between the pictures.
 */
using App.General;
using App.Sequence.Battle;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Draws a fight with all that lies over it; the pictures under artifacts/ are for people to look at.</summary>
public sealed class BattleLookTests : ScreenLookTest
{
    private const int Cone = 200017001;
    private const int RevivalItem = 390000001;

    /// <summary>
    /// Looked up at each use, so no reference is kept across the return to Home and the second
    /// fight.
    /// </summary>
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
            // Guard button and command are switched on directly in the view, so this picture
            // doesn't wait for the monster to attack.
            View.ActivateGuardButton();
            View.ActivateCommand(false, PracticeFight.Model.monsterWork.name, Color.White);
            PlayOn(0.1f);
            Draw($"battle-guard-{language}");
            View.DeactivateGuardButton();
            View.DeactivateCommand();
            View.OpenMagicSelector();
            Show("battle-magic");
            Host.Tap("Pocket/Button");
            Show("battle-pocket");
            Host.Tap("Pocket/Button");
            PracticeFight.Model.monsterWork.abnormalWork.Set(AbnormalFlag.Sleep, 0, 240000002, 240000032, 241000002, 0);
            View.SetMonsterEfficacyIcon();
            Step();
            Host.Tap("EfficacyIcon");
            Show("battle-efficacy");
            Host.Input.Press(0, Host.Screen.Size / 10);
            Step();
            Host.Release();
            PlayOn(1);

            View.ShowMessage(new([new(Texts.Get("BATTLE_WIN_EXP", 1234567), "", "")]), 1, null, true);
            Step(10);
            PlayOn(0.5f);
            Draw($"battle-message-{language}");
            PlayOn(2);

            // The next blow is the player's last.
            PracticeFight.Model.playerUnit.SetDamage(PracticeFight.Model.playerUnit.currentHp);
            // SetDamage takes the hit points that are left, but it is the blow played after it
            // that leads the fight to its question.
            Strike();
            Show("battle-continue-item", "ContinueWindow");
            Host.Tap("ContinueWindow/YesButton");
            PlayOn(1);
            Assert.True(PracticeFight.Model.playerUnit.isAlive);

            // With no revival item in the bag, the same defeat asks for stones instead.
            GameWork.instance!.revivalItemWork!.SetBag(0);
            PracticeFight.Model.playerUnit.SetDamage(PracticeFight.Model.playerUnit.currentHp);
            Strike();
            Show("battle-continue-stones", "ContinueWindow");
            Host.Tap("ContinueWindow/NoButton");
            // Waits for the box itself rather than for a fixed time, then half a second more, so
            // that it is drawn while it is still open.
            PlayUnseen(() => StepUntil(static () => GameObject.Find("AutoCloseMessageBox") is not null));
            PlayOn(0.5f);
            Draw($"battle-lost-{language}");
            PlayUnseen(() => StepUntil(static () => SequenceManager.instance!.sequenceName == "Home"));

            // There is nothing left to pay with.
            GameWork.instance!.freeWalkStone = 0;
            // The bag was emptied before the second defeat, so neither item nor stone is there
            // when the fight is taken up.
            Begin(true);
            Show("battle-shop");
        },
        () =>
        {
            Give(RevivalItem, 2);
            bool isTold = false;
            GameWorkUpdater.GetRevivalItem(() => isTold = true);
            // The answer comes through a callback, so the host is stepped until it has arrived.
            StepUntil(() => isTold);
        });

    private void Begin(bool isBackFromShop) => PlayUnseen(() =>
    {
        PracticeFight.Begin(Cone, isBackFromShop: isBackFromShop);
        StepUntil(static () => PracticeFight.isReady);
        PlayOn(2);
    });

    /// <summary>
    /// Begin calls this inside a PlayUnseen of its own, so PlayUnseen has to bear being nested.
    /// </summary>
    private void PlayOn(float seconds) => PlayUnseen(() => Host.PlayFor(seconds));

    private void Strike()
    {
        PracticeFight.Strike(Host);
        PlayOn(2);
    }
}
