using Engine;

namespace App.UI;

/// <summary>Hands the events of animation clips on to whatever the template has bound.</summary>
public sealed class AnimationEvent : Component
{
    [Authored] private Event m_Event1 = new();
    [Authored] private Event m_Event2 = new();
    [Authored] private Event m_Event3 = new();
    [Authored] private Event m_Event4 = new();

    public void OnEvent1() => m_Event1.Invoke();

    public void OnEvent2() => m_Event2.Invoke();

    public void OnEvent3() => m_Event3.Invoke();

    public void OnEvent4() => m_Event4.Invoke();
}
