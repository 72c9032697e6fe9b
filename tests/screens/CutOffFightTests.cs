using System.Collections.Generic;
using App.General;
using App.Work;
using Fwk.Math;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>The game is closed in the middle of a fight, and started again.</summary>
public sealed class CutOffFightTests : FightTest
{
    [Fact]
    public void ItsMonsterStandsOnTheMapAgain()
    {
        StartGame();
        StepToFreeMap();
        MonsterWork met = OpenBlocksUntilSomebodyIsThere();
        GameWork.instance!.SetBattleInformation(met.cityBlockUniqId, met.uniqId, Vector2d.zero, true, false);
        bool isStarted = false;
        GameWorkUpdater.BattleStart(() => isStarted = true, null);
        StepUntil(() => isStarted);
        (string block, int monster) = (met.cityBlockUniqId, met.monsterId);

        Restart();
        StartGame();
        App.Sequence.Startup.Model? model = null;
        StepUntil(() =>
        {
            if (Screen is "Title" or "Startup")
            {
                StartPlayer.Touch(Host);
            }

            model ??= SequenceManager.instance!.GameObject.GetComponentInChildren<App.Sequence.Startup.Model>();
            return Screen == "Battle";
        });
        Dictionary<string, object?> fight = model!.parameters!;
        Assert.Equal(12, fight.Count);
        Assert.Equal((block, false, true), (fight["BlockId"], fight["IsBoss"], fight["SuspendResume"]));
        Assert.True((int)fight["MonsterCurrentHp"]! > 0);
        Assert.Equal(monster, GameWork.instance!.GetMonsterWork((string)fight["Ticket"]!)?.monsterId);
        Assert.Empty(Errors);
    }
}
