/*
 * Tests the shops' models and one view without playing through the screens. The constructor sets
 * up GameWork and the tables, and each test builds only the objects that it needs. For the long
 * lists AnswerPage stands in for the server and cuts 250 things into pages of at most 100. It must
 * be in place before Setup, which brings the first page, while the others are fetched when one of
 * their rows is asked for. The last test makes a product straight from the tables.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Threading;
using App.Data;
using App.General;
using App.Sequence.ItemShop;
using App.Sequence.PurchaseShop;
using App.UI;
using App.Work;
using Engine;
using Fwk.Resource;
using Xunit;
using Constants = App.Sequence.ItemShop.Constants;
using Model = App.Sequence.ItemShop.Model;
using View = App.Sequence.ItemShop.View;

namespace Tests;

/// <summary>What the shops make of their answers.</summary>
public sealed class ShopModelTests : NetworkTest
{
    private readonly Database m_Data;

    public ShopModelTests()
    {
        new GameObject("State").AddComponent<GameWork>();
        m_Data = MasterTables.Load(Host);
    }

    /// <summary>More things than one answer brings, which no player of today has.</summary>
    [Fact]
    public void ALongListFetchesEachPageWhenItComesIntoView()
    {
        Server.Respond = AnswerPage;
        Model shop = new GameObject("Shop").AddComponent<Model>();
        shop.Setup(Constants.SELL_SHOP_PLACE_FUNCTION_ID);
        StepUntil(() => shop.ready);
        // The length of the list comes from totalCount, while only the first page of 100 has been
        // fetched.
        Assert.Equal((250, 100), (shop.contentCount, shop.shopWorks.Count()));
        // Asking for a missing row sends for its page. Rows 249 and 201 share the page that begins
        // at 200, and row 3 is there already, so with Setup's there are two requests, however
        // often StepUntil asks again.
        Assert.False(shop.GetShopItemIconContent(249).isValid);
        shop.GetShopItemIconContent(201);
        shop.GetShopItemIconContent(3);
        StepUntil(() => shop.GetShopItemIconContent(249).isValid);
        // AnswerPage writes each thing's place in the whole list as its bagCount, so 249 proves
        // that the page was put where it belongs. The 150 are the first 100 and the last 50, with
        // the page between them not fetched.
        Assert.Equal((249, 150), (shop.GetShopItemIconContent(249).itemWork!.bagCount, shop.shopWorks.Count()));
        Assert.Equal(2, Server.Requests.Length);
    }

    /// <summary>The player scrolls faster than the pages come.</summary>
    [Fact]
    public void WhatComesLateFadesIn()
    {
        new GameObject("Loader").AddComponent<ResourceLoader>();
        new GameObject("Icons").AddComponent<TextureLoader>();
        new GameObject("Texts").AddComponent<LocalizeManager>();
        using ManualResetEventSlim isFree = new(true);
        // The event is a gate: open for the first page, then shut, so that later answers hang in
        // Wait until the test lets them go.
        Server.Respond = asked =>
        {
            isFree.Wait();
            return AnswerPage(asked);
        };
        Model shop = new GameObject("Shop").AddComponent<Model>();
        shop.Setup(Constants.SELL_SHOP_PLACE_FUNCTION_ID);
        StepUntil(() => shop.ready);
        // Shut only once the shop is ready, or the first page would be held back too and the wait
        // above would not end.
        isFree.Reset();
        Transform canvas = new GameObject("Canvas", isRect: true).AddComponent<Canvas>().Transform;
        View view = GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/Sequence/ItemShop/View")!, canvas).GetComponent<View>()!;
        view.Setup(shop);
        view.ChangeShowContent(0);
        Step(2);
        Assert.All(Rows, static alpha => Assert.Equal(1, alpha));
        // Assert.All also passes on an empty array, so this makes sure that there were rows to
        // look at.
        Assert.NotEmpty(Rows);

        ScrollRect list = Host.FindShown("List").GetComponent<ScrollRect>()!;
        // Zero is the lower end of the list, whose page is still held back by the gate, so no row
        // there has anything to sell yet.
        list.VerticalNormalizedPosition = 0;
        Step(2);
        Assert.Empty(Rows);
        isFree.Set();
        StepUntil(() => Rows.Length > 0);
        // Caught in the first frames after the answer, the rows are at most half visible, which
        // shows that they don't appear at once.
        Assert.All(Rows, static alpha => Assert.InRange(alpha, 0, 0.5f));

        // They go on when another page comes meanwhile.
        Time.Scale = 0;
        // With time at a standstill the fade can't move by itself, while frames still run and
        // fetch the page of row 100. If its arrival made the rows jump to full view, the next
        // check would see 1.
        StepUntil(() => shop.GetShopItemIconContent(100).shopWork is not null);
        Assert.All(Rows, static alpha => Assert.InRange(alpha, 0, 0.5f));
        Time.Scale = 1;
        Host.PlayFor(0.5f);
        Assert.All(Rows, static alpha => Assert.Equal(1, alpha));
        Assert.Empty(Errors);
    }

    /// <summary>Three potions are in it, and nobody may have more than 99.</summary>
    [Theory]
    [InlineData(96, 0)]
    [InlineData(97, 1)]
    public void ASetKnowsWhatThePlayerWouldHaveTooMuchOf(int owned, int over)
    {
        // With 96 owned, 96 + 3 = 99 just fits and nothing is listed as too much. With 97 it would
        // be 100, and one id is listed.
        OpItemShopList set = m_Data.GetOpItemShopList(455000001)!;
        BaseProduct product = new(set, m_Data.GetOpItemShopGroupList(set.shopGroupId)!, 2, [owned]);
        Assert.Equal((4, 1, over), (product.itemWorkList.Count, product.count, product.overCountItemIds.Count));
        Assert.True(product.isSoldOut);
    }

    /// <summary>How clearly each row shows that has something to sell.</summary>
    private static float[] Rows => [.. GameObject.Find("Rows")!.GetComponentsInChildren<ListActiveItem>().Select(static row => row.GetComponent<CanvasGroup>()!.Alpha)];

    /// <summary>Of 250 things.</summary>
    private Answer AnswerPage(Asked asked)
    {
        int[] ids = [.. m_Data.itemDataDictionary!.Keys.Order()];
        // The part "_offset=200" gives 200 once its first 8 characters are cut off. Single throws
        // if a request has no offset or more than one.
        int offset = asked.Url.Split('?', '&').Where(part => part.StartsWith("_offset=", StringComparison.Ordinal)).Select(part => int.Parse(part[8..], CultureInfo.InvariantCulture)).Single();
        // The last page is shorter: from 200 on, Min(100, 50) leaves 50 things. The ids start over
        // when the table has fewer than 250.
        string[] items = [.. Enumerable.Range(offset, Math.Min(100, 250 - offset)).Select(i => $$"""{"id":{{ids[i % ids.Length]}},"bagCount":{{i}}}""")];
        return Answer.Data($$"""{"values":[{{string.Join(',', items)}}],"totalCount":250}""");
    }
}
