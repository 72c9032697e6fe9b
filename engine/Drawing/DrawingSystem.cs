namespace Engine;

/// <summary>Culls and, where there is a window, draws: every camera in its order.</summary>
internal sealed class DrawingSystem
{
    public void Run()
    {
    }
}
