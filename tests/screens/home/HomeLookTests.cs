using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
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
    private readonly List<string> m_Faults = [];
    private string m_Language = "";

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void EveryFeedPanelAndProduction(string language)
    {
        m_Language = language;
        GameStart.Run(Host, language);
        Wait(1);
        GameObject.Find("Screens")!.SetActive(false);
        GameObject.Find("Cover")!.SetActive(false);
        MasterTables.Load(Host);
        GameObject ground = new("Ground", UIRoot.instance!.FindRoot(UIRoot.Background)!.Transform, isRect: true);
        ((RectTransform)ground.Transform).SizeDelta = Canvas.ReferenceSize;
        ground.AddComponent<Image>().Color = new Color(0.6f, 0.8f, 0.72f);
        ground.SetLayer(Layers.Find("UI"), withChildren: true);
        GameWork.instance!.InitializeWork();
        GameWork.instance.ReflectPlayer(new Player { id = "1", name = "あおい", skinId = 109010101, hp = 42, mp = 12, lvExp = 1000, rankExp = "23000", pendingRankExp = "4000" });

        ShowFeeds();
        ShowPanel();
        Assert.True(m_Faults.Count == 0, string.Join("\n", m_Faults));
        Assert.Empty(Errors);
    }

    private static T Make<T>(string name, string root = UIRoot.Foreground)
        where T : Component => Utilities.InstantiateUI<T>(EngineHost.Current.Content.Load<GameObject>($"Prefabs/UI/{name}"), root)!;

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
        Wait(2.2f);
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

    private void Wait(float seconds)
    {
        for (int i = 0; i < seconds * 20; i++)
        {
            Host.Step(0.05f);
        }
    }

    private void Finish(string name, params GameObject[] shown)
    {
        Host.Sprites.Finish();
        Step(2);
        Draw($"home-{name}-{m_Language}");
        m_Faults.AddRange(Legibility.FindFaults(Host, shown).Select(fault => $"{m_Language} {name}: {fault}"));
    }
}
