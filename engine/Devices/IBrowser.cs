using System;

namespace Engine;

/// <summary>The system's own browser.</summary>
public interface IBrowser
{
    /// <summary>Opens a page outside the game.</summary>
    /// <param name="url">Its address.</param>
    /// <param name="onFailure">That is none of a web page, or no browser is there. It may take a while until that is known.</param>
    void Open(string url, Action? onFailure = null);
}
