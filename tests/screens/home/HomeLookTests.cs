/*
 * Builds the parts of Home one by one on an otherwise empty screen, draws each and gathers what is
 * hard to read in it. The test starts the game, hides the game's own screens, lays a plain ground
 * and gives the player his numbers; the Show methods rely on all of that. Each of them makes its
 * windows, lets time pass with Wait, hands them to Finish for picture and check, and destroys them
 * before the next one comes. The faults are told together at the end.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.General;
using App.Network.Entity.Player;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Xunit;

namespace Tests;

/// <summary>Draws the feeds, panels, windows and productions of Home in both languages; the pictures under artifacts/ are for people to look at.</summary>
public sealed class HomeLookTests : WindowTest
{
    /// <summary>
    /// Filled by Finish and judged once at the end, so that one bad window doesn't keep the others
    /// from being drawn.
    /// </summary>
    private readonly List<string> m_Faults = [];
    /// <summary>
    /// Set before anything is shown: it goes into the pictures' names and the faults, and chooses
    /// the names of places.
    /// </summary>
    private string m_Language = "";

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void EveryFeedPanelAndProduction(string language)
    {
        m_Language = language;
        GameStart.Run(Host, language);
        Wait(1);
        // Screens, cover and the views under Main would lie in the pictures, so they are switched
        // off before anything is made.
        GameObject.Find("Screens")!.SetActive(false);
        GameObject.Find("Cover")!.SetActive(false);
        MasterTables.Load(Host);
        foreach (Transform view in UIRoot.instance!.FindRoot(UIRoot.Main)!.Transform.Children)
        {
            view.GameObject.SetActive(false);
        }

        // A plain coloured ground as large as the reference canvas, in the Background root and so
        // apart from what is made in Main and Foreground.
        GameObject ground = new("Ground", UIRoot.instance.FindRoot(UIRoot.Background)!.Transform, isRect: true);
        ((RectTransform)ground.Transform).SizeDelta = Canvas.ReferenceSize;
        ground.AddComponent<Image>().Color = new Color(0.6f, 0.8f, 0.72f);
        ground.SetLayer(Layers.Find("UI"), withChildren: true);
        // The work is initialized before the player is put into it; ShowPanel reads his playerWork
        // later.
        GameWork.instance!.InitializeWork();
        GameWork.instance.ReflectPlayer(new Player { id = "1", name = "あおい", skinId = language == "English" ? 109020101 : 109010101, hp = 42, mp = 12, lvExp = 1000, rankExp = "23000", pendingRankExp = "4000" });

        ShowFeeds();
        ShowPanel();
        ShowProductions();
        ShowRanks();
        ShowBonuses();
        Assert.True(m_Faults.Count == 0, string.Join("\n", m_Faults));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// A name with a slash counts from Prefabs, another from Prefabs/UI:
    /// "Sequence/SelectBlockBonus/View" becomes "Prefabs/Sequence/SelectBlockBonus/View", and
    /// "RankQuestWindow" becomes "Prefabs/UI/RankQuestWindow".
    /// </summary>
    private static T Make<T>(string name, string root = UIRoot.Foreground)
        where T : Component => Utilities.InstantiateUI<T>(EngineHost.Current.Content.Load<GameObject>(name.Contains('/', StringComparison.Ordinal) ? $"Prefabs/{name}" : $"Prefabs/UI/{name}"), root)!;

    private void ShowFeeds()
    {
        AcquisitionLogManager gains = Make<AcquisitionLogManager>("AcquisitionLogManager");
        InformationLogManager news = Make<InformationLogManager>("InformationLogManager");
        gains.AddGold(120);
        gains.AddMinusVmp(-40);
        gains.AddHp(12);
        gains.AddItem("Potion", 2, "ItemIcon_000000001", IconType.Tool);
        gains.AddPlaceLv(300100201, 3, 2);
        news.AddBlockPercents("Hiyori", 64);
        news.AddTreasureBoxCanBeOpened(601000002, () => { });
        news.AddEfficacyAfterMinutes(EfficacyIconType.UpAttack, "Pep", 5);
        news.AddTreasureBoxSlotIsFull();
        // Both feeds are drawn twice from one filling, after 1.9 seconds and again 1.6 seconds
        // later, to show them at two stages.
        Wait(1.9f);
        Finish("feeds-1", gains.GameObject, news.GameObject);
        Wait(1.6f);
        Finish("feeds-2", gains.GameObject, news.GameObject);
        gains.GameObject.Destroy();
        news.GameObject.Destroy();
        Step(2);
    }

    private void ShowPanel()
    {
        PlayerStatusWindow panel = Make<PlayerStatusWindow>("PlayerStatusWindow", UIRoot.Main);
        int now = TimeManager.instance!.GetUnixTime();
        panel.Setup("あおい", 1000, 42, 60, 12, 30);
        // One icon for each type, each begun 225 seconds before the one ahead of it. The fifth,
        // whose details are drawn below, began 4 * 225 = 900 seconds ago. There must be at least
        // five types, or works[4] throws.
        EfficacyIconWork[] works = [.. Enum.GetValues<EfficacyIconType>().Select((type, i) => new EfficacyIconWork((int)type, now - (i * 225), 3600, "げんき", "こうげきが 少し上がります。"))];
        PlayerStatusUtil.SetPlayerEfficacyIcon(panel, GameWork.instance!.playerWork, works);
        Wait(1);
        Finish("status", panel.GameObject);
        PlayerStatusUtil.ShowEfficacyDetail(panel, 4, works[4].name, works[4].description, works[4].iconType, works[4].appliedTime, works[4].expireTime);
        Wait(1);
        Finish("efficacy", panel.GameObject);
        EfficacyDetail.Hide();
        panel.GameObject.Destroy();
        Wait(1);
    }

    private void ShowProductions()
    {
        LvupProduction.Show(300, 1000, null, null);
        Wait(1);
        Finish("level-up");
        Wait(3);
        // Single throws unless just one dialog is open, so the production must have led to its
        // result by now and nothing may be left from before.
        Finish("level-up-result", DialogTest.OpenDialogs.Single());
        DialogTest.OpenDialogs.Single().Destroy();
        Step(2);
        Show("rank-up", 2.4f, () => RankupProduction.Show(null));
        Show("place-level-up", 2, () => PlaceLvupProduction.Show(3, null));
        Show("block-bonus", 2, () => BlockBonusProduction.Show(m_Language == "English" ? "Hiyori" : "ひより町", null));
        Show("rank-boss", 1, () => RankBossAppearanceMessageBox.Create(box => box.SetText(520000104, "Lantern")));
    }

    private void ShowRanks()
    {
        RankQuestWindow window = Make<RankQuestWindow>("RankQuestWindow");
        // Only Setup takes the information about bosses, so it comes before Open, which gets the
        // same rank and points again.
        window.Setup(9, 23000, 4000, new Boss());
        Step();
        window.Deactivate();
        window.Open(9, 23000, 4000);
        Wait(1);
        Finish("ranks", Host.FindShown("Title"));
        // The item is found by its number and touched by its object's name, so the test doesn't
        // depend on how the list names its places.
        Host.Tap(window.GameObject.GetComponentsInChildren<RankQuestListItem>().Find(place => place.number == 7)!.Name + "/Ring");
        Wait(1);
        Finish("ranks-information", Host.FindShown("Information"));
        window.GameObject.Destroy();
        Step(2);
        foreach (int rank in (int[])[1, 6, 7, 9])
        {
            Show($"rank-reward-{rank}", 1.5f, () => RankQuestRewardWindow.Show(Database.instance!.GetPlayerRank(rank)!, null));
        }

        Show("rank-boss-appears", 1.5f, () => RankQuestRewardWindow.Show(200021001, RankBoss.Appear, null));
        Show("rank-boss-beaten", 1.5f, () => RankQuestRewardWindow.Show(200060001, RankBoss.Defeat, null));
    }

    private void ShowBonuses()
    {
        App.Sequence.SelectBlockBonus.Model choice = new GameObject("Model").AddComponent<App.Sequence.SelectBlockBonus.Model>();
        choice.Setup(new NotReceivedBlockBonusWork(m_Language == "English" ? "Hiyori" : "ひより町", "1", 240, 1800, 960));
        var select = Make<App.Sequence.SelectBlockBonus.View>("Sequence/SelectBlockBonus/View");
        select.Setup(choice);
        select.Open();
        Wait(1);
        Finish("select-bonus", select.GameObject);
        select.GameObject.Destroy();
        Step(2);

        // The history is filled through a cast to List, which throws if the model keeps it in
        // another type. Nine entries go back week by week (604800 seconds), the numbers falling
        // from 60, 450 and 240 to 28, 210 and 80.
        App.Sequence.ReceiveBlockBonus.Model past = new GameObject("Model").AddComponent<App.Sequence.ReceiveBlockBonus.Model>();
        ((List<RegularBonusHistoryWork>)past.blockBonusHistoryWorkList).AddRange(
            Enumerable.Range(0, 9).Select(week => new RegularBonusHistoryWork(60 - (week * 4), 450 - (week * 30), 240 - (week * 20), 1776470400 - (week * 604800))));
        var receive = Make<App.Sequence.ReceiveBlockBonus.View>("Sequence/ReceiveBlockBonus/View");
        receive.Setup(past);
        receive.Open();
        Wait(1);
        Finish("receive-bonus");
        receive.GameObject.Destroy();
        Step(2);
    }

    /// <summary>
    /// Takes whatever dialogs are open after the wait, so none may be left from an earlier picture.
    /// They are copied into an array first: the same windows are then checked and destroyed.
    /// </summary>
    private void Show(string name, float seconds, Action show)
    {
        show();
        Wait(seconds);
        GameObject[] shown = [.. DialogTest.OpenDialogs];
        Finish(name, shown);
        Array.ForEach(shown, window => window.Destroy());
        Step(2);
    }

    /// <summary>
    /// Goes in frames of 0.05 seconds, 20 to the second: Wait(2.4f) takes 48 frames. A part of a
    /// frame counts as a whole one.
    /// </summary>
    private void Wait(float seconds) => PlayUnseen(() =>
    {
        for (int i = 0; i < seconds * 20; i++)
        {
            Host.Step(0.05f);
        }
    });

    /// <summary>
    /// The sprites are finished and two frames pass before the picture is taken. Faults are only
    /// noted, with language and name: "feeds-1" in English is drawn as "home-feeds-1-English".
    /// </summary>
    private void Finish(string name, params GameObject[] shown)
    {
        Host.Sprites.Finish();
        Step(2);
        Draw($"home-{name}-{m_Language}");
        m_Faults.AddRange(Legibility.FindFaults(Host, shown).Select(fault => $"{m_Language} {name}: {fault}"));
    }

    /// <summary>
    /// Lets each boss count as alive, so that the rank window needs no real state of the bosses.
    /// </summary>
    private sealed class Boss : RankQuestWindow.IBossMonsterInformation
    {
        public bool IsAlive(int monsterId) => true;
    }
}
