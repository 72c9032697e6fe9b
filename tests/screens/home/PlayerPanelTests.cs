/*
 * Checks that the panel's number follows hit points brought by energy balls, and that the back key
 * closes one thing at a time. Both tests read the state from live objects after playing some
 * frames.
 */
using App.Field.Effects;
using App.Field.Objects;
using App.Sequence.Home;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Xunit;

namespace Tests;

/// <summary>The player's panel over the map, and what its icons tell.</summary>
public sealed class PlayerPanelTests : MapTest
{
    /// <summary>It is still up for the first touch when the second brings more.</summary>
    [Fact]
    public void AllThatIsRecoveredShows()
    {
        Step(30);
        PlayerWork player = GameWork.instance!.playerWork!;
        foreach (int hp in (int[])[11, 17])
        {
            player.currentHp = hp;
            // The new value is set before the balls set out for the character, and the panel has
            // to arrive at exactly that number, first 11 and then 17.
            EnergyBallManager.instance!.Put(
                [new(-9, 0, -9), new(0, 0, 9), new(9, 0, -9)], [0, 1, 2], new Rect(-9, -9, 18, 18), CharacterObjectManager.instance!.Get(player.uniqId)!.position, EnergyBallManager.Kind.Hp);
            StepUntil(() => GameObject.Find("HpNumber")?.GetComponent<Text>()!.Content == $"{hp}");
        }

        Assert.Empty(Errors);
    }

    [Fact]
    public void TheBackKeyClosesTheNearestFirst()
    {
        View view = UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<View>()!;
        Assert.True(view.OpenMainMenu());
        // Opened after the menu, so it is the nearest. The first Escape must close it and leave
        // the status shown, and only the second may close that.
        EfficacyDetail.Show("Pep", "Stronger", 201, 0, 3600, null);
        StepUntil(() => GameObject.Find("EfficacyDetail") is not null);
        Step(10);
        Host.Hit(Key.Escape);
        Step(30);
        Assert.Null(GameObject.Find("EfficacyDetail"));
        Assert.True(view.isStatusShown);
        Host.Hit(Key.Escape);
        Step(30);
        Assert.False(view.isStatusShown);
        Assert.Empty(Errors);
    }
}
