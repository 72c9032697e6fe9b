/*
 * Raises one event for each left click or submit that Pressable lets through.
 */
namespace Engine;

/// <summary>Tells of each tap.</summary>
public class Button : Pressable
{
    [Authored] private Event m_OnClick = new();

    public Event OnClick => m_OnClick;

    protected sealed override void OnPress() => m_OnClick.Invoke();
}
