/*
 * Records which ranges a paging request asks for, with the test class itself as the source of the
 * data. GetPaging answers before the asking call returns, and writes filter, sort and offset into
 * the result, so that each result shows what it was asked with.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using App.General;
using App.General.PagingRequstInterface;
using Xunit;

namespace Tests;

public sealed class PagingTests : IPaging<string, string, string>
{
    private readonly List<string> m_Asked = [];
    private readonly PagingRequest<string, string, string> m_Paging;
    private int m_Total;

    public PagingTests() => m_Paging = PagingRequestCreator.Create(this);

    public string filter { get; set; } = "all";

    public string sort { get; set; } = "new";

    void IPaging<string, string, string>.GetPaging(int limit, int offset, Action<string, int> onFinish)
    {
        m_Asked.Add($"{limit} from {offset}");
        onFinish($"{filter} {sort} {offset}", m_Total);
    }

    /// <summary>Which packets a screen asks for as it scrolls, and what goes to the server.</summary>
    [Theory]
    [InlineData(250, 20, 5, "6 12 6 -3", "100 from 0, 80 from 100, 80 from 180")]
    [InlineData(0, 20, 5, "0 3 -1", "100 from 0")]
    [InlineData(21, 20, 1, "0 1 9", "20 from 0, 20 from 20")]
    [InlineData(400, 20, 3, "9 6 9", "60 from 0, 60 from 160, 60 from 100")]
    [InlineData(400, 30, 5, "8 8 8", "150 from 0, 90 from 180, 60 from 270")]
    [InlineData(900, 150, 2, "4 4 4", "300 from 0, 150 from 450, 150 from 600")]
    public void OnlyWhatIsMissingIsAskedFor(int total, int packetSize, int packetCount, string indexes, string expected)
    {
        // Must be set before Initialize, whose first request is answered at once with this total.
        m_Total = total;
        m_Paging.Initialize(packetSize, packetCount, null);
        foreach (string index in indexes.Split(' '))
        {
            // With 250 entries in packets of 20, index 6 needs packets 4 to 8; 0 to 4 are held, so
            // 80 from 100 are asked for. Index 12 is the last packet, so the window moves back to
            // 8 to 12 and asks for 80 from 180. At 6 again, and at -3, nothing is missing.
            m_Paging.Paging(int.Parse(index, CultureInfo.InvariantCulture), null);
        }

        Assert.Equal(expected, string.Join(", ", m_Asked));
    }

    [Fact]
    public void AnotherFilterOrSortBeginsAnew()
    {
        m_Total = 200;
        List<string?> told = [];
        m_Paging.Initialize((result, count) => told.Add($"{result} of {count}"));
        m_Paging.Paging(7, (result, page) => told.Add($"{result} of {page.totalCount} at {page.offset}"));
        // All is held by now, so the callback hears null and no request goes out. The null filter
        // below ends the same way.
        m_Paging.Paging(7, (result, page) => told.Add(result));
        m_Paging.ChangeFilter(null, (result, count) => told.Add(result));
        m_Paging.ChangeFilter("sword", (result, count) => told.Add(result));
        m_Paging.ChangeSort("old", (result, count) => told.Add(result));
        // The new sort dropped what was held, so offset 100 is asked for again.
        m_Paging.Paging(7, (result, page) => told.Add(result));

        Assert.Equal(
            ["all new 0 of 200", "all new 100 of 200 at 100", null, null, "sword new 0", "sword old 0", "sword old 100"], told);
        Assert.Equal(5, m_Asked.Count(asked => asked.StartsWith("100 from", StringComparison.Ordinal)));
    }
}
