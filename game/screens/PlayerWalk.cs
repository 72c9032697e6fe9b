using System.Numerics;
using App.Field;
using App.Field.Maps;
using App.Field.Objects;
using App.Work;
using Fwk.Core;
using Fwk.Math;
using Convert = App.Field.Convert;

namespace App.Sequence;

/// <summary>Lets the player's character follow him over the map, and touch the blocks on its way.</summary>
internal sealed class PlayerWalk
{
    /// <summary>Where the player was last found, in the game's space.</summary>
    public Vector3 gpsPosition { get; set; }

    /// <summary>None while he isn't on the map.</summary>
    public static CharacterObjectController? Character => CharacterObjectManager.instance?.Get(GameWork.instance?.playerWork?.uniqId ?? "");

    public static Vector3 GetPosition(Vector2d location) => Convert.CalculateWorldPosition(MapLocationObserver.instance!.centerLocation, location);

    /// <summary>Belongs into each frame of a screen behind which the walk goes on.</summary>
    public static void CheckCityBlock(Vector3 position)
    {
        if (GameWork.instance is not { playerWork: { } player } work)
        {
            return;
        }

        if (player.visitEnabled)
        {
            CityBlockManager.instance?.CheckInArea(position, work.playerCircleRadius);
        }
        else
        {
            CityBlockManager.instance?.CheckInAreaNoVisit(position, work.playerCircleRadius);
        }
    }

    public void Begin()
    {
        GPSManager.AddListenerOfUpdateLocationInformation(OnUpdateLocationInformation);
        MapLocationObserver.AddListenerOfReset(OnResetPosition);
    }

    public void End()
    {
        GPSManager.RemoveListenerOfUpdateLocationInformation(OnUpdateLocationInformation);
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
    }

    private void OnResetPosition(Vector3 worldShift) => gpsPosition += worldShift;

    private void OnUpdateLocationInformation(GPSManager manager, Vector2d location, int deltaSecond)
    {
        Vector3 position = GetPosition(location);
        if (position.X != gpsPosition.X || position.Z != gpsPosition.Z)
        {
            gpsPosition = position;
            Character?.Move(position, deltaSecond);
        }
    }
}
