using Engine;

namespace App.Field.Environments;

/// <summary>What day and night have each, and once more for the view from afar.</summary>
public abstract class RemoteSetting<T>
    where T : new()
{
    [Authored] private T m_Daytime = new();
    [Authored] private T m_DaytimeRemote = new();
    [Authored] private T m_Nighttime = new();
    [Authored] private T m_NighttimeRemote = new();

    protected T Choose(EnvironmentType type, bool remoteMode) => (type, remoteMode) switch
    {
        (EnvironmentType.Daytime, false) => m_Daytime,
        (EnvironmentType.Daytime, true) => m_DaytimeRemote,
        (_, false) => m_Nighttime,
        (_, true) => m_NighttimeRemote,
    };
}
