namespace Engine;

/// <summary>Is on or off, and changes with each tap; in a group one at most is on.</summary>
public class Toggle : Selectable, IPointerClickHandler, ISubmitHandler
{
    [Authored] private bool m_IsOn;
    [Authored] private GameObject? m_Mark;
    [Authored] private ToggleGroup? m_Group;
    [Authored] private Event<bool> m_OnValueChanged = new();

    /// <summary>Setting it tells the listeners, if it changes anything.</summary>
    public bool IsOn { get => m_IsOn; set => Set(value, true); }

    public ToggleGroup? Group
    {
        get => m_Group;
        set
        {
            m_Group?.Remove(this);
            m_Group = value;
            if (IsRunning)
            {
                m_Group?.Add(this);
            }
        }
    }

    public Event<bool> OnValueChanged => m_OnValueChanged;

    public void SetWithoutEvent(bool isOn) => Set(isOn, false);

    public virtual void OnPointerClick(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            Press();
        }
    }

    public virtual void OnSubmit(EventData data) => Press();

    internal void Set(bool isOn, bool tells)
    {
        if (m_IsOn == isOn || (!isOn && m_Group is { AllowsNone: false } && m_Group.IsOnlyOne(this)))
        {
            return;
        }

        m_IsOn = isOn;
        ShowMark();
        if (isOn)
        {
            m_Group?.SwitchOffOthers(this, tells);
        }

        if (tells)
        {
            m_OnValueChanged.Invoke(isOn);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ShowMark();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        m_Group?.Add(this);
    }

    protected override void OnDisable()
    {
        m_Group?.Remove(this);
        base.OnDisable();
    }

    private void Press()
    {
        if (IsInteractable)
        {
            IsOn = !m_IsOn;
        }
    }

    private void ShowMark() => m_Mark?.SetActive(m_IsOn);
}
