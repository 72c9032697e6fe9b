using System.Linq;
using Server;
using Tests.Servers;

namespace Tests;

/// <summary>A town that holds a chest in each block, and nothing else. Its clock stands until a test moves it on.</summary>
internal static class Hoard
{
    public static LocalServerOptions MakeServer(SetClock clock) => new()
    {
        Clock = clock,
        Seed = 1,
        IsForDevelopers = true,
        OwnNumbers =
            """
            open a block,,chest,,,100
            open a block,,gift box,,,0
            limit,,chests a day,200,,
            limit,,frozen chests,200,,
            """,
    };

    /// <summary>The first ones have a place, the others lie on ice. No neighborhood is open as a whole: the map would celebrate it.</summary>
    public static void Gather(int count, int first = 0) =>
        OpenedBlocks.Open(OpenedBlocks.Neighborhoods.SelectMany(static lots => lots.SkipLast(1)).Skip(first).Take(count));
}
