/*
 * Takes the player far from town, has the fake server announce one rank boss, and at three zoom
 * levels goes by button to the boss and back to the player. TapUntil drives both ways by tapping
 * one button until another can be tapped, and AssertInView checks that the camera really looks at
 * the place in question. The boss must be fetched and sorted before his information is opened.
 * Each round has to end with the zoom and the camera target it began with.
 */
using System.Linq;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Objects;
using App.General;
using App.Sequence.Home;
using Fwk.Graphics;
using Fwk.Math;
using Xunit;

namespace Tests;

/// <summary>The button with the rank boss's face leads to him, however far off he is and from however high the map is seen.</summary>
public sealed class RankBossButtonTests : MapTest
{
    private const int Country = 3;
    private const int Sections = 7;
    private const int Street = 10;

    [Fact]
    public void ItLeadsToHimAndHisMenuBackToThePlayer()
    {
        PlayerRank rank = MasterTables.Load(Host).playerRankDictionary!.Values.First(static row => row.popBoss != 0);
        CharacterObjectController player = CharacterObjectManager.instance!.activeUniqIdBlockDictionary.Values.Single();
        Host.Devices.Walker.Jump(new Vector2(-60_000, 0));
        // The walker jumps 60,000 and the wait asks for more than 50,000, so the map's location
        // need not match the jump exactly.
        StepUntil(() => MapMath.CalculateDistanceHubeny(s_Town, MapLocationObserver.instance!.centerLocation) > 50_000);
        RankBossMonsterEncounter bosses = RankBossMonsterEncounter.instance!;
        // Only the request for rank bosses gets this made-up answer; the others still go to
        // Answer, which the map needs to go on.
        MapServer.Respond = asked => asked.Url.Contains("rankBossMonsters") ? Tests.Answer.Data($$"""{"values":[{"id":"boss","monsterId":{{rank.popBoss}}}]}""") : Answer(asked);
        bosses.GetRankBossMonsters(false, null);
        StepUntil(() => bosses.rankBossMonsterSortWork is not null);
        UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<View>()!.OpenBossMonsterInformation();

        foreach (int zoomLevel in new[] { Country, Sections, Street })
        {
            Camera.SetZoomLevelIndex(zoomLevel);
            Step(200);
            TapUntil("RankBossButton", "ButtonBattle");
            Step(200);
            MonsterObjectController boss = MonsterObjectManager.instance!.Get("boss")!;
            Vector2 place = bosses.rankBossMonsterSortWork!.positionXZ;
            // The sorted place is flat: its Y is the world's Z, and the height counts as 0.
            Assert.InRange(Vector3.Distance(boss.position, new Vector3(place.X, 0, place.Y)), 0, 50);
            Assert.True(boss.is3D);
            AssertInView(boss.position);

            TapUntil("BattleMenu/CloseButton", "RankBossButton");
            Step(400);
            Assert.Equal(zoomLevel, Camera.zoomLevelIndex);
            Assert.Same(player.Transform, Camera.lookAtTransform);
            if (zoomLevel == Street)
            {
                AssertInView(player.position);
            }
        }

        Assert.Empty(Errors);
    }

    private void AssertInView(Vector3 position)
    {
        // Depth is ignored: the point may lie up to 100 from the middle of the screen in any
        // direction.
        Vector3 seen = MainCamera.instance!.cacheCamera.WorldToScreen(position);
        Assert.InRange((new Vector2(seen.X, seen.Y) - (Host.Screen.Size / 2)).Length(), 0, 100);
    }

    /// <summary>What still moves takes no touch, nor does the map while it asks a server.</summary>
    private void TapUntil(string button, string result) => StepUntil(() =>
    {
        if (Touching.CanTap(button))
        {
            Host.Tap(button);
        }

        Step(10);
        return Touching.CanTap(result);
    });
}
