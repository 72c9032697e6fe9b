using Fwk.Core;

namespace App.General;

/// <summary>Owns the icon that turns while the game waits for a server.</summary>
public sealed class SystemUI : SingletonBehaviour<SystemUI>
{
    /// <summary>Screens that show their own progress hide it.</summary>
    public bool visibleConnectingIcon { get; set; } = true;
}
