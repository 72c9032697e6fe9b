/*
 * Moves the map's camera away from the player and checks where camera and player are afterwards.
 * Two tests go to the bonus screen and back through VisitAnotherScreen, one with a signal and one
 * without; the third closes a boss window while a request is under way and expects the camera to
 * hold on to the player. They compare places either in the world or, through FindPlayer, as
 * locations on earth.
 */
using System.Linq;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Objects;
using App.General;
using App.Network.Entity.RankBossMonster;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Math;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Who looks about on the map finds it where he left it.</summary>
public sealed class FreeCameraTests : MapTest
{
    private static CharacterObjectController Player => CharacterObjectManager.instance!.Get(GameWork.instance!.playerWork!.uniqId)!;

    [Fact]
    public void TheCameraStaysWhereItWasMoved()
    {
        Vector3 place = new(150, 0, 60);
        CameraController.instance!.LookAt();
        CameraController.instance.SetRootAmount(place, true);
        Step(20);
        VisitAnotherScreen();
        Assert.True(Vector3.Distance(place, CameraController.instance.root.Position) < 1);
        Assert.Empty(Errors);
    }

    /// <summary>Nobody knows then where he is, and the middle of what he looks at isn't it.</summary>
    [Fact]
    public void WhoLooksFarAboutWithoutASignalStaysWhereHeWas()
    {
        Host.Devices.Walker.IsLost = true;
        StepUntil(static () => !GPSManager.instance!.isInitialized);
        // Taken after the signal is lost and before the camera moves, so that only the look about
        // can make a difference.
        Vector2d before = FindPlayer();
        CameraController.instance!.LookAt();
        CameraController.instance.SetRootAmount(new Vector3(700, 0, 0), true);
        // The map's centre has to follow the camera first; otherwise the visit would prove nothing
        // about a player far from it.
        StepUntil(static () => MapMath.CalculateDistanceHubeny(s_Town, MapLocationObserver.instance!.centerLocation) > 100);
        VisitAnotherScreen();
        Assert.InRange(MapMath.CalculateDistanceHubeny(before, FindPlayer()), 0, 1);
        Assert.Empty(Errors);
    }

    /// <summary>While a server is asked nobody can be chosen, not even the boss who has just shown himself.</summary>
    [Fact]
    public void OnASlowLineTheMapFollowsThePlayerAfterABossHasComeToo()
    {
        // Takes the first rank that brings a boss; 0 in popBoss stands for none.
        PlayerRank rank = Database.instance!.playerRankDictionary!.Values.First(static row => row.popBoss != 0);
        RankBossMonsterEncounter.instance!.AddRankBossMonsterSortWork(new RankBossMonsterResult { id = "boss", monsterId = rank.popBoss }, true);
        GameWork.instance!.SetRankBossAppearInformation();
        StepUntil(static () => StartPlayer.IsWanted("CloseButton"));
        // Set before the request goes out, and the request before the window is closed, so that
        // the closing falls into the time of asking.
        MapServer.Respond = static _ => null;
        GameWorkUpdater.GetTreasureBoxSlot();
        Host.Tap("CloseButton");
        StepUntil(static () => GameObject.Find("RankQuestRewardWindow") is null);
        Step(30);
        Assert.Same(Player.Transform, CameraController.instance!.lookAtTransform);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// World positions count from the map's centre, which moves in these tests. As a location the
    /// player's place can be compared before and after.
    /// </summary>
    private static Vector2d FindPlayer() => App.Field.Convert.WorldPositionToLocation(MapLocationObserver.instance!.centerLocation, Player.position);

    private void VisitAnotherScreen()
    {
        SequenceManager.instance!.GameObject.GetComponentInChildren<App.Sequence.Home.Main>()!.ChangeSequence("SelectBlockBonus", null, true, false);
        StepUntil(() => GameObject.Find("GoldButton") is not null);
        Step(20);
        SequenceManager.instance.Back();
        // The name of the sequence alone doesn't end the wait; the compass has to be there again
        // too.
        StepUntil(() => SequenceManager.instance.sequenceName == "Home" && GameObject.Find("Compass") is not null);
        Step(20);
    }
}
