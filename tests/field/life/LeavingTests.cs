/*
 * Starts many effects of the map at once, leaves in the midst of them and checks that no object
 * stays behind. Leave goes to the Logo screen and counts the transforms there, once before and
 * once after. In between, BeginAll runs on the Home screen and the origin is moved under the
 * running effects. Half of the cases also restart the game with HotReset.
 */
using System.Linq;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Effects;
using App.Field.Objects;
using App.Field.Timeline;
using App.General;
using App.Network.Entity.RankBossMonster;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>The screen changes, or the game begins anew, while all that the map can show is going on.</summary>
public sealed class LeavingTests : MapTest
{
    private readonly Database m_Data;

    public LeavingTests() => m_Data = MasterTables.Load(Host);

    /// <summary>
    /// The numbers of frames catch the effects at different stages, from just begun to long under
    /// way.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(40, false)]
    [InlineData(75, true)]
    [InlineData(400, true)]
    public void NothingIsLeftOfIt(int frames, bool isReset)
    {
        int objects = Leave();
        Open("Home");
        BeginAll();
        Step(frames);
        MapLocationObserver.instance!.ResetGameCenter(new Vector2(100, 50));
        Step(2);
        if (isReset)
        {
            AppManager.instance!.HotReset();
        }

        Assert.Equal(objects, Leave());
        // After a restart there may be no camera, which counts as not being in the mode.
        Assert.False(MainCamera.instance?.IsMode(MainCamera.Mode.RankBossAppearance) ?? false);
        Assert.Empty(Errors);
    }

    private void BeginAll()
    {
        Vector3 center = Camera.root.Position;
        // The monster's work is entered first, under the same id that Activate then uses.
        GameWork.instance!.AddMonsterWork("m", m_Data.monsterDataDictionary!.Keys.First(), MonsterSearchCategory.None);
        MonsterObjectManager.instance!.Activate("m", center + new Vector3(20, 0, 0));
        TreasureBoxEffectManager.instance!.Put("got", 600001001, center, center);
        TreasureBoxEffectManager.instance.PutNonEffective(0, center, center);
        Vector3[] ground = [new(-90, 0, -90), new(0, 0, 90), new(90, 0, -90)];
        // One triangle of ground, with the rectangle that just encloses it.
        EnergyBallManager.instance!.Put(ground, [0, 1, 2], new Rect(-90, -90, 180, 180), center, EnergyBallManager.Kind.Hp);
        EffectManager.CreateEffectOneShot("500100602", center);
        PlayerRank rank = m_Data.playerRankDictionary!.Values.First(static row => row.popBoss != 0);
        RankBossMonsterEncounter.instance!.AddRankBossMonsterSortWork(new RankBossMonsterResult { id = "boss", monsterId = rank.popBoss }, true);
        RankBossAppearance.Show(center, null);
        EfficacyDetail.Show("Pep", "Stronger", 201, 0, 3600, null);
    }

    private int Leave()
    {
        Open("Logo");
        // Resident roots are counted as well, since what hangs there would survive a change of
        // scene.
        return Host.Scenes.Active.Roots.Concat(Host.Scenes.Resident.Roots).Sum(static root => root.GetComponentsInChildren<Transform>(true).Count);
    }

    private void Open(string screen)
    {
        SequenceManager.instance!.RequestChange(screen, false);
        // The name alone isn't enough: the fade must have ended too, or objects of the change
        // would be counted.
        StepUntil(() => SequenceManager.instance.sequenceName == screen && Fade.instance is { isPlaying: false });
        Step(30);
    }
}
