namespace Engine;

/// <summary>The part of the screen that the display's cut-outs and round corners leave free, in pixels. It reaches down to the lower edge.</summary>
public interface ISafeArea
{
    int X { get; }

    int Width { get; }

    int Height { get; }
}
