namespace Engine;

/// <summary>A window has no cut-outs.</summary>
internal sealed class WholeScreen : ISafeArea
{
    public int X => 0;

    public int Width => (int)EngineHost.Current.Screen.Size.X;

    public int Height => (int)EngineHost.Current.Screen.Size.Y;
}
