namespace Engine;

/// <summary>The player's own web browser.</summary>
public interface IBrowser
{
    /// <summary>Opens a page beside the game; anything but http and https is left alone.</summary>
    void Open(string url);
}
