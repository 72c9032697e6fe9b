namespace Engine;

/// <summary>Base of the controls that do something at each tap, and at Enter while they are selected.</summary>
public abstract class Pressable : Selectable, IPointerClickHandler, ISubmitHandler
{
    public void OnPointerClick(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            OnSubmit(data);
        }
    }

    public void OnSubmit(EventData data)
    {
        if (IsRunning && IsInteractable)
        {
            OnPress();
        }
    }

    protected abstract void OnPress();
}
