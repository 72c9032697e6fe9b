/*
 * Feeds the map's two notice logs and reads from the live objects what they show after given
 * times. Wait moves the time on in small steps, so what a check expects depends on the sum of the
 * waits before it. Told, which comes from the base, gathers what callbacks report.
 */
using System;
using System.Linq;
using App.UI;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>The feeds of the map: lines wait for their turn, make room, and go; counters come up with them.</summary>
public sealed class NoticeLogTests : DialogTest
{
    private static AcquisitionLogManager Gains => AcquisitionLogManager.instance!;

    private static InformationLogManager News => InformationLogManager.instance!;

    /// <summary>
    /// Inactive lines are left out, and the order is that of the hierarchy, which the tests expect
    /// to be newest first.
    /// </summary>
    private static string[] Lines => [.. News.GameObject.GetComponentsInChildren<NoticeLogItem>().Select(line => line.GameObject.GetComponentInChildren<Text>()!.Content)];

    [Fact]
    public void LinesAppearOneAfterTheOtherAndAreUsedAgain()
    {
        for (int i = 0; i < 6; i++)
        {
            News.AddMessage(Name(i), InformationLogManager.IconId.Quest, true);
        }

        Assert.Empty(Lines);
        Wait(1.3f);
        Assert.Equal([Name(0)], Lines);
        Wait(2.3f);
        Assert.Equal([Name(2), Name(1), Name(0)], Lines);
        float[] heights = [.. News.GameObject.GetComponentsInChildren<NoticeLogItem>().Select(line => line.Transform.LocalPosition.Y)];
        // The newest line is at 0 and each older one 88 further down.
        Assert.Equal([0, -88, -176], heights);
        Wait(3.5f);
        Assert.Equal([Name(5), Name(4), Name(3)], Lines);
        Wait(5);
        Assert.Empty(Lines);
        // Counts inactive lines too. Six messages with at most four objects show that lines are
        // used again.
        Assert.True(News.GameObject.GetComponentsInChildren<NoticeLogItem>(true).Count <= 4);
        Assert.Empty(Errors);

        static string Name(int number) => $"Line {number}";
    }

    [Fact]
    public void OnlyAChestThatIsReadyCanBeTapped()
    {
        News.AddTreasureBoxCanBeOpened(601000001, Tell("open"));
        Wait(1.6f);
        Host.Tap("Line/Face");
        Host.Tap("Line/Face");
        // Two taps, two calls: the first tap doesn't use the line up.
        Assert.Equal(["open", "open"], Told);
        Wait(4);
        News.AddTreasureBoxHasDisappeared(601000001);
        Wait(1.6f);
        Assert.False(Host.FindShown("Line/Face").GetComponent<Graphic>()!.RaycastTarget);
    }

    [Fact]
    public void ACounterComesUpUnlessSomebodyElseDecides()
    {
        GameWork.instance!.gold = 12_000_000;
        // Adding nothing is enough to bring the counter up. It shows 9999999 for 12,000,000, as
        // the display is capped.
        Gains.AddGold(0);
        Wait(0.5f);
        Assert.Equal((1, 0), (GetAlpha("Gold"), GetAlpha("Vmp")));
        Assert.Equal("9999999", Host.FindShown("Gold/Number").GetComponent<Text>()!.Content);
        Wait(3.5f);
        Assert.Equal(0, GetAlpha("Gold"));

        Action<AcquisitionLogManager.ItemType> listener = type => Told.Add(type.ToString());
        // With a listener the counter stays down, though the line with -3 still comes. The
        // listener is removed before any time passes, so it has to be told within
        // AddMinusWalkStone itself.
        AcquisitionLogManager.AddListener(listener);
        Gains.AddMinusWalkStone(-3);
        AcquisitionLogManager.RemoveListener(listener);
        Wait(1);
        Assert.Equal(["WalkStone"], Told);
        Assert.Equal(0, GetAlpha("WalkStone"));
        Assert.Contains("<color=#FF7C6CFF>-3</color>", Host.FindShown("Line/Message").GetComponent<Text>()!.Content, StringComparison.Ordinal);

        // A counter that is missing or inactive counts as invisible, with alpha 0.
        float GetAlpha(string counter) =>
            Gains.Transform.Find(counter) is { GameObject.IsActive: true } found ? found.GameObject.GetComponent<CanvasGroup>()!.Alpha : 0;
    }

    private void Wait(float seconds)
    {
        for (float time = 0; time < seconds; time += 0.05f)
        {
            Host.Step(0.05f);
        }
    }
}
