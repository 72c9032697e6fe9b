/*
 * Starts the game in one language, then builds page after page of icons, screens and windows,
 * draws each and collects what is hard to read. ShowSheet lays out a blank sheet that Place fills
 * with icons, ShowScreen puts a single prefab in the foreground, and ShowWindow opens a dialog
 * through its own Show method. All three end in Finish, which lets the page settle, draws it, adds
 * its faults to m_Faults and destroys it, so that pages don't overlap. The faults are asserted
 * only after the last page.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Data;
using App.General;
using App.Network.Entity.WalkStoneShop;
using App.Sequence.MagicCustomization;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Xunit;
using ServerType = App.Network.Entity.TreasureBoxSlot.Type;

namespace Tests;

/// <summary>Draws the icons and windows of items, magic, shops, skins and music with the game's own data; the pictures under artifacts/ are for people to look at.</summary>
public sealed class FeatureLookTests : WindowTest
{
    /// <summary>
    /// Grows over the whole run and is read once at the end, so one bad page does not keep the
    /// others from being drawn.
    /// </summary>
    private readonly List<string> m_Faults = [];
    /// <summary>
    /// The sheet that Place puts icons on. ShowSheet sets it, so Place only works from within a
    /// ShowSheet action.
    /// </summary>
    private GameObject m_Sheet = null!;
    /// <summary>
    /// Goes into picture names and fault messages, which keeps the two languages from overwriting
    /// or being taken for each other.
    /// </summary>
    private string m_Language = "";

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void EveryIconAndWindow(string language)
    {
        m_Language = language;
        GameStart.Run(Host, language);
        // Gives the start of the game 5 seconds, in 50 steps of 0.1, before its screens are
        // switched off.
        for (int i = 0; i < 50; i++)
        {
            Host.Step(0.1f);
        }

        Database tables = MasterTables.Load(Host);
        GameObject.Find("Screens")!.SetActive(false);
        Fade.instance!.In();
        // The work data must be there before the pages that read or change it, such as the magic
        // dictionary filled further down.
        GameWork.instance!.InitializeWork();

        ShowSheet("items", () => ShowItems(tables));
        ShowSheet("magic", ShowMagic);
        ShowSheet("skins", () => ShowSkins(tables));
        ShowSheet("music", () => ShowMusicAndShops(tables));
        ShowSheet("drips", () => ShowDrips(tables));
        ShowSheet("boxes", ShowBoxes);
        ShowSheet("pockets", () => ShowPockets(Pockets));
        ShowScreen<Pocket>("pocket", "Battle/Pocket", ShowPocket);
        ShowScreen<MagicSelector>("selector", "Battle/MagicSelector", ShowSelector);
        // Neither Setup nor Open is called here, so this shows the sealed look of a menu that is
        // closed and has no magic.
        ShowScreen<MagicSelector>("selector-sealed", "Battle/MagicSelector", selector => selector.SetSealed(true, true));
        ShowScreen<Pocket>("pocket-sealed", "Battle/Pocket", pocket => pocket.SetSealed(true));

        ShowWindow("detail-weapon", () => ItemDetail.Show(Make(330000009, 1), null, GetText("SYSTEM_BUTTON_EQUIP"), () => { }));
        ShowWindow("detail-tool", () => ItemDetail.Show(Make(310000001, 12), null));
        // The same window without its illustration, for the smaller layout.
        ShowWindow("detail-small", () => ItemDetail.Show(Make(313000002, 20), null, new ItemDetail.Parameter { visibleIllust = false }));
        ShowWindow("use", () => ItemWindow.ShowUseItem(Make(310000001, 12), TextTag.ReplaceValue(GetText("SYSTEM_ITEM_USE_COMFIRM"), Make(310000001, 1).name), null, null, null));
        ShowWindow("use-to-limit", () => ItemWindow.ShowUseItemToLimit(Make(310000009, 3), TextTag.ReplaceValue(GetText("SYSTEM_ITEM_USE_COMFIRM_MULTI"), Make(310000009, 1).name, ""), null, null, null));
        // Stays set for the till and for every window after it.
        Host.Devices.HasMishaps = true;
        ShowWindow("till", () => StoreTill.Show(new Product { nameText = "きんちゃく袋", walkStoneNum = "50", purchasePrice = 650 }, _ => { }));
        ShowWindow("count", () => ItemCountChangeWindow.Show(Make(310000001, 12, pocket: 6), null, null));
        ShowWindow("count-view", () => ItemCountChangeWindow.Show(Make(311000001, 2, pocket: 3), null));

        // Found 0 seconds ago, so its slot time is now; the lost box below differs from it only in
        // that time.
        TreasureBoxSlotWork frozen = MakeBox(3, ServerType.Frozen, 0);
        TreasureBoxChoice.Content key = new(GetText("TREASURE_CHEST_OPEN_KEY"), 1, TreasureBoxChoice.SpendType.Key, null);
        TreasureBoxChoice.Content stones = new(GetText("TREASURE_CHEST_OPEN_WALKSTONE"), 12, TreasureBoxChoice.SpendType.WalkStone, null);
        ShowWindow("box-open", () => TreasureBoxWindow.Show(GetText("TREASURE_CHEST_OPEN_NOW"), MakeBox(4, ServerType.Initial, 100), new Keys(), false, null, null, null, null, key, stones));
        ShowWindow("box-frozen", () => TreasureBoxWindow.Show("", frozen, new Keys(), false, () => { }, null, null, null, key, stones));
        ShowWindow("box-thaw", () => TreasureBoxFreeThawWindow.Show(frozen, new Keys(), true, null, null, null, null, key, stones));
        // MakeBox multiplies the 10,000 by 1000, so the slot time lies 10 million seconds back,
        // about 115 days.
        ShowWindow("box-lost", () => TreasureBoxFreeThawWindow.Show(MakeBox(3, ServerType.Frozen, 10_000), new Keys(), true, null, null, null, null, key, stones));
        ShowScreen<CommonItemDetailWindow>("reward-key", "CommonItemDetailWindow", window => window.Show(CommonItemIconKind.TreasureBoxKey, 1, null));
        ShowScreen<CommonItemDetailWindow>("reward-gold", "CommonItemDetailWindow", window => window.Show(CommonItemIconKind.Gold, 12_500, null));
        ShowScreen<DripResultWindow>("drip-result", "DripResultWindow", window => window.Setup(
            new DripResultWork(330000005, 1, 0, false, false), 3, null, false, GetText("DRIP_BUTTON_AGAIN"), null, null));
        ShowScreen<ItemBoxExpansionProduction>("bag-expansion", "ItemBoxExpansionProduction", production => production.Open(null, null, null));
        // The indexer replaces an entry that is already there, where Add would throw. This page
        // holds 450 and passes 120, so part of the 450 was there before.
        GameWork.instance.magicWorkDictionary[10000501] = new MagicWork(10000501, 450, false);
        ShowScreen<MagicLevelUpProduction>("magic-gauge", "MagicLevelUpProduction", production => production.Setup(250000081, 120, null));
        // Here the amount held equals the amount passed, 300 and 300, so nothing was there before
        // it.
        GameWork.instance.magicWorkDictionary[10000502] = new MagicWork(10000502, 300, false);
        ShowScreen<MagicLevelUpProduction>("magic-learned", "MagicLevelUpProduction", production => production.Setup(250000082, 300, null));
        // The message lists every fault on a line of its own, each with its language and page.
        Assert.True(m_Faults.Count == 0, string.Join("\n", m_Faults));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Makes new items on each read, so the sheet and the opened pocket do not share them. The null
    /// is an empty slot, and the last item has none in the pocket.
    /// </summary>
    private static ItemWork?[] Pockets => [Make(310000001, 12, pocket: 6), Make(311000001, 2, pocket: 3), null, Make(310000003, 2, pocket: 4), Make(310000009, 2)];

    private static string GetText(string id) => LocalizeManager.instance!.GetClientText(id);

    private static ItemWork Make(int id, int bag, int equipment = 0, int pocket = 0, bool isNew = false) => ItemFactory.CreateItemWork(id, bag, equipment, pocket, isNew)!;

    /// <summary>
    /// Takes every third item of the tables, 24 at most, to get a mixture of kinds. The remainders
    /// of the running number then spread the states over them, so different states meet on one
    /// icon.
    /// </summary>
    private void ShowItems(Database tables)
    {
        int number = 0;
        foreach (int id in tables.itemDataDictionary!.Keys.Where((_, i) => i % 3 == 0).Take(24))
        {
            // Numbers 6, 13 and 20 get an activator that refuses them, which shows the inactive
            // look.
            ItemIconContent content = new(number % 7 == 6 ? new Refusal() : null);
            // By remainder of 3 an item is plain, equipped or has 4 in the pocket. Numbers 2, 7,
            // 12 and so on are also new.
            ItemWork item = Make(id, number + 1, number % 3 == 1 ? 1 : 0, number % 3 == 2 ? 4 : 0, number % 5 == 2);
            // Number 19 is replaced by one whose bag holds exactly the limit.
            content.Setup(number == 19 ? Make(id, item.limitCount) : item);
            bool isEquipment = ItemUtilities.IsMainEquipment(item.kind1);
            // Four to a row: number 5 falls in column 1 of row 1, at 294 and 336.
            ItemIcon icon = Place<ItemIcon>(isEquipment ? "EquipmentIcon" : "ItemIcon", 48 + (number % 4 * 246), 40 + (number / 4 * 296));
            icon.Setup(content, isEquipment ? ItemIcon.DisplayType.Efficacy : ItemIcon.DisplayType.LimitCount, true);
            number++;
        }

        // The 24 icons fill six rows, so this empty one lies in the last column of the seventh.
        Place<ItemIcon>("ItemIcon", 786, 1816 - 0).Setup(null, ItemIcon.DisplayType.None, false);
        Place<InventoryCountBox>("InventoryCountBox", 48, 1830).SetInventoryCount(86, 120);
    }

    private void ShowMagic()
    {
        // Runs from nothing to far more than a magic would need, to show an empty gauge, full ones
        // and those between.
        int[] exps = [0, 300, 100_000_000, 2_000, 50];
        for (int i = 0; i < 5; i++)
        {
            Place<MagicDetailIcon>("MagicDetailIcon", 48, 40 + (i * 320)).Setup(new MagicWork(10000501 + i, exps[i], i == 4), i == 3);
        }

        Place<MagicIcon>("MagicIcon", 48, 1650).Setup(new MagicWork(10000505, exps[0], true), null);
        Place<MagicIcon>("MagicIcon", 294, 1650).Setup(new MagicWork(10000508, exps[3], false), new Choice());
        // Left without magic, to be compared with the filled and selected slot beside it.
        Place<MagicSlot>("MagicSlot", 540, 1650);
        MagicSlot slot = Place<MagicSlot>("MagicSlot", 786, 1650);
        slot.SetMagic(new MagicWork(10000506, exps[1], false));
        slot.Select();
    }

    private void ShowSkins(Database tables)
    {
        // One skin stands for each body group, the first of it, and only group 9 gets the flag.
        List<SkinWork> bodies = [.. tables.skinDictionary!.Values.GroupBy(skin => skin.bodyGroupId).Select(group => new SkinWork(group.First(), group.Key == 9))];
        SkinScrollList list = Place<SkinScrollList>("SkinScrollList", 80, 60);
        // Names the second body as the equipped one, so the tables must hold at least two groups.
        list.onSkinEquipped = skin => skin == bodies[1];
        list.Setup(bodies);
        int number = 0;
        foreach (Skin skin in tables.skinDictionary!.Values.Take(16))
        {
            // Arguments are evaluated from left to right, so the column is worked out before the
            // increment and the row takes the old value too. Number 5 lands at 294 and 1020.
            Place<SkinColorIcon>("SkinColorIcon", 48 + (number % 4 * 246), 760 + (number++ / 4 * 260)).Setup(new SkinWork(skin, false));
        }
    }

    private void ShowMusicAndShops(Database tables)
    {
        int number = 0;
        foreach (SoundBgmSwitch sound in tables.soundBgmSwitchDictionary!.Values.Take(6))
        {
            // Place has already used the number when the player compares and raises it, so the
            // third row is the one playing.
            Place<BGMIcon>("BGMIcon", 80, 40 + (number * 196)).Setup(new BGMWork(sound), new Player(number++ == 2));
        }

        number = 0;
        // Several shops can share a place, so doubles are dropped before six are taken. They start
        // at 1260, below the six rows of music, which end at 1216.
        foreach (int place in tables.shopPlaceDictionary!.Values.Select(shop => shop.placeFunction).Distinct().Take(6))
        {
            Place<MenuShopIcon>("MenuShopIcon", 48 + (number % 3 * 336), 1260 + (number / 3 * 240)).Setup(new PlaceFunctionWork(place, number * 200), number % 2 == 0);
            number++;
        }
    }

    private void ShowDrips(Database tables)
    {
        int[] ids = [310000001, 311000001, 330000009, 313000002, 310000009];
        // Each rate is shown by itself, so they need not add up to 1. The last is exactly 1, to
        // show the form without decimals.
        float[] rates = [0.52f, 0.3f, 0.125f, 0.04f, 1];
        for (int i = 0; i < 5; i++)
        {
            Place<DrippableIcon>("DrippableIcon", 80, 40 + (i * 120)).Setup(Make(ids[i], 1), rates[i], i);
            Place<DripTimelineIcon>("DripTimelineIcon", 80 + (i * 140), 700).Setup(Make(ids[i], 1));
        }
    }

    private void ShowBoxes()
    {
        // Used in turn by the remainder of 4, while the looks turn by 5, so neighbouring rows pair
        // them differently.
        ServerType[] types = [ServerType.Initial, ServerType.Initial, ServerType.Expansion, ServerType.Frozen];
        for (int i = 0; i < 12; i++)
        {
            TreasureBoxSlotIconContent content = new(null);
            // The first box was found 100,000 seconds ago and the others 40 to 440, which puts one
            // long past its time beside fresh ones.
            content.Setup(MakeBox((i % 5) + 1, types[i % 4], i == 0 ? 100_000 : i * 40));
            // The last of the three rows shows the time until a box is lost, the rows above it the
            // time of thawing.
            Place<TreasureBoxIcon>("TreasureBoxIcon", 80 + (i % 4 * 235), 40 + (i / 4 * 300)).Setup(content, new Times(i / 4 == 2));
        }

        Place<TreasureBoxIcon>("TreasureBoxIcon", 80, 940).SetEmpty();
        Place<TreasureBoxIcon>("TreasureBoxIcon", 315, 940).SetAddSlot();
    }

    private void ShowPockets(ItemWork?[] pockets)
    {
        for (int i = 0; i < pockets.Length; i++)
        {
            Place<PocketIcon>("PocketIcon", 48 + (i * 190), 40).Setup(pockets[i], PocketIcon.DisplayType.Count);
            // Both rows show the same items, so the two kinds of icon can be compared one above
            // the other.
            Place<PocketIcon>("BagPocketIcon", 48 + (i * 190), 300).Setup(pockets[i], PocketIcon.DisplayType.LimitCount);
        }
    }

    private void ShowPocket(Pocket pocket)
    {
        pocket.Setup(Pockets);
        pocket.Open();
        // Needs the menu filled and open, since it presses a slot inside it. Slot 4 holds an item;
        // Slot 3 is the empty one.
        DragOut("Slot 4");
    }

    private void ShowSelector(MagicSelector selector)
    {
        selector.Setup(new Dictionary<int, MagicWork>
        {
            [10000501] = new(10000501, 2000, false), [10000502] = new(10000502, 300, false), [10000506] = new(10000506, 100_000, false), [10000508] = new(10000508, 700, false),
        });
        // 48 of 60 keeps the charge of the drag below full.
        selector.SetMp(48, 60);
        selector.Open();
        DragOut("Slot 1");
    }

    /// <param name="type">Its looks.</param>
    /// <param name="slot">Where it lies.</param>
    /// <param name="seconds">Since it was found.</param>
    private static TreasureBoxSlotWork MakeBox(int type, ServerType slot, int seconds)
    {
        // All times count back from this one reading, so box and slot agree.
        int now = TimeManager.instance!.GetUnixTime();
        // Even looks have a place and odd ones none, so both layouts come up.
        string place = type % 2 == 0 ? "港三丁目の角" : "";
        // A frozen box has 0 for its own time, and only its slot's time counts. The fourth value
        // grows with the square of the looks: 60 for 1, 540 for 3, 1500 for 5.
        TreasureBoxWork box = new("box", 602000000 + type, slot == ServerType.Frozen ? 0 : now - seconds, 60 * type * type, type % 3 == 0 ? 200017001 : 0, place);
        // The slot's time lies a thousand times further back than the box's. The product is an
        // int, so seconds must stay below about 2.1 million.
        return new TreasureBoxSlotWork("slot", slot, now - (seconds * 1000), box);
    }

    private void ShowScreen<T>(string name, string template, Action<T> setup)
        where T : class
    {
        GameObject made = GameObject.Instantiate(Host.Content.Load<GameObject>($"Prefabs/UI/{template}")!, UIRoot.instance!.FindRoot(UIRoot.Foreground)!.Transform);
        // The prefab gets one step to start up before it is set up.
        Step(1);
        setup(made.GetComponent<T>()!);
        Finish(name, made);
        // Ends the press that DragOut leaves down; otherwise it would reach into the next page.
        Host.Input.CancelAll();
        Step();
    }

    /// <summary>
    /// Waits until the menu has opened, then presses and moves without letting go, so that the
    /// picture catches the icon in mid-drag.
    /// </summary>
    private void DragOut(string icon)
    {
        Step(30);
        Host.Press(icon);
        Host.Drag(100, 700);
    }

    private void ShowSheet(string name, Action show)
    {
        m_Sheet = new GameObject("Sheet", UIRoot.instance!.FindRoot(UIRoot.Main)!.Transform, isRect: true);
        ((RectTransform)m_Sheet.Transform).SizeDelta = new Vector2(1080, 1920);
        m_Sheet.AddComponent<Image>().Color = new Color(0.97f, 0.95f, 0.91f);
        // Reaches only what is on the sheet now, which is nothing yet, so Place sets the layer
        // again for each icon.
        m_Sheet.SetLayer(Layers.Find("UI"), withChildren: true);
        show();
        Finish(name, m_Sheet);
    }

    private void ShowWindow(string name, Action show)
    {
        show();
        Step(3);
        // Single throws unless exactly one dialog is open, so a window that fails to open, or one
        // left over, stops the run here.
        Finish(name, DialogTest.OpenDialogs.Single());
    }

    private void Finish(string name, GameObject shown)
    {
        // Lets 1.2 seconds of opening animation pass without drawing them, as only the settled
        // page is wanted.
        PlayUnseen(() =>
        {
            for (int i = 0; i < 12; i++)
            {
                Host.Step(0.1f);
            }
        });
        Step();
        Draw($"feature-{name}-{m_Language}");

        // The next page of a list waits beside it.
        m_Faults.AddRange(Legibility.FindFaults(Host, [shown]).Where(fault => !fault.Contains("Content/01", StringComparison.Ordinal)).Select(fault => $"{m_Language} {name}: {fault}"));
        shown.Destroy();
        // Lets the destruction take effect, so that the next page does not find this one's
        // objects.
        Step(2);
    }

    /// <summary>Places count from the upper left.</summary>
    private T Place<T>(string name, float x, float y)
        where T : class
    {
        GameObject made = GameObject.Instantiate(Host.Content.Load<GameObject>($"Prefabs/UI/Icons/{name}")!, m_Sheet.Transform);
        RectTransform rect = (RectTransform)made.Transform;
        made.SetLayer(Layers.Find("UI"), withChildren: true);
        // Both anchors meet in the upper left corner first, so the size read below is the icon's
        // own and not stretched by the sheet.
        rect.AnchorMin = rect.AnchorMax = new Vector2(0, 1);
        // Moves from the corner to the pivot, with y turned round because it grows upwards. An
        // icon of 200 by 100 with its pivot in the middle, placed at 48 and 40, gets 148 and -90.
        rect.AnchoredPosition = new Vector2(x + (rect.Rect.Width * rect.Pivot.X), -y - (rect.Rect.Height * (1 - rect.Pivot.Y)));
        return made.GetComponent<T>()!;
    }

    /// <summary>
    /// Turns every item down, so its icon shows as one that can't be chosen.
    /// </summary>
    private sealed class Refusal : ItemIconContent.IActivator
    {
        public bool IsActive(ItemWork itemWork) => false;
    }

    /// <summary>
    /// Answers that a magic is selected and yet not active, to show both marks on one icon.
    /// </summary>
    private sealed class Choice : MagicIcon.Work
    {
        public bool IsActive(MagicWork magicWork) => false;

        public bool IsSelected(MagicWork magicWork) => true;
    }

    /// <summary>
    /// Serves both box windows, which each have a resolver interface of their own, and says that
    /// there are no keys.
    /// </summary>
    private sealed class Keys : TreasureBoxWindow.IKeyResolver, TreasureBoxFreeThawWindow.IKeyResolver
    {
        public bool isExistKeys => false;
    }

    /// <summary>
    /// Fixes which of the two times an icon shows, whatever box it holds.
    /// </summary>
    private sealed class Times(bool isExtinction) : TreasureBoxIcon.IWork
    {
        public TreasureBoxIcon.TimeDisplayType GetTimeDisplayType() =>
            isExtinction ? TreasureBoxIcon.TimeDisplayType.ExtinctionTime : TreasureBoxIcon.TimeDisplayType.ThrawedTime;
    }

    /// <summary>
    /// Gives the same answer for any piece of music, so each row needs a player of its own.
    /// </summary>
    private sealed class Player(bool isPlaying) : BGMIcon.IWork
    {
        public bool IsActive(BGMWork work) => isPlaying;
    }
}
