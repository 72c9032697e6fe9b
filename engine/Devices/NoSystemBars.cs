using System.Collections.Generic;

namespace Engine;

/// <summary>A window has none. It only keeps what they would look like.</summary>
public sealed class NoSystemBars : ISystemBars
{
    private readonly List<(string Bar, SystemBarLook Look)> m_Calls = [];

    public IReadOnlyList<(string Bar, SystemBarLook Look)> Calls => m_Calls;

    public void SetStatusBar(SystemBarLook look) => m_Calls.Add((nameof(SetStatusBar), look));

    public void SetNavigationBar(SystemBarLook look) => m_Calls.Add((nameof(SetNavigationBar), look));
}
