using System.Linq;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Objects;
using App.General;
using App.Network.Entity.RankBossMonster;
using App.Work;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Who looks about on the map finds it where he left it.</summary>
public sealed class FreeCameraTests : MapTest
{
    [Fact]
    public void TheCameraStaysWhereItWasMoved()
    {
        Vector3 place = new(150, 0, 60);
        CameraController.instance!.LookAt();
        CameraController.instance.SetRootAmount(place, true);
        Step(20);
        SequenceManager.instance!.GameObject.GetComponentInChildren<App.Sequence.Home.Main>()!.ChangeSequence("SelectBlockBonus", null, true, false);
        StepUntil(() => GameObject.Find("GoldButton") is not null);
        Step(20);
        SequenceManager.instance.Back();
        StepUntil(() => SequenceManager.instance.sequenceName == "Home" && GameObject.Find("Compass") is not null);
        Step(20);
        Assert.True(Vector3.Distance(place, CameraController.instance.root.Position) < 1);
        Assert.Empty(Errors);
    }

    /// <summary>While a server is asked nobody can be chosen, not even the boss who has just shown himself.</summary>
    [Fact]
    public void OnASlowLineTheMapFollowsThePlayerAfterABossHasComeToo()
    {
        PlayerRank rank = Database.instance!.playerRankDictionary!.Values.First(static row => row.popBoss != 0);
        RankBossMonsterEncounter.instance!.AddRankBossMonsterSortWork(new RankBossMonsterResult { id = "boss", monsterId = rank.popBoss }, true);
        GameWork.instance!.SetRankBossAppearInformation();
        StepUntil(static () => StartPlayer.IsWanted("CloseButton"));
        MapServer.Respond = static _ => null;
        GameWorkUpdater.GetTreasureBoxSlot();
        Host.Tap("CloseButton");
        StepUntil(static () => GameObject.Find("RankQuestRewardWindow") is null);
        Step(30);
        Assert.Same(CharacterObjectManager.instance!.Get(GameWork.instance.playerWork!.uniqId)!.Transform, CameraController.instance!.lookAtTransform);
        Assert.Empty(Errors);
    }
}
