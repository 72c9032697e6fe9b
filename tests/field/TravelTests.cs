/*
 * Walks the player far enough that the world's origin has to be moved, and checks on each frame
 * that nobody could notice. MapLocationObserver reports each move of the origin to a listener that
 * counts them. Find and See then give the place under the player and his spot on the screen, and
 * both are compared with the frame before. The second test holds his icon against his body in the
 * same way.
 */
using System.Linq;
using System.Numerics;
using App.Field;
using App.Field.Icons;
using App.Field.Maps;
using App.Field.Objects;
using App.General;
using Engine;
using Fwk.Math;
using Xunit;

namespace Tests;

/// <summary>Ten kilometres at fifty metres a second, with a rest after each, while which the origin follows.</summary>
public sealed class TravelTests : MapTest
{
    [Fact]
    public void NothingJumpsAndWhatIsLeftBehindGoes()
    {
        Transform player = CharacterObjectManager.instance!.activeUniqIdBlockDictionary.Values.Single().Transform;
        // Find needs a tile of zoom 13, so the ground has to be there before the first
        // measurement.
        StepUntil(() => TileBlockManager.instance!.activeUniqIdBlockDictionary.Count == 12);
        Vector2d ground = Find(player);
        Vector2 seen = See(player);
        int moves = 0;
        MapLocationObserver.AddListenerOfReset(_ => moves++);
        for (int second = 0; second < 250; second++)
        {
            // Twenty jumps of 50 metres (30 and 40 at right angles) and five seconds of rest make
            // one round; ten rounds make 10,000 metres.
            if (second % 25 < 20)
            {
                Host.Devices.Walker.Jump(new Vector2(30, 40));
            }

            for (int frame = 0; frame < 30; frame++)
            {
                int movesBefore = moves;
                Step();
                Vector2d nowOn = Find(player);
                Vector2 nowSeen = See(player);

                // The origin follows while everything is at rest: then neither the ground under the feet nor the picture may move.
                bool hasMoved = moves > movesBefore;
                // A walking frame may cover 6 metres, but one in which the origin moves only 5
                // centimetres.
                Assert.InRange(MapMath.CalculateDistanceHubeny(ground, nowOn), 0, hasMoved ? 0.05 : 6);
                Assert.InRange((nowSeen - seen).Length(), 0, hasMoved ? 0.5f : 60);
                (ground, seen) = (nowOn, nowSeen);
            }

            Assert.InRange(TileBlockManager.instance!.activeUniqIdBlockDictionary.Count, 0, 12);
        }

        Assert.InRange(moves, 9, 11);
        // However far he has gone, his world position stays near the origin.
        Assert.InRange(player.Position.Length(), 0, 600);
        Assert.InRange(MapMath.CalculateDistanceHubeny(ground, s_Town), 9_800, 10_200);
    }

    /// <summary>From above only his face shows.</summary>
    [Fact]
    public void FromAboveThePlayerStaysInHisPlaceToo()
    {
        (string id, CharacterObjectController player) = CharacterObjectManager.instance!.activeUniqIdBlockDictionary.Single();
        Camera.SetZoomLevelIndex(9);
        StepUntil(() => CharacterIconManager.instance!.Get(id) is not null);
        int moves = 0;
        MapLocationObserver.AddListenerOfReset(_ => moves++);
        // About 640 metres in one go, enough for one move of the origin.
        Host.Devices.Walker.Jump(new Vector2(400, 500));
        for (int frame = 0; frame < 300; frame++)
        {
            Step();
            // This holds in the very frame of the move, too: body and icon have to be shifted
            // together.
            Assert.InRange(Vector3.Distance(player.position, CharacterIconManager.instance!.Get(id)!.Transform.Position), 0, 0.1f);
        }

        Assert.Equal(1, moves);
        Assert.Empty(Errors);
    }

    private static Vector2 See(Transform player)
    {
        Vector3 place = MainCamera.instance!.cacheCamera.WorldToScreen(player.Position);
        return new Vector2(place.X, place.Y);
    }

    /// <summary>The place under the player's feet, as the images of the ground show it.</summary>
    private static Vector2d Find(Transform player)
    {
        TileBlockRenderer tile = TileBlockManager.instance!.activeUniqIdBlockDictionary.Values.First(tile => tile.tileCoordAndZoomLevel.z == 13);
        Vector3 inTile = (player.Position - tile.Transform.Position) / tile.Transform.LocalScale.X;
        TileCoord at = tile.tileCoordAndZoomLevel;
        // A tile reaches from -1 to 1 in its own measure, so half of that is counted from its
        // middle: an X of 1 gives at.x + 1, the eastern edge. Z grows to the north but tile rows
        // to the south, hence the minus.
        return App.Field.Convert.PixelCoord2Location(new Vector2d((at.x + 0.5 + (inTile.X / 2)) * 256, (at.y + 0.5 - (inTile.Z / 2)) * 256), at.z);
    }
}
