/*
 * Acts once for each press, and only while Devices.HasMishaps is set. F6 goes through Permissions,
 * which pauses the game for a moment; F7 and F8 change the walker directly.
 */
using System.Numerics;

namespace Engine;

/// <summary>For development: keys that do to the player what can go wrong outdoors.</summary>
internal sealed class Mishaps(InputSystem input, Walker walker, Permissions permissions)
{
    /// <summary>Metres; nobody walks that in a second.</summary>
    private const float Jump = 1500;

    public void Run()
    {
        if (input.WasPressed(Key.F6))
        {
            // Kept from before, since Change only posts its work and the message needs the old
            // answer.
            bool isGranted = permissions.IsGranted(Permission.Location);
            permissions.Change(Permission.Location, !isGranted);
            Log.Info(isGranted ? "The player refuses to be found." : "The player may be found.");
        }

        if (input.WasPressed(Key.F7))
        {
            walker.IsLost = !walker.IsLost;
            Log.Info(walker.IsLost ? "The signal is lost." : "The signal is back.");
        }

        if (input.WasPressed(Key.F8))
        {
            // North turned by the walker's heading: at 90 degrees he lands 1500 metres to the
            // east.
            Vector3 way = Vector3.Transform(Vector3.UnitY, Rotations.Euler(0, 0, -walker.Heading));
            walker.Jump(new Vector2(way.X, way.Y) * Jump);
            Log.Info("The position jumps.");
        }
    }
}
