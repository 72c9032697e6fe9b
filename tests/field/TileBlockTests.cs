/*
 * Checks how blocks of the ground are shared and masked through TileBlockManager. The first test
 * lets two holders, each with its own id list, create the same tile and leave one after the other.
 * The second reads the triangles that UpdateMeshIfChanged leaves in the mesh.
 */
using System.Collections.Generic;
using App.Field;
using App.Field.Maps;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Who shows the same image of the ground shares it, and it can be shown in parts.</summary>
public sealed class TileBlockTests : MapTest
{
    [Fact]
    public void AnImageStaysUntilTheLastWhoShowsItHasGone()
    {
        TileCoord tile = new(1, 2, 9);
        Texture image = new(1, 1);
        List<string>? first = null, second = null;
        TileBlockRenderer? shown = null, again = null;
        TileBlockManager manager = TileBlockManager.instance!;
        // Without an image nothing is registered, and the holder's list stays null.
        manager.Create(ref first, ref shown, null, tile);
        Assert.Null(first);

        manager.Create(ref first, ref shown, image, tile);
        manager.Create(ref second, ref again, new Texture(1, 1), tile);
        Assert.Same(shown, again);
        Assert.Same(image, shown!.texture);
        Assert.False(manager.Destroy(ref first));
        // A holder that has already left takes nobody else's hold away.
        Assert.False(manager.Destroy(ref first));
        Assert.False(image.IsDestroyed);
        Assert.True(manager.Destroy(ref second));
        Assert.True(image.IsDestroyed);
        // The id runs zoom, x, y.
        Assert.Null(manager.Get("9-1-2"));
    }

    [Fact]
    public void EachBitShowsOneCellFromTheSouthWestOn()
    {
        List<string>? ids = null;
        TileBlockRenderer? shown = null;
        TileBlockManager.instance!.Create(ref ids, ref shown, new Texture(1, 1), new TileCoord(1, 2, 9));
        Mesh mesh = shown!.GetComponent<MeshRenderer>()!.Mesh!;
        // Sixteen cells of two triangles each; vertex 5 begins the second row, so a row has four
        // cells.
        Assert.Equal(32, mesh.TriangleCount);
        shown.UpdateMeshIfChanged(1);
        Assert.Equal([0, 5, 1, 1, 5, 6], mesh.GetTriangles());
        shown.UpdateMeshIfChanged(0);
        Assert.Equal(0, mesh.TriangleCount);
    }
}
