/*
 * Scrolls through a list of 500 item icons in a started game and reports the slowest frame, the
 * bytes for each newly shown icon and the bytes while nothing moves. The outer Measure copies the
 * content into a temporary folder and adds the templates; the inner one starts the host there,
 * puts up the bag and moves its list. The list calls Bag.OnInitializeItem to fill a row, and the
 * count kept there is what the bytes are divided by.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Threading;
using App.Data;
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Tests;

namespace Bench;

/// <summary>What it costs to fling through a bag of 500 items, with the game's own icons and pictures.</summary>
internal static class ItemLists
{
    private const int Items = 500;
    private const int Columns = 4;
    private const int Frames = 120;
    private const int Runs = 8;
    private const float Frame = 1f / 60;
    private const double MostMilliseconds = 1000.0 / 60 / 4;

    /// <summary>
    /// Each name becomes a file in Prefabs. The sizes fit together: four cells of 230 fill a row of
    /// 920, and 125 rows of four make 500 items, so Items, Columns and maxNumberOfItems change
    /// together.
    /// </summary>
    private static readonly Dictionary<string, string> s_Files = new()
    {
        ["Cell"] = """<object rect="230x300"><ListItem activePrefab="/Prefabs/UI/Icons/ItemIcon"/><TouchReceiver/><GraphicCast/></object>""",
        ["Row"] = """<object rect="920x300 topLeft"><ListPage prefab="./Cell"/></object>""",
        ["Bag"] = """
            <object rect="fill">
              <ItemLists.Bag list="List"/>
              <scroll name="List" rect="920x1500" vertical="true" content="Content">
                <object name="Content" rect="*x0 top">
                  <WrapContent template="./Row" viewport="List" direction="vertical" maxNumberOfItems="125" onInitializeItem="ItemLists.Bag.OnInitializeItem"/>
                </object>
              </scroll>
            </object>
            """,
    };

    public static IEnumerable<Figure> Measure()
    {
        string folder = Directory.CreateTempSubdirectory("machimekuri-").FullName;
        try
        {
            // File.Copy throws if the target exists, so the copy comes first and the templates are
            // written afterwards.
            Copy(Path.Combine(AppContext.BaseDirectory, "content"), folder);
            foreach ((string name, string text) in s_Files)
            {
                File.WriteAllText(Path.Combine(folder, "Prefabs", $"{name}.xml"), text);
            }

            return Measure(folder);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static List<Figure> Measure(string folder)
    {
        using EngineHost host = new(new EngineOptions { ContentFolder = folder, DataFolder = Path.Combine(folder, "data"), CacheFolder = Path.Combine(folder, "cache"), LoadsOffFrame = true });
        host.Drawing.Painter = new MeshPainter();
        GameStart.Run(host);
        host.StepUntil(() => UIRoot.instance is not null);
        GameObject.Find("Screens")?.SetActive(false);
        // Needed before the bag exists, because its first row reads the item table.
        Tests.MasterTables.Load(host);

        Bag bag = GameObject.Instantiate(host.Content.Load<GameObject>("Prefabs/Bag")!, UIRoot.instance!.FindRoot(UIRoot.Main)!.Transform).GetComponent<Bag>()!;
        host.Step(Frame);
        double[] fastest = [.. Enumerable.Repeat(double.MaxValue, Frames)];
        long bytes = 0;
        for (int run = 0; run < Runs; run++)
        {
            bag.List.NormalizedPosition = new Vector2(0, 1);
            Settle(host);
            // Read after settling, so that rows shown by the jump to the top count neither as
            // icons nor as bytes.
            int shown = bag.ShownIcons;
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < Frames; i++)
            {
                long start = Stopwatch.GetTimestamp();
                bag.List.NormalizedPosition = new Vector2(0, 1 - ((float)i / Frames));
                host.Step(Frame);
                // Keeps the best of eight runs for each position, so that a chance delay in one of
                // them doesn't count.
                fastest[i] = Math.Min(fastest[i], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }

            // Whole division, from the last run alone: 480,000 bytes for 480 icons give 1,000. The
            // run has to show at least one new icon.
            bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / (bag.ShownIcons - shown);
        }

        // Gives loads begun by the last run time to finish, so that they don't count as the cost
        // of standing still.
        Settle(host);
        long still = GC.GetAllocatedBytesForCurrentThread();
        Step(host, 60);
        still = GC.GetAllocatedBytesForCurrentThread() - still;
        return
        [
            new Figure("Bag of 500 items: slowest frame in ms", fastest.Max(), MostMilliseconds),
            new Figure("Bag of 500 items: bytes an icon newly shown", bytes, 4096),
            new Figure("Bag of 500 items: bytes while it stands still", still, 0),
        ];
    }

    /// <summary>Gives the pictures time to come.</summary>
    private static void Settle(EngineHost host)
    {
        for (int i = 0; i < 60; i++)
        {
            host.Step(Frame);
            Thread.Sleep(2);
        }
    }

    private static void Step(EngineHost host, int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            host.Step(Frame);
        }
    }

    private static void Copy(string from, string to)
    {
        foreach (string file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    /// <summary>Shows the items of the master data again and again.</summary>
    internal sealed class Bag : Component
    {
        [Authored] private ScrollRect m_List = null!;
        /// <summary>
        /// Filled when the first row is set up and reused from then on, so scrolling makes no new
        /// contents.
        /// </summary>
        private ItemIconContent[] m_Contents = [];

        public ScrollRect List => m_List;

        /// <summary>
        /// Only grows, and counts an icon again each time it is set up, so callers take
        /// differences.
        /// </summary>
        public int ShownIcons { get; private set; }

        public void OnInitializeItem(RectTransform item, int wrapIndex, int realIndex)
        {
            if (m_Contents.Length == 0)
            {
                int[] ids = [.. Database.instance!.itemDataDictionary!.Keys];
                m_Contents = [.. Enumerable.Range(0, Items).Select(i =>
                {
                    ItemIconContent content = new(null);
                    // The ids start over if there are fewer than 500. The number beside them runs
                    // from 1 to 90, so place 90 gets 1 again.
                    content.Setup(ItemFactory.CreateItemWork(ids[i % ids.Length], (i % 90) + 1, 0, 0, false));
                    return content;
                })];
            }

            ListPage row = item.GetComponent<ListPage>()!;
            for (int i = 0; i < Columns; i++)
            {
                ItemIcon icon = row.GetListItem<ListItem>(i)!.active!.GetComponent<ItemIcon>()!;
                // Row 2, column 3 shows item 11. The clamp keeps rows beyond the ends within the
                // array: row -1 gives item 0, row 125 gives item 499.
                icon.Setup(m_Contents[Math.Clamp((realIndex * Columns) + i, 0, Items - 1)], ItemIcon.DisplayType.LimitCount, true);
                ShownIcons++;
            }
        }
    }
}
