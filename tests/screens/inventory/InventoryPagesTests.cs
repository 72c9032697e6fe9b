/*
 * Checks paging against a server that answers from invented pages of 250 things, first for the
 * Model behind the bag and then for an InventoryList. WritePage builds each answer from the offset
 * and limit in the request's own address, and Offsets later reads those addresses back. The order
 * of offsets therefore shows what was fetched, and what was already there and not asked for again.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using App.Network.Service.My;
using App.Sequence.Inventory;
using App.Sequence.ItemBox;
using App.UI;
using App.Work;
using Engine;
using Xunit;
using Model = App.Sequence.ItemBox.Model;

namespace Tests;

/// <summary>More things than one answer brings, which no player of today has.</summary>
public sealed class InventoryPagesTests : NetworkTest
{
    private readonly int[] m_Ids;

    public InventoryPagesTests()
    {
        new GameObject("State").AddComponent<GameWork>();
        m_Ids = [.. MasterTables.Load(Host).itemDataDictionary!.Keys.Order()];
        // The tool tab gets three things, whatever page is asked for, so an answer meant for the
        // other tab is easy to tell apart.
        Server.Respond = asked => Answer.Data(asked.Url.Contains("_filter=tool", StringComparison.Ordinal) ? WritePage(3, 0, 100) : WritePage(250, Read(asked.Url, "_offset"), Read(asked.Url, "_limit")));
    }

    private IEnumerable<int> Offsets => Server.Requests.Select(asked => Read(asked.Url, "_offset"));

    [Fact]
    public void TheBagFetchesWhatComesNearAndOnlyForTheOpenTab()
    {
        Model bag = new GameObject("Bag").AddComponent<Model>();
        bag.Setup();
        StepUntil(() => bag.ready);
        Assert.Equal((250, true, false), (bag.currentInventoryCount, bag.GetItemIconContent(99).isValid, bag.GetItemIconContent(249).isValid));
        bag.LoadData(1);
        StepUntil(() => bag.GetItemIconContent(249).isValid);
        bag.LoadData(1);
        // The start and the end are loaded, 0 to 99 and 200 to 249, and the gap between them stays
        // empty until somebody comes near it.
        Assert.False(bag.GetItemIconContent(150).isValid);

        // The page is still on its way when another tab opens.
        bag.LoadData(0.5f);
        bag.ChangeFilter(ItemBoxSortFilter.Filter.Tool, ItemBoxSortFilter.Sort.ItemId, null);
        StepUntil(() => !bag.requests.connecting);
        // If the late page from offset 100 landed in the new tab, these would not be just the
        // first three ids.
        Assert.Equal(m_Ids[..3], Enumerable.Range(0, bag.currentInventoryCount).Select(i => bag.GetItemIconContent(i).itemWork!.itemId));
        Assert.Equal([0, 200, 100, 0], Offsets);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AListFetchesEachBlockOnceAndKeepsWhatWasJustMoved()
    {
        // It was worn, as the server still believes, and is in the bag by now.
        ItemWork takenOff = ItemFactory.CreateItemWork(m_Ids[1], 4, 1, 0, false)!;
        takenOff.RemoveEquipment();
        InventoryList list = new(new Everything(), () => [takenOff, null]);
        list.ChangeFilter(MyInventory.Filter.All);
        Load(list, 0);
        Assert.Equal((250, 96), (list.contents.Count, list.contents.Count(static content => content.isValid)));
        Assert.Same(takenOff, list.contents.First(content => content.EqualItemId(m_Ids[1])).itemWork);
        // Four in the bag and the one taken off make five; the server's answer of 4 and 1 must not
        // replace that.
        Assert.Equal((5, 0), (takenOff.bagCount, takenOff.equipmentCount));
        Load(list, 249);
        Load(list, 95);
        Load(list, 249);
        // Index 249 lies in the block from 192. Index 95 is the last of the first block and brings
        // the next one, from 96. The second visit to 249 asks for nothing.
        Assert.Equal([0, 192, 96], Offsets);
        Assert.True(list.contents.All(static content => content.isValid));
        Assert.Empty(Errors);
    }

    private static int Read(string url, string key) =>
        int.Parse(url.Split('?', '&').First(part => part.StartsWith(key + "=", StringComparison.Ordinal))[(key.Length + 1)..], CultureInfo.InvariantCulture);

    private void Load(InventoryList list, int index)
    {
        bool isThere = false;
        list.ConnectInventory(index, () => isThere = true);
        // The callback has to come even when the block is there already and no request goes out.
        StepUntil(() => isThere);
    }

    /// <summary>Of each thing the player has four, and wears one.</summary>
    private string WritePage(int totalCount, int offset, int limit)
    {
        // The clamp cuts the last page short: offset 200 of 250 with a limit of 100 gives 50. Past
        // the end it gives none.
        IEnumerable<string> items = Enumerable.Range(offset, Math.Clamp(totalCount - offset, 0, limit))
            .Select(i => $$"""{"id":{{m_Ids[i % m_Ids.Length]}},"bagCount":4,"equipmentCount":1,"pocketCount":0,"isNew":false}""");
        return $$"""{"values":[{{string.Join(',', items)}}],"totalCount":{{totalCount}}}""";
    }

    private sealed class Everything : ItemIconContent.IActivator
    {
        public bool IsActive(ItemWork itemWork) => true;
    }
}
