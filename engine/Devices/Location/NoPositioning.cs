/*
 * Finds no place: even after Start it stays stopped, with time 0.
 */
namespace Engine;

internal sealed class NoPositioning : IPositioning
{
    public PositioningStatus Status => PositioningStatus.Stopped;

    public Fix Fix => default;

    public void Start()
    {
    }

    public void Stop()
    {
    }
}
