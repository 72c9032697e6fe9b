using System.Numerics;

namespace Engine;

/// <summary>Leads the walker by keys and clicks, relative to the map on the screen.</summary>
internal sealed class WalkerControls(InputSystem input, Walker walker)
{
    private Vector2 m_Keys;
    private float m_Up;

    public void Run(IMapView? map)
    {
        Vector2 keys = new(Axis(Key.Left, Key.A, Key.Right, Key.D), Axis(Key.Down, Key.S, Key.Up, Key.W));

        // Ahead follows the view as it turns. Any other way stays what it was when the key went down:
        // where the view turns with the walker, he would go round in circles.
        if (keys != m_Keys || keys == Vector2.UnitY)
        {
            m_Keys = keys;
            m_Up = map?.Heading ?? 0;
        }

        if (map is not null && input.IsHeld(Key.Control))
        {
            TakeClick(map);
        }

        Vector3 way = Vector3.Transform(new Vector3(keys, 0), Rotations.Euler(0, 0, -m_Up));
        walker.Run(keys == Vector2.Zero ? keys : Vector2.Normalize(new Vector2(way.X, way.Y)), input.IsHeld(Key.Shift));
    }

    /// <summary>The mouse shows the way: nothing else hears of that click.</summary>
    private void TakeClick(IMapView map)
    {
        foreach (Finger finger in input.Fingers)
        {
            if (finger is { Id: 0, Phase: FingerPhase.Started } && !input.IsOverInterface(finger.Id) && map.FindPlace(finger.Position) is { } place)
            {
                walker.GoTo(place, input.IsHeld(Key.Shift));
                input.Cancel(finger.Id);
                return;
            }
        }
    }

    private float Axis(Key less, Key lessToo, Key more, Key moreToo) =>
        (input.IsHeld(more) || input.IsHeld(moreToo) ? 1 : 0) - (input.IsHeld(less) || input.IsHeld(lessToo) ? 1 : 0);
}
