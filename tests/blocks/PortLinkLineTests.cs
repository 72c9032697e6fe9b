/*
 * Drives the city block manager against a stubbed server to see when the line between linked
 * blocks lights up. The stub reads the local `state` at each request, so raising it from 1 to 3
 * between creations changes what the same tile is told. The tile is created, destroyed and created
 * again, with steps between for the work that spreads over frames.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.Field;
using App.Field.Effects;
using App.Field.Maps;
using Engine;
using Fwk.Math;
using Kxblock;
using Xunit;

namespace Tests;

/// <summary>Lights run from a block that is open to those it is linked to.</summary>
public sealed class PortLinkLineTests : MapTest
{
    /// <summary>
    /// Inactive lines are included, so an empty result means that none is left, not that they are
    /// merely switched off.
    /// </summary>
    private static PortLinkLine[] Lines => [.. PortLinkLineManager.instance!.GameObject.GetComponentsInChildren<PortLinkLine>(true)];

    [Fact]
    public void LightsRunOnceTheBlockIsOpenAndEndWithIt()
    {
        int state = 1;
        Func<Asked, Answer?> others = MapServer.Respond;
        // Requests other than those for states still go to the earlier responder.
        MapServer.Respond = asked => asked.Url.Contains("/states?", StringComparison.Ordinal)
            ? Tests.Answer.Data($$"""{"values":[{"blockId":"port","stateNumber":{{state}},"fixtureId":700000001}]}""")
            : others(asked);
        Vector2d pixel = App.Field.Convert.Location2PixelCoord(s_Town, 15);
        TileCoord tile = new((int)(pixel.x / 256), (int)(pixel.y / 256), 15);
        TileData data = LandTile.Make(s_Town, 1, "port");
        data.Blocks[0].Links.Add(new Link { BlockId = "far", RepresentativePoint = new Coord { Lat = s_Town.x + 0.01, Lng = s_Town.y } });
        List<string>? ids = null;

        // Creating the same tile twice must still give a single line.
        CityBlockManager.instance!.Create(ref ids, data, tile);
        CityBlockManager.instance.Create(ref ids, data, tile);
        Step(60);
        Assert.False(IsLit(Assert.Single(Lines)));

        // Destroyed before a step could run, this creation must leave nothing behind.
        CityBlockManager.instance.Destroy(ref ids, tile);
        CityBlockManager.instance.Create(ref ids, data, tile);
        CityBlockManager.instance.Destroy(ref ids, tile);
        Step(2);
        Assert.Empty(Lines);

        // The same block again, which is open now: its pieces come from the pool.
        state = 3;
        CityBlockManager.instance.Create(ref ids, data, tile);
        StepUntil(() => Lines.Any(IsLit));
        MeshRenderer light = Lines[0].GetComponent<MeshRenderer>()!;
        Assert.Equal(132, light.Mesh!.VertexCount);
        Camera.SetZoomLevelIndex(5);
        StepUntil(() => !Lines.Any(line => line.GameObject.IsActive));
        Assert.Empty(Errors);
    }

    private static bool IsLit(PortLinkLine line) => line.GetComponent<MeshRenderer>() is { Enabled: true, Mesh.Bounds.Radius: > 1 };
}
