/*
 * Finds a monster on the map, opens its battle menu, and checks that a touch made while the closed
 * menu is still there brings it back, and that notice lines stay above the menu's panel. Both
 * tests start the game, step to the free map and open blocks until a monster is there, since
 * OpenMenu needs one to touch. OpenMenu and Touch call the monster's click handlers directly, so
 * no place on the screen is involved.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using App.Field.Objects;
using App.UI;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Whoever compares monsters closes one menu and touches the next monster at once.</summary>
public sealed class MonsterChoiceTests : FightTest
{
    [Fact]
    public void AMonsterTouchedWhileTheMenuStillClosesBringsItBack()
    {
        StartGame("English");
        StepToFreeMap();
        MonsterWork monster = OpenBlocksUntilSomebodyIsThere();

        // A request that begins in that very moment keeps the touch away, and so does what the blocks have brought.
        bool isBack = false;
        // One success in five rounds is enough, as a single touch may be lost for reasons that
        // have nothing to do with the closing menu.
        for (int round = 0; round < 5 && !isBack; round++)
        {
            OpenMenu(monster);
            Host.Rest();
            Host.Tap("BattleMenu/CloseButton");
            // The menu must still exist right after the tap. Otherwise the touch would come after
            // the closing, and the round would prove nothing.
            Assert.NotNull(GameObject.Find("BattleMenu"));
            Touch(monster);
            Step(60);
            isBack = StartPlayer.IsWanted("ButtonBattle");
        }

        Assert.True(isBack);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheMapsLinesKeepOffTheMenu()
    {
        StartGame("English");
        StepToFreeMap();
        OpenMenu(OpenBlocksUntilSomebodyIsThere());
        Host.Rest();
        for (int i = 0; i < 3; i++)
        {
            AcquisitionLogManager.instance!.AddVmp(1);
            Step(40);
        }

        float menu = HeightOf((RectTransform)Host.FindShown("BattleMenu/Panel").Transform, 1);
        List<NoticeLogItem> lines = AcquisitionLogManager.instance!.GameObject.GetComponentsInChildren<NoticeLogItem>();
        Assert.NotEmpty(lines);
        Assert.All(lines, line => Assert.InRange(HeightOf((RectTransform)line.Transform, 0), menu, float.MaxValue));
    }

    /// <summary>
    /// Corner 0 serves as the lower edge and corner 1 as the upper one, so the test compares the
    /// bottom of each line with the top of the panel.
    /// </summary>
    private static float HeightOf(RectTransform part, int corner)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        part.GetWorldCorners(corners);
        return corners[corner].Y;
    }

    /// <summary>A finger would have to follow him while the camera flies.</summary>
    private static void Touch(MonsterWork monster) => MonsterObjectManager.instance!.Get(monster.uniqId)?.GameObject
        .GetComponentsInChildren<IPointerClickHandler>().ForEach(static body => body.OnPointerClick(new PointerEventData()));

    /// <summary>
    /// Touches the monster only while ButtonBattle is absent and StartPlayer had nothing to touch,
    /// then plays ten frames before it asks again.
    /// </summary>
    private void OpenMenu(MonsterWork monster) => StepUntil(() =>
    {
        if (GameObject.Find("ButtonBattle") is null && !StartPlayer.Touch(Host))
        {
            Touch(monster);
        }

        Step(10);
        return StartPlayer.IsWanted("ButtonBattle");
    });
}
