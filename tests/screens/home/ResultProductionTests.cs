/*
 * Shows the windows that celebrate ranks, places, bonuses and levels, and checks how they end and
 * what they tell their caller. Callbacks write words into Told, so one comparison proves both the
 * order and that nothing was told twice. The constructor loads the master tables and reflects a
 * player before any window opens; tests that need another look or level reflect the player again.
 * Time passes only through Step and Wait, which makes the moments of opening and closing
 * repeatable.
 */
using System;
using System.Linq;
using App.Network.Entity.Player;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Xunit;

namespace Tests;

/// <summary>What celebrates a result ends by itself and tells its caller once, whatever that does.</summary>
public sealed class ResultProductionTests : DialogTest
{
    public ResultProductionTests()
    {
        MasterTables.Load(Host);
        GameWork.instance!.InitializeWork();
        GameWork.instance.ReflectPlayer(new Player { id = "1", name = "Aoi", skinId = 109010101, lvExp = 1000, rankExp = "200", pendingRankExp = "0" });
    }

    [Theory]
    [InlineData("rank")]
    [InlineData("place")]
    [InlineData("bonus")]
    public void AProductionEndsOnce(string kind)
    {
        Action finish = () =>
        {
            Told.Add("end");
            // Stands for a caller that fails. The window must be gone all the same, and the
            // exception must turn up as the one entry in Errors.
            throw new InvalidOperationException("the caller's own");
        };
        switch (kind)
        {
            case "rank":
                RankupProduction.Show(finish);
                break;
            case "place":
                PlaceLvupProduction.Show(-5, finish);
                break;
            default:
                BlockBonusProduction.Show("Hiyori", finish);
                break;
        }

        // After one second the window is still up; six more without any touch must be enough for
        // it to close by itself.
        Wait(1);
        Assert.Single(OpenDialogs);
        Wait(6);
        Assert.Empty(OpenDialogs);
        Assert.Equal(["end"], Told);
        Assert.Single(Errors);
    }

    [Theory]
    [InlineData(109040101, "CheerMike", "#EB6B56")]
    [InlineData(109040201, "CheerMike", "#7A5BA8")]
    [InlineData(109020301, "CheerHaruki", "#F4B740")]
    public void ThePlayersOwnFigureCheersInItsColour(int look, string expected, string color)
    {
        // The look decides both picture and colour. Two of the rows expect CheerMike in different
        // colours, so the right picture alone does not pass.
        GameWork.instance!.ReflectPlayer(new Player { id = "1", name = "Aoi", skinId = look, lvExp = 1000, rankExp = "200", pendingRankExp = "0" });
        RankupProduction.Show(Tell("end"));
        Wait(1);
        Sprite shown = OpenDialogs.Single().GetComponentInChildren<CheeringPlayer>()!.GetComponent<Image>()!.Sprite!;
        Assert.Equal((expected, color), (shown.Name, shown.Source!.Color));
    }

    [Fact]
    public void ABodyThatNobodyHasDrawnCheersItself()
    {
        GameWork.instance!.ReflectPlayer(new Player { id = "1", name = "Aoi", skinId = 109090201, lvExp = 1000, rankExp = "200", pendingRankExp = "0" });
        RankupProduction.Show(Tell("end"));
        Wait(1);
        CheeringPlayer player = OpenDialogs.Single().GetComponentInChildren<CheeringPlayer>()!;
        // With no drawn figure for this look, the flat image is switched off and the player's own
        // body is rendered into a texture instead.
        Assert.False(player.GetComponent<Image>()!.Enabled);
        Assert.NotNull(player.GameObject.GetComponentInChildren<PlayerPicture>()!.GetComponent<RawImage>()!.Texture);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ATapEndsAProduction()
    {
        BlockBonusProduction.Show("Hiyori", Tell("end"));
        Wait(1);
        Host.Tap("Animation/Ground");
        // A single step after the tap must do, so it is the tap that closes the window and not its
        // own running out.
        Step();
        Assert.Empty(OpenDialogs);
        Assert.Equal(["end"], Told);
    }

    /// <summary>A level that comes on the map is shown before the server has told what the player is like with it.</summary>
    [Theory]
    [InlineData(1000)]
    [InlineData(300)]
    public void ANewLevelShowsWhatHasGrownUntilItIsClosed(int knownLvExp)
    {
        // Read while the player still has the 1000 points from the constructor. Afterwards he may
        // be reflected with 300, and the window must show the same numbers in both cases.
        int maxHp = GameWork.instance!.playerWork!.maxHpWithoutOverride;
        GameWork.instance.ReflectPlayer(new Player { id = "1", name = "Aoi", skinId = 109010101, lvExp = knownLvExp, rankExp = "200", pendingRankExp = "0" });
        LvupProduction.Show(300, 1000, Tell("click"), Tell("end"));
        Wait(1);
        // The window cannot be closed from the start: the button comes only later, so the test has
        // to wait for it.
        Assert.Null(GameObject.Find("CloseButton"));
        WaitFor("CloseButton");
        Assert.Equal(("Lv 2", "Lv 4"), (Read("Level/Before"), Read("Level/After")));
        // From 300 to 1000 points is from level 2 to level 4, which brings 11 more HP; the right
        // side is the full value of the new level.
        Assert.Equal(($"{maxHp - 11}", $"{maxHp}"), (Read("Hp/Before"), Read("Hp/After")));
        LvupProduction production = OpenDialogs.Single().GetComponent<LvupProduction>()!;
        production.OnClickClose();
        // The second click comes while the window is closing and must tell nothing more.
        production.OnClickClose();
        WaitUntilClosed();
        Assert.Equal(["click", "end"], Told);

        string Read(string name) => Host.FindShown(name).GetComponent<Text>()!.Content;
    }

    [Fact]
    public void TheBackKeyClosesANewLevel()
    {
        LvupProduction.Show(300, 1000, Tell("click"), Tell("end"));
        WaitFor("CloseButton");
        Host.Hit(Key.Escape);
        WaitUntilClosed();
        Assert.Equal(["click", "end"], Told);
        AssertBackKeyIsFree();
    }

    /// <summary>Each new rank has a window, and is told when that is closed.</summary>
    [Fact]
    public void ARankUpGoesFromRankToRank()
    {
        RankQuestWindow window = Utilities.InstantiateUI<RankQuestWindow>(Host.Content.Load<GameObject>("Prefabs/UI/RankQuestWindow"), UIRoot.Main)!;
        window.onRewardGot = (kind, value) => Told.Add($"{kind} {value}");
        window.Setup(1, 40, 0, new NoBoss());
        Step();
        window.Deactivate();
        Step(5);
        // The window was set up for rank 1 and now goes to rank 3, so the loop below closes two
        // windows, for ranks 2 and 3.
        window.OpenRankup(3, 950, 40, 0, Tell("end"));
        for (int rank = 2; rank <= 3; rank++)
        {
            // Waits at most 400 steps of 0.05, that is 20 seconds, so a window that never comes
            // cannot hang the test.
            for (int i = 0; i < 400 && GameObject.Find("CloseButton") is null; i++)
            {
                Host.Step(0.05f);
            }

            Host.Tap("CloseButton");
            // Gives the closed window time to go; otherwise the next round could find its old
            // button.
            Wait(1);
        }

        Wait(20);
        // The rewards are told while the windows go by, and the end only after the last of them.
        Assert.Equal(["AccessoryShop 0", "Remote 0", "end"], Told);
        Assert.Null(GameObject.Find("Strip"));
        AssertBackKeyIsFree();
        Assert.Empty(Errors);
    }

    [Fact]
    public void OpenPanelsAllocateNothingInASteadyFrame()
    {
        PlayerStatusWindow status = Utilities.InstantiateUI<PlayerStatusWindow>(Host.Content.Load<GameObject>("Prefabs/UI/PlayerStatusWindow"), UIRoot.Main)!;
        status.Setup("Aoi", 1000, 42, 60, 12, 30);
        PlayerStatusUtil.SetPlayerEfficacyIcon(status, GameWork.instance!.playerWork, [new EfficacyIconWork(201, 0, 3600, "Pep", "Stronger")]);
        RankQuestWindow ranks = Utilities.InstantiateUI<RankQuestWindow>(Host.Content.Load<GameObject>("Prefabs/UI/RankQuestWindow"), UIRoot.Main)!;
        ranks.Setup(3, 950, 0, new NoBoss());
        ranks.Open(3, 950, 100);
        AcquisitionLogManager.instance!.AddGold(5);
        // Opening the panels may allocate, so they get time to settle before the counting starts.
        Wait(1.5f);
        // Counts what this thread allocates, so the steps must run on the thread of the test. The
        // difference is taken before the next assertion looks anything up.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Step(20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.NotNull(GameObject.Find("Line"));
    }

    /// <summary>
    /// Kilometres need a distance quest with a target of at least 1000; the value does not decide.
    /// So 1999 becomes 1.9, cut off and not rounded, and 2000 becomes a plain 2, while 1500 stays
    /// 1500 for a target of 999 or for a login quest.
    /// </summary>
    [Theory]
    [InlineData(QuestUtilities.QuestConditionType.MoveDistance, 1000, 1999, "1.9")]
    [InlineData(QuestUtilities.QuestConditionType.MoveDistance, 1000, 2000, "2")]
    [InlineData(QuestUtilities.QuestConditionType.MoveDistance, 999, 1500, "1500")]
    [InlineData(QuestUtilities.QuestConditionType.Login, 3000, 1500, "1500")]
    public void AQuestTellsLongWaysInKilometres(QuestUtilities.QuestConditionType type, long target, long value, string expected) =>
        Assert.Equal(expected, QuestUtilities.ToString(type, target, value));

    private void Wait(float seconds)
    {
        // Small steps let animations and timers run as in play: one second is about 20 steps.
        for (float time = 0; time < seconds; time += 0.05f)
        {
            Host.Step(0.05f);
        }
    }

    /// <summary>
    /// The rank window asks whether a boss lives; this one says no for every id, so no monsters are
    /// needed.
    /// </summary>
    private sealed class NoBoss : RankQuestWindow.IBossMonsterInformation
    {
        public bool IsAlive(int monsterId) => false;
    }
}
