namespace Engine;

/// <summary>Tells of each tap.</summary>
public class Button : Selectable, IPointerClickHandler, ISubmitHandler
{
    [Authored] private Event m_OnClick = new();

    public Event OnClick => m_OnClick;

    public virtual void OnPointerClick(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            Press();
        }
    }

    public virtual void OnSubmit(EventData data) => Press();

    private void Press()
    {
        if (IsInteractable)
        {
            m_OnClick.Invoke();
        }
    }
}
