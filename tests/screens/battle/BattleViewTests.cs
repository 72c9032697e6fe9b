using System.Collections.Generic;
using System.Linq;
using App.Sequence.Battle;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;
using Line = App.Sequence.Battle.MessagePack;

namespace Tests;

/// <summary>What the view of a fight tells and asks, without a fight behind it.</summary>
public sealed class BattleViewTests : DialogTest
{
    private readonly View m_View;

    public BattleViewTests()
    {
        m_View = Utilities.InstantiateUI<View>(Host.Content.Load<GameObject>("Prefabs/Sequence/Battle/View"), UIRoot.Main)!;
        Step();
    }

    /// <summary>A player may have given himself a name that looks like a tag.</summary>
    [Fact]
    public void EachLineHasItsOwnNamesAsTheyAreWritten()
    {
        const string kText = "[ABNORMAL_ATTACKER_NAME] - [ABNORMAL_TARGET_NAME]";
        Queue<Line> lines = new([new(kText, "[VALUE:0]", "Cone"), new(kText, "Cone", "[ABNORMAL_TARGET_NAME]")]);
        m_View.ShowMessage(lines, 0.5f, Tell("closed"), true);
        for (int i = 0; i < 100 && !Told.Contains("closed"); i++)
        {
            Step();
            Told.AddRange(OpenDialogs.SelectMany(static box => box.GetComponentsInChildren<Text>()).Select(static text => text.Content).Except(Told).ToArray());
        }

        Assert.Equal(["[VALUE:0] - Cone", "Cone - [ABNORMAL_TARGET_NAME]", "closed"], Told);
        m_View.ShowMessage(lines, 0.5f, Tell("nothing to tell"), true);
        Assert.Equal("nothing to tell", Told[^1]);
    }

    /// <summary>The first answer counts alone, until the view is unlocked; and whatever was asked, the back key is free in the end.</summary>
    [Fact]
    public void AQuestionTakesOneAnswer()
    {
        m_View.DeactivatePauseButton();
        for (int i = 0; i < 3; i++)
        {
            m_View.ActivateContinueWindow(7, 5, Tell("yes"), Tell("no"));
            Host.Hit(Key.Escape);
            Assert.Null(GameObject.Find("YesButton"));
            WaitFor("YesButton");
            Step();
            if (i == 0)
            {
                Host.Hit(Key.Escape);
                Host.Hit(Key.Escape);
            }
            else
            {
                Host.Tap("YesButton");
            }

            m_View.OnClickContinueNo();
            m_View.DeactivateContinueWindow();
            m_View.Unlock();

            // It may be asked again before it has closed.
            Step(i * 20);
        }

        Assert.Equal(["no", "yes", "yes"], Told);
        Step(40);
        Assert.Null(GameObject.Find("ContinueWindow"));
        GameObject listener = new("Listener");
        BackKey.instance!.Push(listener, _ => Told.Add("back"));
        Host.Hit(Key.Escape);
        Assert.DoesNotContain("back", Told);
        m_View.GameObject.Destroy();
        Step();
        Host.Hit(Key.Escape);
        Assert.Equal("back", Told[^1]);
        BackKey.instance.Clear();
        AssertBackKeyIsFree();
    }
}
