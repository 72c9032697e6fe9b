/*
 * Checks how a paged list fills its places, through a small subclass whose Load takes pages from
 * an array instead of a server. Each test begins with Reload, which sets the total and the first
 * 100 entries, and LoadNear then fetches what is still missing. Asked keeps the order of the
 * loads, and Answer lets a test hold a page back and deliver it later.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.General;
using Xunit;

namespace Tests;

/// <summary>A list of 130 numbers on the server, each of which becomes a word here; 13 has none.</summary>
public sealed class PagedWorksTests
{
    private readonly Words m_Words = new();

    [Fact]
    public void PlacesAreThereBeforeWhatStandsInThem()
    {
        m_Words.Reload(null);
        Assert.Equal((130, "0", null, "99", null), (m_Words.totalCount, Read(0), Read(13), Read(99), Read(100)));
        Place last = m_Words.GetPlace(129);
        m_Words.LoadNear(1, null);
        m_Words.LoadNear(1, null);
        Assert.Equal("129", last.work!.Text);
        Assert.Equal(["100 from 0", "40 from 100"], m_Words.Asked);

        // What is known already only hears the news.
        Word first = m_Words.GetPlace(0).work!;
        // The first 100 are asked for again, so entry 0 keeps its Word and gets one Update, from 1
        // to 2, while place 129 stands empty until its page is loaded again.
        m_Words.Reload(null);
        Assert.Same(first, m_Words.GetPlace(0).work);
        Assert.Equal((2, null), (first.Told, Read(129)));
    }

    [Theory]
    [InlineData(129)]
    [InlineData(135)]
    [InlineData(0)]
    public void AListThatChangesWhileItIsReadIsLoadedAnew(int count)
    {
        List<string> told = [];
        m_Words.Reload(null);
        m_Words.onReplaced = () => told.Add($"{m_Words.totalCount}");
        m_Words.Numbers = [.. Enumerable.Range(0, count)];
        // The page from 100 reports a total other than 130, so the list starts over from 0 before
        // the callback runs. With a count of 0 that page is empty, and the order is still one
        // replacement, then "done".
        m_Words.LoadNear(1, () => told.Add("done"));
        Assert.Equal([$"{count}", "done"], told);
        Assert.Equal("100 from 0", m_Words.Asked[^1]);
    }

    [Fact]
    public void APageThatComesAfterAReloadIsLeftOut()
    {
        m_Words.Reload(null);
        m_Words.IsSlow = true;
        bool isDone = false;
        m_Words.LoadNear(1, () => isDone = true);
        // Kept in a local, because the Reload below overwrites Answer.
        Action answer = m_Words.Answer!;
        m_Words.IsSlow = false;
        m_Words.Numbers = [.. Enumerable.Range(0, 110)];
        m_Words.Reload(null);
        // The late page still ends its own call, but neither its total of 130 nor its entries
        // reach the list.
        answer();
        Assert.Equal((true, 110, null), (isDone, m_Words.totalCount, Read(105)));
        m_Words.LoadNear(1, null);
        Assert.Equal("105", Read(105));
    }

    private string? Read(int index) => m_Words.GetPlace(index).work?.Text;

    private sealed class Word(int number)
    {
        public string Text => $"{number}";

        public int Told { get; set; } = 1;
    }

    private sealed class Place : IListPlace<Word>
    {
        public Word? work { get; private set; }

        public void Setup(Word work) => this.work = work;
    }

    private sealed class Words : PagedWorks<int, Word, Place>
    {
        public int[] Numbers { get; set; } = [.. Enumerable.Range(0, 130)];

        public List<string> Asked { get; } = [];

        public bool IsSlow { get; set; }

        public Action? Answer { get; private set; }

        protected override void Load(int limit, int offset, Action<int[], int> onFinish)
        {
            Asked.Add($"{limit} from {offset}");
            // Page and count are fixed at the time of asking, so a delayed answer carries the old
            // numbers.
            int[] page = [.. Numbers.Skip(offset).Take(limit)];
            int count = Numbers.Length;
            Answer = () => onFinish(page, count);
            if (!IsSlow)
            {
                Answer();
            }
        }

        protected override int GetId(int entry) => entry;

        protected override Word? Create(int entry) => entry == 13 ? null : new Word(entry);

        protected override void Update(Word work, int entry) => work.Told++;
    }
}
