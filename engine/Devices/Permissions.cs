using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A desktop allows everything, unless somebody plays the player who refuses.</summary>
public sealed class Permissions : IPermissions
{
    private readonly HashSet<Permission> m_Refused = [];

    public bool IsGranted(Permission permission) => !m_Refused.Contains(permission);

    public void Check(Permission permission, Action<PermissionAnswer> answer) =>
        EngineHost.Current.Post(() => answer(IsGranted(permission) ? PermissionAnswer.Granted : PermissionAnswer.Denied));

    /// <summary>There is no such page: the player comes back from it at once, and has granted everything.</summary>
    public void OpenSettings() => Leave(m_Refused.Clear);

    /// <summary>Does what a player does in the system's settings, where he can't but leave the game for a moment.</summary>
    public void Change(Permission permission, bool isGranted) =>
        Leave(() => _ = isGranted ? m_Refused.Remove(permission) : m_Refused.Add(permission));

    private static void Leave(Action change) => EngineHost.Current.Post(() =>
    {
        EngineHost.Current.SetPaused(true);
        change();
        EngineHost.Current.SetPaused(false);
    });
}
