using System;

namespace Engine;

/// <summary>A desktop allows everything.</summary>
internal sealed class Permissions : IPermissions
{
    public void Check(Permission permission, Action<PermissionAnswer> answer) =>
        EngineHost.Current.Post(() => answer(PermissionAnswer.Granted));

    public void OpenSettings()
    {
    }
}
