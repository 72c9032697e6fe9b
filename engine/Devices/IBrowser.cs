namespace Engine;

/// <summary>The system's own browser.</summary>
public interface IBrowser
{
    /// <summary>Opens a page outside the game. False when the address isn't one of a web page, or no browser is there.</summary>
    bool Open(string url);
}
