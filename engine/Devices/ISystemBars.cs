namespace Engine;

/// <summary>The bars with which a phone's system frames the game.</summary>
public interface ISystemBars
{
    /// <summary>The one above, with the clock.</summary>
    void SetStatusBar(SystemBarLook look);

    /// <summary>The one below, with the system's own buttons.</summary>
    void SetNavigationBar(SystemBarLook look);
}

public enum SystemBarLook
{
    Hidden,

    /// <summary>The game ends where it begins.</summary>
    Visible,

    /// <summary>The game shows through it.</summary>
    TranslucentOverContent,
}
