using System;
using System.Globalization;
using System.Linq;
using App.Data;
using App.Sequence.PurchaseShop;
using App.Work;
using Engine;
using Xunit;
using Constants = App.Sequence.ItemShop.Constants;
using Model = App.Sequence.ItemShop.Model;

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
        int[] ids = [.. m_Data.itemDataDictionary!.Keys.Order()];
        Server.Respond = asked =>
        {
            int offset = asked.Url.Split('?', '&').Where(part => part.StartsWith("_offset=", StringComparison.Ordinal)).Select(part => int.Parse(part[8..], CultureInfo.InvariantCulture)).Single();
            string[] items = [.. Enumerable.Range(offset, Math.Min(100, 250 - offset)).Select(i => $$"""{"id":{{ids[i % ids.Length]}},"bagCount":{{i}}}""")];
            return Answer.Data($$"""{"values":[{{string.Join(',', items)}}],"totalCount":250}""");
        };
        Model shop = new GameObject("Shop").AddComponent<Model>();
        shop.Setup(Constants.SELL_SHOP_PLACE_FUNCTION_ID);
        StepUntil(() => shop.ready);
        Assert.Equal((250, 100), (shop.contentCount, shop.shopWorks.Count()));
        Assert.False(shop.GetShopItemIconContent(249).isValid);
        shop.GetShopItemIconContent(201);
        shop.GetShopItemIconContent(3);
        StepUntil(() => shop.GetShopItemIconContent(249).isValid);
        Assert.Equal((249, 150), (shop.GetShopItemIconContent(249).itemWork!.bagCount, shop.shopWorks.Count()));
        Assert.Equal(2, Server.Requests.Length);
    }

    /// <summary>Three potions are in it, and nobody may have more than 99.</summary>
    [Theory]
    [InlineData(96, 0)]
    [InlineData(97, 1)]
    public void ASetKnowsWhatThePlayerWouldHaveTooMuchOf(int owned, int over)
    {
        OpItemShopList set = m_Data.GetOpItemShopList(455000001)!;
        BaseProduct product = new(set, m_Data.GetOpItemShopGroupList(set.shopGroupId)!, 2, [owned]);
        Assert.Equal((4, 1, over), (product.itemWorkList.Count, product.count, product.overCountItemIds.Count));
        Assert.True(product.isSoldOut);
    }
}
