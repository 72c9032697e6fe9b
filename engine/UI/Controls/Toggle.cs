/*
 * Flips on each press and shows its state by a mark. Presses, setters and the group all go through
 * Set, which tells the listeners last. OnEnable enters the group's list and OnDisable leaves it.
 */
namespace Engine;

/// <summary>Is on or off, and changes with each tap; in a group one at most is on.</summary>
public class Toggle : Pressable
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
            // Otherwise OnEnable adds it later; adding it here too would list it twice.
            if (IsRunning)
            {
                m_Group?.Add(this);
            }
        }
    }

    public Event<bool> OnValueChanged => m_OnValueChanged;

    public void SetWithoutEvent(bool isOn) => Set(isOn, false);

    internal void Set(bool isOn, bool tells)
    {
        // The only one on stays on if its group demands one, but a toggle outside the list can
        // still go off.
        if (m_IsOn == isOn || (!isOn && m_Group is { AllowsNone: false } && m_Group.IsOnlyOne(this)))
        {
            return;
        }

        // Must come before SwitchOffOthers, which skips the others unless this one is on; their
        // own Set also counts on it when it asks IsOnlyOne.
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

    protected sealed override void OnPress() => IsOn = !m_IsOn;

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

    private void ShowMark() => m_Mark?.SetActive(m_IsOn);
}
