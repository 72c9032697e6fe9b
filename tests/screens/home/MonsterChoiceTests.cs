using System.Numerics;
using App.Field;
using App.Field.Objects;
using App.General;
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
        StepUntil(() =>
        {
            Step(10);
            if (GameObject.Find("ButtonBattle") is null && !StartPlayer.Touch(Host))
            {
                Touch(monster);
            }

            return StartPlayer.IsWanted("ButtonBattle");
        });
        Step(60);
        Host.Tap("BattleMenu/CloseButton");
        Assert.NotNull(GameObject.Find("BattleMenu"));
        Touch(monster);
        Step(60);
        Assert.True(StartPlayer.IsWanted("ButtonBattle"));
        Assert.Empty(Errors);
    }

    /// <summary>It may have strolled out of the picture.</summary>
    private void Touch(MonsterWork monster)
    {
        Transform figure = MonsterObjectManager.instance!.Get(monster.uniqId)!.Transform;
        CameraController.instance!.LookAt(figure, null, figure, false);
        Vector3 place = MainCamera.instance!.cacheCamera.WorldToScreen(figure.Position + new Vector3(0, 3, 0));
        Host.Input.Press(0, new Vector2(place.X, place.Y));
        Step(2);
        Host.Release();
    }
}
