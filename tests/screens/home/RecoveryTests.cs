using App.Field.Effects;
using App.Field.Objects;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>What comes from a second touch shows, too, while the player's panel is still up for the first one.</summary>
public sealed class RecoveryTests : MapTest
{
    [Fact]
    public void ThePanelShowsAllThatIsRecovered()
    {
        Step(30);
        PlayerWork player = GameWork.instance!.playerWork!;
        foreach (int hp in (int[])[11, 17])
        {
            player.currentHp = hp;
            EnergyBallManager.instance!.Put(
                [new(-9, 0, -9), new(0, 0, 9), new(9, 0, -9)], [0, 1, 2], new Rect(-9, -9, 18, 18), CharacterObjectManager.instance!.Get(player.uniqId)!.position, EnergyBallManager.Kind.Hp);
            StepUntil(() => GameObject.Find("HpNumber")?.GetComponent<Text>()!.Content == $"{hp}");
        }

        Assert.Empty(Errors);
    }
}
