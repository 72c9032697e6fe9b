using System;

namespace Engine;

/// <summary>What the player allows the game to use.</summary>
public interface IPermissions
{
    /// <summary>Asks the player if need be; the answer comes on a later frame.</summary>
    void Check(Permission permission, Action<PermissionAnswer> answer);

    /// <summary>Opens the page of the system's settings where the player can change the answers.</summary>
    void OpenSettings();
}

public enum Permission
{
    Camera = 1,
    Location = 2,
    Storage = 3,
}

public enum PermissionAnswer
{
    Granted,

    /// <summary>Refused this time; it may be asked again.</summary>
    Restricted,

    /// <summary>Refused for good: only the settings can change it.</summary>
    Denied,
}
