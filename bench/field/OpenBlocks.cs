using System;
using System.Collections.Generic;
using App.Data;
using App.Field.Maps;

namespace Bench;

/// <summary>A town that is open as a whole: all blocks around the player with all that stands on them.</summary>
internal static class OpenBlocks
{
    public static IEnumerable<Figure> Measure()
    {
        using MapWindow map = new();
        Database data = Tests.MasterTables.Load(map.Host);
        List<CityBlock> blocks = Tests.OwnBlocks.Make(map.Host);
        CityBlockUpdateParameters parameters = new() { deltaTime = 1 / 30f };
        Open(0);
        while (MeshBuilderDirector.instance!.isBusy)
        {
            Frame();
        }

        // What grows in the place of other things is built while those still show.
        Open(1);
        double longest = 0;

        // Making more than a thousand blocks has left much that would be collected meanwhile.
        GC.Collect();
        for (int i = 0; i < 20 || MeshBuilderDirector.instance.isBusy; i++)
        {
            double start = ThreadTime.Milliseconds;
            MeshBuilderDirector.instance.BuildSome();
            longest = Math.Max(longest, ThreadTime.Milliseconds - start);
            Frame();
        }

        yield return new Figure("Blocks: the longest that building held a frame up, ms", longest, 4);
        yield return new Figure("Blocks: an open town against the same drawn bare", Sampling.Ratio(201, Frame, map.Bare().Draw), 1.3);
        yield return new Figure("Blocks: bytes allocated in an open town", Sampling.Allocated(Frame), 0);

        void Open(int first)
        {
            for (int i = 0; i < blocks.Count; i++)
            {
                BlockFixtures fixture = data.GetBlockFixtures(700000001 + ((first + i) % 8))!;
                blocks[i].SetFlags(true, true, false, true);
                blocks[i].SetGroundAndPropParameters(fixture.texturePattern, fixture.yeildPropsPrefabId, fixture.type, false, false, true);
            }
        }

        void Frame()
        {
            foreach (CityBlock block in blocks)
            {
                block.UpdateRenderer(parameters);
            }

            map.Frame();
        }
    }
}
